#include "world/localmap/scenery/CommunityProgressTrackerBehaviour.h"

#include "framework/logging/Log.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"

void CommunityProgressTrackerBehaviour::OnEnable() {
  _animation->StopAnimation();
  if (_animation->HasLaunched()) {
    _animation->DisableObjects();
    return;
  }
  // A team that was joined in this session is on no board yet.
  const auto communities = Context()->GetModel<ICommunityModel>();
  if (_hasCommunityProgressRequirement &&
      communities->TeamLeaderBoard()->GetActualPlayerProgressList(_communityId).empty()) {
    return communities->TeamLeaderBoard()->RequestLeaderBoardUpdate(
        _communityId, engine::Bind<&CommunityProgressTrackerBehaviour::OfferLaunch>(this));
  }
  OfferLaunch();
}

void CommunityProgressTrackerBehaviour::OfferLaunch() {
  if (!IsActiveAndEnabled()) return;
  if (!_hasCommunityProgressRequirement || HasTeamComeFarEnough()) _animation->PrepareAnimation();
}

bool CommunityProgressTrackerBehaviour::HasTeamComeFarEnough() const {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (!event || !event->Availability().IsValid(Context()->ServerTime())) {
    Log::Error("No event found for community_id=" + std::to_string(_communityId));
    return false;
  }
  return Context()->GetModel<ICommunityModel>()->TryGetPlayerTeamProgress(_communityId) >= _progressRequirement;
}
