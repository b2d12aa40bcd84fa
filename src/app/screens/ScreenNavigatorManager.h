#pragma once
#include "app/presentation/Manager.h"
#include "app/screens/ScreenInitParameters.h"
#include "app/screens/ShopCategoryOrder.h"

namespace engine {
class Transform;
}
class CameraBehaviour;
class LocalMapWorldScreenBehaviour;
class MarketOfferData;
class PopupBehaviour;
class StationWorldScreenBehaviour;
class TrainRoulettePopupBehaviour;
struct CompositeTrainId;
struct EventData;
struct EventShopData;
struct EventShopItemDefinition;
struct FactoryDefinition;
struct OfferContainerDefinition;
struct RegionDefinition;
struct ShopDailyOfferItemSessionData;
struct SpecialOffer;
struct TrainDefinition;

/// Takes the player to a place of the game: closes the popups, changes the screen, moves the camera and opens what is
/// there. A popup that it opens leads back to where the player was, unless the caller gives a close action of its own.
/// Who goes on to another place from there takes neither.
class ScreenNavigatorManager : public Manager {
 public:
  using UseTransition = ScreenInitParameters::UseTransition;
  using CloseAction = engine::Delegate<>;
  struct LocationOptions {
    bool OpenLocation = false;
    bool LockCameraPan = false;
    bool ZoomIn = false;
  };
  using Manager::Manager;

  void NavigateToRegion(const RegionDefinition& region, UseTransition transition = UseTransition::Yes,
                        bool welcome = false);
  bool IsRegionActive(std::int32_t regionId) const;
  void NavigateToLocation(std::int32_t locationId, LocationOptions options);
  void MoveCameraToLocation(std::int32_t locationId, LocationOptions options);
  /// The station as the shown region has it.
  void NavigateToStationBuilding();
  void MoveCameraToLocalStationBuilding();
  void ZoomOutLocalMap();

  void NavigateToStation(UseTransition transition = UseTransition::Yes);
  void NavigateToStationWithoutTransition() { NavigateToStation(UseTransition::No); }
  bool IsStationScreenActive() const;
  void NavigateToFactory(const FactoryDefinition& factory, bool open);
  void MoveCameraToFactory(std::int32_t factoryId, bool open);
  void NavigateToDock();
  void MoveCameraToDock();
  void NavigateToMainStationBuilding();
  void MoveCameraToMainStationBuilding();

  /// To the region, if the screen is the map and there is one; else to the station.
  void NavigateToMapScreen(ScreenEnum screen, std::int32_t regionId, UseTransition transition);
  /// Leads back to the station or the region that is shown now, without a transition; from the turntable, to the one
  /// that was shown before it.
  CloseAction WayBack();
  /// Hides popups that a view on the turntable would close; the way back shows them again.
  CloseAction WayBackTo(std::vector<engine::Ref<PopupBehaviour>> popups);
  void NavigateToTransform(const engine::Ref<engine::Transform>& target);
  /// The station's while that is shown, else the map's; may be none.
  engine::Ref<CameraBehaviour> WorldCamera() const;
  engine::Ref<LocalMapWorldScreenBehaviour> LocalMap() const;

  void NavigateToShop(ShopCategoryOrder category, CloseAction onClose = {});
  void OpenShop(ShopCategoryOrder category, CloseAction onClose, std::int32_t shopVersion);
  /// The section of `ShopPopupBehaviour`.
  static std::int32_t OldToNewShopCategory(ShopCategoryOrder category);
  /// Other popups stay open.
  void NavigateToEvent(const Shared<::EventData>& event, const std::string& tab, CloseAction onClose = {});

  void NavigateToTrainView(const CompositeTrainId& train, CloseAction onClose = {});
  void NavigateToTrainView(const Shared<const TrainDefinition>& train, std::int32_t power, CloseAction onClose = {});
  void NavigateToTrainRoulette(CloseAction onClose = {});
  void NavigateToTrainRoulette(const Shared<const OfferContainerDefinition>& offer, CloseAction onClose = {});
  void NavigateToTrainRoulette(const Shared<SpecialOffer>& offer, CloseAction onClose = {});
  void NavigateToTrainRoulette(const Shared<ShopDailyOfferItemSessionData>& offer, CloseAction onClose = {});
  void NavigateToTrainRoulette(const Shared<const EventShopItemDefinition>& item, const Shared<EventShopData>& data,
                               CloseAction onClose = {});
  void NavigateToTrainRoulette(const Shared<MarketOfferData>& offer, CloseAction onClose = {});
  void NavigateToTurntableContainer(CloseAction onClose = {});
  void NavigateToDebugViewAllTrains(CloseAction onClose = {});

 private:
  /// Closes the popups and runs the action on the station: at once, or after the change to it.
  void OnStation(engine::Delegate<> action, const std::string& transitionLocaKey = {});
  engine::Ref<StationWorldScreenBehaviour> Station() const;
  void VisitRegion(const RegionDefinition& region, const Shared<LocalMapInitParameters>& parameters);
  void ShowTurntable();
  engine::Ref<TrainRoulettePopupBehaviour> OpenTrainRoulette();

  /// Closes them without taking their ways back.
  void LeavePopups();
  CloseAction OrBack(CloseAction onClose);

  bool _isLeaving = false;
  ScreenEnum _beforeTurntable = ScreenEnum::Station;
};
