/*
 * Describes a tutorial step that acts on popups: which of four operations to run and which popup
 * type it names, both exposed to reflection for configuration.
 */
#pragma once
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "utils/scene/ReferencableTypes.h"

class TutorialActionManagePopup : public TutorialActionBehaviourBase {
 public:
  enum class PopupAction { Open, Close, CloseUntil, CloseAll };

  PopupAction Action = PopupAction::Open;
  ReferencablePopup PopupType;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionManagePopup, (TutorialActionBehaviourBase), (Action, PopupType), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionManagePopup::PopupAction, Open, Close, CloseUntil, CloseAll)
