#include "ui/framework/markers/RegisterMarkers.h"

#include "engine/graphics/Material.h"
#include "ui/framework/markers/BuildingMarkers.h"
#include "ui/framework/markers/DebugMarkerBehaviour.h"
#include "ui/framework/markers/DockMarkerBehaviour.h"
#include "ui/framework/markers/LocationMarkers.h"
#include "ui/framework/markers/MarkerManagerBehaviour.h"
#include "ui/framework/markers/SmallMarkers.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void RegisterMarkers() {
  using engine::RegisterComponents;
  RegisterComponents<MarkerManagerBehaviour, MarkerBehaviour, DockMarkerBehaviour, DebugMarkerBehaviour>();
  RegisterComponents<JobMarkerBehaviour, JourneyMarkerBehaviour, DestinationMarkerBehaviour,
                     TrainFromJobMarkerBehaviour, OutsourceFactoryOfferMarkerBehaviour>();
  RegisterComponents<WarehouseMarkerBehaviour, HeadquartersMarkerBehaviour, MarivoMarkerBehaviour,
                     ProgressionMarkerBehaviour, StationMarkerBehavior, CityStationMarkerBehavior,
                     FactoryMarkerBehaviour, FactoryHandMarker, CityBuildingMarker2019Behaviour,
                     OfferWallMarkerBehaviour>();
  RegisterComponents<TrainUnloadMarkerBehaviour, TrainOfferMarkerBehaviour, WhistleMarkerBehaviour,
                     GenericImageTextMarkerBehaviour, TurntableArticleMarkerBehaviour>();
}
