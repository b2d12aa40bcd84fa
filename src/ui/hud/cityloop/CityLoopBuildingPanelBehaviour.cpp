/*
 * Runs the building panel through its modes: showing a building, placing or moving one, and
 * waiting for one to rise. Each way into a mode goes through ClearUI first, which hides the
 * sub-panels and drops the state of the mode before. So at most one of _shownBuilding,
 * _editableBuilding and _wait is set at a time. Sub-panels report back through lambdas, which send
 * the commands and then show the building again, start a wait or close the panel. The chosen
 * parcel is not kept here but read from the world handler on confirmation.
 */
#include "ui/hud/cityloop/CityLoopBuildingPanelBehaviour.h"

#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/city/CityBuildingCommands.h"
#include "ui/hud/cityloop/BuildingInfoPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingNavigationElementBehaviour.h"
#include "ui/hud/cityloop/BuildingPlacementPanelBehaviour.h"
#include "ui/hud/cityloop/BuildingUpgradePanelBehaviour.h"
#include "world/city/IBuildingsManager.h"

// Drops everything a mode may have left behind, so neither the timer nor a model event acts on a
// closed panel. Without a context there is nothing to undo it with, hence the early return.
void CityLoopBuildingPanelBehaviour::OnDisable() {
  if (!Context()) return;
  UnregisterEvent<&CityLoopBuildingPanelBehaviour::OnUpgradeTaskChanged>();
  EndWait();
  _editableBuilding.reset();
  _shownBuilding = nullptr;
  CityBuildingPanelBase::OnDisable();
}

void CityLoopBuildingPanelBehaviour::GoBack() {
  // Cancelling a move takes it back.
  (PlacementPanel->Object().IsActive() ? PlacementPanel->CancelButton : CloseButton)->Click();
}

// Also the way back after a refresh or a confirmed move; those pass no transform.
void CityLoopBuildingPanelBehaviour::InitForExistingBuilding(std::int32_t buildingInstanceId,
                                                             engine::Ref<engine::Transform> transform) {
  ClearUI();
  const auto building = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(buildingInstanceId);
  _shownBuilding = building;
  InfoPanel->Init(
      building, building->IsUpgradeTaskAvailable(Context()->ServerTime()),
      [this, building] { OnBuildingEditPosition(building); }, [this] { Close(); });
  if (building->UpgradeTask()) {
    // The parcel, since a building that gets a new look is replaced.
    const auto parcel = WorldHandler().CityBuildingsManager().GetParcelTransform(building->ParcelNumber());
    // An upgrade with a new look leads into the wait, any other change into a rebuild of the whole
    // panel.
    UpgradePanel->Init(
        building, [this] { Refresh(); }, [this, parcel] { OnWaitForAnimationToFinish(parcel); });
  }
  NavigationElement->Object().SetActive(true);
  NavigationElement->Init(*this, building);
  WorldHandler().SetBuildingSelected(*building, transform);
}

// Nothing is bought yet: the offer is put up for placement, and payment starts with the confirm
// button. An unknown offer leaves the panel cleared.
void CityLoopBuildingPanelBehaviour::InitForBuyNewBuilding(std::int32_t offerId, std::int32_t) {
  ClearUI();
  const auto offer = Context()->GetModel<ICityLoopModel>()->GetOfferById(offerId);
  if (!offer) return Log::Error("There is no offer with id=" + std::to_string(offerId));
  const auto buy = [this, offerId](bool isForGems) { OnNewBuildingPlacementConfirmed(offerId, isForGems); };
  // The price is read here, as placement starts, and not when the player confirms.
  PlaceBuilding(EditableBuildingAdapter(*offer),
                BuyAsAgreed(offer->Price(), engine::Delegate<bool>(buy).OwnedBy(this)));
}

void CityLoopBuildingPanelBehaviour::InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t) {
  ClearUI();
  const auto building = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(buildingInstanceId);
  if (!building) return Log::Error("There is no building with instance id=" + std::to_string(buildingInstanceId));
  PlaceBuilding(EditableBuildingAdapter(building),
                [this, buildingInstanceId] { OnInventoryBuildingPlacementConfirmed(buildingInstanceId); });
}

// With the panel closed, a parcel opens the shop for that spot. With it open, the click picks a
// spot for the building being placed or moved, and is ignored if there is none.
void CityLoopBuildingPanelBehaviour::OnParcelClicked(std::int32_t parcelNumber) {
  if (!IsActiveInHierarchy()) {
    WorldHandler().SetParcelSelected(parcelNumber);
    return Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Shop, parcelNumber);
  }
  if (_editableBuilding) WorldHandler().OnParcelClickedActivePanel(*_editableBuilding, parcelNumber);
}

