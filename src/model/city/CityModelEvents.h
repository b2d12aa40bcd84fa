#pragma once
#include "framework/events/IEvent.h"
#include "model/values/RewardVO.h"

/// What happens to the buildings of the city.
struct CityModelEvents {
  /// The server will send a reward's buildings.
  struct OnCityBuildingExpectedToInventoryEvent : IEvent {
    RewardVO Reward;
  };
};
