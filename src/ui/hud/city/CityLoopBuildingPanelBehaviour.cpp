/*
 * Runs the city loop's building panel, which shows a building with its task, lets it be moved, or
 * places a new or stored one. Every entry point starts with ClearUI, so no sub-panel, edited
 * building or wait carries over from the previous use. The edited building is set only while one
 * is being moved or placed, and parcel clicks on the open panel are judged by it. A successful
 * purchase goes on to a wait with the input blocked, which ends with the animation, a time limit
 * or the hiding of the panel.
 */
#include "ui/hud/city/CityLoopBuildingPanelBehaviour.h"

#include <algorithm>

#include "app/managers/CityManager.h"
#include "app/managers/InputManager.h"
#include "model/city/CityBuildingCommands.h"
#include "ui/hud/city/BuildingPanelWorldHandler.h"
#include "ui/hud/city/CityLoopSubPanels.h"

namespace World = BuildingPanelWorldHandler;

// Keeps a plain pointer to the panel, which it doesn't own. Select relies on it, so this has to
// run before anything is selected.
void BuildingNavigationElementBehaviour::Init(CityLoopBuildingPanelBehaviour& panel,
                                              const Shared<CityLoopBuildingData>& building) {
  _panel = &panel;
  NavigationElementBehaviour::Init(
      BuildingsWithTasks(Context()->GetModel<ICityLoopModel>()->GetCityBuildings(), Context()->ServerTime()), building);
}

void BuildingNavigationElementBehaviour::Select(int index) {
  NavigationElementBehaviour::Select(index);
  // With nothing selected the panel stays as it is.
  if (!Selection()) return;
  const std::int32_t id = Selection()->InstanceId();
  // This is the panel's ordinary entry point, so it also runs Init on this element again, with a
  // list made from the current tasks.
  _panel->InitForExistingBuilding(id, World::Buildings(*Context()).GetCityBuildingTransform(id));
}

ICityLoopModel::BuildingList BuildingNavigationElementBehaviour::BuildingsWithTasks(
    ICityLoopModel::BuildingList buildings, DateTime now) {
  // Stored buildings have no place to go to, and those without a task have nothing to do.
  std::erase_if(buildings, [](const auto& building) { return building->IsInInventory() || !building->UpgradeTask(); });
  // Ready buildings all get the same time and are ordered by level, lowest first; waiting ones
  // follow by due time. At 12:00, ready buildings of levels 3 and 1 and one due at 12:05 come out
  // as level 1, level 3, then the waiting one. Equal keys keep their order.
  std::ranges::stable_sort(buildings, {}, [now](const auto& building) {
    const bool isReady = building->IsUpgradeTaskAvailable(now);
    return std::pair(isReady ? now : building->UpgradeTask()->AvailableFrom, isReady ? building->Level() : 0);
  });
  return buildings;
}

void CityLoopBuildingPanelBehaviour::OnDisable() {
  if (!Context()) return;
  UnregisterEvent<&CityLoopBuildingPanelBehaviour::OnUpgradeTaskChanged>();
  // Hiding the panel during a wait would otherwise leave the input blocked and the timer running.
  EndWait();
  _editableBuilding.reset();
  _shownBuilding = nullptr;
  CityBuildingPanelBase::OnDisable();
}

void CityLoopBuildingPanelBehaviour::InitForExistingBuilding(std::int32_t buildingInstanceId,
                                                             engine::Ref<engine::Transform> transform) {
  // Clears first, since it would otherwise hide the panels and drop the building set below.
  ClearUI();
  const auto building = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(buildingInstanceId);
  _shownBuilding = building;
  InfoPanel->Init(
      building, building->IsUpgradeTaskAvailable(Context()->ServerTime()),
      [this, building] { OnBuildingEditPosition(building); }, [this] { Close(); });
  // Without a task the upgrade panel stays hidden, as ClearUI left it.
  if (building->UpgradeTask()) {
    UpgradePanel->Init(
        building, [this] { Refresh(); }, [this, building] { OnWaitForAnimationToFinish(building->ParcelNumber()); });
  }
  NavigationElement->Object().SetActive(true);
  NavigationElement->Init(*this, building);
  World::PlaySelected(*Context(), *building);
  World::FocusBuilding(*Context(), *building, transform);
}

