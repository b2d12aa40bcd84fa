#pragma once

#include "engine/tasks/Task.h"
#include "engine/time/DateTime.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/PopupBehaviour.h"
#include "ui/framework/ux/ToggleGroupUIManager.h"

class DeleteAccountQnBehaviour;
class GameApplication;

/// One reason to leave.
class DeleteOptionToggle : public BaseToggleUIController {
 public:
  void SetSelectedState() override { Show(true); }
  void SetUnselectedState() override { Show(false); }

 private:
  void Show(bool isOn) const;

  engine::Color _onBackgroundColor{1, 1, 1, 1}, _onTextColor{0, 0, 0, 1};
  engine::Color _offBackgroundColor{1, 1, 1, 1}, _offTextColor{0, 0, 0, 1};
  engine::Ref<engine::Graphic> _backgroundImage, _tickImage;
  engine::Ref<engine::Text> _text;

  BOOST_DESCRIBE_CLASS(DeleteOptionToggle, (BaseToggleUIController), (), (),
                       (_onBackgroundColor, _onTextColor, _offBackgroundColor, _offTextColor, _backgroundImage,
                        _tickImage, _text))
};

/// Asks the server to delete the account, or to keep it after all; the game restarts after either. It needs no models:
/// it may have to open before the game has started.
class DeleteAccountPopupBehaviour : public PopupBehaviour {
 public:
  /// With the time of a deletion that is decided, it cannot be closed.
  void Init(GameApplication& commonApplication, std::optional<DateTime> validUntil);

 private:
  template <class Input>
  engine::Task<> Send(Input input);

  engine::Ref<DeleteAccountQnBehaviour> _questionnaire;
  std::string _privacyPolicyUrlKey = "privacy";
  engine::Ref<GameApplication> _commonApplication;

  BOOST_DESCRIBE_CLASS(DeleteAccountPopupBehaviour, (PopupBehaviour), (), (), (_questionnaire, _privacyPolicyUrlKey))
};
