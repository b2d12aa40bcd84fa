/*
 * Fills the badges of jobs, depot, competition, shop, achievements, prestige, messages, city shop,
 * local map, events and quest log. Each constructor registers for the events that can change its
 * numbers and then counts once; each such event repeats the whole count, so no helper keeps a
 * running total. Numbers are read from the models, with the player's memory for some of the
 * offers, and go to the NotificationManager under a badge id. The competition helper alone also
 * plans a count by time.
 */
#include "app/badges/NotificationHelpers.h"

#include "app/managers/ActiveTrainManager.h"
#include "app/managers/PlayerMemory.h"
#include "app/managers/ScreenManager.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityModelEvents.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/events/EventModel.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/badges/NotificationConstants.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace {

using Badge = NotificationConstants;
using LevelUp = PlayerModel::OnPlayerLevelUpEvent;

// Pairs a shop category's button id with the badge that a visit marks as seen. Category 6 stands
// twice, as it carries two badges.
constexpr std::pair<std::int32_t, const char*> BadgesOfShopCategories[] = {
    {1, Badge::SpecialOfferGroups},  {2, Badge::DailyOfferItems},      {3, Badge::PurchasableOffers},
    {4, Badge::OfferWallPromotions}, {6, Badge::PermanentDispatchers}, {6, Badge::TemporaryDispatchers}};

// Holds the condition that both job counts share, so the two badges speak of the same list; the
// caller adds only its own test.
template <class Test>
std::int32_t CountListedJobs(const IJobModel& jobs, Test test) {
  return static_cast<std::int32_t>(std::ranges::count_if(jobs.GetVisibleJobs(), [&](const Shared<JobData>& job) {
    return job->JobType->IsVisibleInJobList && test(*job);
  }));
}

}  // namespace

JobNotificationHelper::JobNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerPrefsManager::OnPlayerPrefsChangedEvent, JobModel::OnJobAddedEvent, JobModel::OnJobRemovedEvent,
            ActiveTrainManager::OnTrainTripFinishedEvent>();
  UpdateModel();
}

void JobNotificationHelper::UpdateModel() {
  Set(Badge::NewJobs, CountNewJobs());
  Set(Badge::FinishedJobs, CountFinishedJobs());
}

std::int32_t JobNotificationHelper::CountNewJobs() const {
  return CountListedJobs(*Model<IJobModel>(), [this](const JobData& job) {
    // Both must hold: a job not yet seen but still locked by server time stays out of the number.
    return Context().PlayerPrefsManager->IsJobNew(job) && !job.IsLocked(Context().ServerTime());
  });
}

std::int32_t JobNotificationHelper::CountFinishedJobs() const {
  // Asks each job at the present server time, so a job counts from the first recount after it
  // becomes collectable.
  return CountListedJobs(*Model<IJobModel>(),
                         [this](const JobData& job) { return job.IsCollectable(Context().ServerTime()); });
}

DepotNotificationHelper::DepotNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // The warehouse matters as well as the trains, so a change of any article leads to a recount.
  RefreshOn<TrainModel::OnTrainUpgraded, WarehouseModel::OnArticleChanged>();
  UpdateModel();
}

void DepotNotificationHelper::UpdateModel() {
  Set(Badge::UpgradableShips, Model<ITrainModel>()->CountUpgradableShips());
}

CompetitionNotificationHelper::CompetitionNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<LevelUp, TaskListEvents::OnTaskUpdated, TaskListEvents::OnTaskRemoved>();
  UpdateModel();
  // Planned once, here, for the competition found at this moment.
  ScheduleAfterCompetitionEnds();
}

void CompetitionNotificationHelper::UpdateModel() {
  Set(Badge::FinishedCompetitionTasks, Model<ICompetitionModel>()->GetCompletedTaskCount(CompetitionType::Default));
}

// The end of a competition comes by the clock, not by one of the events above, so one extra count
// is set for just after it.
void CompetitionNotificationHelper::ScheduleAfterCompetitionEnds() {
  const Shared<CompetitionData> competition =
      Model<ICompetitionModel>()->FindActualCompetition(CompetitionType::Default);
  // Taken once, so the check and the delay below start from the same moment.
  const DateTime now = Context().ServerTime();
  // With no competition, or one that is already over, there is no end to wait for.
  if (!competition || competition->Availability.HasEnded(now)) return;
  Context().Scheduler()->ScheduleOnce(engine::Bind<&CompetitionNotificationHelper::UpdateModel>(this),
                                      (competition->SessionData->FinishesAt - now).TotalSeconds() + 1);
}

