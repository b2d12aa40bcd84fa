/*
 * Plays whole games from small JSON saves and checks what reward popups show, pay out and send to
 * the server. A test starts the game with Play, opens a popup or waits for one that comes by
 * itself, lets time pass, then taps by object path. It judges the result by the texts on screen,
 * the change in warehouse stock and the list of sent commands. Wait lets the game run on, while
 * Skip jumps the clocks, so tests about deadlines skip first and then wait for the open popup to
 * notice. The order of these calls matters, since many checks hold only before or after a
 * particular wait.
 */
#include "app/ads/OfferWallManager.h"
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/PopupManager.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/GiftModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/TimeZone.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/DailyRewardPopupBehaviour.h"
#include "ui/rewards/MessageBoardPopupBehaviour.h"
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"
#include "ui/rewards/PackReceivedPopupBehaviour.h"
#include "ui/rewards/PlayerLevelUpPopupBehaviour.h"
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "utils/time/CultureForms.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Not;
using testing::StartsWith;

namespace {

// Takes the article's id first and its amount second, and fills in the item type between them.
ItemVO Articles(std::int32_t id, std::int32_t amount) { return {ItemType::Article, id, amount}; }

class RewardsTest : public GameTest {
 protected:
  // Returns as soon as the popup is open, without letting any time pass. Callers that tap or read
  // texts afterwards mostly wait 0.6 themselves, and those with an Init call it first.
  template <class T>
  static engine::Ref<T> Open(Game& game) {
    return game.Presentation().PopupManager->Open<T>();
  }
  // For popups that the game opens by itself. The extra 0.6 comes after the popup first shows. A
  // failed ASSERT leaves only this helper, so the calling test is marked as failed but still runs
  // on.
  static void WaitFor(Game& game, std::string_view popup) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(popup); }, 200)) << popup;
    game.Wait(0.6);
  }
  // Tests read this before and after a payout and compare the difference, so they don't depend on
  // what a new game has in stock.
  static std::int32_t Stock(Game& game, std::int32_t article) {
    return game.Get<IWarehouseModel>()->GetAmount(article);
  }
  // Add is called on the concrete model, and the reference cast throws if the game uses another
  // class. The level check is a separate call that has to come after the experience is in stock.
  static void EarnExperience(Game& game, std::int32_t amount) {
    dynamic_cast<WarehouseModel&>(*game.Get<IWarehouseModel>()).Add({SpecialArticles::Xp, amount});
    game.Get<IPlayerModel>()->CheckAndTriggerPlayerLevelUp();
  }
};

TEST_F(RewardsTest, AReceivedRewardShowsOnlyTheExperienceThatFitsAndClosesByItself) {
  // At level 40 with 99960 experience, only 40 of the 100 offered are shown, which puts the limit
  // at 100000. The gold is shown in full.
  Game& game = Play(R"({"player": {"PlayerLevel": 40}, "warehouse": {"Articles": [{"Id": 1, "Amount": 99960}]}})");
  const RewardVO reward({Articles(SpecialArticles::Xp, 100), Articles(SpecialArticles::Gold, 70)});
  Open<RewardReceivedPopup>(game)->Init("First", reward);
  game.Wait(2);
  // The second popup takes the place of the first, and its time starts anew. At the check 4 have
  // passed since the first opening but only 2 since the second; it is gone by 3.5 after its own
  // opening, so a timer left from the first would have closed it already.
  Open<RewardReceivedPopup>(game)->Init("Second", reward);
  game.Wait(2);
  game.Shot("reward-received");
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), ElementsAre("Second", "40", "70"));
  game.Wait(1.5);
  EXPECT_FALSE(game.Shows("RewardReceivedPopup"));

  // An empty reward is allowed and leaves just the title. It still stands after 4, when the popup
  // with items had already closed by 3.5.
  Open<RewardReceivedPopup>(game)->Init("Nothing", {});
  game.Wait(4);
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), ElementsAre("Nothing"));
}

