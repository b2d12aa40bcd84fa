/*
 * Checks that a player who stays away when things end receives as gifts just what claiming in time
 * would have paid. Participant wraps a Table and collects what it is paid: Come moves the clock
 * and restarts the game, Earn and Deliver make progress, and the Claim methods collect it. Most
 * tests lead two participants, here and away, through the same steps, let only the first claim,
 * and then compare their Wealth. The gifts have to be claimed before that comparison, since they
 * add nothing until then.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/GiftModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Boards.h"
#include "server/rules/Progress.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"

namespace {

using testing::IsEmpty;

constexpr std::int32_t Festival = 1, Regatta = 2, Herring = 101, NightHeron = 30, NightHeronUnlock = 1;
constexpr std::int32_t LanternIsles = 3, LanternPier = 11;

/// Takes part in all that there is, and counts what comes of it.
class Participant {
 public:
  void Come(double days) {
    // Days count from noon on 1 January 2030, so 0.1 is 14:24 on that day and 14.5 the midnight
    // that begins the 16th.
    _table.Now = Noon.AddDays(days);
    _table.Restart();
    _table.Events->Register<ContainerModel::OnContainerReceived>([this](const auto& event) {
      // Counted in the participant and not in the game, so the numbers last through restarts.
      for (const ContainerVO& container : event.Containers) ++_containers[container.ContainerId];
    });
  }

  /// Without closing the game.
  void Stay(double untilDay) { _table.Now = Noon.AddDays(untilDay); }

  void JoinFestival() { Expect(ActivateEventCommandInput{Festival}); }
  void JoinAll() {
    JoinFestival();
    ASSERT_TRUE(_table.Do(ActivateEventForTeamCommandInput{Regatta, 1, 3}));
    _table.Ask("Competition:StartPlaying", R"({"CompetitionId": "1"})");
    _table.Send();
    Buy(4, 6);  // the festival's pass
  }
  void Buy(std::int32_t offer, std::int32_t pack) {
    Expect(BuySpecialOfferCommandInput{.OfferId = offer, .PackId = pack});
  }
  /// Trains have set off to the pier with a part of what its job asks for, and will be there after some days.
  void Deliver(double part = 1, double days = 0) {
    // Writes the same state into the game's job and the server's, as no command is done that would
    // bring them into line.
    for (const GameModelContext* models : {&std::as_const(*_table.Models), &_table.Server->Models()}) {
      JobSessionData& job = *models->Get<JobModel>()->GetJobByJobLocationId(LanternPier)->Session();
      // The fraction is dropped: half of 9 gives 4, and a part of 1 gives the full amount, which
      // makes the job complete.
      job.CurrentArticleAmount = static_cast<std::int32_t>(job.RequiredArticle.Amount * part);
      job.CompleteTime = _table.Now.AddDays(days);
    }
  }
  void CollectJob() { Expect(CollectJobRewardInput{LanternPier}); }
  void Earn(std::int32_t article, std::int32_t amount) {
    for (const char* season : {PrestigeTypes::AD_HOC, PrestigeTypes::LAST_LEVEL})
      _table.Get<PrestigeModel>()->Get(season);
    // Counted on the server directly, so the heartbeat and Send have to follow before the game is
    // asked what can be claimed.
    server::CountArticle(*_table.Server, article, amount);
    _table.Ask("Game:Heartbeat", "{}");
    _table.Send();
  }

  void Claim(std::int32_t track, int mostSteps = 100) {
    // Stops when nothing is left to claim or when the steps are used up. Claim(1, 3) leaves the
    // later steps open, and the limit of 100 ends the loop even if a claim is refused and the
    // count stays.
    while (mostSteps-- > 0 && _table.Get<MilestoneModel>()->GetUnclaimedMilestonesCount(track) > 0)
      Expect(CollectMilestoneCommandInput{track});
  }
  void ClaimRegion() {
    const QuestId quest{LanternIsles, RegionQuestType::Job, LanternPier};
    while (_table.Get<RegionModel>()->GetClaimableMilestoneCount(quest, _table.Now) > 0)
      Expect(CollectRegionQuestInput{quest});
    // Looked at after the steps of the quest are collected; the reward for the whole region comes
    // last.
    if (_table.Get<RegionModel>()->IsFinished(LanternIsles)) Expect(CollectRegionProgressionInput{LanternIsles});
  }
  void ClaimCompetition(const std::string& id) {
    // The game needs the standings before it can claim, so the server's board is copied into its
    // model first.
    for (const auto& entry : server::Board(*_table.Server, "competition", id, 0).Progresses)
      _table.Get<CompetitionModel>()->UpdatePlayerProgress(id, entry);
    Expect(ClaimCompetitionRewardInput{id});
  }
  void ClaimCommunity() {
    const auto communities = _table.Get<CommunityModel>();
    const auto community = communities->FindCommunity(1);
    const auto board = [&](const char* category, int round) {
      return server::Board(*_table.Server, category, "1", round);
    };
    // The contests of the teams are numbered from 1, and a round may have nothing to claim. The
    // boards of the winner and of the contributions are asked for as round 0.
    for (const int round : {1, 2, 3}) {
      const auto standings = community->GetTeamContestLeaderBoardHandler(round);
      standings->UpdateLeaderboard(board(CommunityData::TEAM_CATEGORY, round));
      if (standings->IsRewardClaimable()) Expect(ClaimCommunityTeamRewardInput{1, CommunityData::TEAM_CATEGORY, round});
    }
    community->TeamContestWinnerLeaderBoard->UpdateLeaderboard(board(CommunityData::TEAM_WINNER_CATEGORY, 0));
    Expect(ClaimCommunityWinnerRewardInput{1});
    communities->ContributionLeaderBoard()->OnLeaderBoardUpdateResponse(board(CommunityModel::ContributionCategory, 0));
    Expect(ClaimCommunityContributionRewardInput{1});
  }
  /// The kinds of the gifts that were there.
  std::vector<GiftType> ClaimGifts() {
    std::vector<GiftType> types;
    // Goes over a copy, because claiming a gift changes the list in the model.
    for (const auto& gift : std::vector(_table.Get<GiftModel>()->GetGifts())) {
      types.push_back(gift->Type);
      for (const ItemVO& item : gift->Reward) {
        EXPECT_FALSE(item.Id == ItemType::UnlockedContent && item.Value == NightHeronUnlock) << "looks like a train";
        EXPECT_TRUE(item.Id != ItemType::Container || item.Amount == 1) << "its window shows no number for boxes";
      }
      Expect(GiftClaimInput{gift->Id});
    }
    _table.ExpectAgreement();
    return types;
  }

  /// Without the parts in the containers, which are drawn.
  std::map<std::string, std::int32_t> Wealth() const {
    std::map<std::string, std::int32_t> wealth;
    for (const auto article : {SpecialArticles::Xp, SpecialArticles::Gems, SpecialArticles::Gold, SpecialArticles::Keys,
                               SpecialArticles::YellowCityPlans, SpecialArticles::RedCityPlans})
      wealth[fmt::format("article {}", static_cast<int>(article))] = _table.Get<WarehouseModel>()->GetAmount(article);
    // A number and not a yes or no, so a train handed out twice shows as a difference.
    wealth["night herons"] = static_cast<std::int32_t>(_table.Get<TrainModel>()->GetByDefinitionId(NightHeron).size());
    wealth["night heron unlocked"] = _table.Get<UnlockedContentModel>()->IsUnlocked(NightHeronUnlock);
    for (const auto& [id, count] : _containers) wealth[fmt::format("container {}", id)] = count;
    return wealth;
  }

 private:
  template <class Input>
  void Expect(const Input& input) {
    // A refusal is reported but does not stop the caller, so the claims after it are still tried.
    EXPECT_TRUE(_table.Do(input));
    _table.Send();
  }

  static inline const DateTime Noon{2030, 1, 1, 12};
  Table _table{R"({"player": {"PlayerId": "1001", "PlayerLevel": 40}, "gifts": [],
    "warehouse": {"Level": 15, "Articles": [{"Id": 2, "Amount": 5000}]}})"};
  std::map<std::int32_t, std::int32_t> _containers;
};

TEST(Endings, WhoStaysAwayGetsJustWhatClaimingWouldHavePaid) {
  const LogCapture log;
  Participant here;
  Participant away;
  for (Participant* player : {&here, &away}) {
    player->Come(0.1);
    player->JoinAll();
    player->Earn(SpecialArticles::EventPoint, 400);
    player->Earn(Herring, 210);
    player->Earn(SpecialArticles::Star, 130);
    player->Come(1.1);
    player->Earn(SpecialArticles::Star, 130);
    // Both claim a part beforehand, three steps of one track and one of another. What was already
    // collected must not turn up in the gifts again.
    player->Claim(1, 3);
    player->Claim(4, 1);
    for (int job = 1; job <= 10; ++job) {
      player->Deliver();
      // Ten are delivered and nine collected. The last one waits: one player collects it on day
      // 8.9, the other must find it in a gift.
      if (job < 10) player->CollectJob();
      if (job == 3) player->ClaimRegion();
    }
  }
  // Up to here both have done the same. Without an equal start the comparison at the end would say
  // nothing.
  ASSERT_EQ(here.Wealth(), away.Wealth());

  here.Come(2.9);
  here.ClaimCompetition("1");
  here.Come(8.9);
  here.CollectJob();
  here.ClaimRegion();
  for (const std::int32_t track : {1, 2, 3, 20}) here.Claim(track);
  here.ClaimCommunity();
  here.ClaimCompetition("2");
  here.Come(13.9);
  for (const std::int32_t track : {4, 21, 22}) here.Claim(track);
  here.Come(14.5);
  EXPECT_THAT(here.ClaimGifts(), IsEmpty());

  away.Come(14.5);
  // A second start before the gifts are claimed must not add them once more; exactly two are
  // expected.
  away.Come(14.6);
  EXPECT_THAT(away.ClaimGifts(), testing::ElementsAre(GiftType::Event, GiftType::Prestige));
  EXPECT_EQ(here.Wealth(), away.Wealth());
  // Nor may a much later start pay again for what has ended.
  away.Come(30);
  EXPECT_THAT(away.ClaimGifts(), IsEmpty());
  EXPECT_THAT(log.Faults(), IsEmpty());
}

TEST(Endings, ASeasonsPassCountsThoughAFestivalHadGoneBeforeItWasBought) {
  Participant here;
  Participant away;
  for (Participant* player : {&here, &away}) {
    player->Come(1.1);
    player->Earn(SpecialArticles::Star, 70);
    // Time passes with the game open, and the pass is bought only afterwards. The stars earned on
    // day 1.1 have to count for it all the same.
    player->Stay(10);
    player->Buy(61, 61);
  }
  here.Come(13.9);
  for (const std::int32_t track : {21, 22}) here.Claim(track);
  away.Come(14.5);
  EXPECT_THAT(away.ClaimGifts(), testing::ElementsAre(GiftType::Prestige));
  EXPECT_EQ(here.Wealth(), away.Wealth());
}

TEST(Endings, AJobPaysWhenAllOfItWasThereInTimeAndItsLightMovesTheTrack) {
  // The part delivered, the days until it arrives, and whether the job pays. In the first case
  // everything is there on day 8.5; in the second it comes a day later, after the end; in the
  // third it is in time but only half.
  const std::tuple<double, double, bool> cases[]{{1, 8.5, true}, {1, 9.5, false}, {0.5, 1, false}};
  for (const auto& [part, days, pays] : cases) {
    Participant here;
    Participant away;
    for (Participant* player : {&here, &away}) {
      player->JoinFestival();
      player->Earn(SpecialArticles::EventPoint, 9);  // the next one makes a step
      player->Deliver(part, days);
    }
    here.Come(8.9);
    if (pays) here.CollectJob();
    here.Claim(1);
    away.Come(10);
    // Nine points make no step by themselves, so without the job there is neither its reward nor
    // one from the track, and no gift at all.
    EXPECT_EQ(away.ClaimGifts().empty(), !pays) << part << " after " << days;
    EXPECT_EQ(here.Wealth(), away.Wealth()) << part << " after " << days;
  }
}

TEST(Endings, TheStepsOfARegattaArePaidToWhoHasChosenNoTeam) {
  Participant player;
  player.Earn(Herring, 70);
  // Wealth names the articles by number; at throws if this one is missing.
  const std::int32_t keys = player.Wealth().at("article 4");
  player.Come(8);
  // On day 8 the steps are not yet turned into a gift; by day 10 they are, though no team was ever
  // chosen.
  EXPECT_THAT(player.ClaimGifts(), IsEmpty());
  player.Come(10);
  EXPECT_THAT(player.ClaimGifts(), testing::ElementsAre(GiftType::Event));
  EXPECT_EQ(player.Wealth().at("article 4"), keys + 10);
}

TEST(Endings, WhatHasExpiredAndMakesNoSenseKeepsNobodyOut) {
  const LogCapture log;
  const Table table(R"({"competitions": [{"CompetitionId": "1", "PresentationDataId": 999, "Type": 1,
    "FinishesAt": "2029-12-01T00:00:00Z", "ExpiresAt": "2029-12-02T00:00:00Z", "Rewards": []}]})");
  // The table has to start in spite of the old entry and show a competition that is active. The
  // nonsense is not passed over in silence: exactly one fault is logged.
  EXPECT_TRUE(table.Get<CompetitionModel>()->IsCompetitionActive());
  EXPECT_THAT(log.Faults(), testing::ElementsAre(testing::HasSubstr("Prizes")));
}

}  // namespace
