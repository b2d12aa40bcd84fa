/*
 * Moves a player's clock about and checks what becomes of rewards, events, competitions, seasons
 * and offers. PeriodsTest works on the stored sections themselves: a test edits a copy of a
 * section, writes it back and calls Come, which runs BringUpToDate for a time in days since Noon.
 * PeriodsInPlay goes through a Table instead, where a restart and an exchange with the server let
 * the client's models show the outcome. Within a test, state carries over from one Come to the
 * next unless the player is set up anew, so the order of visits matters.
 */
#include "server/Periods.h"

#include <gmock/gmock.h>

#include <set>

#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/regions/RegionModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/VoucherModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/NewPlayer.h"
#include "server/rules/Progress.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"
#include "support/TimeZone.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Days are counted from midday, so a fraction of .5 falls on midnight: 1.5 is
// 2030-01-03T00:00:00Z, and 0.6 is already 02:24 on the second of January.
const DateTime Noon(2030, 1, 1, 12);
// These ids are of different kinds: the first three name milestones, LanternIsles a region, and
// LanternPier is handed to CountJob.
constexpr std::int32_t GoldenRails = 21, LanternTrack = 1, LanternPass = 2, LanternIsles = 3, LanternPier = 11;

class PeriodsTest : public testing::Test {
 protected:
  // The body runs after all members are built, so the time zone is already UTC when the sections
  // are made.
  PeriodsTest() { _player.Sections = server::NewPlayerSections("server/new-player.json", "7", Noon); }

  // Returns a copy. A change to it reaches the player only when it is wrapped in a JsonTree and
  // assigned to Sections again.
  boost::json::value Section(const char* name) const { return _player.Sections.at(name).Get(); }
  bool Come(double days) { return Come(Noon.AddDays(days)); }
  bool Come(DateTime now) { return server::BringUpToDate(_player, _periods, _gameData, now); }

  const TimeZone _zone{"UTC"};
  const server::Periods _periods{"server/new-player.json", GAME_DATA_FILE};
  const server::DatedGameData _gameData{GAME_DATA_FILE};
  server::Player _player{.PlayerId = "7"};
};

TEST_F(PeriodsTest, WhatHasGoneBeginsAsForANewPlayer) {
  EXPECT_FALSE(Come(0.1));
  EXPECT_TRUE(Come(1.5));
  EXPECT_EQ(Section("events").at("Events").at(0).at("StartsAt"), "2030-01-01T12:00:00Z");
  // The old event ended long ago. Its successor starts at the moment of the visit, Noon plus 40
  // days, and not at a multiple of the event's length, so the player has all seven days of it.
  EXPECT_TRUE(Come(40));
  EXPECT_EQ(Section("events").at("Events").at(0).at("StartsAt"), "2030-02-10T12:00:00Z");
  EXPECT_EQ(Section("events").at("Events").at(0).at("EndsAt"), "2030-02-17T12:00:00Z");
  EXPECT_EQ(Section("competitions").at(0).at("StartsAt"), "2030-02-10T12:00:00Z");
  EXPECT_THAT(Section("shop").at("SpecialOffers").as_array(), IsEmpty()) << "an offer that has gone stays away";
}

TEST_F(PeriodsTest, ADailyRewardWaitsUntilItIsClaimed) {
  const struct {
    double Day;  ///< since noon
    bool IsClaimed;
    std::int32_t Reward;
  } visits[]{{0.1, false, 0}, {0.6, false, 0}, {5, true, 0}, {5.4, false, 0},
             {5.6, false, 1}, {6.6, true, 1},  {9, true, 2}};
  // The reward advances by one when a midnight has passed since the claim, however many days went
  // by. Claimed on day 5, it is still 0 at 5.4 (21:36 that day) and becomes 1 at 5.6 (02:24 the
  // next). Left unclaimed, it is still 1 at 6.6.
  for (const auto& [day, isClaimed, reward] : visits) {
    Come(day);
    boost::json::value daily = Section("daily_reward");
    EXPECT_EQ(daily.at("Day"), reward) << day;
    // Stands in for the claim: a reward that expires when it becomes available counts as taken.
    if (isClaimed) daily.at("ExpireAt") = daily.at("AvailableFrom");
    _player.Sections["daily_reward"] = reflect::JsonTree(daily);
  }
}