TEST_F(RewardsTest, APackCountsEqualItemsAndMergesTheStepsOfAnEvent) {
  Game& game = Play(R"({"milestones": {"Milestones": [{"MilestoneId": 1, "MilestoneProgress": 100}]}})");
  const ItemVO crate{ItemType::Container, 2, 1};
  const ItemVO step{ItemType::FulfillMilestone, 1, 1};
  // The three crates become one entry with the count 3, and the two steps become one entry reading
  // 300 instead of a count of 2. The steps come last although one of them leads the input.
  Open<PackReceivedPopupBehaviour>(game)->Init(
      RewardVO({step, crate, Articles(SpecialArticles::Gems, 25), crate, step, crate}));
  game.Wait(0.6);
  game.Shot("pack");
  EXPECT_THAT(game.Texts("PackReceivedPopup/Items"), ElementsAre("3", "25", "300"));
  game.Tap("PackReceivedPopup/Claim");
  EXPECT_FALSE(game.Shows("PackReceivedPopup"));
  // The popup is already gone right after the tap; the articles start to fly only afterwards, so
  // this needs stepping.
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 10));
}

TEST_F(RewardsTest, AWaitingGiftOpensAtTheStartAndOnlyItsButtonClosesIt) {
  Game& game =
      Play(R"({"gifts": [{"Id": "g", "Type": 2, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 7}]}}]})");
  const std::int32_t gems = Stock(game, SpecialArticles::Gems);
  WaitFor(game, "ClaimGiftPopup");
  // Neither Escape nor a tap in the corner of the screen may close the gift. The wait gives a
  // wrongly closing popup time to vanish before the texts are read.
  game.Press(engine::Key::Escape);
  game.TapAt({5, 5});
  game.Wait(1);
  game.Shot("gift");
  EXPECT_THAT(game.Texts("ClaimGiftPopup"),
              ElementsAre("For you", "A reward from the season is still waiting for you.", "7", "Claim"));
  game.Tap("ClaimGiftPopup/Claim");
  // The 7 gems are in stock right after the tap, with no wait for an answer. The command names the
  // gift by the id from the save.
  EXPECT_EQ(Stock(game, SpecialArticles::Gems), gems + 7);
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Gift:Claim {"Id":"g"})"));

  // Equal entries are not merged here as they are in a pack: 25 single articles would then give
  // one text. The list is cut short instead and ends up with 21 texts.
  Open<ClaimGiftPopupBehaviour>(game)->Init(RewardVO(std::vector(25, Articles(100, 1))), "Plenty", {});
  game.Wait(0.6);
  game.Shot("gift-large");
  EXPECT_EQ(game.Texts("ClaimGiftPopup/Items").size(), 21u);
}

TEST_F(RewardsTest, SeveralLevelsAreShownOneAfterAnother) {
  // 70 experience is enough for levels 2 and 3 at once, yet each gets its own popup.
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 70}]}})");
  WaitFor(game, "LevelUpPopup");
  game.Shot("level-up");
  EXPECT_THAT(game.Texts("LevelUpPopup/Badge"), ElementsAre("2"));
  EXPECT_THAT(game.Texts("LevelUpPopup/Items"), IsSupersetOf({"Factory", "Smoked Herring", "100", "Gold"}));
  // Merely showing the level sends nothing; the test taps Claim only after this check.
  EXPECT_THAT(SentCommands(), IsEmpty());

  game.Tap("LevelUpPopup/Claim");
  // Both popups have the same name, so the wait alone can't tell the second from the first. The
  // badge reading 3 does.
  WaitFor(game, "LevelUpPopup");
  EXPECT_THAT(game.Texts("LevelUpPopup/Badge"), ElementsAre("3"));
  game.Tap("LevelUpPopup/Claim");
  // Leaves time for a third popup, which must not come.
  game.Wait(3);
  EXPECT_FALSE(game.Shows("LevelUpPopup"));
  EXPECT_EQ(game.Get<IPlayerModel>()->GetPlayer().SessionData->PlayerLevel, 3);
}