// The parcel argument is not used: placement starts from LastSelectedParcel, which OnParcelClicked
// stores before it opens the shop.
void CityLoopBuildingPanelBehaviour::InitForBuyNewBuilding(std::int32_t offerId, std::int32_t) {
  ClearUI();
  const auto offer = Context()->GetModel<ICityLoopModel>()->GetOfferById(offerId);
  if (!offer) return Log::Error("There is no offer with id=" + std::to_string(offerId));
  PlaceBuilding(EditableBuildingAdapter(*offer), [this, offer] { OnNewBuildingPlacementConfirmed(*offer); });
}

void CityLoopBuildingPanelBehaviour::InitForMoveFromInventoryBuilding(std::int32_t buildingInstanceId, std::int32_t) {
  ClearUI();
  const auto building = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(buildingInstanceId);
  if (!building) return Log::Error("There is no building with instance id=" + std::to_string(buildingInstanceId));
  PlaceBuilding(EditableBuildingAdapter(building),
                [this, buildingInstanceId] { OnInventoryBuildingPlacementConfirmed(buildingInstanceId); });
}

void CityLoopBuildingPanelBehaviour::OnParcelClicked(std::int32_t parcelNumber) {
  if (!IsActiveInHierarchy()) {
    LastSelectedParcel = parcelNumber;
    return Context()->CityManager->OpenCityShopPopup(CityShopCategoryOrder::Shop, parcelNumber);
  }
  // While a building is only being shown, parcel clicks have no effect.
  if (!_editableBuilding) return;
  if (Context()->GetModel<ICityLoopModel>()->GetBuildingInstanceIdByParcelNumber(parcelNumber) != -1) return;
  // A building that isn't placed yet just moves its preview and waits for confirmation; a placed
  // one is moved by a command straight away.
  if (!_editableBuilding->HasBeenPlaced()) {
    LastSelectedParcel = parcelNumber;
    ShowPreview(0);
  } else if (!World::IsAnimating(*Context(), *_editableBuilding->Instance)) {
    Context()->ProcessCommand(MoveBuildingToParcelData{{_editableBuilding->Instance->InstanceId(), parcelNumber}});
    World::Buildings(*Context()).HighlightEmptyParcels();
  }
}

void CityLoopBuildingPanelBehaviour::ClearUI() {
  // Opening anything else also ends a running wait and gives the input back.
  EndWait();
  _editableBuilding.reset();
  _shownBuilding = nullptr;
  InfoPanel->SetActive(false);
  UpgradePanel->SetActive(false);
  PlacementPanel->SetActive(false);
  NavigationElement->Object().SetActive(false);
}

void CityLoopBuildingPanelBehaviour::Refresh() {
  // The id is passed by value, because ClearUI resets the shown building before it is looked up
  // again.
  if (_shownBuilding) InitForExistingBuilding(_shownBuilding->InstanceId(), nullptr);
}

void CityLoopBuildingPanelBehaviour::OnBuildingEditPosition(const Shared<CityLoopBuildingData>& building) {
  ClearUI();
  // Has to follow ClearUI, which resets this field.
  _editableBuilding.emplace(building);
  World::EditBuildingPosition(*Context(), *building);
  const std::int32_t id = building->InstanceId();
  // Confirming only returns to the building's view, since each move has been carried out already.
  // The starting parcel is captured now, because the building's own number changes with the moves.
  PlacementPanel->Init([this, id] { InitForExistingBuilding(id, nullptr); },
                       [this, id, start = building->ParcelNumber()] { RevertPositionAndClose(id, start); });
}

