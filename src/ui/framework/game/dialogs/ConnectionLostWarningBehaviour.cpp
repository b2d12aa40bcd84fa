/*
 * Turns a lost connection warning into a visible countdown. The event stores the start and the
 * length, and Update then either hides the panel because the backend has withdrawn the warning, or
 * shows the seconds left. When they run out, the warning is reset and the player is asked to
 * restart.
 */
#include "ui/framework/game/dialogs/ConnectionLostWarningBehaviour.h"

#include "app/main/MainContext.h"
#include "app/screens/PopupManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "utils/time/UpdateState.h"

using namespace GameSettingConst;

namespace {

/// A shorter loss is not worth showing.
constexpr int QuietFrames = 30;

MainContext& Services() { return *VornethBehavior<MainContext>::Context(); }

}  // namespace

void ConnectionLostWarningBehaviour::Start() {
  ResetWarning();
  RegisterEvent<&ConnectionLostWarningBehaviour::OnConnectionLostWarning>();
}

void ConnectionLostWarningBehaviour::OnConnectionLostWarning(const ConnectionLostWarningEvent&) {
  _secondsToRestart = Context()->Definitions().GetGameSettingIntOrDefault(
      MODULE_CONNECTION, RESTART_AFTER_LOST_CONNECTION_WARNING, DefaultRestartTimeAfterLostConnection);
  // A further warning starts the countdown again from its full length.
  _warnedAt = engine::Time::Now();
  _activateAtFrame = engine::Time::FrameCount() + QuietFrames;
}

void ConnectionLostWarningBehaviour::Update() {
  if (!_warnedAt || !UpdateState::LowPriorityPrimeUpdate()) return;
  // Checked before the time, so a connection that is back does not lead to a restart question.
  if (!Services().Backend->IsLostConnectionWarningSet()) return ResetWarning();
  const double remaining = _secondsToRestart - (engine::Time::Now() - *_warnedAt);
  if (remaining <= 0) {
    ResetWarning();
    return AskForRestart();
  }
  // Rounded up: 60 seconds warned at 100 leave 29.6 at 130.4, shown as 30, and 0 does not appear.
  ConnectionLostTime->Value = std::to_string(static_cast<int>(std::ceil(remaining)));
  if (engine::Time::FrameCount() > _activateAtFrame) ConnectionLostPanel->SetActive(true);
}

void ConnectionLostWarningBehaviour::ResetWarning() {
  _warnedAt.reset();
  ConnectionLostTime->Value = "";
  ConnectionLostPanel->SetActive(false);
}

void ConnectionLostWarningBehaviour::AskForRestart() {
  if (!Context()->PopupManager->IsVisible<ServerErrorPopupBehaviour>()) Services().GetErrors().ShowInfo("GUI268");
}
