/*
 * Follows the badges of NotificationManager through their life: absent, marked when something new
 * turns up, and gone once it was seen or collected. MarksTest keeps the starting state and the
 * running game; Begin sets both, and Restart plays the same state again. A test gives a command or
 * opens a window, moves the clock where needed, and calls ExpectMark, which compares the count
 * before and after a new start. Flags such as _eventsFollowTheClock and _isRich are set before
 * Begin, because Begin already starts the game.
 */
#include <fmt/format.h>

#include "app/badges/NotificationManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/communities/CommunityModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/events/EventCommands.h"
#include "model/goals/ContractListModel.h"
#include "model/jobs/JobModel.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ShopModel.h"
#include "support/game/GameTest.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

using testing::ElementsAre;

namespace {

/// What is new is marked from that moment on, and no longer once it was seen or taken; also after a new start.
class MarksTest : public GameTest {
 protected:
  int Mark(const std::string& badge) { return _game->Presentation().NotificationManager->Get(badge); }
  // Keeps the state for Restart and points _game at the new game. The two seconds let the game
  // settle before a test reads its first mark.
  void Begin(const std::string& state) {
    _state = state;
    _game = &Play(_state);
    _game->Wait(2);
  }
  void Restart() {
    SentCommands();
    Begin(_state);
  }
  /// Its command is the last that has been given.
  void ExpectMark(const std::string& badge, int value, const char* when) {
    _game->Wait(2.5);
    EXPECT_EQ(Mark(badge), value) << badge << " " << when;
    Restart();
    _game->Wait(2.5);
    EXPECT_EQ(Mark(badge), value) << badge << " " << when << ", after a new start";
  }

  std::string _state;
  // Borrowed from Play and replaced by each Begin. The lambdas of the tests reach the game through
  // this member and so follow it across a Restart.
  Game* _game = nullptr;
};

TEST_F(MarksTest, WhatTheRegattaPaysIsMarkedUntilItIsTaken) {
  constexpr int Regatta = 2, Seals = 2;
  // A week in three rounds: 604800 s / 3 = 201600 s, or 56 hours.
  constexpr double ContestRound = 7 * 24 * 3600 / 3.0;
  const std::string team = "claimable_leaderboard_rewards;2", share = "claimable_contribution_rewards;2";
  _eventsFollowTheClock = true;
  // The one contract is there to be collected right after joining, so that the team has something
  // to show for the first round.
  Begin(R"({"player": {"PlayerLevel": 5}, "contract_lists": [{"ContractListId": 1, "Contracts": [
      {"ContractId": 1, "ContractListId": 1, "Conditions": {"Id": 100, "Amount": 1},
       "Reward": {"Items": [{"Id": 8, "Value": 101, "Amount": 60}]}}]}]})");
  const auto give = [&](const auto& input) { EXPECT_TRUE(_game->Presentation().ProcessCommand(input)); };
  give(ActivateEventForTeamCommandInput{Regatta, 1, Seals});
  give(CollectContractInput{1, 1});
  ExpectMark(team, 0, "during the first round");

  _game->Skip(ContestRound);
  ExpectMark(team, 1, "after the first round");
  EXPECT_TRUE(_game->Shows("Event/Badge/Dot"));
  EXPECT_NE(_game->Get<ICommunityModel>()->GetWinner(1, 1), 0);
  give(ClaimCommunityTeamRewardInput{1, CommunityData::TEAM_CATEGORY, 1});
  // Looked at after a tenth of a second, since ExpectMark waits 2.5 seconds first and would not
  // notice a mark that goes out late.
  _game->Wait(0.1);
  EXPECT_EQ(Mark(team), 0) << "at once";
  ExpectMark(team, 0, "once the round is paid");

  // With the round skipped before, this makes three rounds and ends the contest. Two separate
  // claims are open then, the share and the team's prize, and each has its own mark.
  _game->Skip(2 * ContestRound);
  ExpectMark(share, 1, "after the regatta");
  EXPECT_EQ(Mark(team), 1) << "for the whole contest";
  give(ClaimCommunityContributionRewardInput{1});
  _game->Wait(0.1);
  // Only the contribution has been claimed here. The winner's reward follows, and after it both
  // marks have to be zero.
  EXPECT_EQ(Mark(share), 0) << "at once";
  give(ClaimCommunityWinnerRewardInput{1});
  ExpectMark(share, 0, "once the share is paid");
  EXPECT_EQ(Mark(team), 0);
}