ShopNotificationHelper::ShopNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<LevelUp>();
  // A visit to a category needs a handler of its own, since it marks badges as seen instead of
  // only counting again.
  Listen(engine::Bind<&ShopNotificationHelper::OnCategoryVisited>(this));
  UpdateModel();
}

// The fixed badge ids come first, then the ids that are built from the offers at hand.
void ShopNotificationHelper::UpdateModel() {
  const engine::Ref<IShopModel> shop = Model<IShopModel>();
  InitConstantIdentifiers(*shop);
  SetPurchasableIdentifiers(*shop);
}

void ShopNotificationHelper::InitConstantIdentifiers(const IShopModel& shop) const {
  // Handed to the counts that depend on what the player has already seen; the others take the
  // shop's state alone.
  const PlayerMemory memory(Context());
  Set(Badge::PermanentDispatchers, shop.CountPermanentDispatchers());
  Set(Badge::PurchasableOffers, shop.CountPurchasableOffers(memory));
  Set(Badge::DailyOfferItems, shop.CountDailyOfferItems(memory));
  Set(Badge::SpecialOfferGroups, shop.CountSpecialOfferGroups());
  Set(Badge::TemporaryDispatchers, shop.CountTemporaryDispatchers());
  Set(Badge::OfferWallPromotions, shop.CountOfferWallPromotions(memory));
  // The total comes from the model as a count of its own and is not added up from the badges
  // above.
  Set(Badge::AllShopItems, shop.CountAllShopItems(memory));
}

void ShopNotificationHelper::SetPurchasableIdentifiers(const IShopModel& shop) const {
  // Every purchasable offer has its own badge, named by the prefix and the offer's id, so an offer
  // with id 7 sets the prefix followed by 7 to 1.
  for (const std::string& id : shop.GetPurchasableOffersId()) Set(Badge::PurchasableOfferElement + id, 1);
}

void ShopNotificationHelper::SeenSpecialIdentifier(std::int32_t tabbedButtonId) const {
  // Goes through the whole table without stopping at a match: button 6 clears both dispatcher
  // badges, and an id that is not in the table clears none.
  for (const auto& [category, badgeId] : BadgesOfShopCategories) {
    if (category == tabbedButtonId) Context().NotificationManager->MarkMultipleAsSeen(badgeId);
  }
  // The total is counted anew after the marking, for any button, because it covers the categories
  // together.
  Set(Badge::AllShopItems, Model<IShopModel>()->CountAllShopItems(PlayerMemory(Context())));
}

AchievementNotificationHelper::AchievementNotificationHelper(PresentationContext& context)
    : NotificationHelper(context) {
  RefreshOn<TaskListEvents::ITaskListChangeEvent, AchievementModel::IAchievementChangeEvent>();
  UpdateModel();
}

void AchievementNotificationHelper::UpdateModel() {
  // The lists are picked by name, and the text must match the id that the model knows.
  Set(Badge::TutorialTaskList, Model<ITaskListModel>()->CountFinishedTasks("tutorial"));
  Set(Badge::CompetitionTaskList, Model<ITaskListModel>()->CountFinishedTasks("competition"));
  Set(Badge::CollectableAchievements, Model<IAchievementModel>()->CountFinishedAchievements());
}

PrestigeNotificationHelper::PrestigeNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // Progress can make a reward claimable and collecting takes it away, so both lead to a recount.
  RefreshOn<MilestoneModel::OnMilestoneCollectedEvent, MilestoneModel::OnMilestoneProgressChangedEvent>();
  UpdateModel();
}

void PrestigeNotificationHelper::UpdateModel() {
  const engine::Ref<IPrestigeModel> prestige = Model<IPrestigeModel>();
  // The text picks the kind of prestige; each kind has badges of its own, so their rewards do not
  // mix.
  Set(Badge::LastLevelAllRewards, prestige->CountAllRewards("last_level"));
  Set(Badge::LastLevelMilestoneRewards, prestige->CountPrestigeMilestoneRewards("last_level"));
  Set(Badge::AdhocAllRewards, prestige->CountAllRewards("ad_hoc"));
  Set(Badge::AdhocPassRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
  Set(Badge::AdhocMilestoneRewards, prestige->CountPrestigeMilestoneRewards("ad_hoc"));
  Set(Badge::PrestigeLeaderboardRewards, prestige->CountClaimablePrestigeLeaderBoardRewards());
}

MessageNotificationHelper::MessageNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // One event covers the board, and the number is read afresh from the model instead of being
  // raised or lowered.
  RefreshOn<MessageBoardModel::OnMessageBoardChangedEvent>();
  UpdateModel();
}

