/*
 * Registers the components of the trip popups with the engine. The includes also bring in
 * ArticleItemBehaviour and StateMachineComponent in full, which the card headers only
 * forward-declare.
 */
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/BottomDispatcherPanelInstanceBehaviour.h"
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"

// DeselectForwarder belongs in the list although no code here creates one: prefabs can use it by
// registration alone.
void RegisterUiHudTrips() {
  engine::RegisterComponents<AvailableTrainsPanelBehaviour, BottomDispatcherPanelInstanceBehaviour,
                             BottomTrainsPanelInstance2019Behaviour, DeselectForwarder,
                             SendToTripTargetGenericInfoPanelBehaviour, TripInfoTextBehaviour>();
}
