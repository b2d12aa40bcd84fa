#pragma once
#include <string>

#include "engine/ui/TextInput.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct CommandResponseData;

/// Lets the player change their name. The server has the last word on it.
class RenamingPopup : public GamePopupBehaviour {
 public:
  // In 16-bit units, as the server counts.
  static constexpr int PlayerNameMinLength = 5;
  static constexpr int PlayerNameMaxLength = 20;
  static constexpr std::int64_t PlayerNameVulgarismError = 10030;

  engine::Ref<engine::Text> WarningText;
  engine::Ref<engine::Button> OkButton;

  void OnOpenPopup(const PopupArgs& args) override;

 protected:
  virtual engine::TextInput& NameInput() const = 0;
  virtual void SetInteractable(bool isInteractable);

 private:
  void OnNameEdited(std::string name) const;
  void OnOkClicked();
  void OnRenameAnswered(const CommandResponseData& answer);

  std::string _oldPlayerName;
  bool _isAwaitingAnswer = false;  ///< also while it is closed

  BOOST_DESCRIBE_CLASS(RenamingPopup, (GamePopupBehaviour), (WarningText, OkButton), (), ())
};