void MessageNotificationHelper::UpdateModel() {
  Set(Badge::NewMessages, Model<IMessageBoardModel>()->CountUnreadMessages());
}

CityShopNotificationHelper::CityShopNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // Buildings that move into or out of the inventory change the first badge, while a level-up can
  // open offers for the second.
  RefreshOn<LevelUp, CityModelEvents::OnCityBuildingMovedToInventoryEvent, CityModelEvents::OnCityBuildingAddedEvent,
            CityModelEvents::OnCityBuildingPopup, CityModelEvents::OnCityBuildingMovedFromInventoryEvent>();
  UpdateModel();
}

void CityShopNotificationHelper::UpdateModel() {
  const engine::Ref<ICityBuildingModel> city = Model<ICityBuildingModel>();
  Set(Badge::NewCityBuildingsInInventory, city->CountNewCityBuildingsInInventory());
  // Only the offers depend on the player's memory; what is new in the inventory is known to the
  // model.
  Set(Badge::CityBuildingsShopOffers, city->CountCityBuildingsShopOffers(PlayerMemory(Context())));
}

LocalMapNotificationHelper::LocalMapNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // A level-up can open a region and a visit uses one up, so the answer can turn either way.
  RefreshOn<LevelUp, RegionModel::OnRegionVisited>();
  UpdateModel();
}

void LocalMapNotificationHelper::UpdateModel() {
  Set(Badge::NewRegion, Model<IRegionModel>()->IsThereAnyNotVisitedRegion());
}

EventNotificationHelper::EventNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // The numbers come from calendar, warehouse, community, jobs and milestones, so each of these
  // can make them stale.
  RefreshOn<EventEvents::OnEventActivatedEvent, LevelUp, CalendarModel::OnEventCalendarDayCollected,
            WarehouseModel::OnArticleChanged, CommunityModel::OnLeaderBoardInitialUpdateCompleted,
            JobModel::OnJobRewardCollectedEvent, MilestoneModel::OnMilestoneProgressChangedEvent,
            MilestoneModel::OnMilestoneCollectedEvent>();
  UpdateModel();
}

void EventNotificationHelper::UpdateModel() {
  // Every event model is counted again, whichever event the notice was about.
  for (const Shared<EventModel>& event : Model<IEventsModel>()->GetEventModels()) {
    // Files the value under both the badge and the event's id, so one event's number does not
    // overwrite another's.
    const auto set = [&](const char* badgeId, std::int32_t value) {
      Context().NotificationManager->Set(badgeId, event->EventId(), value);
    };
    set(Badge::CalendarUnclaimedDays, event->CountEventCalendarUnclaimedDays());
    set(Badge::AvailableOrCompleteContract, event->CanActivateOrCompleteContract());
    set(Badge::HasCompletedContract, event->CountCompletedContracts());
    set(Badge::ClaimableLeaderBoardRewards, event->ClaimableCommunityLeaderBoardRewards());
    set(Badge::ClaimableProgressionRewards, event->GetUnclaimedEventMilestoneRewards());
    set(Badge::ClaimableCommunityProgressionRewards, event->GetUnclaimedEventCommunityMilestoneRewards());
    set(Badge::ClaimableContributionRewards, event->ClaimableContributionLeaderBoardRewards());
    set(Badge::CanPurchaseTreasure, event->CanPurchaseTreasure());
  }
}

QuestLogNotificationHelper::QuestLogNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // Covers a progression that is new as well as one that moves on.
  RefreshOn<RegionModel::OnRegionProgressionCreated, RegionModel::OnRegionProgressionUpdated>();
  UpdateModel();
}

void QuestLogNotificationHelper::UpdateModel() { Set(Badge::QuestLogProgression, CountClaimableProgressionRewards()); }

// Counts for one region only, the one shown on the local map, and gives 0 when that map is not the
// active screen.
std::int32_t QuestLogNotificationHelper::CountClaimableProgressionRewards() const {
  const ScreenManager& screens = *Context().ScreenManager;
  // The behaviour is tested first, so the screen is asked for only when one is active.
  if (!screens.ActiveBehaviour || screens.ActiveScreen() != ScreenEnum::LocalMap) return 0;
  const engine::Ref<LocalMapWorldScreenBehaviour> map = screens.GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  // The lookup can come back empty even with the right screen active, and then there is no region
  // to ask about.
  return map ? Model<IRegionModel>()->GetClaimableProgressionRewards(map->ActiveRegionId()) : 0;
}
