/*
 * Registers the ten marker components of this folder with the engine in one call.
 * StateMachineComponent and CountdownBehaviour are not registered here; the marker headers only
 * forward-declare them, and their includes give this file the complete types behind the Ref
 * fields.
 */
#include "ui/framework/game/markers/station/CityBuildingMarker2019Behaviour.h"
#include "ui/framework/game/markers/station/CityLocationMarkerBehaviour.h"
#include "ui/framework/game/markers/station/CityStationMarkerBehavior.h"
#include "ui/framework/game/markers/station/DockMarkerBehaviour.h"
#include "ui/framework/game/markers/station/FactoryHandMarker.h"
#include "ui/framework/game/markers/station/FactoryMarkerBehaviour.h"
#include "ui/framework/game/markers/station/OfferWallMarkerBehaviour.h"
#include "ui/framework/game/markers/station/ShipMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainOfferMarkerBehaviour.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"

void RegisterUiFrameworkGameMarkersStation() {
  // A new marker class has to be added to this list as well as included above.
  engine::RegisterComponents<CityBuildingMarker2019Behaviour, CityLocationMarkerBehaviour, CityStationMarkerBehavior,
                             DockMarkerBehaviour, FactoryHandMarker, FactoryMarkerBehaviour, OfferWallMarkerBehaviour,
                             ShipMarkerBehaviour, TrainOfferMarkerBehaviour, TrainUnloadMarkerBehaviour>();
}
