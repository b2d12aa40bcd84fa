#include "world/localmap/scenery/CommunityProgressTrackerBehaviour.h"

#include "framework/logging/Log.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"

void CommunityProgressTrackerBehaviour::OnEnable() {
  _animation->StopAnimation();
  if (_animation->HasLaunched()) {
    _animation->DisableObjects();
  } else if (!_hasCommunityProgressRequirement || HasTeamComeFarEnough()) {
    _animation->PrepareAnimation();
  }
}

bool CommunityProgressTrackerBehaviour::HasTeamComeFarEnough() const {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (!event || !event->Availability().IsValid(Context()->ServerTime())) {
    Log::Error("No event found for community_id=" + std::to_string(_communityId));
    return false;
  }
  return Context()->GetModel<ICommunityModel>()->TryGetPlayerTeamProgress(_communityId) >= _progressRequirement;
}