TEST_F(PeriodsTest, NothingStaysInAFutureThatTheClockHasLeft) {
  Come(365);
  EXPECT_EQ(Section("daily_reward").at("AvailableFrom"), "2031-01-01T00:00:00Z");
  // The clock goes back almost a year, to 13:12 on the first day. The daily reward returns to that
  // day's midnight, and the event is laid out afresh to end seven days after this visit. The job's
  // expiry at the end of the calendar is no leftover and must survive.
  Come(0.05);
  EXPECT_EQ(Section("daily_reward").at("AvailableFrom"), "2030-01-01T00:00:00Z");
  EXPECT_EQ(Section("events").at("Events").at(0).at("EndsAt"), "2030-01-08T13:12:00Z");
  EXPECT_EQ(Section("jobs").at("Jobs").at(0).at("ExpirationTime"), "9999-12-31T23:59:59Z");
}

TEST_F(PeriodsTest, AMonthBeginsWithItsFirstDayAndHasOneForEachReward) {
  Come(45);
  EXPECT_EQ(Section("monthly_reward").at("Claimable"), true) << "nobody missed what was not there yet";
  // The visit is on the 15th of February, and thirty days from that midnight lead to the 17th of
  // March, as February 2030 has 28 days.
  EXPECT_EQ(Section("monthly_reward").at("WillRestartAt"), "2030-03-17T00:00:00Z") << "over the end of February";
  boost::json::value reward = Section("monthly_reward");
  // Gives the player progress that can be lost. Without it, the gap before day 48 would not count
  // as a miss, as the last step with Day 0 shows.
  reward.at("Day") = 3;
  _player.Sections["monthly_reward"] = reflect::JsonTree(reward);
  Come(48);
  EXPECT_EQ(Section("monthly_reward").at("Claimable"), false) << "now a day was missed";
  reward = Section("monthly_reward");
  reward.at("Day") = 0;
  reward.as_object()["LastClaimedAt"] = "2030-02-15T12:00:00Z";
  _player.Sections["monthly_reward"] = reflect::JsonTree(reward);
  Come(50);
  EXPECT_EQ(Section("monthly_reward").at("Claimable"), true) << "there is no progress to keep";
}

/// Those were in UTC.
TEST_F(PeriodsTest, TheDaysOfOlderVersionsCostNobodyAReward) {
  // Stored times follow UTC days, while the verdict must follow the local day. PST8 is eight hours
  // behind UTC and JST-9 nine ahead. In the third case, both times fall on the 2nd in UTC, but
  // locally they are 16:10 on the 1st and 15:50 on the 2nd, so the reward is open. In the fifth,
  // UTC has changed its date, but locally it is 08:00 and 10:00 of the same day, so it is not.
  const struct {
    const char* Zone;
    DateTime ClaimedAt, Visit;
    bool IsOpen, IsMissed;
  } cases[]{
      {"PST8", {2030, 1, 1, 23, 50}, {2030, 1, 2, 1}, false, false},     // an hour later
      {"PST8", {2030, 1, 1, 23, 50}, {2030, 1, 3, 0, 10}, true, false},  // at about the same hour of the next day
      {"PST8", {2030, 1, 2, 0, 10}, {2030, 1, 2, 23, 50}, true, false},
      {"PST8", {2030, 1, 1, 23, 50}, {2030, 1, 3, 9}, true, true},
      {"JST-9", {2030, 1, 1, 23}, {2030, 1, 2, 1}, false, false},
      {"JST-9", {2030, 1, 1, 23}, {2030, 1, 2, 23}, true, false},
      {"JST-9", {2030, 1, 1, 23}, {2030, 1, 3, 14, 50}, true, false},
  };
  for (const auto& [name, claimedAt, visit, isOpen, isMissed] : cases) {
    SCOPED_TRACE(std::string(name) + " " + claimedAt.ToText() + " " + visit.ToText());
    // Replaces the fixture's UTC for this case only.
    const TimeZone zone(name);
    boost::json::value monthly = Section("monthly_reward");
    monthly.as_object()["LastClaimedAt"] = claimedAt.ToText();
    monthly.at("Day") = 3;
    monthly.at("Claimable") = true;
    monthly.at("AvailableFrom") = claimedAt.Date().AddDays(1).ToText();
    monthly.at("ExpireAt") = claimedAt.Date().AddDays(2).ToText();
    boost::json::value daily = Section("daily_reward");
    daily.at("Day") = 3;
    daily.at("AvailableFrom") = daily.at("ExpireAt") = claimedAt.Date().ToText();
    _player.Sections["monthly_reward"] = reflect::JsonTree(monthly);
    _player.Sections["daily_reward"] = reflect::JsonTree(daily);
    // The cases jump back and forth in time, so the last visit has to be set anew along with the
    // sections, or one case would leak into the next.
    _player.LastSeen = claimedAt;
    Come(visit);
    // Comparing text works because timestamps of this fixed-width form sort in order of time.
    EXPECT_EQ(Section("monthly_reward").at("AvailableFrom").as_string() <= visit.ToText(), isOpen);
    EXPECT_EQ(Section("monthly_reward").at("Claimable"), !isMissed);
    // A missed day costs nothing here: in the fourth case the monthly reward is no longer
    // claimable, yet the daily one still moves on to 4.
    EXPECT_EQ(Section("daily_reward").at("Day"), isOpen ? 4 : 3);
  }
}

