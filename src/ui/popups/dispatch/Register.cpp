/*
 * Makes the component types of the dispatch popups known to the engine in a single call. The
 * function keeps no state and reads none; what it registers is decided at compile time by the list
 * of template arguments.
 */
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"
#include "ui/popups/dispatch/DestinationConversionBehaviour.h"
#include "ui/popups/dispatch/JobArticleConversionBehaviour.h"
#include "ui/popups/dispatch/JobSequencePopupBehaviour.h"
#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToFactoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToJourneyPopupBehaviour.h"
#include "ui/popups/dispatch/TimeToDestinationBehaviour.h"
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"

void RegisterUiPopupsDispatch() {
  // A new component has to be added to this list by hand, with its declaration included above. The
  // order of the names here is alphabetical, which makes a missing one easy to spot.
  engine::RegisterComponents<ArticleDeltaBehaviour, DestinationConversionBehaviour, JobArticleConversionBehaviour,
                             JobSequencePopupBehaviour, SendToDestinationPopup2019Behaviour,
                             SendToFactoryPopupBehaviour, SendToJobPopup2019Behaviour, SendToJourneyPopupBehaviour,
                             TimeToDestinationBehaviour, TrainFleetPopupBehaviour>();
}
