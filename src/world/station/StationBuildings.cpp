/*
 * Drives the station house, dock, headquarters, offer wall and warehouse. Each turns model state
 * into looks, by a mesh step, a toggled object or a cinematic, and a tap into a popup, a panel or
 * a change of region, often only from a certain player level. Looks and markers are refreshed from
 * model events, or polled in Update at the low-priority rate where they depend on time or on the
 * offer wall's state.
 */
#include "world/station/StationBuildings.h"

#include <algorithm>
#include <limits>

#include "app/managers/CityManager.h"
#include "app/managers/MarkerManager.h"
#include "app/managers/OfferWallManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "ui/framework/markers/BuildingMarkers.h"
#include "ui/framework/markers/DockMarkerBehaviour.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
#include "ui/popups/production/WarehouseUpgradeNotificationBehaviour.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/time/UpdateState.h"
#include "world/camera/CinematicPoint.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/ships/ShipManagerBehaviour.h"

namespace {

// A feature id without a definition counts as not reached.
bool HasReachedFeature(const PresentationContext& context, std::int32_t featureId) {
  const auto feature = context.Definitions().Find<GameFeatureDefinition>(featureId);
  return feature && context.GetModel<IPlayerModel>()->Level() >= feature->PlayerLevel;
}

}  // namespace

void StationBuildingBehaviour::Update() {
  // The population is read for the current server time, so it is polled. There is no crowd to
  // update until InitPeopleIndicator has made one.
  if (_people && UpdateState::LowPriorityPrimeUpdate()) UpdatePeopleIndicator();
}

// Looks at the city loop model alone. IsCityLoopActive adds the level requirement, so a tap may be
// allowed here and still lead nowhere.
bool StationBuildingBehaviour::IsInteractionPossible() const {
  return Context()->GetModel<ICityLoopModel>()->IsActive();
}

void StationBuildingBehaviour::BuildingClickAction() {
  if (!IsCityLoopActive() || Context()->CityManager->IsBuildingPanelBlocking()) return;
  const auto journeys = Context()->Definitions().Find<RegionDefinition>(
      [](const RegionDefinition& region) { return region.RegionType == RegionType::Journey; });
  // With no journey region defined, or below its level, the tap is dropped without a message.
  if (!journeys || Context()->GetModel<IPlayerModel>()->Level() < journeys->LevelRequirement) return;
  Context()->ScreenNavigatorManager->NavigateToRegion(*journeys, ScreenInitParameters::UseTransition::Yes, false);
}

bool StationBuildingBehaviour::IsCityLoopActive() const {
  return IsInteractionPossible() && HasReachedFeature(*Context(), GameFeatureId::CityLoop);
}

void StationBuildingBehaviour::InitPeopleIndicator() {
  // While the loop is closed, a level-up is what brings control back here to test again.
  if (!IsCityLoopActive()) return RegisterEvent<&StationBuildingBehaviour::OnPlayerLevelUp>();
  // From here on the crowd exists, and another level-up must not create a second one.
  UnregisterEvent<&StationBuildingBehaviour::OnPlayerLevelUp>();
  Context()->MarkerManager->CreateMarker<CityStationMarkerBehavior>(*MarkerLocation, {MarkerAction()});
  _people = &GameObjectUtils::InstantiatePrefab(GetTransform(), PeoplePrefab);
  UpdatePeopleIndicator();
}

void StationBuildingBehaviour::UpdatePeopleIndicator() {
  const auto population = Context()->GetModel<IPopulationModel>();
  const std::int32_t most = population->MaxCount();
  // Takes the first row whose limit is not below the maximum population, which is why the rows
  // must ascend. With limits 100 and 200, a maximum of 100 uses the first row and 101 the second.
  // Beyond the last row the number of meshes serves as the top level.
  const auto range = std::ranges::find_if(
      PeopleCounts, [most](const PopulationRange& row) { return row.PopulationUpperLimit >= most; });
  const float levels =
      static_cast<float>(range == PeopleCounts.end() ? std::ssize(_people->Meshes) : range->MaxVisualLevel);
  const float current = static_cast<float>(population->GetCurrent(Context()->ServerTime()));
  // A maximum of zero would divide by zero, so it gives an empty share; the clamp keeps a
  // population above its maximum from exceeding the top level.
  const float share = most > 0 ? std::clamp(current / static_cast<float>(most), 0.0f, 1.0f) : 0;
  // The fraction is cut off: 150 of 200 people with a top level of 4 gives 0.75 * 4, mesh 3, and
  // 140 people give 2.8, mesh 2.
  _people->SelectMesh(static_cast<int>(share * levels));
}