TEST_F(PeriodsTest, ACompetitionWaitsOnlyForAPrizeThatIsStillToBeHad) {
  const std::pair<const char*, bool> cases[]{
      {"null", true},
      {R"({"Progress": 130, "RewardClaimed": true})", true},
      {R"({"Progress": 130, "RewardClaimed": false})", false},
      {R"({"Progress": 0, "RewardClaimed": false, "Position": 1})", true}};  // ranked at the last login
  for (const auto& [progress, begins] : cases) {
    // Each case needs a fresh player, since the visits below replace the competition.
    _player = {.PlayerId = "7", .Sections = server::NewPlayerSections("server/new-player.json", "7", Noon)};
    boost::json::value competitions = Section("competitions");
    competitions.at(0).as_object()["Progress"] = reflect::ParseJson(progress);
    _player.Sections["competitions"] = reflect::JsonTree(competitions);
    Come(1.5);
    // A start equal to the visit means that a new competition has taken the old one's place. Only
    // the unclaimed prize for 130 holds it back; a position without progress earns nothing to wait
    // for.
    EXPECT_EQ(Section("competitions").at(0).at("StartsAt") == "2030-01-03T00:00:00Z", begins) << progress;
    Come(3.5);
    // Even an unclaimed prize does not hold the old competition for ever: by day 3.5 its original
    // start is gone in all cases.
    EXPECT_EQ(Section("competitions").at(0).at("StartsAt") == "2030-01-01T12:00:00Z", false) << progress;
  }
}

TEST_F(PeriodsTest, AnEndedCompetitionCountsOnceWhateverItPaid) {
  const std::tuple<const char*, int, std::size_t> cases[]{
      {"null", 2, 0},                                                       // only seen
      {R"({"PlayerId": 7, "Progress": 20})", 2, 2},                         // no prize
      {R"({"PlayerId": 7, "Progress": 20, "RewardClaimed": true})", 2, 0},  // counted with the claim
      {R"({"PlayerId": 7, "Progress": 130})", 5, 2}};                       // never claimed
  // The unclaimed prize needs the later visit on day 5, because until it lapses the competition
  // stays and is not yet counted.
  for (const auto& [progress, days, counts] : cases) {
    _player = {.PlayerId = "7", .Sections = server::NewPlayerSections("server/new-player.json", "7", Noon)};
    boost::json::value competitions = Section("competitions");
    competitions.at(0).as_object()["Progress"] = reflect::ParseJson(progress);
    _player.Sections["competitions"] = reflect::JsonTree(competitions);
    // The second visit at the same time must find nothing left to count, which is why Count is
    // expected to stay at 1.
    for (int visit = 0; visit < 2; ++visit) Come(days);
    const auto placements =
        reflect::FromJson<PlacementsSessionData>(reflect::ToText(Section("placements"))).Competition;
    EXPECT_EQ(placements.size(), counts) << progress;  // of its kind, and of all kinds
    for (const CompetitionPlacementEntry& entry : placements) {
      EXPECT_EQ(entry.Count, 1) << progress;
      EXPECT_GE(entry.Progress, 100) << progress;
    }
  }
}

TEST_F(PeriodsTest, WhoComesEachEveningFindsACompetitionThatLastsTillTheyGo) {
  for (const double day : {0.98, 2.0, 2.97, 4.01}) {
    boost::json::value competitions = Section("competitions");
    // Having taken part without claiming anything is set before each visit, so a competition that
    // replaced the last one is also played.
    competitions.at(0).as_object()["Progress"] = {{"Progress", 30}};
    _player.Sections["competitions"] = reflect::JsonTree(competitions);
    Come(day);
    DateTime end;
    ASSERT_TRUE(DateTime::FromText(std::string(Section("competitions").at(0).at("FinishesAt").as_string()), end));
    // Merely being open on arrival is not enough: at least four hours of play must remain.
    EXPECT_GT(end, Noon.AddDays(day).AddHours(4)) << "day " << day;
  }
}