TEST_F(MarksTest, WhoJoinsTheRegattaLateIsOfferedNothingOfTheRoundsBefore) {
  constexpr int Regatta = 2, Seals = 2;
  constexpr double ContestRound = 7 * 24 * 3600 / 3.0;
  _eventsFollowTheClock = true;
  Begin(R"({"player": {"PlayerLevel": 5}})");
  // A minute into the second round: the first is over, but this player had no part in it.
  _game->Skip(ContestRound + 60);
  _game->Wait(2);
  EXPECT_TRUE(_game->Presentation().ProcessCommand(ActivateEventForTeamCommandInput{Regatta, 1, Seals}));
  ExpectMark("claimable_leaderboard_rewards;2", 0, "after joining");
}

TEST_F(MarksTest, ThePrizeOfAContestIsMarkedFromItsEndUntilItIsTaken) {
  const std::string prize = "claimable_competition_rewards";
  // Enrolment ends at 18 hours, the contest at 20 and the claim after three days. Skipping 20 *
  // 3600 s therefore lands after the end and long before the prize expires.
  Begin(R"({"player": {"PlayerLevel": 5}, "competitions": [{"CompetitionId": "1", "PresentationDataId": 5,
      "LevelFrom": 1, "Type": 1, "StartsAt": "@00:00:00", "EnrolmentAvailableTo": "@18:00:00",
      "FinishesAt": "@20:00:00", "ExpiresAt": "@3.00:00:00",
      "Rewards": [{"Items": [{"Id": 8, "Value": 2, "Amount": 50}]}],
      "Progress": {"PlayerId": 1001, "Progress": 150, "LeaderboardGroupId": "group-1"}}]})");
  ExpectMark(prize, 0, "while it runs");
  _game->Skip(20 * 3600);
  ExpectMark(prize, 1, "when it is over");
  EXPECT_TRUE(_game->Shows("Competition/Badge/Dot"));
  EXPECT_TRUE(_game->Presentation().ProcessCommand(ClaimCompetitionRewardInput{"1"}));
  ExpectMark(prize, 0, "once it is paid");
}

TEST_F(MarksTest, AShipIsNewUntilItWasLookedAt) {
  const std::string ships = "available_or_complete_contract;1";
  _eventsFollowTheClock = true;
  Begin(R"({"player": {"PlayerLevel": 6}, "warehouse": {"Articles": [{"Id": 2, "Amount": 100}]},
      "ship_contracts": {"Contracts": [{"ContractListId": 2, "Slot": 2, "Conditions": [{"Id": 100, "Amount": 20}],
      "Reward": {"Items": [{"Id": 8, "Value": 33, "Amount": 7}]},
      "ArrivalAt": "@00:01:00", "AvailableFrom": "@00:00:00", "AvailableTo": "@2.00:00:00"}]}})");
  EXPECT_EQ(Mark(ships), 0) << "at sea";
  // The ship arrives one minute after the start, so 60 seconds carry it from "at sea" to the
  // harbour, and it stays available for two days.
  _game->Skip(60);
  ExpectMark(ships, 1, "when it has come");
  EXPECT_TRUE(_game->Presentation().ProcessCommand(ShipContractActivateInput{{.ContractListId = 2, .Slot = 2}}));
  _game->Wait(0.1);
  EXPECT_EQ(Mark(ships), 0) << "at once";
}

TEST_F(MarksTest, AStoryIsToldOnceAndEachJobIsNewUntilItWasOpened) {
  // Places on the map, which open navigates to. They differ from the JobLocationId that isNew
  // takes: the jobs behind 6 and 51 have 1 and 10.
  constexpr int Lighthouse = 6, CapeStation = 51;
  // Doubled braces are how fmt writes a single one. The last argument is pasted in before the
  // closing brace, so it is either empty or starts with a comma, and its own braces stay single.
  const auto job = [](const char* id, int slot, int place, const char* more) {
    return fmt::format(R"({{"Id": "{}", "Slot": {}, "JobLocationId": {}, "JobLevel": 1, "TravelTime": "00:10:00",
        "RequiredArticle": {{"Id": 100, "Amount": 40}}, "Reward": {{"Items": [{{"Id": 8, "Value": 3, "Amount": 70}}]}} {}}})",
                       id, slot, place, more);
  };
  Begin(fmt::format(
      R"({{"player": {{"PlayerLevel": 10}}, "jobs": {{"Jobs": [{}, {}]}}, "city_loop": {{"Parcels": [1]}}}})",
      job("tale", 3, 1, ""), job("journey", 7, 10, R"(, "Requirements": [{"Type": "region", "Value": 1}])")));
  // Closes what is open first, otherwise a popup left from the previous visit would satisfy the
  // wait. The transition has to be gone too, as the popup can already be shown beneath it.
  const auto open = [&](int place, std::string_view popup) {
    _game->Presentation().PopupManager->CloseAll();
    _game->Wait(0.6);
    _game->Presentation().ScreenNavigatorManager->NavigateToLocation(place, {.OpenLocation = true, .ZoomIn = true});
    EXPECT_TRUE(_game->StepUntil([&] { return _game->Shows(popup) && !_game->Shows("ScreenTransitionPopup"); }, 100))
        << popup;
    _game->Wait(1);
  };
  const auto isNew = [&](int jobLocation) {
    return _game->Presentation().PlayerPrefsManager->IsJobNew(
        *_game->Get<IJobModel>()->GetJobByJobLocationId(jobLocation));
  };
  const int news = Mark("new_jobs");
  EXPECT_TRUE(isNew(1) && isNew(10));
  // The first visit tells the story, and closing it leads on to the job. The second visit has to
  // go to the job directly.
  open(Lighthouse, "StoryPopup");
  _game->Presentation().PopupManager->CloseActual();
  EXPECT_TRUE(_game->StepUntil([&] { return _game->Shows("SendToJobPopup"); }, 50));
  open(Lighthouse, "SendToJobPopup");
  EXPECT_FALSE(_game->Shows("StoryPopup"));
  open(CapeStation, "SendToJourneyPopup");
  EXPECT_FALSE(isNew(1) || isNew(10));
  // Asks for at least one mark fewer than before, not for an exact number: with 3 at the start, 2
  // or less will do.
  EXPECT_LE(Mark("new_jobs"), news - 1);

  Restart();
  EXPECT_FALSE(isNew(1) || isNew(10));
  open(Lighthouse, "SendToJobPopup");
  EXPECT_FALSE(_game->Shows("StoryPopup"));
}

