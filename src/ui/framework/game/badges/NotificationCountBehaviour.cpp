/*
 * Works out the number on a badge from the models each time a listed event arrives. Start
 * subscribes to the same events whatever the badge counts. An event goes through OnChange, which
 * drops some article changes, to EvaluateBehaviour, which passes the result of Count to the base's
 * SetNumber. Count switches on the chosen kind and either asks a model or uses one of the helpers
 * above it. No total is kept, so what depends on the time is only as fresh as the last evaluation.
 */
#include "ui/framework/game/badges/NotificationCountBehaviour.h"

#include "app/badges/PlayerMemory.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/screens/ScreenInitParameters.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityModelEvents.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/AchievementModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/shop/ShopModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/hud/HudNavigation.h"
#include "utils/text/FormatExtensions.h"

namespace {

using boost::mp11::mp_for_each;
using boost::mp11::mp_list;

template <class Items, class Test>
int CountIf(const Items& items, Test test) {
  // count_if returns the range's difference type, narrowed here so that counts can be added up and
  // passed to SetNumber.
  return static_cast<int>(std::ranges::count_if(items, test));
}

// Both job counts go through here, so a job whose type is hidden from the job list is in neither.
template <class Test>
int CountListedJobs(const PresentationContext& context, Test test) {
  return CountIf(context.GetModel<IJobModel>()->GetVisibleJobs(),
                 [&](const Shared<JobData>& job) { return job->JobType->IsVisibleInJobList && test(*job); });
}

int CountUpgradable(const PresentationContext& context) {
  const auto trains = context.GetModel<ITrainModel>();
  // A train's region is compared with the Ordering of the player's region, not with an id.
  const std::int32_t region = context.GetModel<IPlayerModel>()->Region()->Ordering;
  return CountIf(trains->GetTrains(), [&](const Shared<TrainData>& train) {
    return train->Region() == region && trains->IsUpgradeable(*train);
  });
}

// An offer leaves this number once the player has seen it, even while it can still be bought.
int CountPurchasable(const PresentationContext& context) {
  return CountIf(context.GetModel<IShopModel>()->GetPurchasableOffersId(), [&](const std::string& id) {
    // The ids arrive as text, while the definitions are looked up by number.
    const auto offer = context.Definitions().Get<OfferContainerDefinition>(FormatExtensions::TryParseInt(id).value());
    return !context.NotificationManager->HasSeenOffer(*offer);
  });
}

/// Wider than the shop's own badge, which leaves out the packs that are sold elsewhere.
int CountNewGroups(const PresentationContext& context) {
  return CountIf(context.GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(context.ServerTime()),
                 [](const Shared<ShopSpecialOfferGroupData>& group) { return !group->HaveBeenPresented(); });
}

int CountRegionRewards(const PresentationContext& context) {
  // This is the region that HudNavigation reports as shown, whereas CountUpgradable goes by the
  // player's own.
  const std::optional<std::int32_t> region = HudNavigation::ShownRegionId(context);
  return region ? context.GetModel<IRegionModel>()->GetClaimableProgressionRewards(*region) : 0;
}

int CountQuestRewards(const PresentationContext& context, RegionQuestType type) {
  const std::optional<std::int32_t> region = HudNavigation::ShownRegionId(context);
  // Without a shown region there is no quest id to build, and 0 hides the badge.
  if (!region) return 0;
  return context.GetModel<IRegionModel>()->GetClaimableMilestoneCount(QuestId{*region, type, 0}, context.ServerTime());
}

}  // namespace

template <class E>
void NotificationCountBehaviour::OnChange(const E& change) {
  // The test is compiled only for article changes, so other events need no ArticleId. Of the
  // articles, only gold and train parts lead to a new count.
  if constexpr (std::same_as<E, WarehouseModel::OnArticleChanged>) {
    if (change.ArticleId != SpecialArticles::Gold && !SpecialArticlesHelper::IsTrainPart(change.ArticleId)) return;
  }
  EvaluateBehaviour();
}

void NotificationCountBehaviour::Start() {
  using Changes = mp_list<WarehouseModel::OnArticleChanged, ActiveTrainManager::OnTrainTripFinishedEvent,
                          JobModel::OnJobAddedEvent, JobModel::OnJobRewardCollectedEvent,
                          PlayerModel::OnPlayerLevelUpEvent, AchievementModel::IAchievementChangeEvent,
                          MessageBoardModel::OnMessageBoardChangedEvent, ShopModel::OnDailyOfferReceivedEvent,
                          TrainModel::ITrainChangedEvent, RegionModel::OnRegionProgressionCreated,
                          RegionModel::OnRegionProgressionUpdated, RegionModel::OnRegionQuestUpdated,
                          MilestoneModel::OnMilestoneCollectedEvent, CityModelEvents::OnCityBuildingAddedEvent,
                          OnScreenChangedEvent, CommunityModel::OnLeaderBoardInitialUpdateCompleted>;
  // A count that depends on an event missing from this list keeps its old number until a listed
  // event arrives or the badge is enabled again.
  mp_for_each<Changes>([this]<class E>(const E&) { RegisterEvent<&NotificationCountBehaviour::OnChange<E>>(); });
}