void StationDockBehaviour::Start() {
  const auto marker = Context()->MarkerManager->CreateMarker<DockMarkerBehaviour>(*MarkerTransform);
  if (marker) marker->Init(MarkerAction());
  RegisterEvent<&StationDockBehaviour::OnShipAccepted>();
}

void StationDockBehaviour::Update() {
  // An empty time means that no refill is pending, so the clock is read only after a ship has
  // left.
  if (!_emptiedAt || !UpdateState::LowPriorityPrimeUpdate()) return;
  if (engine::Time::Now() <= *_emptiedAt + ContainerRefreshTime) return;
  ContainerVisuals->SetActive(true);
  // Ends the wait; otherwise the containers would be switched on again at each later check.
  _emptiedAt.reset();
}

void StationDockBehaviour::BuildingClickAction() {
  // The level comes from the ship model, and a player below it is told which level is needed.
  // Above it, the click goes to the manager given through SetShipManager, which must be set by
  // then.
  const std::int32_t minLevel = Context()->GetModel<IShipModel>()->MinLevel();
  if (Context()->GetModel<IPlayerModel>()->Level() < minLevel) {
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", minLevel), 2);
  }
  _shipManager->OnDockClicked();
}

void StationDockBehaviour::OnShipAccepted(const ShipModel::OnShipAcceptedEvent&) {
  ContainerVisuals->SetActive(false);
  // A further ship accepted during the wait starts it over. With 300 seconds, ships at 1000 and
  // 1200 bring the containers back after 1500.
  _emptiedAt = engine::Time::Now();
}

void HeadquartersBuildingBehaviour::Start() {
  // The rank already held is shown without waiting for the camera, unlike a newly claimed one in
  // OnRankClaimed.
  ShowRank(Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->Company.Rank, false);
  EvaluateMarker();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnRankClaimed>();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnValueChanged>();
  RegisterEvent<&HeadquartersBuildingBehaviour::OnAvatarsChanged>();
}

void HeadquartersBuildingBehaviour::BuildingClickAction() {
  if (Context()->CityManager->IsBuildingPanelBlocking() || !HasReachedFeature(*Context(), FeatureId)) return;
  Context()->PopupManager->Open<ProfilePopupBehaviour>()->Init(Context()->GetModel<IPlayerModel>()->GetPlayer());
}

void HeadquartersBuildingBehaviour::ShowRank(std::int32_t rank, bool waitForCamera) {
  const auto definition = Context()->Definitions().Find<CompanyRankDefinition>(rank);
  // Visual counts from 1 and the cinematic's index from 0, so visual 3 plays entry 2. A rank
  // without a definition leaves the building as it is.
  if (definition && CinematicPoint) CinematicPoint->Play(definition->Visual - 1, waitForCamera);
}

void HeadquartersBuildingBehaviour::EvaluateMarker() {
  // Either reason is enough: a rank ready to claim or a newly unlocked avatar. The marker goes
  // once both are gone, so each event that can change one of them leads back here.
  const bool hasNews =
      Context()->GetModel<IPlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim ||
      Context()->PlayerPresenter->AnyRecentlyUnlockedAvatars();
  if (hasNews && HasReachedFeature(*Context(), FeatureId)) {
    Context()->MarkerManager->CreateMarker<HeadquartersMarkerBehaviour>(*MarkerLocation, {MarkerAction()});
  } else {
    Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  }
}

void HeadquartersBuildingBehaviour::OnRankClaimed(const PlayerModel::OnCompanyRankClaimed& event) {
  ShowRank(event.Rank, true);
  EvaluateMarker();
}

void OfferWallBuildingBehaviour::Start() { Context()->OfferWallManager->Init(Placement); }

void OfferWallBuildingBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  // TryInit comes first, so a marker it creates gets its promotion state in the same pass.
  TryInit();
  TryUpdateMarker();
}

bool OfferWallBuildingBehaviour::IsAvailable() const {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  return offerWall.CheckIfEnabled(Placement) && offerWall.CheckRequirements(Placement);
}

void OfferWallBuildingBehaviour::TryInit() {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  const bool isAvailable = IsAvailable();
  // Set on each pass, so the building comes and goes as availability changes. A marker already
  // made is not removed here.
  BuildingModel->SetActive(isAvailable);
  // The marker is made only once, and only for a promotion the player has not yet seen.
  if (_marker || !isAvailable || offerWall.HasBeenSeen || !offerWall.ActivePromotion()) return;
  _marker = Context()->MarkerManager->CreateMarker<OfferWallMarkerBehaviour>(*MarkerLocation);
  if (_marker) _marker->Init(*MarkerLocation);
}