TEST_F(PeriodsTest, WhoHasOnlySeenACompetitionCanStillEnterOneAtTheNextVisit) {
  for (const double day : {0.8, 1.58, 3.0}) {
    Come(day);
    // Progress is never filled in here, so the player has not entered, and a competition closed to
    // newcomers would be of no use to them.
    EXPECT_GT(Section("competitions").at(0).at("EnrolmentAvailableTo").as_string(), Noon.AddDays(day).ToText());
  }
}

TEST_F(PeriodsTest, WhoReachesTheLastLevelHasAWholeSeasonBeforeThem) {
  // Until the player enters, the last entry lies six days after the visit: 18:00 on the 1st gives
  // 18:00 on the 7th, and noon on the 9th gives noon on the 15th.
  const auto lastEntry = [&] { return Section("competitions").at(1).at("EnrolmentAvailableTo"); };
  EXPECT_FALSE(Come(0.25));
  EXPECT_EQ(lastEntry(), "2030-01-07T18:00:00Z");
  Come(8);
  EXPECT_EQ(lastEntry(), "2030-01-15T12:00:00Z");
  EXPECT_EQ(Section("prestige").at(0).at("EndDate"), "2030-01-23T12:00:00Z");
  boost::json::value competitions = Section("competitions");
  // Progress 0 is enough to count as entered. From here on the dates stand still, even on day 15,
  // after entry has closed.
  competitions.at(1).as_object()["Progress"] = {{"PlayerId", 7}, {"Progress", 0}};
  _player.Sections["competitions"] = reflect::JsonTree(competitions);
  Come(15);
  EXPECT_EQ(lastEntry(), "2030-01-15T12:00:00Z") << "now it runs";
  // Day 22 is exactly when the season ends, and that moment already belongs to the next one, which
  // runs another fourteen days.
  Come(22);
  EXPECT_EQ(Section("prestige").at(0).at("EndDate"), "2030-02-06T12:00:00Z") << "the next one";
}

/// Lives through festivals and seasons.
class PeriodsInPlay : public testing::Test {
 protected:
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }
  void Come(double days) {
    _table.Now = Noon.AddDays(days);
    _table.Restart();
    if (!_table.Get<EventsModel>()->Get(1)->SessionData->ActivatedAt) {
      // A failed ASSERT leaves only this helper, not the test that called it, so the test would go
      // on without the exchange below.
      ASSERT_TRUE(_table.Do(ActivateEventCommandInput{.EventId = 1}));
    }
    _table.Get<PrestigeModel>()->Get(PrestigeTypes::AD_HOC);
    _table.Send();
  }
  void Earn(std::int32_t article, std::int32_t amount) {
    // This counts on the server's side alone. The heartbeat gives the client an answer from which
    // its models, read by ProgressOf, can catch up.
    server::CountArticle(*_table.Server, article, amount);
    _table.Ask("Game:Heartbeat", "{}");
    _table.Send();
  }
  std::int32_t ProgressOf(std::int32_t track) const {
    return _table.Get<MilestoneModel>()->GetMilestoneById(track)->Progress();
  }

  // Declared before the table, so that it also catches faults logged while the table is being
  // built.
  const LogCapture _log;
  Table _table{R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 9, "Articles": [
      {"Id": 2, "Amount": 5000}, {"Id": 3, "Amount": 5000}, {"Id": 4, "Amount": 500},
      {"Id": 33, "Amount": 500}, {"Id": 200, "Amount": 7}]}})"};
};

TEST_F(PeriodsInPlay, ASeasonKeepsItsProgressWhenAFestivalBegins) {
  Come(1.5);
  Earn(SpecialArticles::Star, 60);
  // A new festival takes over between days 8 and 9.5, so these visits lie around and after the
  // change, but within the season's fourteen days.
  for (const double day : {9.0, 10.0, 13.0}) {
    Come(day);
    EXPECT_EQ(ProgressOf(GoldenRails), 60) << "day " << day;
  }
  Come(14.5);
  EXPECT_EQ(ProgressOf(GoldenRails), 0) << "the next season";
}