void CityLoopBuildingPanelBehaviour::RevertPositionAndClose(std::int32_t buildingInstanceId,
                                                            std::int32_t startingParcel) {
  // A building moved from parcel 4 to 7 leaves 4 empty and is sent back. If it never left, it
  // occupies 4 itself and no command is needed.
  if (Context()->GetModel<ICityLoopModel>()->GetBuildingInstanceIdByParcelNumber(startingParcel) < 0) {
    Context()->ProcessCommand(MoveBuildingToParcelData{{buildingInstanceId, startingParcel}});
  }
  Close();
}

void CityLoopBuildingPanelBehaviour::PlaceBuilding(EditableBuildingAdapter building, engine::Delegate<> confirm) {
  // Set before the preview is shown, which reads the definition and level from it.
  _editableBuilding = std::move(building);
  PlacementPanel->Init(std::move(confirm), [this] { Close(); });
  World::OfferParcels(*Context());
  const auto city = Context()->GetModel<ICityLoopModel>();
  // The last parcel is kept if it is still empty. If it is negative or has been built on, the
  // model is asked for an empty one; the confirm handlers still check that the number is at least
  // 1.
  if (LastSelectedParcel < 0 || city->GetBuildingInstanceIdByParcelNumber(LastSelectedParcel) != -1) {
    city->TryGetEmptyParcel(LastSelectedParcel);
  }
  ShowPreview(_editableBuilding->Instance ? _editableBuilding->Instance->Rotation() : 0);
}

void CityLoopBuildingPanelBehaviour::ShowPreview(std::int32_t rotation) {
  World::Buildings(*Context())
      .CreateGhostCityBuilding(_editableBuilding->Definition->Id, _editableBuilding->Level, LastSelectedParcel,
                               rotation);
}

void CityLoopBuildingPanelBehaviour::OnNewBuildingPlacementConfirmed(const CityLoopShopOfferData& offer) {
  if (LastSelectedParcel < 1) return;
  // Success is judged by this count and not by the command's result: going from 2 to 3 starts the
  // wait, staying at 2 closes the panel.
  const std::int32_t bought = offer.Session->BoughtCount;
  const PurchaseBuildingData purchase{offer.OfferDefinition->Id, LastSelectedParcel};
  if (NeedsGems(offer.Price())) {
    Context()->ProcessCommand(PurchaseBuildingForGemsData{purchase});
  } else {
    Context()->ProcessCommand(purchase);
  }
  offer.Session->BoughtCount > bought ? OnWaitForAnimationToFinish(LastSelectedParcel) : Close();
}

void CityLoopBuildingPanelBehaviour::OnInventoryBuildingPlacementConfirmed(std::int32_t buildingInstanceId) {
  if (LastSelectedParcel < 1) return;
  Context()->ProcessCommand(MoveBuildingFromStashData{{buildingInstanceId, LastSelectedParcel}});
  // A stored building is not waited for; the panel closes right after the command.
  Close();
}

void CityLoopBuildingPanelBehaviour::OnWaitForAnimationToFinish(std::int32_t parcelNumber) {
  // Also ends an earlier wait, so the handler and the timer are not set up twice.
  ClearUI();
  World::ZoomOnBuilding(*Context(), World::Buildings(*Context()).GetParcelTransform(parcelNumber));
  RegisterEvent<&CityLoopBuildingPanelBehaviour::OnAnimationsFinished>();
  // Closes the panel even if no animation event arrives.
  ScheduleOnce<&CityBuildingPanelBase::Close>(LongestWait);
  // The tutorial's own filter is left alone.
  _blocksInput = !Context()->InputManager->IsInteractionFilterActive();
  if (_blocksInput) Context()->InputManager->DisableUserInteractions();
}

void CityLoopBuildingPanelBehaviour::EndWait() {
  // Called without a running wait too, from ClearUI and OnDisable, so each step has to allow for
  // nothing being set up.
  UnregisterEvent<&CityLoopBuildingPanelBehaviour::OnAnimationsFinished>();
  Unschedule<&CityBuildingPanelBase::Close>();
  // The flag is cleared as it is read, so a second call can't enable the input again, and input
  // that this panel didn't block is left alone.
  if (std::exchange(_blocksInput, false) && Context()->InputManager->ActiveBehaviour) {
    Context()->InputManager->EnableUserInteractions();
  }
}
