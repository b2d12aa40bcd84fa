/*
 * Registers the trip panels for callers that include its header. The set of components is the same
 * as in RegisterUiHudTrips, in another order, so a new trip component concerns both lists.
 */
#include "ui/hud/trips/RegisterTripPanels.h"

#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/BottomDispatcherPanelInstanceBehaviour.h"
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"

void RegisterTripPanels() {
  engine::RegisterComponents<BottomTrainsPanelInstance2019Behaviour, DeselectForwarder,
                             BottomDispatcherPanelInstanceBehaviour, AvailableTrainsPanelBehaviour,
                             SendToTripTargetGenericInfoPanelBehaviour, TripInfoTextBehaviour>();
}