void NotificationCountBehaviour::EvaluateBehaviour() {
  using enum NotificationBehaviour;
  // None and CountDispatcherOffers have to stop here, as Count has no case for them and would
  // throw. An inactive badge is skipped too and catches up in OnEnable.
  if (IsActiveAndEnabled() && Behaviour != None && Behaviour != CountDispatcherOffers) SetNumber(Count());
}

int NotificationCountBehaviour::Count() const {
  const PresentationContext& context = *Context();
  // Read once, so that all jobs of one count are judged against the same moment.
  const DateTime now = context.ServerTime();
  const std::int32_t level = context.GetModel<IPlayerModel>()->Level();
  const auto shop = context.GetModel<IShopModel>();
  const PlayerMemory memory(context);

  switch (Behaviour) {
    using enum NotificationBehaviour;
    case CountPurchasableOffers: return CountPurchasable(context);
    case CountDailyOfferItems: return shop->CountDailyOfferItems(memory);
    case CountSpecialOfferGroups: return CountNewGroups(context);
    case CountPermanentDispatchers: return shop->CountPermanentDispatchers();
    case CountTemporaryDispatchers: return shop->CountTemporaryDispatchers();
    case CountOfferWallPromotions: return shop->CountOfferWallPromotions(memory);
    // Adds five parts and leaves out the permanent dispatchers. With 2 offers, 1 daily item, no
    // groups, 1 temporary dispatcher and 3 promotions the badge shows 7.
    case CountAllShopItems:
      return CountPurchasable(context) + shop->CountDailyOfferItems(memory) + CountNewGroups(context) +
             shop->CountTemporaryDispatchers() + shop->CountOfferWallPromotions(memory);

    // A locked job isn't counted. It joins at the first evaluation after it unlocks, if it is
    // still new by then.
    case CountNewJobs:
      return CountListedJobs(
          context, [&](const JobData& job) { return !job.IsLocked(now) && context.PlayerPrefsManager->IsJobNew(job); });
    case CountFinishedJobs: return CountListedJobs(context, [&](const JobData& job) { return job.IsCollectable(now); });
    case CountUpgradableTrains: return CountUpgradable(context);
    case CountFinishedAchievements:
      return context.GetModel<IAchievementModel>()->GetCollectableAchievementsCount(level);
    case CountUnreadMessageBoardItems: return context.GetModel<IMessageBoardModel>()->CountUnreadMessages();
    case CountFinishedCompetitionTasks:
      return context.GetModel<ICompetitionModel>()->GetCompletedTaskCount(CompetitionType::Default);

    case CountCityBuildingsShopOffers:
      return context.GetModel<ICityBuildingModel>()->CountCityBuildingsShopOffers(memory);
    case CountNewCityBuildingsInInventory:
      return context.GetModel<ICityBuildingModel>()->CountNewCityBuildingsInInventory();

    // any_of yields a bool, so this is 1 or 0 however many regions match. Only the exact level
    // counts: a region that requires level 10 shows at 10, but not at 9 or 11.
    case CountNewRegions:
      return std::ranges::any_of(context.Definitions().GetRegionDefinitions(),
                                 [&](const auto& region) { return region->LevelRequirement == level; });
    case CountUnclaimedProgressionRewards: return CountRegionRewards(context);
    case CountUnclaimedRegionJobRewards: return CountQuestRewards(context, RegionQuestType::Job);
    case CountUnclaimedRegionStoryJobRewards: return CountQuestRewards(context, RegionQuestType::StoryJob);
    case CountUnclaimedRegionFactoryJobRewards: return CountQuestRewards(context, RegionQuestType::FactoryJob);

    case CountUnclaimedEventMilestoneRewards:
    case CountClaimableCommunityLeaderBoardRewards:
    case CountClaimableContributionLeaderBoardRewards:
      Log::Error("Component 'NotificationCountBehaviour' on gameObject '" + Object().Name +
                 "' is obsolete. Use the new notification system instead.");
      // SetNumber shows only values above 0, so -1 hides the badge.
      return -1;
    // The default also keeps compilers from warning about an enumerator without a case, so a
    // forgotten one shows up only here, at run time.
    default: throw std::out_of_range(Describe() + " counts nothing that is known");
  }
}
