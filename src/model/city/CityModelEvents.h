#pragma once
#include "framework/events/IEvent.h"
#include "model/values/RewardVO.h"

/// What happens to the buildings of the city, in both of its forms.
struct CityModelEvents {
  struct OnCityBuildingAddedEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
  };
  struct OnCityBuildingUpgradeTaskChangedEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
  };
  /// A completed task that did not raise the level.
  struct OnCityBuildingUpgradedEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
  };
  struct OnCityBuildingLeveledUpEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
  };
  struct OnCityBuildingChangedPositionRotationEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
    std::int32_t PreviousParcelNumber = 0;
  };
  struct OnCityBuildingMovedToInventoryEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
    std::int32_t PreviousParcelNumber = 0;
  };
  struct OnCityBuildingMovedFromInventoryEvent : IEvent {
    std::int32_t BuildingInstanceId = 0;
  };
  /// The server will send a reward's buildings.
  struct OnCityBuildingExpectedToInventoryEvent : IEvent {
    RewardVO Reward;
  };
  struct OnCityBuildingPopup : IEvent {};
};
