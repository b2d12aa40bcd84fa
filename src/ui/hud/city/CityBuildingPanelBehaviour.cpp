/*
 * Runs the classic city's panel from its entry points to the commands it sends. An Init method
 * stores either an existing building or what is to be placed and then enters a state, which sets
 * up the buttons and the view of the world. Clicks on parcels are sorted by the active mode: they
 * open the shop, move the preview or move the building itself. A confirmed placement becomes a
 * purchase or a move out of the stash, and both end in the state that waits for the building to
 * rise.
 */
#include "ui/hud/city/CityBuildingPanelBehaviour.h"

#include "app/presentation/CityManager.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/city/BuildingEditing.h"
#include "ui/hud/city/CityBuildingPanelStates.h"
#include "world/city/IBuildingsManager.h"

void CityBuildingPanelBehaviour::Update() {
  // Only each 41st frame reaches the state, about 1.5 times a second at 60 frames, so a state
  // can't count on an immediate call.
  if (_state && engine::Time::FrameCount() % 41 == 0) _state->Update();
}

void CityBuildingPanelBehaviour::OnEnable() {
  // A placement that was left blocks nothing any more. Its look stays until now, since a closed panel still fades.
  ModeStateMachine->SetState(UpgradeState);
}

void CityBuildingPanelBehaviour::InitForExistingBuilding(std::int32_t buildingInstanceId,
                                                         engine::Ref<engine::Transform> transform) {
  CityBuildingData = Context()->GetModel<ICityBuildingModel>()->GetBuildingByInstanceId(buildingInstanceId);
  CityBuildingTransform = std::move(transform);
  // Drops what an earlier placement left behind, so that only the building data describes what the
  // panel works on.
  NewCityBuildingDefinitionId = -1;
  NewCityBuildingPopulationCount = 0;
  SelectedCityBuildingParcel = -1;
  WorldHandler().PlaySelected(*CityBuildingData);
  SetState(std::make_shared<CityBuildingPanelStateUpgrade>(*Context(), *this));
}

void CityBuildingPanelBehaviour::InitForBuyNewBuilding(std::int32_t definitionId, std::int32_t parcel) {
  const auto offers = Context()->GetModel<ICityBuildingModel>()->CalculateBuildingShopOffers(
      Context()->GetModel<IPlayerModel>()->Level());
  const auto offer = std::ranges::find(offers, definitionId, &CityBuildingShopOffer::BuildingDefinitionId);
  // Offers depend on the player's level. Leaving here keeps the current state and its data
  // untouched.
  if (offer == offers.end()) return Log::Error("There is no offer for building " + std::to_string(definitionId));
  // The shortage is counted now, before a parcel is chosen, and compared again when the placement
  // is confirmed.
  _buy = BuyAsAgreed(offer->Price, engine::Bind<&CityBuildingPanelBehaviour::Purchase>(this));
  // The null building marks a purchase, which PlaceNewBuilding later tells from a move out of the
  // stash.
  StartPlacing(nullptr, definitionId, 1, parcel);
}

void CityBuildingPanelBehaviour::InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId,
                                                                  std::int32_t parcel) {
  const auto stored = Context()->GetModel<ICityBuildingModel>()->GetBuildingByInstanceId(buildingInstanceId);
  StartPlacing(stored, stored->Session->DefinitionId, stored->Session->PopulationCount, parcel);
}

void CityBuildingPanelBehaviour::OnParcelClicked(std::int32_t parcelNumber) {
  // -1 means that nothing stands there; clicks on an occupied parcel are ignored in every mode.
  if (Context()->GetModel<ICityBuildingModel>()->GetBuildingInstanceIdByParcelNumber(parcelNumber) != -1) return;
  if (!IsActiveInHierarchy()) {
    if (IsShopUnlocked()) Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Shop, parcelNumber);
  } else if (IsBuyBuildingState()) {
    SelectedCityBuildingParcel = parcelNumber;
    ShowPreview(0);
  } else if (IsEditPositionState() && !BuildingEditing::IsAnimating(*Context(), *CityBuildingData)) {
    // The move is carried out at once, without a confirmation. The highlights are then redone,
    // since a move changes which parcels are empty.
    Context()->ProcessCommand(MoveToParcelCityBuildingInput{{CityBuildingData->InstanceId(), parcelNumber}});
    WorldHandler().CityBuildingsManager().HighlightEmptyParcels();
  }
}