TEST_F(RewardsTest, AfterTheLastLevelNoneIsShown) {
  // One level below 40 with far more experience than needed, so the next level is reached at once
  // and there is none after it.
  Game& game = Play(R"({"player": {"PlayerLevel": 39}, "warehouse": {"Articles": [{"Id": 1, "Amount": 40000}]}})");
  WaitFor(game, "LevelUpPopup");
  // A second check while the popup is still open must not queue the same level again, or the popup
  // would come back after Claim.
  game.Get<IPlayerModel>()->CheckAndTriggerPlayerLevelUp();  // as more experience does
  game.Tap("LevelUpPopup/Claim");
  game.Wait(3);
  EXPECT_FALSE(game.Shows("LevelUpPopup"));
}

TEST_F(RewardsTest, ALevelThatOpensARegionNamesItFirst) {
  // 336 experience lifts the player from level 7, and the region's caption, name and number are
  // expected in exactly this order.
  Game& game = Play(R"({"player": {"PlayerLevel": 7}, "warehouse": {"Articles": [{"Id": 1, "Amount": 336}]}})");
  WaitFor(game, "LevelUpPopup");
  game.Shot("level-up-region");
  EXPECT_THAT(game.Texts("LevelUpPopup/Items/Item"), ElementsAre("Region", "New lands", "2"));
}

TEST_F(RewardsTest, ALevelAnnouncesTheWorkshopOfAFestivalOnlyWhileItGoesOn) {
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  // Opens the popup directly, without a level being gained, so that the same level can be shown at
  // two different times.
  const auto announced = [&] {
    game.Presentation().PopupManager->Open<PlayerLevelUpPopupBehaviour>();
    game.Wait(0.6);
    return game.Texts("LevelUpPopup/Items");
  };
  EXPECT_THAT(announced(), Contains("Factory"));
  // The first popup has to be gone before the next opening, so that the second list is put
  // together after the festival's end.
  game.Presentation().PopupManager->CloseAll();
  game.Wait(0.6);
  // Nine days take the clock past the end of the festival, after which its workshop is no longer
  // listed.
  game.Skip(9 * 24 * 3600);
  EXPECT_THAT(announced(), Not(Contains("Factory")));
}

TEST_F(RewardsTest, ADoubledArticleCountsUpUntilItIsSetAnew) {
  Game& game = Play();
  // Puts a single reward element on a stage of its own, so its counting can be watched without a
  // popup around it.
  const auto element = Stage(game, R"({"Name": "It", "Template": "templates/rewards/RewardArticle"})")
                           .GetComponent<RewardArticleElementBehaviour>();
  // Doubling 5 ends at 10, and the count has arrived there after 2.1.
  element->Set({100, 5}, true);
  game.Wait(2.1);
  EXPECT_THAT(game.Texts("It"), ElementsAre("10"));
  element->Set({100, 5}, true);
  game.Wait(0.5);
  // Interrupts the count after 0.5 with another article that isn't doubled. The old count must
  // stop here; if it ran on, it would write over the 3 during the next 2.
  element->Set({101, 3}, false);
  game.Wait(2);
  EXPECT_THAT(game.Texts("It"), ElementsAre("3"));
}

TEST_F(RewardsTest, ExperienceThatComesDuringALevelUpShowsNeitherItTwiceNorTheOldLevel) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 20}]}})");
  WaitFor(game, "LevelUpPopup");
  // 20 experience gave level 2, and one more is too little for level 3. The check that follows it
  // runs while the popup is open and must neither change the badge nor queue the popup again.
  EarnExperience(game, 1);
  EXPECT_THAT(game.Texts("LevelUpPopup/Badge"), ElementsAre("2"));
  game.Tap("LevelUpPopup/Claim");
  // Flying articles show that the claim went through, so the popup's absence later isn't just a
  // missed tap.
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 10));
  game.Wait(3);
  EXPECT_FALSE(game.Shows("LevelUpPopup"));
}

