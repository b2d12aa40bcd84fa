/*
 * Ties station buildings to live events, ship contracts and the player's community. The airport
 * and harbour buildings choose their Event in UpdateVisualState, again on each event activation
 * and level-up, and the shared base checks it before a tap navigates to it. The harbour also keeps
 * one offer marker in step with the shop, while the switcher picks a child object each time it is
 * enabled.
 */
#include "world/station/EventBuildings.h"

#include <algorithm>

#include "app/managers/CityManager.h"
#include "app/managers/MarkerManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/ParticleSystem.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/ships/ShipContractModel.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/markers/BuildingMarkers.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/shop/offers/SpecialOfferPopup.h"

void EventBuildingBaseBehaviour::BuildingClickAction() {
  // Validity is checked again here because the action can also be reached through MarkerAction,
  // which skips IsInteractionPossible. It also guards TabNow, which may dereference Event.
  if (Context()->CityManager->IsBuildingPanelBlocking() || !IsEventValid()) return;
  Context()->ScreenNavigatorManager->NavigateToEvent(Event, TabNow());
}

bool EventBuildingBaseBehaviour::IsEventValid() const {
  return Event && Event->Availability().IsValid(Context()->ServerTime());
}

void AirportBuildingBehaviour::OnEnable() {
  // The plane starts from its default pose, whatever state the object was left in.
  StopAnimation();
  // Paired with OnDisable, so a contract removed while the building is disabled starts no plane.
  // The events registered in Start are not dropped there.
  RegisterEvent<&AirportBuildingBehaviour::OnContractRemoved>();
}

void AirportBuildingBehaviour::Start() {
  RegisterEvent<&AirportBuildingBehaviour::OnEventActivated>();
  RegisterEvent<&AirportBuildingBehaviour::OnPlayerLevelUp>();
  UpdateVisualState();
}

void AirportBuildingBehaviour::OnDisable() {
  StopAnimation();
  UnregisterEvent<&AirportBuildingBehaviour::OnContractRemoved>();
}

void AirportBuildingBehaviour::PlayAnimation() {
  SimpleAnimationExtensions::Animate(Plane, PlaneAnimation);
  // Clearing first removes particles left from an earlier flight when contracts follow each other
  // closely.
  ParticleSystem->Clear();
  ParticleSystem->Play();
  if (PlaneAudio) PlaneAudio->Play();
}

void AirportBuildingBehaviour::StopAnimation() {
  if (PlaneAudio) PlaneAudio->Stop();
  if (!Plane) return;  // the scene is being taken down
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(Plane, PlaneAnimation);
  SimpleAnimationExtensions::CancelAnimation(*Plane);
  ParticleSystem->Stop();
}

std::string AirportBuildingBehaviour::TabNow() const {
  // Event must not be null here. An event can be valid yet not playable; then the tab set in
  // _tabToOpen is opened.
  return Event->Availability().IsPlayable(Context()->ServerTime()) ? "event_contracts" : _tabToOpen;
}

void AirportBuildingBehaviour::UpdateVisualState() {
  const auto events = Context()->GetModel<IEventsModel>();
  // The order of EventIds is the priority: with {7, 9} both valid, 7 is served. With none valid,
  // Event becomes null and the geometry is hidden.
  const auto valid = std::ranges::find_if(EventIds, [&](std::int32_t id) { return events->IsValid(id); });
  Init(valid == EventIds.end() ? nullptr : events->Get(*valid));
  Geometry->SetActive(IsEventValid());
}

void MarivoBuildingBehaviour::Start() {
  RegisterEvent<&MarivoBuildingBehaviour::OnEventActivated>();
  RegisterEvent<&MarivoBuildingBehaviour::OnPlayerLevelUp>();
  RegisterEvent<&MarivoBuildingBehaviour::OnOfferReceived>();
  RegisterEvent<&MarivoBuildingBehaviour::OnOfferPurchased>();
  UpdateVisualState();
  EvaluateMarker();
}

bool MarivoBuildingBehaviour::IsInteractionPossible() const {
  const auto list = Context()->GetModel<IShipContractModel>()->GetActiveList(Context()->ServerTime());
  // The active contract list decides here, not the event as in the base. BuildingClickAction still
  // does nothing without a valid event.
  return list && list->PresentationDataId == PresentationId;
}

void MarivoBuildingBehaviour::UpdateVisualState() {
  Init(ShipContractExtensions::GetEvent(ContractListId, Context()->GameModel()));
  const auto list = Context()->GetModel<IShipContractModel>()->GetActiveList(Context()->ServerTime());
  // IsInteractionPossible must stay on the left: it is false without an active list, which keeps
  // the dereference of list from running on null.
  Object().SetActive(IsInteractionPossible() && ShipContractExtensions::IsEventValid(*list, Context()->GameModel()));
}

void MarivoBuildingBehaviour::EvaluateMarker() {
  if (IsEventValid()) {
    for (const auto& slot : Context()->Definitions().Get<ShipContractSlotDefinition>()) {
      // Slots of other lists, and those that no pass unlocks, have nothing to offer.
      if (slot->ContractListId != Event->Definition->ShipContractListId || slot->UnlockedBy == 0) continue;
      const Shared<SpecialOffer> offer = EventUtils::GetSpecialOfferForEventPass(slot->UnlockedBy, *Context());
      if (!offer) continue;
      // Closing the popup evaluates the marker again, so it follows whatever changed while the
      // popup was open.
      const auto open = [offer, onClose = engine::Bind<&MarivoBuildingBehaviour::EvaluateMarker>(this)] {
        Context()->PopupManager->Open<SpecialOfferPopup>()->Init(offer, onClose);
      };
      Context()->MarkerManager->CreateMarker<MarivoMarkerBehaviour>(*MarkerLocation, {engine::Delegate<>(open)});
      // One marker is enough: the first slot with an offer wins.
      return;
    }
  }
  // Reached when the event is not valid or no slot has an offer, so an earlier marker does not
  // outlive its offer.
  Context()->MarkerManager->DestroyMarker(*MarkerLocation);
}

void CommunityTeamObjectSwitcher::OnEnable() {
  const std::vector<engine::SceneObject*>& looks = Object().Children();
  if (looks.empty()) return Log::Error("No child found", "CommunityTeamObjectSwitcher");

  Shared<CommunityData> community;
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(_communityId);
  if (event && event->Availability().IsValid(Context()->ServerTime())) {
    // The community is looked up only while its event is valid; otherwise team stays null and the
    // first child is shown.
    community = Context()->GetModel<ICommunityModel>()->FindCommunity(event->Definition->CommunityId);
  }
  const auto team = community ? community->CommunityTeamDefinition : nullptr;
  // With a team, only children named exactly like its skin are active, so a skin without a
  // matching child hides them all.
  for (engine::SceneObject* look : looks)
    look->SetActive(team ? look->Name == team->ContractorSkinId : look == looks.front());
}
