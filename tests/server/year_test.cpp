/*
 * Simulates players who live with the game for weeks or a year and checks that rewards, offers and
 * badges deliver what the screens show. A `Resident` drives a `Table`: it opens the game, claims
 * and buys, lets a `DiligentPlayer` work and moves the clock by hand. `Receive` compares holdings
 * before and after a tap, and a visit ends with checks that nothing claimable is left, that client
 * and server agree and that nothing stands still. `NoteProgress` records how far things have come,
 * and the next `Open` compares with it, so a visit must note before it reopens. Seeds make the
 * choices repeatable.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <random>

#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/definitions/CalendarDayDefinition.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/TaskListDefinition.h"
#include "model/definitions/VoucherDefinition.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/AchievementModel.h"
#include "model/goals/ContractListModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/TaskListModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/GiftModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/ships/ShipCommands.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/shop/VoucherModel.h"
#include "model/trains/TrainCommands.h"
#include "model/whistles/WhistleCommands.h"
#include "model/whistles/WhistleModel.h"
#include "reflect/Json.h"
#include "server/rules/Boards.h"
#include "server/support/DiligentPlayer.h"
#include "support/LogCapture.h"
#include "support/TestSeed.h"
#include "support/TimeZone.h"
#include "utils/text/FormatExtensions.h"

namespace {

using testing::IsEmpty;

// The suites below fill this by position, so a new field belongs at the end, with a default, or
// the numbers there shift to other meanings.
struct Habits {
  const char* Name;
  std::int32_t Level;
  double LeastHours, MostHours;  ///< from one visit to the next
  int LooksAVisit;
  std::int32_t Gems;  ///< to begin with: whoever has many buys all that is sold
  // Together with `LooksAVisit` this sets how long a visit lasts: 6 looks of 4 minutes take 24
  // minutes, while 12 looks of 480 minutes take four days.
  double MinutesToNextLook = 4;
  const char* City = "";  ///< the file of a new player's city, unless it is the plain one

  // GoogleTest finds this by its name and prints the player instead of the bytes of the struct.
  friend void PrintTo(const Habits& habits, std::ostream* out) { *out << habits.Name; }
};

/// Lives with the game as a player does, takes and buys whatever the screens offer, and tells of each promise that is
/// not kept.
class Resident {
 public:
  // One seed serves the table and the player's own choices, so a failing life can be run again
  // step by step.
  Resident(const Habits& habits, std::uint32_t seed)
      : _habits(habits), _table(SectionsOf(habits), seed, habits.City), _worker(_table), _random(seed) {}

  void LiveFor(int days) {
    const DateTime end = _table.Now.AddDays(days);
    // The life ends at its first broken promise, as what follows would largely report the
    // consequences. A visit moves the clock too, so the last one may run past `end`.
    while (_table.Now < end && !testing::Test::HasFailure()) {
      // The text is made when the visit begins: a failure names the day and level at which the
      // player came, even if the clock has moved since.
      const testing::ScopedTrace where(__FILE__, __LINE__, Where());
      Visit();
      const double hours = std::uniform_real_distribution(_habits.LeastHours, _habits.MostHours)(_random);
      // Rounded down to whole minutes: 12.51 hours are 750.6 minutes and become 750.
      _table.Now = _table.Now.AddMinutes(std::floor(60 * hours));
    }
  }

  /// Comes at about the same hour each evening. The game may stay open in between: then the player finds the question
  /// that was asked at night.
  void SpendEvenings(int days, int hour, bool staysOpen) {
    // Evenings are counted from this fixed day and not from the last visit, so that the random
    // minutes do not add up and drift.
    const DateTime first = _table.Now;
    for (int day = 1; day <= days && !testing::Test::HasFailure(); ++day) {
      // For hour 20 this adds 1200 to 1239 minutes. Two visits can therefore lie less than 24
      // hours apart, for instance 23 hours and 21 minutes when 39 is followed by 0.
      const DateTime evening = first.LocalDate(day).AddMinutes(60 * hour + Random(40));
      bool isAsked = false;
      while (staysOpen && _table.Now < evening) {
        // `|=` does not short-circuit, so the game is asked in each hour of the night even after
        // the first news.
        isAsked |= _table.HasNews();
        _table.Now = _table.Now.AddMinutes(60);
      }
      QuestionsAtNight += isAsked;
      // The hourly steps can end up to an hour past the evening. News is asked for before a step
      // and not after the last one, so nothing has looked at the later time and the clock can go
      // back.
      _table.Now = evening;
      const testing::ScopedTrace where(__FILE__, __LINE__, Where());
      // A game that stays open is opened again on the first day or after a question at night.
      // Otherwise the visit goes on in the open game, without the comparison in `CheckProgress`.
      Visit(!staysOpen || isAsked || day == 1);
    }
  }

  /// The game stays open while the computer sleeps. The first deeds come before a screen has noticed what is over.
  void Nap(int times) {
    // Naps never call `NoteProgress`, so `CheckProgress` has nothing to compare here. What this
    // run tests is that commands from a game with stale screens are not refused.
    Open();
    for (int nap = 0; nap < times && !testing::Test::HasFailure(); ++nap) {
      const testing::ScopedTrace where(__FILE__, __LINE__, Where());
      for (const auto& slot : Get<ShipContractModel>()->GetContracts()) {
        // Rejected before a look or a step of the clock can clear the slot, as this is the moment
        // when the client's view is oldest.
        if (slot->IsExpired(_table.Now)) _table.Do(ShipContractRejectInput{slot->Session->ShipContractId()});
      }
      TakePart();
      if (Random(2) == 0) TakeAll();
      if (Random(2) == 0) Shop();
      // Counts down to 0 inclusive, which gives one to six looks.
      for (int look = Random(6); look >= 0; --look) {
        _worker.LookIn();
        PassTime();
      }
      // Whether the client accepts these purchases is left open; `Send` fails the test if the
      // server refuses what went out.
      for (const std::int32_t slot : {1, 2, 3}) _table.Do(ShipContractPurchaseInput{{2, slot}});
      _table.Send();
      // One nap in three lasts 0 to 99 minutes. The others last 0 to 199 whole hours, up to eight
      // days and seven hours, so events, contracts and offers can run out in between.
      _table.Now = _table.Now.AddMinutes(Random(3) == 0 ? Random(100) : 60 * Random(200));
      if (Random(12) == 0) Open();
    }
  }

  int Questions = 0;  ///< that interrupted a visit
  int QuestionsAtNight = 0;
  int MissedDays = 0;  ///< of the monthly rewards

 private:
  // Doubled braces are fmt's way to write a single one, so the four plain pairs are the values:
  // level, warehouse level and the amounts. The warehouse level grows by integer division: player
  // level 1 gives 1, 12 gives 4 and 40 gives 11.
  static std::string SectionsOf(const Habits& habits) {
    return fmt::format(R"({{"player": {{"PlayerId": "1001", "PlayerLevel": {}, "AvatarId": 1,
        "Company": {{"Rank": 1, "Value": 0, "Stats": []}}}},
      "warehouse": {{"Level": {}, "Articles": [{{"Id": 2, "Amount": {}}}, {{"Id": 3, "Amount": 5000}}]}}}})",
                       habits.Level, 1 + habits.Level / 4, habits.Gems);
  }

  // Asks the table at each call, so that a model is the one of the game now open. A reference kept
  // across `Open` would not promise that.
  template <class TModel>
  engine::Ref<TModel> Get() const {
    return _table.Get<TModel>();
  }
  const Definitions& Data() const { return _table.Models->Definitions(); }
  std::int32_t Level() const { return Get<PlayerModel>()->Level(); }
  // Rewards that are paid out by region must be scaled before they are handed to `Receive`, or the
  // promise would be compared with amounts of another region.
  RewardVO Scaled(const RewardVO& reward) const { return Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(reward); }
  double Day() const { return (_table.Now - Beginning).TotalDays(); }
  std::string Where() const {
    return fmt::format("{}, day {:.1f} ({}), level {}", _habits.Name, Day(), _table.Now.ToText(), Level());
  }

  void Open() {
    _table.Restart();
    // Registered anew after each restart. The handler gathers opened boxes until `Receive` clears
    // the list just before its tap.
    _table.Events->Register<ContainerModel::OnContainerReceived>(
        [this](const auto& event) { _opened.insert(_opened.end(), event.Containers.begin(), event.Containers.end()); });
    CheckProgress();
  }

  /// An open game lets go of what has run out.
  void PassTime() {
    // The clock moves first, so that an event which runs out within this very step is let go at
    // once and not one look later.
    _table.Now = _table.Now.AddMinutes(_habits.MinutesToNextLook);
    for (const Shared<EventData>& event : Get<EventsModel>()->FindEvents()) {
      if (event->Availability().HasExpired(_table.Now)) _table.Do(DeactivateEventCommandInput{event->Id()});
    }
  }

  // With `begins` false the game that is already open is used, and what was noted last stays
  // uncompared until the next opening.
  void Visit(bool begins = true) {
    if (begins) Open();
    for (int look = 0; look < _habits.LooksAVisit; ++look) {
      if (_table.HasNews()) {
        ++Questions;
        // Noted before `Open`, which checks that the restart has cost no progress.
        NoteProgress();
        Open();
      }
      _table.Ask("Game:Heartbeat", "{}");
      _table.Send();
      TakePart();
      TakeAll();
      Shop();
      _worker.LookIn();
      PassTime();
    }
    // The last look was followed by work and by a step of the clock, and both can make something
    // claimable. Without this round the checks below would blame the game for what the player had
    // no chance to take. The order matters further on too: `WatchWhatWaits` replaces jobs and
    // tasks, so progress is noted after it.
    TakeAll();
    ExpectNothingLeft();
    ExpectRoomForBuildings();
    WatchWhatWaits();
    NoteProgress();
    _table.ExpectAgreement({"milestones", "events", "competitions"});  // a look at their screens completes these
  }

  // What comes.

  struct Holdings {
    std::map<std::int32_t, std::int32_t> Articles;
    std::size_t Trains = 0;
    std::size_t Buildings = 0;
  };
  // Articles are counted only if the promise names them. `Receive` looks with the same promise
  // before and after, so both maps have the same keys and `at` finds them.
  Holdings Look(const RewardVO& reward) const {
    Holdings holdings{{}, Get<TrainModel>()->GetTrains().size(), Get<CityBuildingModel>()->GetCityBuildings().size()};
    for (const ItemVO& item : reward) {
      if (item.Id == ItemType::Article) holdings.Articles[item.Value] = Get<WarehouseModel>()->GetAmount(item.Value);
    }
    return holdings;
  }

  /// Taps, and holds what came against what the screen showed.
  template <class Input>
  bool Receive(const std::string& what, const Input& input, const RewardVO& promised, const ArticleVO& price = {}) {
    // An expectation does not return: an empty promise is reported and the tap is still tried.
    EXPECT_FALSE(promised.IsEmpty()) << what << " gives nothing";
    const Holdings before = Look(promised);
    std::map<std::int32_t, DateTime> hires;
    for (const ItemVO& item : promised) {
      // Concerns purchases alone. A free reward may repeat content that the player has; paying for
      // it again must not be possible.
      if (item.Id == ItemType::UnlockedContent && price.Amount > 0) {
        EXPECT_FALSE(Get<UnlockedContentModel>()->IsUnlocked(item.Value)) << what << " sells what the player has";
      }
      // The end of a running hire has to be read before the tap, as it can't be known afterwards.
      // It is looked up for items of any kind, but used for dispatchers.
      hires[item.Value] = Get<DispatcherModel>()->GetTemporaryDispatcherExpireAt(item.Value);
    }
    // Boxes from earlier rewards would otherwise count towards this one.
    _opened.clear();
    const bool isAccepted = _table.Do(input);
    EXPECT_TRUE(isAccepted) << what << " cannot be had";
    if (!isAccepted) return false;
    // Sent at once and not gathered, so that a refusal by the server shows up at the thing that
    // caused it.
    _table.Send();
    // Tells `TakeAll` to go round once more.
    _hasReceived = true;

    const Holdings after = Look(promised);
    std::size_t trains = 0;
    std::size_t buildings = 0;
    std::map<std::int32_t, std::int32_t> articles;
    for (const ItemVO& item : promised) {
      switch (item.Id) {
        // Added up, because a reward may name an article twice: items of 10 and 15 promise 25.
        case ItemType::Article: articles[item.Value] += item.Amount; break;
        case ItemType::Container: ExpectContainers(what, item); break;
        // An amount of 0 still stands for one train; buildings are counted in the same way.
        case ItemType::Train: trains += static_cast<std::size_t>(std::max(item.Amount, 1)); break;
        case ItemType::CityBuilding: buildings += static_cast<std::size_t>(std::max(item.Amount, 1)); break;
        case ItemType::UnlockedContent:
          EXPECT_TRUE(Get<UnlockedContentModel>()->IsUnlocked(item.Value)) << what << " unlocks nothing";
          break;
        case ItemType::TemporaryDispatcher:
        case ItemType::EventDispatcher: {
          const DateTime until = Get<DispatcherModel>()->GetTemporaryDispatcherExpireAt(item.Value);
          // A hire must end later than both the old end and now. If one runs until 18:00 and it is
          // 12:00, the new end has to lie after 18:00; if the old one ended yesterday, after
          // 12:00.
          EXPECT_GT(until, std::max(hires[item.Value], _table.Now)) << what << " brings no dispatcher";
          break;
        }
        case ItemType::FulfillMilestone:
          EXPECT_LE(Get<MilestoneModel>()->GetMilestoneById(item.Value)->RemainingProgress(), 0) << what;
          break;
        default: break;
      }
    }
    for (const auto& [id, amount] : articles) {
      if (id == SpecialArticles::Xp && Level() == 40) continue;  // it has a cap there
      // The price can be paid in an article that the reward contains. With 100 before, a price of
      // 20 and a promise of 50 there are 130 afterwards, and 130 - 100 + 20 = 50 keeps the
      // promise.
      const std::int32_t paid = price.Id == id ? price.Amount : 0;
      // At least the amount and not exactly: the same tap can set off further rewards, such as
      // those of a new level.
      EXPECT_GE(after.Articles.at(id) - before.Articles.at(id) + paid, amount) << what << " lacks article " << id;
    }
    EXPECT_GE(after.Trains, before.Trains + trains) << what << " lacks a train";
    EXPECT_GE(after.Buildings, before.Buildings + buildings) << what << " lacks a building";
    return true;
  }

  // Looks through the boxes that the event handler has gathered since the tap. A box must hold a
  // train or a reward, and a train must be one of those that the shop lists for this container, if
  // it lists any.
  void ExpectContainers(const std::string& what, const ItemVO& promised) const {
    const auto container = Data().Get<ContainerDefinition>(promised.Value);
    const std::vector<std::int32_t> trains = ShopUtils::GetPossibleTrainIds(*container, *_table.Models);
    std::int32_t count = 0;
    for (const ContainerVO& opened : _opened) {
      if (opened.ContainerId != promised.Value) continue;
      ++count;
      EXPECT_TRUE(opened.Train || !opened.Reward.IsEmpty()) << what << " holds an empty box " << promised.Value;
      if (opened.Train && !trains.empty()) {
        EXPECT_THAT(trains, testing::Contains(opened.Train->DefinitionId)) << what << ": box " << promised.Value;
      }
      if (container->HasAnyTrainParts()) ExpectFull(what, *container, opened.Reward);
    }
    EXPECT_GE(count, promised.Amount) << what << " lacks a box " << promised.Value;
  }

  /// The shop shows the most parts of each rarity; what comes is a mixture that fills the box as well.
  void ExpectFull(const std::string& what, const ContainerDefinition& container, const RewardVO& parts) const {
    const std::vector<std::int32_t> most = Get<ShopModel>()->CalculateContainerPartsCount(container);
    double fill = 0;
    for (const ItemVO& item : parts) {
      // Part articles have consecutive ids from the common one on, so the difference is the index
      // of the rarity. `at` throws for an article outside that range.
      const std::int32_t shown = most.at(static_cast<std::size_t>(item.Value - SpecialArticles::CommonTrainPart));
      EXPECT_LE(item.Amount, shown) << what << ": more parts than box " << container.Id << " can hold";
      // Each rarity adds its share of the box. If a box shows at most 100 of one rarity and 20 of
      // another, 50 and 10 give 0.5 + 0.5 = 1. The `max` avoids a division by zero for a rarity
      // that shows none.
      fill += static_cast<double>(item.Amount) / std::max(shown, 1);
    }
    // Parts come in whole numbers, so the shares need not add up to 1 exactly; 0.85 to 1.15
    // passes.
    EXPECT_NEAR(fill, 1, 0.15) << what << ": box " << container.Id;
  }

  // What the player does.

  void TakePart() {
    for (const Shared<EventData>& event : Get<EventsModel>()->FindEvents()) {
      // An event is activated once. `ActivatedAt` keeps later looks from sending the command
      // again.
      if (!event->Availability().IsPlayable(_table.Now) || event->SessionData->ActivatedAt) continue;
      // A global event is played in a team, picked here from 1 to 3; the others need no such
      // choice.
      if (event->IsGlobal()) {
        _table.Do(ActivateEventForTeamCommandInput{event->Id(), event->Definition->CommunityId, 1 + Random(3)});
      } else {
        _table.Do(ActivateEventCommandInput{event->Id()});
      }
      _table.Send();
    }
    for (const CompetitionType type : {CompetitionType::Default, CompetitionType::Prestige}) {
      const auto competition = Get<CompetitionModel>()->FindActualCompetition(type);
      if (!competition || Level() < competition->SessionData->LevelFrom) continue;
      // The default competition has to be joined by a command that goes straight to the server.
      // For the prestige one nothing is sent from here.
      if (type == CompetitionType::Default && !Get<CompetitionModel>()->HasPlayerJoinedCompetition(competition->Id())) {
        _table.Ask("Competition:StartPlaying", fmt::format(R"({{"CompetitionId": "{}"}})", competition->Id()));
        _table.Send();
      }
    }
  }

  /// What is taken may complete something else.
  void TakeAll() {
    // The experience from a gift may finish an achievement, whose reward may fill a track. Rounds
    // go on until one brings nothing; since a claim is used up when it is taken, that round comes.
    do {
      _hasReceived = false;
      TakeEach();
    } while (_hasReceived && !testing::Test::HasFailure());
  }

  void TakeEach() {
    TakeGifts();
    TakeDaily();
    TakeGoals();
    TakeRegions();
    for (const auto& event : Get<EventsModel>()->FindEvents()) TakeOf(*event);
    TakeSeasons();
    TakeRankings();
  }

  void TakeGifts() {
    // Walks a copy, as claiming a gift may change the list.
    for (const auto& gift : std::vector(Get<GiftModel>()->GetGifts()))
      Receive("gift " + gift->Id, GiftClaimInput{gift->Id}, gift->Reward);
    for (const auto& message : Get<MessageBoardModel>()->GetMessages()) {
      // Read even when there is nothing to claim, because `ExpectNothingLeft` wants no unread
      // message.
      _table.Do(MarkMessageAsReadInput{message->Id});
      if (!message->Claimed && !message->Reward.IsEmpty())
        Receive("message " + message->Id, ClaimMessageRewardInput{message->Id}, message->Reward);
    }
    for (const auto& whistle : Get<WhistleModel>()->GetActiveWhistles()) {
      const CollectWhistleInput input{whistle->Category(), whistle->PositionId()};
      if (whistle->IsCollectable(_table.Now)) Receive("whistle", input, RewardVO(whistle->Reward()));
    }
    // Several ranks can be waiting. The rank is read again in each turn, since a claim moves it
    // on, and a refused claim leaves the loop, which would otherwise repeat it forever.
    while (Get<PlayerModel>()->GetCompanyRankStatus() == CompanyRankClaimStatus::CanClaim) {
      const std::int32_t rank = Get<PlayerModel>()->GetPlayer().SessionData->Company->Rank;
      if (!Receive("company rank", ClaimCompanyRankInput{}, Data().Get<CompanyRankDefinition>(rank)->Reward())) break;
    }
  }

  void TakeDaily() {
    const DailyRewardData daily = Get<DailyRewardModel>()->GetData();
    if (daily.IsValid(_table.Now)) {
      // `Day` serves directly as the index into the rewards, so day 0 is the first.
      const auto today = static_cast<std::size_t>(daily.SessionData->Day);
      Receive("daily reward", ClaimDailyRewardInput{}, RewardVO(daily.SessionData->Rewards.at(today)));
    }
    constexpr std::int32_t FirstLevel = 6;
    if (Level() < FirstLevel) return;
    // A lambda, so that each use reads the data as it is after the commands before it.
    const auto month = [&] { return Get<MonthlyRewardsModel>()->GetMonthlyRewardData(); };
    // A missed day locks the reward until the player decides to continue or to start over. Both
    // ways are tried at random, and after either the day must be open.
    if (month().ShouldResetProgress()) {
      ++MissedDays;
      // A player without progress has nothing to lose, so the question must not come up then.
      EXPECT_GT(month().CurrentDayProgress(), 0) << "a day was missed before there was one to claim";
      Random(2) == 0 ? _table.Do(ContinueMonthlyRewardInput{}) : _table.Do(ResetMonthlyRewardInput{});
      _table.Send();
      EXPECT_TRUE(month().IsAvailable(_table.Now)) << "the day is locked after the decision";
    }
    // After the last day of the month there is no further reward to read, hence the comparison
    // with the number of days.
    if (month().IsAvailable(_table.Now) && month().CurrentDayProgress() < month().GetAllDaysInMonth())
      Receive("monthly reward", ClaimMonthlyRewardInput{}, RewardVO(month().GetTodayReward()));
  }

  void TakeGoals() {
    for (const auto& achievement : Get<AchievementModel>()->GetSortedAchievements(Level())) {
      // An achievement can have several steps ready; its reward is read anew for each one.
      while (achievement->IsCollectable()) {
        if (!Receive("achievement " + achievement->Id(), CollectAchievementRewardInput{achievement->Id()},
                     achievement->Reward()))
          break;
      }
    }
    for (const char* type : {"tutorial", "competition"}) {
      const Shared<TaskListData> list = Get<TaskListModel>()->FindTaskListByType(type);
      if (!list) continue;
      for (const auto& [_, task] : TaskRelationData::GetTasks(list)) {
        if (task->IsDone(_table.Now))
          Receive("task " + task->Type, CollectTaskInput{list->Id(), task->Id}, task->Reward);
      }
      const auto reward = list->SessionData->TaskListReward;
      // The list has a reward of its own, due once the warehouse holds the required article. The
      // tasks above may have just brought it.
      if (reward && Get<WarehouseModel>()->HasEnough(reward->RequiredItem.ToArticle()))
        Receive("task list", ClaimTaskListRewardInput{list->Id()}, reward->Reward);
    }
    for (const auto& job : Get<JobModel>()->GetVisibleJobs()) {
      if (job->IsCollectable(_table.Now))
        Receive(job->ToString(), CollectJobRewardInput{job->JobLocationId()}, RewardVO(job->Reward()));
    }
  }

  void TakeRegions() {
    for (const auto& row : Get<RegionModel>()->GetAvailableRegions({.OnlyUnlocked = true, .OnlyStartedEvent = true})) {
      _table.Do(VisitRegionInput{row->Id});
      const auto region = Get<RegionModel>()->GetRegionById(row->Id);
      if (!region) continue;
      for (const auto& quest : region->Quests) {
        // Claims one milestone at a time and asks for the count again after it.
        while (quest->GetClaimableMilestoneCount(_table.Now) > 0) {
          // With milestone 2 reached, number 3 is looked for. A claimable count above 0 means that
          // there is such a next one.
          const auto next = std::ranges::find(quest->MilestoneDefinitions, quest->CurrentMilestone() + 1,
                                              [](const auto& milestone) { return milestone->Milestone; });
          const std::string what = fmt::format("goal of region {}", row->Id);
          if (!Receive(what, CollectRegionQuestInput(quest->QuestId()), (*next)->Reward())) break;
        }
      }
      // Comes after the goals, so that a region finished by its last goal is rewarded in the same
      // round.
      if (region->IsFinished() && !region->IsClaimed())
        Receive("region", CollectRegionProgressionInput{row->Id}, region->Definition->Reward());
    }
  }

  void TakeTrack(std::int32_t id) {
    const auto track = Get<MilestoneModel>()->GetMilestoneById(id);
    // A track pays step by step: the next index is read after the last claim, and a refused claim
    // ends the loop, as the count would not fall.
    while (Get<MilestoneModel>()->GetUnclaimedMilestonesCount(id) > 0) {
      const auto& next = track->RewardDefinitions.at(static_cast<std::size_t>(track->NextMilestoneClaimIndex()));
      if (!Receive(fmt::format("track {} step {}", id, next->MilestoneLevel), CollectMilestoneCommandInput{id},
                   Scaled(next->Reward())))
        break;
    }
  }

  void TakeOf(const EventData& event) {
    if (!event.Availability().IsValid(_table.Now)) return;
    for (const std::int32_t track : event.Milestones()) TakeTrack(track);
    const std::int32_t calendar = event.Definition->CalendarId;
    for (const auto& day : Data().Get<CalendarDayDefinition>()) {
      if (day->CalendarId == calendar &&
          Get<CalendarModel>()->GetDayState(calendar, day->Day, _table.Now) == CalendarDayState::Unclaimed)
        Receive("calendar", CollectCalendarDayCommandInput{calendar, day->Day}, Scaled(day->Reward()));
    }
    const std::int32_t list = event.Definition->ContractListId;
    if (const ContractList* contracts = Get<ContractListModel>()->TryGetContractList(list)) {
      // Walks a copy of the list, as collecting an order may change the one in the model.
      for (const auto& contract : ContractList(*contracts)) {
        // Orders can be completed in an event that the player has not activated; these are left
        // alone.
        if (event.SessionData->ActivatedAt && Get<ContractListModel>()->IsContractCompleted(*contract))
          Receive("order of an event", CollectContractInput{list, contract->ContractId}, contract->Reward);
      }
    }
    TakeOfCommunity(event);
  }

  void TakeOfCommunity(const EventData& event) {
    const std::int32_t id = event.Definition->CommunityId;
    const Shared<CommunityData> community = Get<CommunityModel>()->FindCommunity(id);
    if (!community) return;
    // Takes the ranking straight out of the server's world, where a real client would ask for it
    // over the wire.
    const auto board = [&](const char* category, std::int32_t round) {
      return server::Board(*_table.Server, category, std::to_string(id), round);
    };
    for (const auto& round : community->CommunityContestRoundDefinitions) {
      if (!round->HasEnded(_table.Now)) continue;
      const auto standings = community->GetTeamContestLeaderBoardHandler(round->Round);
      // The client knows whether a reward is claimable only from the standings it was given, so
      // they must be loaded before the question.
      standings->UpdateLeaderboard(board(CommunityData::TEAM_CATEGORY, round->Round));
      if (!standings->IsRewardClaimable()) continue;
      // Not a case for `Receive`: there is no promise at hand to hold the reward against, so
      // acceptance by client and server is what is checked.
      EXPECT_TRUE(_table.Do(ClaimCommunityTeamRewardInput{id, CommunityData::TEAM_CATEGORY, round->Round}));
      _table.Send();
    }
    const auto contributions = Get<CommunityModel>()->ContributionLeaderBoard();
    contributions->OnLeaderBoardUpdateResponse(board("community-contribution", 0));
    if (event.Availability().HasEnded(_table.Now) && Get<CommunityModel>()->IsContributionRewardClaimable(id)) {
      EXPECT_TRUE(_table.Do(ClaimCommunityContributionRewardInput{id}));
      _table.Send();
    }
  }

  // Seasons share `TakeTrack` with events, as their rewards stand on the same kind of milestone
  // track.
  void TakeSeasons() {
    for (const char* type : {PrestigeTypes::LAST_LEVEL, PrestigeTypes::AD_HOC}) {
      const auto season = Get<PrestigeModel>()->Get(type);
      _table.Send();
      if (!season) continue;
      for (const std::int32_t track : season->Definition->MilestoneIds()) TakeTrack(track);
    }
  }

  /// The ranking of a season stands in its popup, which is there as long as the season can be played.
  void TakeRankings() {
    for (const CompetitionType type : {CompetitionType::Default, CompetitionType::Prestige}) {
      const auto competition = Get<CompetitionModel>()->FindActualCompetition(type);
      if (!competition || !Get<CompetitionModel>()->HasPlayerJoinedCompetition(competition->Id())) continue;
      if (type == CompetitionType::Prestige && !Get<PrestigeModel>()->Get(PrestigeTypes::LAST_LEVEL)) continue;
      const std::string& id = competition->Id();
      // The others go on until the end.
      _table.Server->SetTime(std::max(_table.Now, competition->SessionData->FinishesAt));
      for (const auto& entry : server::Board(*_table.Server, "competition", id, 0).Progresses)
        Get<CompetitionModel>()->UpdatePlayerProgress(id, entry);
      // Set back before a command goes out, or the server would judge it at the end of the
      // competition.
      _table.Server->SetTime(_table.Now);
      const RewardVO prize = Get<CompetitionModel>()->GetPlayerRewardForCompetition(id, Get<PlayerModel>()->Id());
      Prize& known = _prizes[id];
      known.StartsAt = competition->SessionData->StartsAt;
      // Remembered while the competition still runs, so that `CheckProgress` can tell if the prize
      // vanishes before it is claimed.
      known.IsDue = !prize.IsEmpty() && !Get<CompetitionModel>()->IsCompetitionRewardClaimed(id);
      if (!known.IsDue || !competition->Availability.HasEnded(_table.Now)) continue;
      // A refused claim leaves the prize due.
      known.IsDue = !Receive("ranking " + id, ClaimCompetitionRewardInput{id}, prize);
    }
  }

  // What the player buys.

  bool CanPay(const ArticleVO& price) const { return Get<WarehouseModel>()->HasEnough(price); }

  void Shop() {
    for (const auto& offer : Get<ShopModel>()->GetMostSuitableContainersPerOffer()) {
      if (!Get<ShopModel>()->IsOfferContainerAvailable(offer->Id, _table.Now) || !CanPay(offer->Price())) continue;
      // Three out of four offers for gems are passed over, so that the player has some left for
      // the other shops.
      if (offer->Price().Id == SpecialArticles::Gems && Random(4) != 0) continue;
      std::vector<ItemVO> boxes;
      // Builds the promise from the offer: boxes 7, 7 and 9 would be three items of one box each.
      for (const std::int32_t box : offer->Containers()) boxes.push_back({ItemType::Container, box, 1});
      Receive(offer->LocaKey, BuyContainerInput{offer->Id, 1}, RewardVO(boxes), offer->Price());
    }
    BuyDailyOffer();
    for (const auto& group : Get<ShopModel>()->GetAvailableSpecialOfferGroups(_table.Now)) {
      _table.Do(SpecialOfferPresentedInput{group->Definition->Id});
      for (const auto& pack : group->SpecialOffers) {
        const ArticleVO price = pack->Definition->Price();
        if (!pack->IsAvailable() || !price.IsValid() || !CanPay(price)) continue;
        const std::int32_t required = pack->Definition->RequiredPackId;
        // Some packs are for sale only after another one of their group. Buying in the order of
        // the list can open the next pack within the same loop.
        if (required != 0 && !Get<ShopModel>()->IsSpecialOfferPurchased(group->Definition->Id, required)) continue;
        Receive(pack->Definition->NameLocaKey, BuySpecialOfferCommandInput{group->Definition->Id, pack->DefinitionId()},
                Scaled(pack->Definition->Reward()), price);
      }
    }
    for (const auto& offer : Data().Get<OfferTemporaryDispatcherDefinition>()) {
      if (Random(8) != 0 || !CanPay(offer->PriceArticle())) continue;
      // An offer paid for by watching a video costs nothing, so `CanPay` does not hold it back;
      // its waiting time has to be asked for separately.
      if (ArticleExtensions::IsFreeWithVideo(offer->PriceArticle()) &&
          Get<DispatcherModel>()->GetTemporaryDispatcherVideoRewardAvailableTime() > _table.Now)
        continue;
      Receive("hire", TemporaryDispatcherHireInput{offer->Id},
              RewardVO(ItemVO{ItemType::TemporaryDispatcher, offer->DispatcherId, offer->Duration}),
              offer->PriceArticle());
    }
    for (const auto& event : Get<EventsModel>()->FindEvents()) ShopAt(*event);
    Dismantle();
  }

  void BuyDailyOffer() {
    if (Get<ShopModel>()->GetDailyOffer()->IsValid() && Get<ShopModel>()->IsDailyOfferExpired(_table.Now)) {
      EXPECT_TRUE(_table.Do(RefreshDailyOfferInput{}));
      _table.Send();
      EXPECT_FALSE(Get<ShopModel>()->IsDailyOfferExpired(_table.Now));
    }
    // Fetched after the refresh, so that the items bought are those of the new offer.
    const auto offer = Get<ShopModel>()->GetDailyOffer();
    if (!offer->IsValid()) return;
    for (const auto& item : *offer->OfferItems) {
      // Slots count from 1 and the unlock levels from 0: slot 1 asks for level entry 0.
      if (Level() < Data().GetOfferDailyUnlockLevel(item->Slot - 1)) continue;
      if (!Data().Get<DailyOfferDefinition>(item->DefinitionId)->IsAvailable(item->PurchaseCount)) continue;
      if (CanPay(item->Price)) Receive("daily offer", BuyDailyOfferInput{item->Slot, 1}, item->Reward, item->Price);
    }
  }

  void ShopAt(const EventData& event) {
    if (!event.Availability().IsValid(_table.Now) || !event.SessionData->ActivatedAt) return;
    if (event.Definition->VoucherId > 0 && Random(2) == 0) Treasure(event.Definition->VoucherId);
    for (const auto& item : Data().GetEventShopItems(event.Id(), Level())) {
      const bool isSoldOut =
          item->AvailabilityCount >= 0 && event.GetShopItemData(item->Slot)->Count >= item->AvailabilityCount;
      if (isSoldOut || !CanPay(item->PriceArticle())) continue;
      Receive(item->TitleLocaKey, EventShopPurchaseCommandInput{event, item->Slot}, Scaled(item->Reward()),
              item->PriceArticle());
    }
  }

  // Gives null without a voucher, without a market or when the market is sold out; `Treasure`
  // treats these alike and buys the next voucher.
  Shared<MarketData> OpenMarket(std::int32_t voucherId) const {
    const Shared<VoucherData> voucher = Get<VoucherModel>()->Get(voucherId);
    const auto market = voucher ? Get<MarketModel>()->GetById(voucher->MarketId) : nullptr;
    return market && !market->IsSoldOut() ? market : nullptr;
  }

  /// As the tab of an event does: the next voucher is for sale when the market of the last one is sold out.
  void Treasure(std::int32_t voucherId) {
    const ArticleVO price = Data().Get<VoucherDefinition>(voucherId)->Price();
    if (!OpenMarket(voucherId)) {
      if (!CanPay(price)) return;
      EXPECT_TRUE(_table.Do(PurchaseVoucherInput{voucherId}));
      _table.Send();
    }
    // Asked again, because the purchase should just have opened a market.
    const auto market = OpenMarket(voucherId);
    EXPECT_TRUE(market) << "a voucher that opens no market";
    // The expectation above reports and goes on, so the null has to be caught here.
    if (!market) return;
    EXPECT_FALSE(market->HasExpired(_table.Now)) << "the market of the voucher is over and keeps the next one away";
    for (const auto& offer : market->Offers) {
      // Buying from one stall can sell out the whole market, so both are asked before each
      // purchase, and so is the money, which has shrunk.
      while (offer->IsPurchasable() && !market->IsSoldOut() && CanPay(offer->Price())) {
        if (!Receive("stall", PurchaseMarketOfferData{market->Id(), offer->Slot()}, offer->Reward(), offer->Price()))
          break;
      }
    }
  }

  void Dismantle() {
    const TrainList spare = Get<TrainModel>()->GetAllTrainsToDismantle();
    if (spare.empty()) return;
    std::vector<ItemVO> parts;
    // The prediction is read before the command, as there are no spare trains to predict from
    // afterwards.
    for (const ArticleVO& article : Get<TrainModel>()->PredictArticlesFromMassDismantle())
      parts.push_back(ItemVO::FromArticle(article));
    DismantleTrainsInput input;
    for (const auto& train : spare) input.TrainIds.push_back(train->Session->InstanceId);
    EXPECT_FALSE(parts.empty()) << "spare trains are dismantled for nothing";
    if (parts.empty()) return;
    EXPECT_TRUE(_table.Do(input));
    _table.Send();
  }

  // What must be so after each visit.

  /// The counts behind the badges, after all has been taken.
  void ExpectNothingLeft() {
    // These counts come from the models' own badge logic, while the claims above chose by the
    // state of single items. Where the two disagree, a badge would shine with nothing behind it.
    // It has to run right after `TakeAll`, at the same time of the clock.
    EXPECT_EQ(Get<AchievementModel>()->GetCollectableAchievementsCount(Level()), 0);
    EXPECT_EQ(Get<TaskListModel>()->CountFinishedTasks("tutorial"), 0);
    EXPECT_EQ(Get<TaskListModel>()->CountFinishedTasks("competition"), 0);
    EXPECT_EQ(Get<MessageBoardModel>()->CountUnreadMessages(), 0);
    for (const auto& region : Get<RegionModel>()->GetAvailableRegions({.OnlyUnlocked = true, .OnlyStartedEvent = true}))
      EXPECT_EQ(Get<RegionModel>()->GetClaimableProgressionRewards(region->Id), 0) << "region " << region->Id;
    const auto isThere = [&](const EventData& event) { return event.Availability().IsValid(_table.Now); };
    for (const auto& event : Get<EventsModel>()->GetEventModels(isThere)) {
      // The expectations below do not name the event, so the trace does.
      const testing::ScopedTrace trace(__FILE__, __LINE__, fmt::format("event {}", event->EventId()));
      EXPECT_EQ(event->CountEventCalendarUnclaimedDays(), 0);
      EXPECT_EQ(event->CountCompletedContracts(), 0);
      EXPECT_EQ(event->GetUnclaimedEventMilestoneRewards(), 0);
      EXPECT_EQ(event->GetUnclaimedEventCommunityMilestoneRewards(), 0);
      EXPECT_FALSE(event->ClaimableCommunityLeaderBoardRewards());
      EXPECT_FALSE(event->ClaimableContributionLeaderBoardRewards());
    }
    for (const char* type : {PrestigeTypes::LAST_LEVEL, PrestigeTypes::AD_HOC})
      EXPECT_EQ(Get<PrestigeModel>()->CountPrestigeMilestoneRewards(type), 0) << type;
  }

  void ExpectRoomForBuildings() const {
    const auto built = static_cast<std::int32_t>(Get<CityBuildingModel>()->GetCityBuildings().size());
    const std::int32_t plots = Data().GetCityBuildingsSlotsByPlayerLevel(Level())->ParcelsCount;
    for (const auto& offer : Get<CityBuildingModel>()->CalculateBuildingShopOffers(Level())) {
      if (offer.UnlockLevel > Level()) continue;
      // Strictly fewer: with 5 buildings on 5 plots an offer on sale would have nowhere to go.
      EXPECT_LT(built, plots) << "building " << offer.BuildingDefinitionId << " is for sale and has no plot";
    }
  }

  /// What runs, by name, with how far it has come.
  std::map<std::string, std::int32_t> Progress() const {
    // The start time is part of the name of whatever comes back. The same track in a later event
    // is then another entry, and its return to 0 does not look like lost progress.
    std::map<std::string, std::int32_t> progress;
    const auto addTracks = [&](const std::vector<std::int32_t>& tracks, const Availability& time) {
      for (const std::int32_t id : tracks) {
        const auto track = Get<MilestoneModel>()->GetMilestoneById(id);
        progress[fmt::format("track {} since {}", id, time.StartsAt.ToText())] = track->Progress();
        progress[fmt::format("collected of track {} since {}", id, time.StartsAt.ToText())] =
            track->SessionData->LastClaimedMilestone;
      }
    };
    const auto addRegion = [&](std::int32_t id, const std::string& since) {
      const auto region = Get<RegionModel>()->GetRegionById(id);
      if (!region) return;
      for (const auto& quest : region->Quests) {
        progress[fmt::format("goal {}/{} of region {}{}", quest->QuestId().JobLocationId,
                             static_cast<int>(quest->QuestId().QuestType), id, since)] = quest->CurrentProgress();
      }
    };
    for (const auto& event : Get<EventsModel>()->FindEvents()) {
      const Availability time = event->Availability();
      // Whatever is not running is left out, so an event that ends between two visits simply drops
      // out of the comparison.
      if (!time.HasStarted(_table.Now) || time.HasExpired(_table.Now)) continue;
      addTracks(event->Milestones(), time);
      if (event->Definition->ContentRegionId > 0)
        addRegion(event->Definition->ContentRegionId, " since " + time.StartsAt.ToText());
      const auto community = Get<CommunityModel>()->FindCommunity(event->Definition->CommunityId);
      if (community) progress["community since " + time.StartsAt.ToText()] = community->Progress();
    }
    for (const char* type : {PrestigeTypes::LAST_LEVEL, PrestigeTypes::AD_HOC}) {
      if (const auto season = Get<PrestigeModel>()->Get(type))
        addTracks(season->Definition->MilestoneIds(), season->Availability);
    }
    // Permanent regions have no " since " in their names, and so `CheckProgress` does not ask them
    // to begin at 0; the same goes for achievements.
    for (const std::int32_t region : {1, 2}) addRegion(region, "");
    for (const auto& achievement : Get<AchievementModel>()->GetSortedAchievements(Level()))
      progress["achievement " + achievement->Id()] = achievement->Progress();
    for (const auto& competition : Get<CompetitionModel>()->Competitions()) {
      if (!competition->Availability.HasExpired(_table.Now))
        progress["competition since " + competition->SessionData->StartsAt.ToText()] =
            static_cast<std::int32_t>(Get<CompetitionModel>()->GetPlayerProgress(competition->Id()));
    }
    return progress;
  }

  void NoteProgress() { _progress = Progress(); }

  void CheckProgress() {
    // Known entries may stand still or grow. An unknown one with a start time is new and must
    // begin at 0, except at the first opening, when nothing has been noted yet.
    for (const auto& [what, amount] : Progress()) {
      const auto before = _progress.find(what);
      if (before != _progress.end()) {
        EXPECT_GE(amount, before->second) << what << " has lost progress";
      } else if (what.find(" since ") != std::string::npos && !_progress.empty()) {
        EXPECT_EQ(amount, 0) << what << " does not begin anew";
      }
    }
    for (auto& [id, prize] : _prizes) {
      const auto competition = Get<CompetitionModel>()->FindCompetition(id);
      // A ranking is over when its competition is gone or when the same id has begun again with
      // another start.
      const bool isOver = !competition || competition->SessionData->StartsAt != prize.StartsAt;
      // The exchange clears the debt, so that a lost prize is reported once. Players who may stay
      // away for 48 hours or more are not counted as daily, and a prize lost to them is no
      // failure.
      if (isOver && std::exchange(prize.IsDue, false) && _habits.MostHours < 48)
        ADD_FAILURE() << "the prize of ranking " << id << " was gone before a daily player could claim it";
    }
  }

  /// Nothing may stand still for good. Whoever does not get on with something asks for another in its place.
  void WatchWhatWaits() {
    constexpr int Patience = 5;
    constexpr int Longest = 60;
    // Replaces `_waiting` at the end, so whatever was not seen in this visit loses its count.
    std::map<std::string, int> waiting;
    const auto watch = [&](const std::string& what, const std::function<void()>& replace = {}) {
      // The name contains the whole state as JSON. Any progress makes it a new name that starts at
      // 1, so a high count means that nothing about the thing has changed.
      const int visits = _waiting[what] + 1;
      waiting[what] = visits;
      EXPECT_LT(visits, Longest) << "stands still: " << what;
      // From the sixth visit in the same state on a replacement is asked for; at the sixtieth the
      // expectation above fails.
      if (visits > Patience && replace) replace();
    };
    for (const auto& job : Get<JobModel>()->GetJobs()) {
      watch(reflect::WriteJson(*job->Session()), [&] {
        if (job->JobType->Cancelable) _table.Do(ReplaceJobInput{job->JobLocationId()});
      });
    }
    for (const auto& ship : Get<ShipModel>()->GetShips())
      watch("ship " + reflect::WriteJson(*ship->SessionData),
            [&] { _table.Do(ShipRejectInput{ship->SessionData->DefinitionId}); });
    for (const auto& slot : Get<ShipContractModel>()->GetContracts())
      watch("ship contract " + reflect::WriteJson(*slot->Session));
    for (const char* type : {"tutorial", "competition"}) {
      const Shared<TaskListData> list = Get<TaskListModel>()->FindTaskListByType(type);
      for (const auto& [_, task] : TaskRelationData::GetTasks(list)) {
        watch("task " + reflect::WriteJson(*task), [&, id = task->Id] {
          if (list->Definition->IsCancelable) _table.Do(ReplaceTaskInput{list->Id(), id});
        });
      }
    }
    // A copy, as the replacement of a task may change the buildings while they are walked.
    for (const auto& building : std::vector(Get<CityBuildingModel>()->GetCityBuildings())) {
      if (building->IsFullyGrown()) continue;
      watch("building " + reflect::WriteJson(*building->Session),
            [&] { _table.Do(UpgradeTaskReplaceCityBuildingInput{{building->InstanceId()}}); });
    }
    for (const auto& group : Get<ShopModel>()->GetAvailableSpecialOfferGroups(_table.Now))
      watch(fmt::format("offer {} since {}", group->Definition->Id, group->Session->AvailableFrom.ToText()));
    _table.Send();
    _waiting = std::move(waiting);
  }

  // Gives 0 to count - 1, so `count` must be at least 1. The number of calls matters as well: one
  // more or less changes all later choices of the same seed.
  std::int32_t Random(std::int32_t count) { return std::uniform_int_distribution(0, count - 1)(_random); }

  // Two competitions can share an id one after the other; the start tells which of them the prize
  // belongs to.
  struct Prize {
    DateTime StartsAt;
    bool IsDue = false;
  };

  const Habits _habits;
  // Has to stand before `_worker` and `Beginning`, which are initialized from it in the order of
  // declaration.
  Table _table;
  DiligentPlayer _worker;
  std::mt19937 _random;
  const DateTime Beginning = _table.Now;
  bool _hasReceived = false;
  std::vector<ContainerVO> _opened;
  std::map<std::string, std::int32_t> _progress;
  std::map<std::string, Prize> _prizes;  ///< by competition
  std::map<std::string, int> _waiting;   ///< for so many visits
};

class Year : public testing::TestWithParam<Habits> {};

/// A year, or two months of somebody who comes each day. KELMOOR_DAYS says otherwise.
int DaysToLive(const Habits& habits) {
  const char* days = std::getenv("KELMOOR_DAYS");
  if (days != nullptr) return FormatExtensions::TryParseInt(days).value();
  // "Weekly" with up to 200 hours and "Seldom" with up to 2400 live for 365 days, the other
  // players of the suite for 60.
  return habits.MostHours > 48 ? 365 : 60;
}

TEST_P(Year, KeepsItsPromises) {
  const LogCapture log;
  // The resident is a temporary that ends with this statement, so faults logged while its game is
  // torn down are in the log that the next line reads.
  Resident(GetParam(), TestSeed()).LiveFor(DaysToLive(GetParam()));
  EXPECT_THAT(log.Faults(), IsEmpty());
}

// GoogleTest builds the test names from `Name`, which must therefore be unique within the suite
// and consist of letters, digits or underscores.
INSTANTIATE_TEST_SUITE_P(Lives, Year,
                         testing::Values(Habits{"Daily", 1, 12, 36, 6, 100}, Habits{"Captain", 16, 14, 34, 4, 100'000},
                                         Habits{"Admiral", 40, 10, 38, 4, 3000}, Habits{"Weekly", 8, 120, 200, 8, 500},
                                         Habits{"Seldom", 30, 500, 2400, 12, 20'000},
                                         Habits{"Sleepless", 12, 2, 20, 12, 300, 480},
                                         Habits{"Settler", 1, 12, 36, 8, 0, 4, "server/growing-city.json"}),
                         [](const auto& life) { return std::string(life.param.Name); });

TEST(SleepingComputer, EndsNoOpenGame) {
  const LogCapture log;
  // The hours between visits are not used by `Nap`, but 200 still has an effect: it keeps
  // `CheckProgress` from asking for prizes that ran out during a long sleep.
  for (const char* city : {"", "server/growing-city.json"})
    Resident({"Sleeper", 12, 1, 200, 6, 5000, 4, city}, TestSeed()).Nap(80);
  EXPECT_THAT(log.Faults(), IsEmpty());
}

// `Life` is filled by position as well. `SpendEvenings` takes the hour from here, so the 24 hours
// between visits given there serve only the check for daily players.
struct Evenings {
  Habits Life;
  const char* Zone;
  int Hour;
  bool StaysOpen = false;

  friend void PrintTo(const Evenings& evenings, std::ostream* out) { *out << evenings.Life.Name; }
};

class EveningsTest : public testing::TestWithParam<Evenings> {};

TEST_P(EveningsTest, NobodyIsCalledAwayFromPlay) {
  const auto& [life, zoneName, hour, staysOpen] = GetParam();
  // Set before the player exists, so that the local dates of the evenings are those of this zone
  // from the start.
  const TimeZone zone(zoneName);
  const LogCapture log;
  Resident player(life, TestSeed());
  player.SpendEvenings(21, hour, staysOpen);
  // With eight looks a quarter of an hour apart the last question could come 105 minutes into the
  // visit; none may come up to then.
  EXPECT_EQ(player.Questions, 0);
  // Holds in both directions: a game closed for the night is not asked and must count 0, one left
  // open for 21 evenings must have had news at least once.
  EXPECT_EQ(player.QuestionsAtNight > 0, staysOpen) << "a game that is left open learns what is new";
  EXPECT_EQ(player.MissedDays, 0);
  EXPECT_THAT(log.Faults(), IsEmpty());
}

/// A look each quarter of an hour, for some hours.
INSTANTIATE_TEST_SUITE_P(
    Lives, EveningsTest,
    testing::Values(Evenings{{"Newcomer", 1, 24, 24, 8, 100, 15}, "UTC", 20},
                    Evenings{{"Californian", 12, 24, 24, 8, 100'000, 15}, "PST8PDT,M3.2.0,M11.1.0", 15},
                    Evenings{{"Settler", 1, 24, 24, 8, 0, 15, "server/growing-city.json"}, "JST-9", 23},
                    Evenings{{"Restful", 40, 24, 24, 8, 3000, 15}, "CET-1CEST,M3.5.0,M10.5.0/3", 19, true}),
    [](const auto& evenings) { return std::string(evenings.param.Life.Name); });

}  // namespace
