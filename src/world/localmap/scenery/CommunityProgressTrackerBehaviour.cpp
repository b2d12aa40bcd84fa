/*
 * Decides, whenever the building is enabled, whether its launch is offered. A launched building
 * only has its objects disabled, and one without a requirement is prepared at once. Otherwise the
 * community's event must be valid now, and the team's progress is compared, if need be after a
 * leader board update.
 */
#include "world/localmap/scenery/CommunityProgressTrackerBehaviour.h"

#include "framework/logging/Log.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"

void CommunityProgressTrackerBehaviour::OnEnable() {
  _animation->StopAnimation();
  if (_animation->HasLaunched()) return _animation->DisableObjects();
  if (!_hasCommunityProgressRequirement) return _animation->PrepareAnimation();
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (!event || !event->Availability().IsValid(Context()->ServerTime()))
    return Log::Error("No event found for community_id=" + std::to_string(_communityId));
  // A team that was joined in this session is on no board yet.
  const auto& board = Context()->GetModel<ICommunityModel>()->TeamLeaderBoard();
  if (!board->GetActualPlayerProgressListUnsorted(_communityId).empty()) return OfferLaunch();
  board->RequestLeaderBoardUpdate(_communityId, engine::Bind<&CommunityProgressTrackerBehaviour::OfferLaunch>(this));
}

void CommunityProgressTrackerBehaviour::OfferLaunch() {
  // The leader board's answer may come after the building has been hidden.
  if (!IsActiveAndEnabled()) return;
  const float progress = Context()->GetModel<ICommunityModel>()->TryGetPlayerTeamProgress(_communityId);
  // The limit itself counts: with 100 required, 100 is enough and 99.5 is not.
  if (progress >= _progressRequirement) _animation->PrepareAnimation();
}