bool CityBuildingPanelBehaviour::IsBuyBuildingState() const {
  return ModeStateMachine->IsStateActive(BuyBuildingState);
}

bool CityBuildingPanelBehaviour::IsEditPositionState() const {
  return ModeStateMachine->IsStateActive(EditPositionState);
}

void CityBuildingPanelBehaviour::SetState(std::shared_ptr<CityBuildingPanelState> state) {
  // The old state must finish first: states share buttons, and a later Done would clear the
  // handlers that the new Init has just set, such as that of the rotation button.
  if (_state) _state->Done();
  // This releases the state kept before, so the panel holds at most the current and the last one.
  _previousState = std::exchange(_state, std::move(state));
  if (_state) _state->Init();
}

void CityBuildingPanelBehaviour::OnMoveToInventoryButtonClicked() {
  if (!BuildingEditing::CanMoveToInventory(*Context(), *CityBuildingData)) return;
  Context()->ProcessCommand(MoveToStashCityBuildingInput{{CityBuildingData->InstanceId()}});
  Close();
}

void CityBuildingPanelBehaviour::OnRotationButtonClicked() {
  if (BuildingEditing::IsAnimating(*Context(), *CityBuildingData)) return;
  Context()->ProcessCommand(ChangeRotationCityBuildingInput{
      {CityBuildingData->InstanceId(), BuildingEditing::NextRotation(*CityBuildingData)}});
}

void CityBuildingPanelBehaviour::ShowPreview(std::int32_t rotation) {
  // Parcels count from 1. With -1 or 0 the confirmation stays hidden and no preview is created.
  PlaceBuildingConfirmation->SetActive(SelectedCityBuildingParcel > 0);
  if (SelectedCityBuildingParcel <= 0) return;
  WorldHandler().CityBuildingsManager().CreateGhostCityBuilding(
      NewCityBuildingDefinitionId, NewCityBuildingPopulationCount, SelectedCityBuildingParcel, rotation);
}

void CityBuildingPanelBehaviour::PlaceNewBuilding() {
  if (!CityBuildingData) {
    _buy();
  } else if (Context()->ProcessCommand(
                 MoveFromStashCityBuildingInput{{CityBuildingData->InstanceId(), SelectedCityBuildingParcel}})) {
    // A refused move leaves the parcel choice open, so the player can pick again.
    WatchBuildingRise();
  }
}

void CityBuildingPanelBehaviour::Purchase(bool isForGems) {
  const CityBuildingPurchaseInput purchase{NewCityBuildingDefinitionId, SelectedCityBuildingParcel};
  const bool isBought = isForGems ? Context()->ProcessCommand(CityBuildingPurchaseForGemsInput{purchase})
                                  : Context()->ProcessCommand(purchase);
  // A failed purchase ends the placement, unlike a failed move out of the stash.
  if (!isBought) return Close();
  // CityBuildingData stays null after a purchase, so the waiting state finds the place through
  // SelectedCityBuildingParcel.
  WorldHandler().AwaitBuilding(purchase.Parcel);
  WatchBuildingRise();
}

void CityBuildingPanelBehaviour::WatchBuildingRise() {
  SetState(std::make_shared<CityBuildingPanelStateWaitingForAnimation>(*Context(), *this));
}

bool CityBuildingPanelBehaviour::IsShopUnlocked() const {
  return Context()->GetModel<IPlayerModel>()->Level() >= Context()->Definitions().GetFirstCityBuildingsUnlockLevel();
}

void CityBuildingPanelBehaviour::StartPlacing(Shared<::CityBuildingData> stored, std::int32_t definitionId,
                                              std::int32_t population, std::int32_t parcel) {
  // All of these are set before the state changes, because its Init reads them at once for the
  // preview.
  CityBuildingTransform = nullptr;
  CityBuildingData = std::move(stored);
  NewCityBuildingDefinitionId = definitionId;
  NewCityBuildingPopulationCount = population;
  SelectedCityBuildingParcel = parcel;
  SetState(std::make_shared<CityBuildingPanelStatePickParcel>(*Context(), *this));
}