TEST_F(PeriodsInPlay, AFestivalTakesAlongAllThatBelongsToItAndNothingElse) {
  Come(0.1);
  Earn(SpecialArticles::EventPoint, 30);
  ASSERT_TRUE(_table.Do(PurchaseVoucherInput{1}));
  ASSERT_TRUE(_table.Do(BuySpecialOfferCommandInput{.OfferId = 4, .PackId = 6}));
  server::CountJob(*_table.Server, LanternPier, RegionQuestType::Job);
  _table.Send();
  // Kept now because the voucher that leads to the market will be gone when the market is looked
  // up on day 9.5.
  const auto market = _table.Get<VoucherModel>()->Get(1)->MarketId;
  const std::int32_t pass = _table.Models->Definitions().Get<MilestoneDefinition>(LanternPass)->UnlockedById;
  const auto isUnlocked = [&] { return _table.Get<UnlockedContentModel>()->IsUnlocked(pass); };
  const auto hasOffer = [&](std::int32_t id) { return bool(_table.Get<ShopModel>()->GetSpecialOfferById(id)); };
  EXPECT_TRUE(hasOffer(21)) << "the festival's dispatcher";
  EXPECT_TRUE(isUnlocked());
  EXPECT_GT(_table.Get<RegionModel>()->GetRegionProgress(LanternIsles), 0);

  // The festival's seven days are over, but a time of grace remains: progress and market are still
  // there, while the offer that serves only a running festival has left.
  Come(8);
  EXPECT_EQ(ProgressOf(LanternTrack), 30) << "to be collected still";
  EXPECT_TRUE(_table.Get<MarketModel>()->GetById(market)->IsAvailable(_table.Now));
  EXPECT_TRUE(_table.Do(PurchaseMarketOfferData{.MarketId = market, .Slot = 1}));
  _table.Send();
  // Read after the last purchase, so the comparison on day 9.5 shows that ordinary gold outlives
  // the festival while its points are wiped.
  const std::int32_t gold = _table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gold);
  EXPECT_FALSE(hasOffer(21)) << "there is nothing left for him to do";

  Come(9.5);
  EXPECT_EQ(ProgressOf(LanternTrack), 0);
  EXPECT_EQ(_table.Get<WarehouseModel>()->GetAmount(SpecialArticles::EventPoint), 0);
  EXPECT_EQ(_table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gold), gold);
  EXPECT_FALSE(_table.Get<VoucherModel>()->Get(1));
  EXPECT_FALSE(_table.Get<MarketModel>()->GetById(market));
  EXPECT_EQ(_table.Get<RegionModel>()->GetRegionProgress(LanternIsles), 0);
  EXPECT_FALSE(isUnlocked());
  EXPECT_TRUE(hasOffer(21)) << "he comes again";
  _table.ExpectAgreement();
}

TEST_F(PeriodsInPlay, BundlesComeAndGo) {
  constexpr std::int32_t JustThisOnce = 5;
  std::set<std::int32_t> met;
  std::size_t most = 0;
  // Daily visits for almost two months give each recurring bundle a chance to turn up at least
  // once.
  for (int day = 1; day < 60; ++day) {
    Come(day);
    std::size_t open = 0;
    for (const std::int32_t id : {2, 3, 5, 20, 22, 23, 24, 41}) {
      if (!_table.Get<ShopModel>()->GetSpecialOfferById(id)) continue;
      met.insert(id);
      ++open;
    }
    most = std::max(most, open);
  }
  EXPECT_EQ(most, 1u);
  // Eight ids are tried and one must never appear, so seven means that all the others did. With at
  // most one open on a day, they must have taken turns.
  EXPECT_EQ(met.size(), 7u);
  EXPECT_FALSE(met.contains(JustThisOnce));
}

TEST_F(PeriodsInPlay, ASeasonsPrizeCanBeClaimedWhileTheSeasonLasts) {
  // Hides nothing of the fixture's own table, which stays idle: this test needs a player of level
  // 40, and only reads the state the table starts with.
  const Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 40}})");
  const auto competition = table.Get<CompetitionModel>()->FindActualCompetition(CompetitionType::Prestige);
  const auto season = table.Get<PrestigeModel>()->Get(PrestigeTypes::LAST_LEVEL);
  EXPECT_GE(season->Availability.EndsAt - competition->Availability.EndsAt, TimeSpan::FromDays(7));
  // The season must last until the prize expires, not just until the competition ends, or a late
  // claim would find no season to show it in.
  EXPECT_GE(season->Availability.EndsAt, competition->Availability.ExpiresAt) << "no badge without a screen";
}

}  // namespace
