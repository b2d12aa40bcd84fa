/*
 * Takes the player to a region, the station or the turntable and opens popups there. Going to
 * another screen first closes the open popups, then changes the screen unless the target is
 * already shown; what is to happen on arrival runs at once or travels as the PostInitAction.
 * Popups opened from here get a close action from OrBack: the caller's own, or a way back to the
 * screen and region noted at that moment. Two fields tie this together: _isLeaving silences close
 * actions during navigation, and _beforeTurntable remembers where the turntable was entered from.
 */
#include "app/screens/ScreenNavigatorManager.h"

#include <fmt/format.h>

#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/settings/SettingsManager.h"
#include "engine/log/Logger.h"
#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/popups/containers/TrainViewPopupBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/shop/ShopPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "world/camera/CameraBehaviour.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/ParcelBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"
#include "world/station/premises/StationBuildingBehaviour.h"
#include "world/station/premises/StationDockBehaviour.h"

using namespace GameSettingConst;

namespace {
// Transition keeps the Yes that LocalMapInitParameters sets, unless the caller changes it
// afterwards.
Shared<LocalMapInitParameters> ParametersOf(const RegionDefinition& region) {
  const auto parameters = MakeShared<LocalMapInitParameters>();
  parameters->Region = region.Id;
  parameters->TransitionLocaKey = region.LocaKey;
  return parameters;
}
}  // namespace

engine::Ref<LocalMapWorldScreenBehaviour> ScreenNavigatorManager::LocalMap() const {
  return Context().ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
}

engine::Ref<StationWorldScreenBehaviour> ScreenNavigatorManager::Station() const {
  return Context().ScreenManager->GetSpecificScreen<StationWorldScreenBehaviour>();
}

// The map can hold a region id while another screen is shown, so the id counts only when the map
// is the active screen.
bool ScreenNavigatorManager::IsRegionActive(std::int32_t regionId) const {
  return Context().ScreenManager->ActiveScreen() == ScreenEnum::LocalMap && LocalMap()->ActiveRegionId() == regionId;
}

// The popups are closed even when the region is shown already and nothing else is left to do.
void ScreenNavigatorManager::NavigateToRegion(const RegionDefinition& region, UseTransition transition, bool welcome) {
  LeavePopups();
  if (IsRegionActive(region.Id)) return;
  const auto parameters = ParametersOf(region);
  parameters->Transition = transition;
  parameters->WelcomeMessage = welcome;
  VisitRegion(region, parameters);
}

// The region is shown whatever the player's level, but the visit is recorded only once the level
// is reached. With a LevelRequirement of 10, a player of level 9 sees the region without a command
// being sent; at level 10 the command goes out, unless the region counts as visited.
void ScreenNavigatorManager::VisitRegion(const RegionDefinition& region,
                                         const Shared<LocalMapInitParameters>& parameters) {
  Context().ScreenManager->ShowScreen(ScreenEnum::LocalMap, parameters);
  if (Context().GetModel<IPlayerModel>()->Level() >= region.LevelRequirement &&
      !Context().GetModel<IRegionModel>()->IsVisited(region.Id)) {
    Context().ProcessCommand(VisitRegionInput{region.Id});
  }
}

void ScreenNavigatorManager::NavigateToLocation(std::int32_t locationId, LocationOptions options) {
  LeavePopups();
  const std::int32_t regionId = Context().Definitions().Get<LocationDefinition>(locationId)->RegionId;
  // Holds copies of the id and the options, since it may run long after this call has returned.
  const auto arrive = [=, this] { MoveCameraToLocation(locationId, options); };
  if (IsRegionActive(regionId)) return arrive();
  const auto region = Context().Definitions().Get<RegionDefinition>(regionId);
  const auto parameters = ParametersOf(*region);
  // Runs after the containers have shown the map, so the location is looked up in the new region
  // and not in the one being left.
  parameters->PostInitAction = engine::Delegate<>(arrive).OwnedBy(this);
  VisitRegion(*region, parameters);
}

