/*
 * Registers the eight map marker components with the engine in a single call.
 * TripTargetMarkerBehaviour isn't listed, since it serves as the base of three of them. A new map
 * marker has to be added both to the includes and to this list.
 */
#include "ui/framework/game/markers/map/DestinationMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"
#include "ui/framework/game/markers/map/JourneyMarkerBehaviour.h"
#include "ui/framework/game/markers/map/OutsourceFactoryOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMarkerBehaviour.h"
#include "ui/framework/game/markers/map/RegionQuestMilestoneMarkerBehaviour.h"
#include "ui/framework/game/markers/map/StationMarkerBehavior.h"
#include "ui/framework/game/markers/map/TrainFromJobMarkerBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

// The template needs the class definitions, hence the full headers above.
void RegisterUiFrameworkGameMarkersMap() {
  engine::RegisterComponents<DestinationMarkerBehaviour, JobMarkerBehaviour, JourneyMarkerBehaviour,
                             OutsourceFactoryOfferMarkerBehaviour, RegionQuestMarkerBehaviour,
                             RegionQuestMilestoneMarkerBehaviour, StationMarkerBehavior, TrainFromJobMarkerBehaviour>();
}
