#include "app/startup/AutomaticGameReloader.h"

#include <limits>

#include "app/main/MainContext.h"
#include "app/startup/GameApplication.h"
#include "engine/window/WindowNotices.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/player/GameModel.h"

using namespace GameSettingConst;

void AutomaticGameReloader::OnEnable() {
  engine::WindowNotices::Get().FocusChanged.Add(engine::Bind<&AutomaticGameReloader::OnApplicationFocus>(this));
  engine::WindowNotices::Get().PauseChanged.Add(engine::Bind<&AutomaticGameReloader::OnApplicationPause>(this));
}

void AutomaticGameReloader::OnDisable() {
  engine::WindowNotices::Get().FocusChanged.Remove(engine::Bind<&AutomaticGameReloader::OnApplicationFocus>(this));
  engine::WindowNotices::Get().PauseChanged.Remove(engine::Bind<&AutomaticGameReloader::OnApplicationPause>(this));
}

void AutomaticGameReloader::OnApplicationFocus(bool hasFocus) {
  if (hasFocus) {
    OnFocusGained();
  } else {
    OnFocusLost();
  }
}

void AutomaticGameReloader::OnApplicationPause(bool isPaused) {
  const DateTime now = DateTime::UtcNow();
  if (isPaused) {
    _putAwayAt = now;
  } else if (now - _putAwayAt > TimeSpan::FromSeconds(GetMaxBackgroundTimeInSeconds())) {
    GameApplication::Of(*Context()).Restart();
  }
}

void AutomaticGameReloader::OnFocusLost() {
  Context()->Application()->GetContext<MainContext>().NotificationsService->Schedule();
  Context()->ProcessCommand(GameSleepInputData{});
}

void AutomaticGameReloader::OnFocusGained() {
  Context()->Application()->GetContext<MainContext>().NotificationsService->CancelAll();
  Context()->ProcessCommand(GameWakeUpInputData{});
}

std::int32_t AutomaticGameReloader::GetMaxBackgroundTimeInSeconds() const {
  return Context()->Definitions().GetGameSettingIntOrDefault(MODULE_GLOBAL, RESTART_AFTER_APP_IN_BACKGROUND_TIME,
                                                             std::numeric_limits<std::int32_t>::max());
}