TEST_F(RewardsTest, TheDailyRewardIsDoubledByAVideoAndClaimedOnceByClosing) {
  // Day counts the days already claimed: 3 gives three done marks, and the fourth day reads Today.
  Game& game = Play(R"({"daily_reward": {"Day": 3}})");
  const std::int32_t gold = Stock(game, SpecialArticles::Gold);
  const auto popup = Open<DailyRewardPopupBehaviour>(game);
  game.Wait(0.6);
  game.Shot("daily-reward");
  EXPECT_EQ(game.FindAll("DailyRewardPopup/Done").size(), 3u);
  const auto plates = game.FindAll("DailyRewardPopup/Plate");
  // The plate behind the amount is on for the sixth day and off for the seventh; the indices start
  // at 0.
  EXPECT_TRUE(plates.at(5)->GetComponent<engine::Image>()->IsEnabled());
  EXPECT_FALSE(plates.at(6)->GetComponent<engine::Image>()->IsEnabled()) << "a chest has no amount";
  game.Tap("DailyRewardPopup/Video");
  game.Wait(1);
  // Escape is pressed while the video runs. It must neither close the popup nor claim, which the
  // empty command list below confirms.
  game.Press(engine::Key::Escape);
  game.Wait(5);
  EXPECT_FALSE(game.Shows("DailyRewardPopup/Video"));
  // 500 is the amount after doubling, and the same sum is added to the stock on Claim.
  EXPECT_THAT(game.Texts("DailyRewardPopup/Items"), IsSupersetOf({"Day 3", "Today", "500", "Day 5"}));
  EXPECT_THAT(SentCommands(), IsEmpty());

  game.Tap("DailyRewardPopup/Claim");
  // Closing claims too, so it is called by hand right after the button. Gold must rise by 500
  // once, and exactly one command may be sent.
  popup->OnClose();
  EXPECT_EQ(Stock(game, SpecialArticles::Gold), gold + 500);
  EXPECT_THAT(SentCommands(), ElementsAre(StartsWith("DailyReward:ClaimWithVideoReward")));
}

TEST_F(RewardsTest, WhatFliesIsDoubledTooWhenTheDayEndsDuringTheVideo) {
  Game& game = Play(R"({"daily_reward": {"Day": 3}})");
  Open<DailyRewardPopupBehaviour>(game);
  game.Wait(0.6);
  const std::int32_t gold = Stock(game, SpecialArticles::Gold);
  game.Tap("DailyRewardPopup/Video");
  game.Wait(1);
  // The day ends while the video is running. Nobody taps Claim in this test, so the payout has to
  // come by itself, and it must keep the doubling in the flying count as well as in the stock.
  game.Skip(86400);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 1000));
  EXPECT_THAT(game.Texts("FlyingCount"), ElementsAre(HasSubstr("500")));
  EXPECT_EQ(Stock(game, SpecialArticles::Gold), gold + 500);
}

TEST_F(RewardsTest, AnExpiredDailyRewardClosesAndNothingFlies) {
  Game& game = Play(R"({"competitions": []})");
  Open<DailyRewardPopupBehaviour>(game);
  // Here no video was started, so the end of the day closes the popup without paying. The full 10
  // steps of the failing condition below also give it time to close.
  game.Skip(86400);
  EXPECT_FALSE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 10));
  EXPECT_FALSE(game.Shows("DailyRewardPopup"));
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

TEST_F(RewardsTest, ADayOfTheMonthBecomesDueBeforeThePlayersEyesAndIsClaimedOnlyOnce) {
  // Twelve days are claimed, and the next becomes due one hour after the start.
  Game& game = Play(R"({"monthly_reward": {"Day": 12, "AvailableFrom": "@01:00:00"}})");
  const std::int32_t gold = Stock(game, SpecialArticles::Gold);
  const auto reopen = [&] {
    Open<MonthlyRewardPopupBehaviour>(game)->Init();
    game.Wait(0.6);
  };
  reopen();
  EXPECT_FALSE(game.Shows("MonthlyRewardPopup/Claim"));
  EXPECT_THAT(game.Texts("MonthlyRewardPopup/Progress"), ElementsAre("12/30 rewards claimed"));
  // The popup stays open over the jump and has to bring up its button by itself. The wait leaves
  // it time to refresh.
  game.Skip(3600);
  game.Wait(1.2);
  EXPECT_TRUE(game.Shows("MonthlyRewardPopup/Claim"));
  game.Tap("MonthlyRewardPopup/Close");
  game.Wait(1);
  reopen();
  game.Shot("monthly");
  EXPECT_EQ(game.FindAll("MonthlyRewardPopup/Cell").size(), 30u);

  game.Tap("MonthlyRewardPopup/Claim");
  // Opened again straight after the claim, with no wait between. The button must already be gone,
  // or the same day could be claimed twice; the stock and the single command confirm that it
  // counted once.
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  EXPECT_FALSE(game.Shows("MonthlyRewardPopup/Claim"));
  EXPECT_TRUE(game.Shows("MonthlyRewardPopup/Countdown"));
  EXPECT_EQ(Stock(game, SpecialArticles::Gold), gold + 180);
  EXPECT_THAT(SentCommands(), ElementsAre("MonthlyReward:Claim {}"));
  EXPECT_THAT(game.Texts("MonthlyRewardPopup/Progress"), ElementsAre("13/30 rewards claimed"));
}

