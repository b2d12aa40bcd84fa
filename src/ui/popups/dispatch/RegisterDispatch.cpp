#include "ui/popups/dispatch/RegisterDispatch.h"

#include "engine/graphics/Material.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"
#include "ui/popups/common/ArticlePopups.h"
#include "ui/popups/common/ArticleTiles.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/dispatch/GlobalMap.h"
#include "ui/popups/dispatch/JobListPopupBehaviour.h"
#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"
#include "ui/popups/dispatch/SendToJobPopups.h"
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"

void RegisterDispatch() {
  using engine::RegisterComponents;
  RegisterComponents<JobListPopupBehaviour, JobListInstanceBehaviour, JobListDivider, TrainFleetPopupBehaviour>();
  RegisterComponents<SendToJobPopup2019Behaviour, SendToJourneyPopupBehaviour, SendToFactoryPopupBehaviour,
                     JobSequencePopupBehaviour, JobArticleConversionBehaviour, ArticleDeltaBehaviour>();
  RegisterComponents<SendToDestinationPopup2019Behaviour, DestinationConversionBehaviour, TimeToDestinationBehaviour>();
  RegisterComponents<GlobalMapPopupBehaviour, GlobalMapCardBehaviour, GlobalMapCardEventExtensionBehaviour,
                     GlobalMapArticleBehaviour, GlobalMapLimitedArticleBehaviour>();
  RegisterComponents<ArticleInfoPopupBehaviour, ArticlePopupBehaviour, CityPlansTooltipBehaviour, ArticleBehaviour,
                     RequiredArticleElementBehaviour, ReplacePopupBehaviour>();
}
