#include "ui/framework/game/screens/PopupQueueBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "utils/time/UpdateState.h"

void PopupQueueBehaviour::Enqueue(engine::Delegate<> action) {
  // At a start, its scene may still be on its way.
  if (!_this) return Context()->Scheduler()->ScheduleOnce([action] { Enqueue(action); }, 0.0);
  std::deque<engine::Delegate<>>& queue = _this->_popupQueue;
  if (std::ranges::count(queue, action) == 0) queue.push_back(std::move(action));
}

void PopupQueueBehaviour::Update() {
  const bool isNext = !_popupQueue.empty() && IsSafeToOpenPopup();
  GuardWhatFollowsLesson(isNext);
  if (!isNext || !UpdateState::LowPriorityPrimeUpdate()) return;
  const engine::Delegate<> action = _popupQueue.front();
  _popupQueue.pop_front();
  action();
}

void PopupQueueBehaviour::GuardWhatFollowsLesson(bool isNext) {
  _followsLesson = IsInLesson() || (_followsLesson && !_popupQueue.empty());
  InputManager& input = *Context()->InputManager;
  if (!_followsLesson || !isNext) return input.LiftFilter(&Object());
  // One tap too many on the last words would open something else, and what they announced would wait behind it.
  if (!input.IsInteractionFilterActive()) input.FilterInteraction(&Object());
}

bool PopupQueueBehaviour::IsInLesson() {
  const engine::Ref<TutorialSequenceBehaviour> lesson = TutorialSequenceBehaviour::ActiveInstance;
  return lesson && !lesson->IsDetermined;
}

bool PopupQueueBehaviour::IsSafeToOpenPopup() const {
  if (Context()->PopupManager->IsAnyVisibleInstance() || Context()->InputManager->IsCinematicPlaying()) return false;
  // What was queued before a lesson began would cover the one thing that it lets the player touch.
  if (IsInLesson()) return false;
  const ScreenManager& screens = *Context()->ScreenManager;
  if (screens.ActiveScreen() != ScreenEnum::Station) return screens.ActiveScreen() == ScreenEnum::LocalMap;
  return !screens.GetSpecificScreen<StationUIScreenBehaviour>()->IsCityPanelActive();
}