// The location is searched for in the active region alone. If it is not there, this logs an error
// and neither moves the camera nor opens anything.
void ScreenNavigatorManager::MoveCameraToLocation(std::int32_t locationId, LocationOptions options) {
  const auto location = LocalMap()->GetLocationByLocationIdInActiveRegion(locationId);
  if (!location) {
    return Log::Error(fmt::format("Missing location {}! activeScreen: {} activeRegionId: {}", locationId,
                                  boost::describe::enum_to_string(Context().ScreenManager->ActiveScreen(), "?"),
                                  LocalMap()->ActiveRegionId()));
  }
  LocalMap()->GetMainCamera()->StartFollowing(&location->GetCameraTargetTransform(),
                                              {.ForceFullZoomIn = options.ZoomIn, .LockPan = options.LockCameraPan});
  if (options.OpenLocation) location->OpenLocation();
}

void ScreenNavigatorManager::NavigateToStationBuilding() {
  Context().PopupManager->CloseAll();
  MoveCameraToLocalStationBuilding();
}

// Changes no screen; without a camera on the map it does nothing.
void ScreenNavigatorManager::MoveCameraToLocalStationBuilding() {
  const auto camera = LocalMap()->GetMainCamera();
  if (camera)
    camera->StartFollowing(LocalMap()->GetTransformOfStationBuildingInActiveRegion(), {.ForceFullZoomIn = true});
}

void ScreenNavigatorManager::ZoomOutLocalMap() {
  const auto camera = LocalMap()->GetMainCamera();
  if (camera && camera->IsActiveAndEnabled()) camera->ZoomOut();
}

bool ScreenNavigatorManager::IsStationScreenActive() const {
  return Context().ScreenManager->ActiveScreen() == ScreenEnum::Station;
}

void ScreenNavigatorManager::NavigateToStation(UseTransition transition) {
  LeavePopups();
  if (IsStationScreenActive()) return;
  const auto parameters = MakeShared<StationInitParameters>();
  parameters->Transition = transition;
  Context().ScreenManager->ShowScreen(ScreenEnum::Station, parameters);
}

// Runs the action directly when the station is shown, without a transition. Otherwise the action
// waits in PostInitAction until the screen has changed.
void ScreenNavigatorManager::OnStation(engine::Delegate<> action, const std::string& transitionLocaKey) {
  LeavePopups();
  if (IsStationScreenActive()) {
    action();
    return;
  }
  const auto parameters = MakeShared<StationInitParameters>();
  // An empty key keeps the label that StationInitParameters sets.
  if (!transitionLocaKey.empty()) parameters->TransitionLocaKey = transitionLocaKey;
  parameters->PostInitAction = std::move(action).OwnedBy(this);
  Context().ScreenManager->ShowScreen(ScreenEnum::Station, parameters);
}

void ScreenNavigatorManager::NavigateToFactory(const FactoryDefinition& factory, bool open) {
  // Captures the id instead of the definition, whose reference may no longer hold when the action
  // runs after a transition.
  OnStation([this, id = factory.Id, open] { MoveCameraToFactory(id, open); }, factory.LocaKey);
}

void ScreenNavigatorManager::NavigateToDock() {
  OnStation(engine::Bind<&ScreenNavigatorManager::MoveCameraToDock>(this));
}

void ScreenNavigatorManager::NavigateToMainStationBuilding() {
  OnStation(engine::Bind<&ScreenNavigatorManager::MoveCameraToMainStationBuilding>(this));
}

// Without a transform for the factory this does nothing, even when asked to open it. Opening goes
// through the parcel's own click handler, after the camera has been sent there.
void ScreenNavigatorManager::MoveCameraToFactory(std::int32_t factoryId, bool open) {
  const auto parcel = Station()->FactoriesManager()->GetTransform(factoryId);
  if (!parcel) return;
  NavigateToTransform(parcel);
  if (open) parcel->Object().GetComponent<ParcelBehaviour>()->OnParcelClick();
}

void ScreenNavigatorManager::MoveCameraToDock() { NavigateToTransform(&Station()->DockBuilding()->GetTransform()); }

void ScreenNavigatorManager::MoveCameraToMainStationBuilding() {
  NavigateToTransform(&Station()->MainStationBuilding()->GetTransform());
}

engine::Ref<CameraBehaviour> ScreenNavigatorManager::WorldCamera() const {
  return IsStationScreenActive() ? Station()->MainCamera() : LocalMap()->GetMainCamera();
}

// A regionId of 0 means no region. LocalMap with 7 leads to region 7, while LocalMap with 0 or
// Turntable with 7 leads to the station.
void ScreenNavigatorManager::NavigateToMapScreen(ScreenEnum screen, std::int32_t regionId, UseTransition transition) {
  if (screen == ScreenEnum::LocalMap && regionId != 0) {
    NavigateToRegion(*Context().Definitions().Get<RegionDefinition>(regionId), transition, false);
  } else {
    NavigateToStation(transition);
  }
}