TEST_F(RewardsTest, TheMonthRunsOutBeforeThePlayersEyes) {
  // The restart is 48 hours and one minute away. After two skipped hours 46 hours and some seconds
  // are left, so 1d 22h; without the spare minute the waits would push it to 21h. The next day is
  // due only in five hours and stays out of the way.
  Game& game = Play(R"({"monthly_reward": {"Day": 12, "AvailableFrom": "@05:00:00", "WillRestartAt": "@2.00:01:00"}})");
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  EXPECT_THAT(game.Texts("MonthlyRewardPopup/TimeLeft"), ElementsAre("2d 0h"));
  game.Skip(7200);
  game.Wait(1.6);
  EXPECT_THAT(game.Texts("MonthlyRewardPopup/TimeLeft"), ElementsAre("1d 22h"));
}

TEST_F(RewardsTest, AMissedMonthBeginsAgainWhenTheServerHasAnswered) {
  // The month can't be claimed any more, so opening the monthly popup brings up the question about
  // going on.
  Game& game = Play(R"({"monthly_reward": {"Day": 30, "Claimable": false}})");
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  game.Shot("monthly-reset");
  EXPECT_THAT(game.Texts("MonthlyResetPopup/Body"), ElementsAre(HasSubstr("keep what you have reached")));
  game.Tap("MonthlyResetPopup/Decline");
  EXPECT_THAT(SentCommands(), ElementsAre("MonthlyReward:Reset {}"));
  game.Wait(1);
  EXPECT_FALSE(game.Shows("MonthlyResetPopup"));
  // After the reset none of the 30 days may keep its mark.
  EXPECT_FALSE(game.Shows("MonthlyRewardPopup/Done"));
}

TEST_F(RewardsTest, AClaimInAMissedMonthAsksAgainHowItGoesOn) {
  Game& game = Play(R"({"monthly_reward": {"Day": 12, "Claimable": false, "ExpireAt": "@-01:00:00"}})");
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  // Closes the question without answering it, so the month is still missed when Claim is tapped.
  // That tap must ask again and send nothing.
  game.Presentation().PopupManager->Close<MonthlyRewardResetPopupBehaviour>();
  game.Wait(0.6);
  game.Tap("MonthlyRewardPopup/Claim");
  EXPECT_TRUE(game.Shows("MonthlyResetPopup"));
  EXPECT_THAT(SentCommands(), IsEmpty());
}

TEST_F(RewardsTest, AMonthThatIsAboutToGoOnIsNotAskedAboutAgain) {
  Game& game = Play(R"({"monthly_reward": {"Day": 12, "Claimable": false, "ExpireAt": "@-01:00:00"}})");
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  // Keeps the server's answer back while the video ends and Continue is sent. In this gap the
  // month still looks missed, and neither Claim nor a new opening may bring the question back.
  HoldAnswers(8);
  game.Tap("MonthlyResetPopup/Video");
  game.Wait(4.5);
  game.Tap("MonthlyRewardPopup/Claim");
  game.Presentation().PopupManager->Open<MonthlyRewardPopupBehaviour>()->Init();
  game.Wait(0.6);
  EXPECT_FALSE(game.Shows("MonthlyResetPopup"));
  // Outlasts the held answer. After that Claim works, and the two taps together have sent one
  // claim.
  game.Wait(12);
  game.Tap("MonthlyRewardPopup/Claim");
  EXPECT_THAT(SentCommands(), ElementsAre("MonthlyReward:Continue {}", "MonthlyReward:Claim {}"));
}

