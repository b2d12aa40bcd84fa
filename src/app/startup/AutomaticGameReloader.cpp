/*
 * Restarts the game, or puts it to sleep and wakes it, as its window loses and regains focus or is
 * paused. Each departure stores its time on the device's clock; the matching return compares that
 * with a limit from the game settings. A focus return also needs a new day before it restarts,
 * while the end of a pause needs only the long absence.
 */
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
  if (isPaused) {
    _putAwayAt = DateTime::UtcNow();
  } else if (HasBeenLongSince(_putAwayAt)) {
    // The start value of _putAwayAt is the greatest date, so an unpause with no pause before it
    // gives a negative span and no restart.
    GameApplication::Of(*Context()).Restart();
  }
}

void AutomaticGameReloader::OnFocusLost() {
  Context()->Application()->GetContext<MainContext>().NotificationsService->Schedule();
  _leftAt = DateTime::UtcNow();
  Context()->ProcessCommand(GameSleepInputData{});
}

void AutomaticGameReloader::OnFocusGained() {
  Context()->Application()->GetContext<MainContext>().NotificationsService->CancelAll();
  // Notifications are cancelled in either case, but a restart skips the wake-up command.
  if (HasBeenLongSince(_leftAt) && IsOfAnEarlierDay()) return GameApplication::Of(*Context()).Restart();
  Context()->ProcessCommand(GameWakeUpInputData{});
}

bool AutomaticGameReloader::HasBeenLongSince(DateTime time) const {
  return DateTime::UtcNow() - time > TimeSpan::FromSeconds(GetMaxBackgroundTimeInSeconds());
}

/// Then the server has something new, and would ask the player for a restart.
bool AutomaticGameReloader::IsOfAnEarlierDay() const {
  // Both times are moved back four hours before their dates are compared. A game started at 23:00
  // on Monday and resumed at 03:00 on Tuesday is still on Monday; at 05:00 it has reached Tuesday.
  constexpr double EndOfNight = 4;  // o'clock
  const auto dayOf = [](DateTime time) { return time.AddHours(-EndOfNight).LocalDate(); };
  const BackendFacade& backend = *Context()->Application()->GetContext<MainContext>().Backend;
  return dayOf(backend.GameStarted) < dayOf(backend.GetTime());
}

std::int32_t AutomaticGameReloader::GetMaxBackgroundTimeInSeconds() const {
  // Without the setting the limit is 2147483647 seconds, about 68 years, so in practice no absence
  // counts as long.
  return Context()->Definitions().GetGameSettingIntOrDefault(MODULE_GLOBAL, RESTART_AFTER_APP_IN_BACKGROUND_TIME,
                                                             std::numeric_limits<std::int32_t>::max());
}