TEST_F(MarksTest, TheShopCountsWhatIsMarkedOnItsTabs) {
  using enum ShopCategoryOrder;
  // Adds up the badges of the single tabs, to be compared with the total that the shop itself
  // shows.
  const auto onTabs = [&] {
    int sum = 0;
    for (const char* badge : {"special_offer_groups", "daily_offer_items", "purchasable_offer", "offer_wall_promotions",
                              "temporary_dispatchers"})
      sum += Mark(badge);
    return sum;
  };
  Begin(R"({"player": {"PlayerLevel": 5}})");
  const int all = Mark("all_shop_items");
  EXPECT_GE(all, 3);
  EXPECT_EQ(onTabs(), all);

  _game->Presentation().ScreenNavigatorManager->NavigateToShop(Gold);
  ASSERT_TRUE(_game->StepUntil([&] { return _game->Shows("ShopPopup"); }, 100));
  _game->Wait(1.5);
  EXPECT_EQ(Mark("all_shop_items"), all) << "nothing is for sale for gold that is new";
  // Visits the tabs one after another. The sum and the total must agree after each step, not just
  // at the end, when both are zero.
  for (const auto category : {SpecialOffer, DailyOffer, Train, Gems, Dispatcher}) {
    _game->Presentation().PopupManager->Get<ShopPopup2019Behaviour>()->SelectCategory(category);
    _game->Wait(1.5);
    EXPECT_EQ(onTabs(), Mark("all_shop_items")) << static_cast<int>(category);
  }
  EXPECT_EQ(Mark("all_shop_items"), 0);
  Restart();
  EXPECT_EQ(Mark("offer_wall_promotions"), 0);
  // Only agreement is asked for after the new start, while the offer wall must still be at zero.
  EXPECT_EQ(onTabs(), Mark("all_shop_items"));
}

TEST_F(MarksTest, WhoHasSeenTheOfferWallElsewhereNeedNotLookForItInTheShop) {
  Begin(R"({"player": {"PlayerLevel": 5}})");
  const int all = Mark("all_shop_items");
  _game->Presentation().PopupManager->Open<OfferWallPopupBehaviour>()->Init();
  _game->Wait(0.1);
  EXPECT_EQ(Mark("offer_wall_promotions"), 0);
  // Exactly one less: the total follows the offer wall's own mark, though the shop was never
  // opened.
  EXPECT_EQ(Mark("all_shop_items"), all - 1);
}

TEST_F(MarksTest, CratesOfTheScrollingShopHaveTheirOwnDot) {
  _isRich = true;
  Begin(R"({"player": {"PlayerLevel": 5}})");
  const std::size_t affordable = _game->Get<IShopModel>()->GetPurchasableOffersId().size();
  // Without an affordable crate there would be no dot to find, and the zero at the end would prove
  // nothing.
  ASSERT_GT(affordable, 0u);
  _game->Presentation().ScreenNavigatorManager->OpenShop(ShopCategoryOrder::Train, {}, 1);
  _game->Wait(1.2);
  _game->Shot("crates");
  EXPECT_GT(_game->FindAll("Offer/Badge/Dot").size(), 0u);
  _game->Presentation().PopupManager->CloseAll();
  _game->Wait(1);
  EXPECT_EQ(Mark("purchasable_offer"), 0) << "the crates were looked at until the end";
}

}  // namespace
