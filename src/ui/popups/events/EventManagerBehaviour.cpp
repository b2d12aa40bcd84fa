#include "ui/popups/events/EventManagerBehaviour.h"

#include "app/settings/PlayerPrefsManager.h"
#include "model/events/EventCommands.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/events/EventEndPopupBehaviour.h"
#include "utils/time/UpdateState.h"

void EventManagerBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  const IEventsModel& events = *Context()->GetModel<IEventsModel>();
  const DateTime now = Context()->ServerTime();
  DeactivateExpired(events, now);
  ShowEnd(events, now);
  ActivatePlayable(events, now);
}

void EventManagerBehaviour::DeactivateExpired(const IEventsModel& events, DateTime now) {
  for (const auto& event : events.FindEvents([&](const EventData& it) { return it.Availability().HasExpired(now); }))
    Context()->ProcessCommand(DeactivateEventCommandInput{event->Id()});
}

void EventManagerBehaviour::ShowEnd(const IEventsModel& events, DateTime now) {
  const EventList ended = events.FindEvents([&](const EventData& it) { return it.Availability().IsExpiring(now); });
  if (ended.empty() || Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::EVENT_END_SEEN)) return;
  PopupManager& popups = *Context()->PopupManager;
  if (popups.HasActiveBehaviour() && !popups.IsAnyVisibleInstance())
    popups.Open<EventEndPopupBehaviour>()->Init(ended.front());
}

void EventManagerBehaviour::ActivatePlayable(const IEventsModel& events, DateTime now) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  // An event of teams begins with the choice of one.
  const auto canActivate = [&](const EventData& it) {
    return !it.IsGlobal() && level >= it.Definition->LevelFrom && !it.SessionData->ActivatedAt &&
           it.Availability().IsPlayable(now);
  };
  for (const Shared<EventData>& event : events.FindEvents(canActivate)) {
    Context()->EventAggregator()->RegisterOnce<EventEvents::OnEventActivatedEvent>(
        engine::Bind<&EventManagerBehaviour::OnEventActivated>(this));
    Context()->ProcessCommand(ActivateEventCommandInput{event->Id()});
  }
}

void EventManagerBehaviour::OnEventActivated(const EventEvents::OnEventActivatedEvent&) {
  // Its end is still to be told.
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::EVENT_END_SEEN, false);
}
