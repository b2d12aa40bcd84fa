#pragma once
#include "backend/facade/VornethEndpoints.h"
#include "engine/time/DateTime.h"
#include "ui/framework/popups/PopupBehaviour.h"

class DeleteAccountQnBehaviour;
class GameApplication;
struct CommandResponseData;

/// Asks the server to delete the account, or to keep it after all; the game restarts after either. It needs no models:
/// it may have to open before the game has started.
class DeleteAccountPopupBehaviour : public PopupBehaviour {
 public:
  /// With the time of a deletion that is decided, it cannot be closed.
  void Init(GameApplication& commonApplication, std::optional<DateTime> validUntil);

 private:
  void SendDeletePlayer();
  void SendKeepPlayer();
  template <class Input>
  void Send(Input input);
  void OnAnswered(const CommandResponseData& answer);
  void OpenPrivacyPolicy() const;

  engine::Ref<DeleteAccountQnBehaviour> _questionnaire;
  std::string _privacyPolicyUrlKey = VornethEndpoints::Privacy;
  engine::Ref<GameApplication> _commonApplication;

  BOOST_DESCRIBE_CLASS(DeleteAccountPopupBehaviour, (PopupBehaviour), (), (), (_questionnaire, _privacyPolicyUrlKey))
};