// Notes the target now and compares it with the shown screen when the action runs. Opened from
// region 4 by way of the turntable, screen becomes LocalMap and regionId 4; on closing,
// IsRegionActive(4) is false because the turntable is active, so the player is taken to region 4.
// This relies on the map keeping its region id while the turntable is shown. From the station
// regionId is 0, and the station check is used instead.
ScreenNavigatorManager::CloseAction ScreenNavigatorManager::WayBack() {
  const ScreenEnum active = Context().ScreenManager->ActiveScreen();
  const ScreenEnum screen = active == ScreenEnum::Turntable ? _beforeTurntable : active;
  const std::int32_t regionId = screen == ScreenEnum::LocalMap ? LocalMap()->ActiveRegionId() : 0;
  const auto goBack = [=, this] {
    Context().PopupManager->CloseAll();  // one of them may lead there, and show again what it hid
    const bool isThere = regionId != 0 ? IsRegionActive(regionId) : IsStationScreenActive();
    if (!isThere) NavigateToMapScreen(screen, regionId, UseTransition::No);
  };
  return CloseAction(goBack).OwnedBy(this);
}

ScreenNavigatorManager::CloseAction ScreenNavigatorManager::WayBackTo(std::vector<engine::Ref<PopupBehaviour>> popups) {
  // CloseAll reaches only active popups, so hidden ones survive the closing that comes with a
  // change of screen.
  for (const auto& popup : popups) popup->Object().SetActive(false);
  return [wayBack = WayBack(), popups = std::move(popups)] {
    // Has to run before the popups are shown again, because it calls CloseAll, which would close
    // them as well.
    wayBack();
    for (const auto& popup : popups) {
      // A popup may be gone by the time the action runs, so each ref is tested again.
      if (popup) popup->Object().SetActive(true);
    }
  };
}

// A missing or inactive camera is left alone, and the call has no effect.
void ScreenNavigatorManager::NavigateToTransform(const engine::Ref<engine::Transform>& target) {
  const auto camera = WorldCamera();
  if (camera && camera->IsActiveAndEnabled()) camera->StartFollowing(target);
}

void ScreenNavigatorManager::LeavePopups() {
  // Keeps the old value to put back, because a closing popup may navigate on and enter here again.
  // The inner call then restores true, not false, and the popups that the outer call has yet to
  // close still do not lead back.
  const bool wasLeaving = std::exchange(_isLeaving, true);
  engine::Guard("Closing of popups", [this] { Context().PopupManager->CloseAll(); });
  _isLeaving = wasLeaving;
}

// The way back is made here, when the popup opens, so it names the screen of that moment and not
// the one shown at closing. While LeavePopups is closing popups, the caller's own action is held
// back too; otherwise an old popup could pull the player away from the new target.
ScreenNavigatorManager::CloseAction ScreenNavigatorManager::OrBack(CloseAction onClose) {
  const auto close = [this, onClose = onClose ? std::move(onClose) : WayBack()] {
    if (!_isLeaving) onClose();
  };
  return CloseAction(close).OwnedBy(this);
}

// Does not change the screen or close other popups. With the default close action the player is
// usually still in the same place on closing, and then it just closes the popups that remain.
void ScreenNavigatorManager::NavigateToShop(ShopCategoryOrder category, CloseAction onClose) {
  OpenShop(category, std::move(onClose),
           Context().Definitions().GetGameSettingDefinition(MODULE_SHOP, SHOP_VERSION)->TryGetInt());
}

void ScreenNavigatorManager::OpenShop(ShopCategoryOrder category, CloseAction onClose, std::int32_t shopVersion) {
  // The key counts only in development mode, where holding it swaps the two shops.
  const bool wantsOther =
      Context().SettingsManager->IsDevelopmentMode() && Context().InputManager->IsHeld(engine::Key::LeftShift);
  // Version 1 without the key gives ShopPopupBehaviour, and with the key ShopPopup2019Behaviour.
  // For another version, such as 2, it is the other way round.
  if ((shopVersion == 1) != wantsOther) {
    Context().PopupManager->Open<ShopPopupBehaviour>()->Init(OldToNewShopCategory(category),
                                                             OrBack(std::move(onClose)));
  } else {
    Context().PopupManager->Open<ShopPopup2019Behaviour>()->Init(category, OrBack(std::move(onClose)));
  }
}

