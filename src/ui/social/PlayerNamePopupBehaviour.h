/*
 * Supplies the input field through which the shared renaming logic reads, fills and locks the
 * name; it adds nothing else.
 */
#pragma once
#include "ui/social/RenamingPopup.h"

/// The name alone; the settings open it.
class PlayerNamePopupBehaviour : public RenamingPopup {
 public:
  engine::Ref<engine::TextInput> PlayerNameInputField;

 private:
  engine::TextInput& NameInput() const override { return *PlayerNameInputField; }

  BOOST_DESCRIBE_CLASS(PlayerNamePopupBehaviour, (RenamingPopup), (PlayerNameInputField), (), ())
};