TEST_F(RewardsTest, AMissedMonthGoesOnAfterAVideoAndAnotherDoublesTheDay) {
  Game& game = Play(R"({"monthly_reward": {"Day": 12, "Claimable": false}})");
  const std::int32_t gold = Stock(game, SpecialArticles::Gold);
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  game.Tap("MonthlyResetPopup/Video");
  game.Wait(4.5);
  EXPECT_THAT(SentCommands(), ElementsAre("MonthlyReward:Continue {}"));
  game.Skip(120);  // videos keep a distance
  game.Wait(1.6);
  game.Tap("MonthlyRewardPopup/Video");
  game.Wait(4.5);
  // The day is the same thirteenth that pays 180 in the test above, here doubled to 360.
  EXPECT_EQ(Stock(game, SpecialArticles::Gold), gold + 2 * 180);
  EXPECT_THAT(SentCommands(), Contains(StartsWith("MonthlyReward:ClaimWithVideoReward")));
}

TEST_F(RewardsTest, AVideoOffersToDoubleOnlyGoods) {
  // With six days claimed the seventh is due, and it holds a chest. It can be claimed, but there
  // is no amount to double.
  Game& game = Play(R"({"monthly_reward": {"Day": 6}})");
  Open<MonthlyRewardPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  EXPECT_TRUE(game.Shows("MonthlyRewardPopup/Claim"));
  EXPECT_FALSE(game.Shows("MonthlyRewardPopup/Video")) << "one chest comes";
}

TEST_F(RewardsTest, MessagesAreReadOnceAndPayOut) {
  // In this zone, eight hours behind UTC, 07:00 on 5 March is still 23:00 on 4 March. The letter
  // must show the local day.
  const TimeZone zone("PST8");
  // The first letter lists article 1 twice with 1 each, which is shown merged as 2. The second has
  // a lone brace before its placeholder, which must survive the formatting, and no reward.
  Game& game = Play(R"({"message_board": {"Messages": [
    {"Id": "a", "AvailableTo": "@01:00:00", "Subject": "Sorry", "Title": "For your patience", "Body": "Take these.",
     "CreatedAt": "2026-03-05T07:00:00Z", "Reward": {"Items": [{"Id": 1, "Value": 2, "Amount": 1},
       {"Id": 8, "Value": 2, "Amount": 20}, {"Id": 1, "Value": 2, "Amount": 1}]}},
    {"Id": "b", "CreatedAt": "@-00:00:05", "MessageType": "countdown", "AvailableTo": "@2.03:30:00", "Subject": "Soon", "Body": "{ {0} left"}]}})");
  const NotificationManager& badges = *game.Presentation().NotificationManager;
  const std::int32_t gems = Stock(game, SpecialArticles::Gems);
  EXPECT_EQ(badges.Get("new_messages"), 2);
  Open<MessageBoardPopupBehaviour>(game);
  game.Wait(0.6);
  game.Shot("messages");
  // Opening the board shows the first letter at once and marks it as read, so one of two is left.
  EXPECT_EQ(badges.Get("new_messages"), 1);
  // tm_mon counts from 0 and tm_year from 1900, so this is 4 March 2026.
  const std::string theDayBefore = CultureForms::ShortDate({.tm_mday = 4, .tm_mon = 2, .tm_year = 126});
  EXPECT_THAT(game.Texts("Letter"), ElementsAre("For your patience", theDayBefore, "Take these.", "2", "20", "Claim"));

  const auto rows = game.FindAll("Subjects/Row");
  // Taken while the row is not selected. After it has been selected and left again, it must have
  // this colour once more.
  const engine::Color shaded = rows.at(1)->GetComponent<engine::Image>()->Color;
  game.Tap(*rows.at(1));
  EXPECT_THAT(game.Texts("Letter/Body"), ElementsAre("{ 2d 3h left"));
  EXPECT_FALSE(game.Shows("Letter/Reward"));
  game.Tap(*rows.at(0));
  EXPECT_EQ(engine::Color(rows.at(1)->GetComponent<engine::Image>()->Color), shaded);
  game.Step();
  game.Tap("Letter/Claim");
  EXPECT_THAT(game.Texts("Letter/Reward"), ElementsAre("Reward claimed"));
  EXPECT_EQ(Stock(game, SpecialArticles::Gems), gems + 20);
  EXPECT_THAT(SentCommands(),
              IsSupersetOf({R"(Message:MarkAsRead {"MessageId":"b"})", R"(Message:ClaimReward {"MessageId":"a"})"}));
  // The first letter was shown twice, on opening and by the tap on its row, but is reported as
  // read only once.
  EXPECT_THAT(SentCommands(), Contains(R"(Message:MarkAsRead {"MessageId":"a"})").Times(1));
}