// A category without a counterpart in the older shop gives -1.
std::int32_t ScreenNavigatorManager::OldToNewShopCategory(ShopCategoryOrder category) {
  const auto number = [](ShopCategory section) { return static_cast<std::int32_t>(section); };
  switch (category) {
    case ShopCategoryOrder::SpecialOffer: return number(ShopCategory::SpecialOffer);
    case ShopCategoryOrder::DailyOffer: return number(ShopCategory::Daily);
    case ShopCategoryOrder::Train: return number(ShopCategory::Container);
    case ShopCategoryOrder::Gems: return number(ShopCategory::Gem);
    case ShopCategoryOrder::Gold: return number(ShopCategory::Gold);
    case ShopCategoryOrder::Dispatcher: return number(ShopCategory::Dispatcher);
    default: return -1;
  }
}

void ScreenNavigatorManager::NavigateToEvent(const Shared<EventData>& event, const std::string& tab,
                                             CloseAction onClose) {
  Context().PopupManager->Open<EventPopupBehaviour>()->Init(event, tab, OrBack(std::move(onClose)));
}

// Callers open their popup after this, since LeavePopups would close one that was opened before
// it.
void ScreenNavigatorManager::ShowTurntable() {
  LeavePopups();
  // Going from the turntable to the turntable must not overwrite the field. If it held Turntable,
  // WayBack would end at the station even for a player who came from a region.
  if (const ScreenEnum left = Context().ScreenManager->ActiveScreen(); left != ScreenEnum::Turntable)
    _beforeTurntable = left;
  // Plain parameters have Transition set to No, so the turntable is already the active screen when
  // this returns and the caller can open its popup on it.
  Context().ScreenManager->ShowScreen(ScreenEnum::Turntable, MakeShared<ScreenInitParameters>());
}

// OrBack is called with the turntable already active, so the default way back starts from
// _beforeTurntable.
void ScreenNavigatorManager::NavigateToTrainView(const CompositeTrainId& train, CloseAction onClose) {
  ShowTurntable();
  Context().PopupManager->Open<TrainViewPopupBehaviour>()->InitWithCompositeId(train, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainView(const Shared<const TrainDefinition>& train, std::int32_t power,
                                                 CloseAction onClose) {
  ShowTurntable();
  Context().PopupManager->Open<TrainViewPopupBehaviour>()->Init(train, power, OrBack(onClose));
}

// Returns the popup before its Init; the NavigateToTrainRoulette overloads call that with their
// own offer and the close action.
engine::Ref<TrainRoulettePopupBehaviour> ScreenNavigatorManager::OpenTrainRoulette() {
  ShowTurntable();
  return Context().PopupManager->Open<TrainRoulettePopupBehaviour>();
}

void ScreenNavigatorManager::NavigateToTrainRoulette(CloseAction onClose) {
  OpenTrainRoulette()->Init(OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainRoulette(const Shared<const OfferContainerDefinition>& offer,
                                                     CloseAction onClose) {
  OpenTrainRoulette()->Init(offer, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainRoulette(const Shared<SpecialOffer>& offer, CloseAction onClose) {
  OpenTrainRoulette()->Init(offer, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainRoulette(const Shared<ShopDailyOfferItemSessionData>& offer,
                                                     CloseAction onClose) {
  OpenTrainRoulette()->Init(offer, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainRoulette(const Shared<const EventShopItemDefinition>& item,
                                                     const Shared<EventShopData>& data, CloseAction onClose) {
  OpenTrainRoulette()->Init(item, data, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTrainRoulette(const Shared<MarketOfferData>& offer, CloseAction onClose) {
  OpenTrainRoulette()->Init(offer, OrBack(onClose));
}

void ScreenNavigatorManager::NavigateToTurntableContainer(CloseAction onClose) {
  ShowTurntable();
  Context().PopupManager->Open<TurntableContainerPopupBehaviour>()->Init(OrBack(onClose));
}

// Open by name returns the base class, so the close action goes along in the popup arguments
// instead of a typed Init. If no class has that name, Open throws when the turntable is already
// shown.
void ScreenNavigatorManager::NavigateToDebugViewAllTrains(CloseAction onClose) {
  ShowTurntable();
  // By name: the developer tools stand above this room.
  Context().PopupManager->Open("DebugViewAllTrainsPopupBehaviour", {OrBack(std::move(onClose))});
}