// With _shownBuilding cleared, Refresh does nothing, so an upgrade task changing during a
// placement or a wait does not throw the player out of it.
void CityLoopBuildingPanelBehaviour::ClearUI() {
  EndWait();
  _editableBuilding.reset();
  _shownBuilding = nullptr;
  InfoPanel->SetActive(false);
  UpgradePanel->SetActive(false);
  ShowPlacementPanel(false);
  NavigationElement->Object().SetActive(false);
}

void CityLoopBuildingPanelBehaviour::ShowPlacementPanel(bool isShown) {
  PlacementPanel->SetActive(isShown);
  CloseButton->Object().SetActive(!isShown);  // The placement panel has its own.
}

void CityLoopBuildingPanelBehaviour::Refresh() {
  if (_shownBuilding) InitForExistingBuilding(_shownBuilding->InstanceId(), nullptr);
}

// Confirming sends no command; it only shows the building again. Cancelling needs the parcel the
// building stood on at the start, so that is captured now, before a move can change ParcelNumber.
void CityLoopBuildingPanelBehaviour::OnBuildingEditPosition(const Shared<CityLoopBuildingData>& building) {
  ClearUI();
  _editableBuilding.emplace(building);
  WorldHandler().EditBuildingPosition(*building);
  ShowPlacementPanel(true);
  const std::int32_t id = building->InstanceId();
  PlacementPanel->Init([this, id] { InitForExistingBuilding(id, nullptr); },
                       [this, id, start = building->ParcelNumber()] { RevertPositionAndClose(id, start); });
}

// Moves the building back only if its first parcel is empty, which a negative id tells. Say
// building 7 went from parcel 3 to 5: parcel 3 gives a negative id and 7 is sent back there. Had
// it never left, parcel 3 would give 7 and no command is sent.
void CityLoopBuildingPanelBehaviour::RevertPositionAndClose(std::int32_t buildingInstanceId,
                                                            std::int32_t startingParcel) {
  if (Context()->GetModel<ICityLoopModel>()->GetBuildingInstanceIdByParcelNumber(startingParcel) < 0) {
    Context()->ProcessCommand(MoveBuildingToParcelData{{.Parcel = startingParcel, .BuildingId = buildingInstanceId}});
  }
  Close();
}

// Expects ClearUI to have run, as both callers do. _editableBuilding is set before the world
// handler is called, since that is given the stored copy.
void CityLoopBuildingPanelBehaviour::PlaceBuilding(EditableBuildingAdapter building, engine::Delegate<> confirm) {
  _editableBuilding = std::move(building);
  ShowPlacementPanel(true);
  PlacementPanel->Init(std::move(confirm), [this] { Close(); });
  WorldHandler().PlaceBuilding(*_editableBuilding);
}

// Takes the parcel selected at this moment, so the player's last choice counts. A number below 1
// sends nothing and leaves the panel open.
void CityLoopBuildingPanelBehaviour::OnNewBuildingPlacementConfirmed(std::int32_t offerId, bool isForGems) {
  const PurchaseBuildingData purchase{offerId, WorldHandler().LastSelectedParcel};
  if (purchase.Parcel < 1) return;
  const bool isBought = isForGems ? Context()->ProcessCommand(PurchaseBuildingForGemsData{purchase})
                                  : Context()->ProcessCommand(purchase);
  if (!isBought) return Close();
  // The world is told which parcel to expect a building on before the panel starts to wait for it.
  WorldHandler().AwaitBuilding(purchase.Parcel);
  OnWaitForAnimationToFinish(WorldHandler().GetLastSelectedParcelTransform());
}

// Closes after the command whether it succeeded or not; below parcel 1 it does neither.
void CityLoopBuildingPanelBehaviour::OnInventoryBuildingPlacementConfirmed(std::int32_t buildingInstanceId) {
  const std::int32_t parcel = WorldHandler().LastSelectedParcel;
  if (parcel < 1) return;
  Context()->ProcessCommand(MoveBuildingFromStashData{{.Parcel = parcel, .BuildingId = buildingInstanceId}});
  Close();
}

// The wait ends with the event handler's callback or after LongestWait seconds, whichever comes
// first. ClearUI comes first because it would end the new wait too.
void CityLoopBuildingPanelBehaviour::OnWaitForAnimationToFinish(const engine::Ref<engine::Transform>& place) {
  ClearUI();
  WorldHandler().WatchBuilding(place);
  _wait.emplace(*Context(), engine::Bind<&CityLoopBuildingPanelBehaviour::OnAnimationsFinished>(this));
  ScheduleOnce<&CityLoopBuildingPanelBehaviour::OnAnimationsFinished>(LongestWait);
}

// Ends both halves together. A timer left over from a wait dropped after 4 of its 10 seconds would
// otherwise close whatever the panel shows 6 seconds later.
void CityLoopBuildingPanelBehaviour::EndWait() {
  _wait.reset();
  Unschedule<&CityLoopBuildingPanelBehaviour::OnAnimationsFinished>();
}
