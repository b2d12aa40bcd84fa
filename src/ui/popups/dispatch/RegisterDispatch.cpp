/*
 * Registers the components of the job list, the trip popups, the global map and the article popups
 * with the engine. The work is split into five calls by theme, and together they name 26 types. No
 * state is kept between the calls, and no result is checked.
 */
#include "ui/popups/dispatch/RegisterDispatch.h"

#include "engine/graphics/Material.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "ui/popups/common/ArticlePopupBehaviour.h"
#include "ui/popups/common/CityPlansTooltipBehaviour.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/common/TrainCardLimitBehaviour.h"
#include "ui/popups/dispatch/DestinationConversionBehaviour.h"
#include "ui/popups/dispatch/JobArticleConversionBehaviour.h"
#include "ui/popups/dispatch/JobSequencePopupBehaviour.h"
#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToFactoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToJourneyPopupBehaviour.h"
#include "ui/popups/dispatch/TimeToDestinationBehaviour.h"
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapArticleBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardEventExtensionBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapPopupBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstance2019Behaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

// Takes no arguments and returns nothing, so a type that is left out of the lists below gives no
// sign of it here.
void RegisterDispatch() {
  using engine::RegisterComponents;
  // The list of jobs with its two kinds of entries and its divider, and the popup of the train
  // fleet.
  RegisterComponents<JobListPopupBehaviour, JobListInstanceBehaviour, JobListInstance2019Behaviour, JobListDivider,
                     TrainFleetPopupBehaviour>();
  // The popups of a single job, together with the rows that show what a job takes and gives.
  RegisterComponents<SendToJobPopup2019Behaviour, SendToJourneyPopupBehaviour, SendToFactoryPopupBehaviour,
                     JobSequencePopupBehaviour, JobArticleConversionBehaviour, ArticleDeltaBehaviour>();
  // The destination popup goes with the two elements that its Refresh fills, the conversion and
  // the travel time.
  RegisterComponents<SendToDestinationPopup2019Behaviour, DestinationConversionBehaviour, TimeToDestinationBehaviour>();
  // The global map with its cards, the extension of a card for events, and its articles.
  RegisterComponents<GlobalMapPopupBehaviour, GlobalMapCardBehaviour, GlobalMapCardEventExtensionBehaviour,
                     GlobalMapArticleBehaviour, GlobalMapLimitedArticleBehaviour>();
  // These come from the common popups folder rather than from dispatch, yet they are registered
  // here too.
  RegisterComponents<ArticleInfoPopupBehaviour, ArticlePopupBehaviour, CityPlansTooltipBehaviour, ArticleBehaviour,
                     RequiredArticleElementBehaviour, TrainCardLimitBehaviour, ReplacePopupBehaviour>();
}
