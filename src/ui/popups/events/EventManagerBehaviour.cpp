/*
 * Moves events through their life on low-priority updates: expired ones are deactivated, an end is
 * looked for, and playable ones are activated. EVENT_END_SEEN ties this together, since the end
 * popup sets it, an activation clears it, and no end is sought while it is set. The popup goes
 * through a queue, so ShowEnd repeats the search when its turn comes.
 */
#include "ui/popups/events/EventManagerBehaviour.h"

#include "app/settings/PlayerPrefsManager.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventCommands.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/popups/events/EventEndPopupBehaviour.h"
#include "utils/time/UpdateState.h"

namespace {

/// Only then is it known what they pay.
bool AreBoardsFinal(const EventData& event) {
  const ICommunityModel& communities = *VornethBehavior<PresentationContext>::Context()->GetModel<ICommunityModel>();
  const Shared<CommunityData> community = communities.FindCommunity(event.Definition->CommunityId);
  // Without a community there are no boards to wait for.
  if (!community) return true;
  const bool hasContest = !community->CommunityContestRoundDefinitions.empty();
  // Contest rounds decide which team board counts: the contest winners' or the general one.
  const LeaderBoardHandler& teams =
      hasContest ? *community->TeamContestWinnerLeaderBoard : *communities.TeamLeaderBoard();
  const DateTime end = event.Availability().EndsAt;
  // The team and the contribution board must both be final as of the event's end.
  return teams.IsFinal(community->CommunityId(), end) &&
         communities.ContributionLeaderBoard()->IsFinal(community->CommunityId(), end);
}

}  // namespace

void EventManagerBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  const IEventsModel& events = *Context()->GetModel<IEventsModel>();
  const DateTime now = Context()->ServerTime();
  DeactivateExpired(events, now);
  if (FindUntoldEnd(events, now) && Context()->PopupManager->HasActiveBehaviour())
    PopupQueueBehaviour::Enqueue(engine::Bind<&EventManagerBehaviour::ShowEnd>(this));
  ActivatePlayable(events, now);
}

void EventManagerBehaviour::DeactivateExpired(const IEventsModel& events, DateTime now) {
  for (const auto& event : events.FindEvents([&](const EventData& it) { return it.Availability().HasExpired(now); }))
    Context()->ProcessCommand(DeactivateEventCommandInput{event->Id()});
}

Shared<EventData> EventManagerBehaviour::FindUntoldEnd(const IEventsModel& events, DateTime now) {
  // One flag serves all events: an end once seen silences the others until the next activation.
  if (Context()->PlayerPrefsManager->GetBool(PlayerPrefsManager::EVENT_END_SEEN)) return {};
  // Who took no part hears nothing of it.
  const EventList ended = events.FindEvents(
      [&](const EventData& it) { return it.SessionData->ActivatedAt && it.Availability().IsExpiring(now); });
  // A single ended event with open boards holds back the telling for all. The empty list needs its
  // own test, because all_of is true for it.
  if (ended.empty() || !std::ranges::all_of(ended, [](const auto& event) { return AreBoardsFinal(*event); })) return {};
  const auto paying = events.GetEventModels([&](const EventData& it) {
    // Models are matched to the ended events by address, so both lookups must yield the same
    // EventData objects.
    return std::ranges::any_of(ended, [&](const auto& event) { return event.get() == &it; });
  });
  const auto first = std::ranges::find_if(paying, [](const auto& event) { return event->HasClaimableRewards(); });
  // An event with rewards to claim goes first: if A has none and B has some, B is told. If none
  // has any, the first ended one is taken.
  return first == paying.end() ? ended.front() : events.Get((*first)->EventId());
}

void EventManagerBehaviour::ShowEnd() {
  // Searched afresh, as between queueing and showing the event may have expired or its end been
  // seen; then nothing opens.
  const auto ended = FindUntoldEnd(*Context()->GetModel<IEventsModel>(), Context()->ServerTime());
  if (ended) Context()->PopupManager->Open<EventEndPopupBehaviour>()->Init(ended);
}

void EventManagerBehaviour::ActivatePlayable(const IEventsModel& events, DateTime now) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  // An event of teams begins with the choice of one.
  const auto canActivate = [&](const EventData& it) {
    // An unset ActivatedAt keeps an event from being activated a second time.
    return !it.IsGlobal() && level >= it.Definition->LevelFrom && !it.SessionData->ActivatedAt &&
           it.Availability().IsPlayable(now);
  };
  for (const Shared<EventData>& event : events.FindEvents(canActivate)) {
    // Registered before the command, so that an event raised while it is processed is not missed.
    Context()->EventAggregator()->RegisterOnce<EventEvents::OnEventActivatedEvent>(
        engine::Bind<&EventManagerBehaviour::OnEventActivated>(this));
    Context()->ProcessCommand(ActivateEventCommandInput{event->Id()});
  }
}

void EventManagerBehaviour::OnEventActivated(const EventEvents::OnEventActivatedEvent&) {
  // Its end is still to be told.
  Context()->PlayerPrefsManager->SetBool(PlayerPrefsManager::EVENT_END_SEEN, false);
}
