/*
 * Chooses which child is active, on enabling and again at low-priority updates. ShowTeam goes from
 * the community id to the event, the community and its team; a missing link or an event that is no
 * longer valid counts as no team.
 */
#include "world/station/premises/CommunityTeamObjectSwitcher.h"

#include <vector>

#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"
#include "model/ships/ShipContractExtensions.h"
#include "utils/time/UpdateState.h"

void CommunityTeamObjectSwitcher::OnEnable() {
  if (Object().Children().empty()) return Log::Error("No child found", "CommunityTeamObjectSwitcher");
  ShowTeam();
}

void CommunityTeamObjectSwitcher::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) ShowTeam();
}

void CommunityTeamObjectSwitcher::ShowTeam() {
  Shared<CommunityData> community;
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (event && event->Availability().IsValid(Context()->ServerTime())) {
    community = Context()->GetModel<ICommunityModel>()->FindCommunity(event->Definition->CommunityId);
  }
  const auto team = community ? community->CommunityTeamDefinition : nullptr;
  const std::vector<engine::SceneObject*>& looks = Object().Children();
  // Each child is set in every pass, so the former look is hidden too. front() is read only inside
  // the loop, which an object without children never enters.
  for (engine::SceneObject* look : looks)
    look->SetActive(team ? look->Name == team->ContractorSkinId : look == looks.front());
}