TEST_F(RewardsTest, EachKindFliesToItsOwnCounterAndTheWindowsComesFirst) {
  Game& game = Play();
  // Gives the name of the object that each article would fly to at this moment.
  const auto counters = [&](std::initializer_list<std::int32_t> articles) {
    std::vector<std::string> names;
    for (const std::int32_t article : articles) {
      names.push_back(game.Presentation().ArticleAnimatorManager->GetTarget(article)->Object().Name);
    }
    return names;
  };
  constexpr std::int32_t timber = 100;
  // The numbers live as long as this variable because it is initialised straight from the braces,
  // so both calls below may use it.
  const std::initializer_list<std::int32_t> articles{SpecialArticles::Gold, SpecialArticles::Gems, SpecialArticles::Xp,
                                                     SpecialArticles::Keys, timber};
  Open<MessageBoardPopupBehaviour>(game);
  game.Wait(0.6);
  EXPECT_THAT(counters(articles), ElementsAre("Gold", "Gems", "Level", "Target", "Target"));
  // The shop opens on top of the board and brings counters for gold, gems and keys, which now go
  // first. It has none for experience, which stays with the level, nor for timber, which keeps the
  // general target.
  Open<ShopPopup2019Behaviour>(game);
  game.Wait(0.6);
  EXPECT_THAT(counters(articles), ElementsAre("GoldStock", "GemStock", "Level", "KeyStock", "Target"));
}

TEST_F(RewardsTest, ALetterMayHaveLinks) {
  Game& game = Play(
      R"({"message_board": {"Messages": [{"Id": "a", "CreatedAt": "@-00:00:05", "AvailableTo": "@01:00:00", "Subject": "News",
    "Body": "<link=\"https://kelmoor.example/news\">Read the news</link>"}]}})");
  Open<MessageBoardPopupBehaviour>(game);
  game.Wait(0.6);
  game.Shot("letter");
  const engine::RectTransform& body = *game.Object("Letter/Body").GetTransform().AsRect();
  // The link spans the whole text, so a point just inside the corner of the body hits it.
  game.TapAt(engine::Vector2(body.WorldCorners()[1]) + engine::Vector2(20, -12));
  EXPECT_EQ(game.Lines.back(), "Opened https://kelmoor.example/news");
}

TEST_F(RewardsTest, AGiftCodeIsSentOnceAndBringsItsGift) {
  Game& game = Play();
  const auto popup = Open<RedeemGiftCodePopupBehaviour>(game);
  game.Wait(0.6);
  EXPECT_FALSE(popup->OkButton->IsInteractable());
  popup->RedeemCode->Text = "GULL";
  game.Shot("gift-code");
  popup->OkButton->Click();
  // The second click follows with no frame between. The code must be sent once, which leaves one
  // gift in the model.
  popup->OkButton->Click();
  WaitFor(game, "ClaimGiftPopup");
  EXPECT_THAT(game.Texts("ClaimGiftPopup/Items"), ElementsAre("25"));
  EXPECT_EQ(game.Get<IGiftModel>()->GetGifts().size(), 1u);
  EXPECT_FALSE(game.Shows("GiftCodePopup"));
}

