/*
 * Enters the events of the city models in the event catalogue with one call. The list is kept by
 * hand, so a new event in CityLoopModel, CityModelEvents or PopulationModel has to be added to it
 * to be registered here.
 */
#include "framework/events/IEvent.h"
#include "model/city/CityLoopModel.h"
#include "model/city/CityModelEvents.h"
#include "model/city/PopulationModel.h"

void RegisterModelCity() {
  EventCatalogue::Register<
      CityLoopModel::OnParcelPurchasedEvent, CityLoopModel::OnParcelWaveChangedEvent,
      CityModelEvents::OnCityBuildingAddedEvent, CityModelEvents::OnCityBuildingChangedPositionRotationEvent,
      CityModelEvents::OnCityBuildingExpectedToInventoryEvent, CityModelEvents::OnCityBuildingLeveledUpEvent,
      CityModelEvents::OnCityBuildingMovedFromInventoryEvent, CityModelEvents::OnCityBuildingMovedToInventoryEvent,
      CityModelEvents::OnCityBuildingPopup, CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent,
      CityModelEvents::OnCityBuildingUpgradedEvent, PopulationModel::OnPopulationIncreaseChanged>();
}
