#include "world/station/premises/CommunityTeamObjectSwitcher.h"

#include <vector>

#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"
#include "model/ships/ShipContractExtensions.h"

void CommunityTeamObjectSwitcher::OnEnable() {
  const std::vector<engine::SceneObject*>& looks = Object().Children();
  if (looks.empty()) return Log::Error("No child found", "CommunityTeamObjectSwitcher");

  Shared<CommunityData> community;
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (event && event->Availability().IsValid(Context()->ServerTime())) {
    community = Context()->GetModel<ICommunityModel>()->FindCommunity(event->Definition->CommunityId);
  }
  const auto team = community ? community->CommunityTeamDefinition : nullptr;
  for (engine::SceneObject* look : looks)
    look->SetActive(team ? look->Name == team->ContractorSkinId : look == looks.front());
}