TEST_F(RewardsTest, TheOfferWallTellsWhetherItHasOffers) {
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  OfferWallManager& offerWall = *game.Presentation().OfferWallManager;
  Open<OfferWallPopupBehaviour>(game)->Init();
  game.Wait(0.6);
  game.Shot("offer-wall");
  EXPECT_TRUE(offerWall.HasBeenSeen);
  // Whether there are offers is asked of the manager, not assumed. Exactly one of the two objects
  // may show: the button with offers, the notice without.
  EXPECT_EQ(game.Shows("OfferWallPopup/Show"), offerWall.IsAdAvailable());
  EXPECT_NE(game.Shows("OfferWallPopup/NoOffer"), offerWall.IsAdAvailable());
}

TEST_F(RewardsTest, APreviewShowsEachKindOfItemAndNothingOfTheOneBefore) {
  // Each case is an item and all texts expected in the content, in order; an empty string is a
  // text that is there but blank. Container 7 is previewed like a train, with four texts, while
  // container 2 is shown as a chest with a name.
  const std::pair<ItemVO, std::vector<std::string>> cases[] = {
      {{ItemType::Train, 2, 1}, {"1", "20/56", "Plover", ""}},
      {{ItemType::UnlockedContent, 2, 1}, {"", ""}},
      {{ItemType::Container, 7, 1}, {"1", "70/406", "Storm Osprey", ""}},
      {{ItemType::Container, 2, 1}, {"", "Oak Chest"}},
      {{ItemType::CityBuilding, 1, 1}, {"10", "", "Cottage"}},
      {{ItemType::DestinationMultiplier, 1, 3}, {"+3x cargo", "Your trains bring more of this in Kelmoor Bay."}},
      {{ItemType::GenerateJob, 1, 0}, {"", ""}},
      {{ItemType::UnlockedContent, 3, 1}, {"New jobs", "Somebody new has work for your trains."}},
      {Articles(100, 1), {"", "Not supported"}}};
  Game& game = Play();
  const auto popup = Open<RewardVisualisationPopupBehaviour>(game);
  game.Wait(0.6);
  for (const auto& [item, texts] : cases) {
    // The same popup takes one item after another. The whole list is compared, so a text left from
    // the item before would fail the next case.
    popup->Init(item);
    game.Shot(fmt::format("preview-{}-{}", static_cast<int>(item.Id), item.Value));
    EXPECT_EQ(game.Texts("RewardPreviewPopup/Content"), texts) << item.ToString();
  }
  // A description passed along takes the place of the popup's own, which was "Not supported" for
  // this article.
  popup->Init(Articles(100, 1), "Ours");
  EXPECT_THAT(game.Texts("RewardPreviewPopup/Description"), ElementsAre("Ours"));
}

TEST_F(RewardsTest, VisitingAShopCategoryClearsItsBadgesAndEachEventHasItsOwn) {
  _isRich = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  const NotificationManager& badges = *game.Presentation().NotificationManager;
  const std::int32_t containers = badges.Get("purchasable_offer");
  const std::int32_t all = badges.Get("all_shop_items");
  ASSERT_GT(containers, 0);
  const std::string element = "purchasable_offer_element" + game.Get<IShopModel>()->GetPurchasableOffersId().front();
  EXPECT_EQ(badges.Get(element), 1);

  // Category 5 holds none of these badges, so the total stays. Category 3 clears the offers, and
  // the total falls by exactly their number.
  game.Presentation().EventAggregator()->Trigger(ShopModel::OnShopCategoryVisitedEvent{{}, 5});
  EXPECT_EQ(badges.Get("all_shop_items"), all);
  game.Presentation().EventAggregator()->Trigger(ShopModel::OnShopCategoryVisitedEvent{{}, 3});
  EXPECT_EQ(badges.Get("purchasable_offer"), 0);
  EXPECT_EQ(badges.Get(element), 0);
  EXPECT_EQ(badges.Get("all_shop_items"), all - containers);
  for (const char* id : {"calendar_unclaimed_days;1", "can_purchase_treasure;2"})
    EXPECT_TRUE(badges.HasCachedNotification(id)) << id;
}

}  // namespace