void OfferWallBuildingBehaviour::TryUpdateMarker() {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  if (!_marker || offerWall.HasBeenSeen) return;
  const bool hasPromotion = static_cast<bool>(offerWall.ActivePromotion());
  // Changes the marker only when the promotion starts or ends. The flag begins as false, so a new
  // marker with a running promotion is switched on its first pass.
  if (hasPromotion == _showsPromotion) return;
  // If the marker style for the new state is disabled, the old one stays. The flag is not touched
  // either, so the switch is tried again on later passes.
  if (!(hasPromotion ? offerWall.IsMarkerPromoEnabled() : offerWall.IsMarkerGenericEnabled())) return;
  _showsPromotion = hasPromotion;
  _marker->ChangeMarkerState(hasPromotion);
}

void OfferWallBuildingBehaviour::BuildingClickAction() {
  // Checked again at the tap, since the model on show reflects the last low-priority pass.
  if (IsAvailable()) OfferWallMarkerBehaviour::OpenOfferWall(*MarkerLocation);
}

void StationWarehouseBuildingBehaviour::OnEnable() {
  // Listening is tied to being enabled, so changes made meanwhile are missed and both the looks
  // and the marker are brought up to date below.
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnArticleChanged>();
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnWarehouseChanged>();
  RegisterEvent<&StationWarehouseBuildingBehaviour::OnPopulationChanged>();
  SetRepresentationTransforms();
  // The stock has gone on changing while the player was on the map.
  EvaluateMarker();
}

void StationWarehouseBuildingBehaviour::OnDisable() {
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnArticleChanged>();
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&StationWarehouseBuildingBehaviour::OnPopulationChanged>();
}

void StationWarehouseBuildingBehaviour::BuildingClickAction() {
  if (!Context()->CityManager->IsBuildingPanelBlocking()) Context()->CityManager->OpenWarehouse();
}

int StationWarehouseBuildingBehaviour::ContainerStep(std::int32_t occupancy) const {
  const std::vector<std::int32_t>& limits = UpperCapacityVisualLimitPerOccupancy;
  // Without limits the steps are equal: a stock of 250 at 100 per step gives 2. The lower bound of
  // 1 prevents a division by zero.
  if (limits.empty()) return occupancy / std::max(WarehouseCapacityPerVisual, 1);
  // A limit is the first stock that no longer belongs to its step. With limits 100, 250 and 500, a
  // stock of 99 gives step 0 and 100 gives step 1.
  const auto limit = std::ranges::find_if(limits, [occupancy](std::int32_t upper) { return upper > occupancy; });
  // From the last limit on, the largest int stands for a step past all limits, so callers must not
  // use the result as a plain index.
  return limit == limits.end() ? std::numeric_limits<int>::max() : static_cast<int>(limit - limits.begin());
}

void StationWarehouseBuildingBehaviour::SetRepresentationTransforms() {
  const auto level =
      Context()->Definitions().Get<WarehouseLevelDefinition>(Context()->GetModel<IWarehouseModel>()->Level());
  SetArticleRepresentationTransforms();
  // The definition counts looks from 1, the mesh switcher from 0.
  WarehouseSwitcher->SelectMesh(level->VisualRepresentation - 1);
}

void StationWarehouseBuildingBehaviour::SetArticleRepresentationTransforms() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  // Stock above capacity is counted as a full warehouse, so an overfilled one shows no more
  // containers than a full one.
  ContainerSwitcher->SelectMesh(ContainerStep(std::min(warehouse->Occupancy(), warehouse->Capacity())));
}

void StationWarehouseBuildingBehaviour::EvaluateMarker() {
  if (!WarehouseUpgradeNotificationBehaviour::ShouldShow(*Context()))
    return Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  Context()->MarkerManager->CreateMarker<WarehouseMarkerBehaviour>(*MarkerLocation, {MarkerAction()});
}

void StationWarehouseBuildingBehaviour::OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) {
  // A warehouse change may alter level and capacity, so the building and the yard are both redone;
  // a changed article affects only the yard.
  SetRepresentationTransforms();
  EvaluateMarker();
}

void StationWarehouseBuildingBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged&) {
  SetArticleRepresentationTransforms();
  EvaluateMarker();
}
