/*
 * Makes the marker components known to the engine by passing their classes to RegisterComponents
 * as template arguments. There is no state and no result: one call to RegisterMarkers covers all
 * four groups. Each class named must be declared by one of the includes, so an entry and its
 * header belong together when a marker is added or removed.
 */
#include "ui/framework/markers/RegisterMarkers.h"

#include "engine/graphics/Material.h"
#include "ui/framework/markers/ClickableMarkers.h"
#include "ui/framework/markers/DebugMarkerBehaviour.h"
#include "ui/framework/markers/GenericImageTextMarkerBehaviour.h"
#include "ui/framework/markers/MarkerManagerBehaviour.h"
#include "ui/framework/markers/SmallTradeMarkerBehaviour.h"
#include "ui/framework/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/markers/WhistleMarkerBehaviour.h"
#include "ui/framework/markers/map/DestinationMarkerBehaviour.h"
#include "ui/framework/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/markers/map/JourneyMarkerBehaviour.h"
#include "ui/framework/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"
#include "ui/framework/markers/map/RegionQuestMarkerBehaviour.h"
#include "ui/framework/markers/map/RegionQuestMilestoneMarkerBehaviour.h"
#include "ui/framework/markers/map/StationMarkerBehavior.h"
#include "ui/framework/markers/map/TrainFromJobMarkerBehaviour.h"
#include "ui/framework/markers/station/CityBuildingMarker2019Behaviour.h"
#include "ui/framework/markers/station/CityLocationMarkerBehaviour.h"
#include "ui/framework/markers/station/CityStationMarkerBehavior.h"
#include "ui/framework/markers/station/DockMarkerBehaviour.h"
#include "ui/framework/markers/station/FactoryHandMarker.h"
#include "ui/framework/markers/station/FactoryMarkerBehaviour.h"
#include "ui/framework/markers/station/OfferWallMarkerBehaviour.h"
#include "ui/framework/markers/station/ShipMarkerBehaviour.h"
#include "ui/framework/markers/station/TrainOfferMarkerBehaviour.h"
#include "ui/framework/markers/station/TrainUnloadMarkerBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RegisterMarkers() {
  using engine::RegisterComponents;
  // MarkerBehaviour is registered alongside its subclasses, so a plain marker with just a picture
  // can be used as a component too.
  RegisterComponents<MarkerManagerBehaviour, MarkerBehaviour, DockMarkerBehaviour, DebugMarkerBehaviour>();
  // Markers for jobs, destinations, offers and region quests. TripTargetMarkerBehaviour, the base
  // of the first three, is not an entry itself; only the concrete classes are.
  RegisterComponents<JobMarkerBehaviour, JourneyMarkerBehaviour, DestinationMarkerBehaviour,
                     TrainFromJobMarkerBehaviour, OutsourceFactoryOfferMarkerBehaviour, RegionQuestMarkerBehaviour,
                     RegionQuestMilestoneMarkerBehaviour>();
  // The grouping into several calls is for reading only as far as the names show: each class
  // appears in exactly one list, and no list refers to another.
  RegisterComponents<WarehouseMarkerBehaviour, HeadquartersMarkerBehaviour, MarivoMarkerBehaviour,
                     ProgressionMarkerBehaviour, StationMarkerBehavior, CityStationMarkerBehavior,
                     FactoryMarkerBehaviour, FactoryHandMarker, CityBuildingMarker2019Behaviour,
                     OfferWallMarkerBehaviour, CityLocationMarkerBehaviour, ShipMarkerBehaviour>();
  // These are mostly set up through Init overloads with typed parameters, which code calls on the
  // concrete class. TurntableArticleMarkerBehaviour takes the general argument list instead.
  RegisterComponents<TrainUnloadMarkerBehaviour, TrainOfferMarkerBehaviour, WhistleMarkerBehaviour,
                     GenericImageTextMarkerBehaviour, TurntableArticleMarkerBehaviour, SmallTradeMarkerBehaviour>();
}
