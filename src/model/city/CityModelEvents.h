#pragma once
#include "framework/events/IEvent.h"

/// What happens to the buildings of the city.
struct CityModelEvents {
  /// The server will send one.
  struct OnCityBuildingExpectedToInventoryEvent : IEvent {};
};
