/*
 * Plays the social side of the game through its own screens: achievements and goals, competitions,
 * seasons, profiles, guilds with their chat, and the quest log. A test hands Play a JSON state,
 * then taps objects by path and lets game time pass with Wait, Step or Skip. What it checks is the
 * text on screen, the gems in the warehouse and the commands that reached the test server. Faults
 * are provoked by having that server refuse matching requests, and the tests that expect logged
 * errors clear the log at their end. Times written with "@" are offsets, so skipping 600 seconds
 * reaches a start of "@00:10:00".
 */
#include <fmt/format.h>

#include "app/cloud/CloudServicesManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/ui/TextInput.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/profile/prestige/PrestigeCompetitionTimerPanelBehaviour.h"
#include "ui/popups/quests/QuestLogCardBehaviour.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"
#include "ui/social/GuildPopupChatTabBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::StartsWith;

namespace {

// The static helpers need nothing but the running game. Asked and Refuse are members because they
// work on the fixture's server, where requests are recorded and answers can be spoiled.
class SocialTest : public GameTest {
 protected:
  // The wait after the tap gives popups and tabs time to settle before the next path is looked up.
  // Tests call game.Tap directly where the state right after the tap matters or where an Await
  // follows.
  static void Tap(Game& game, std::string_view path, double seconds = 0.6) {
    game.Tap(path);
    game.Wait(seconds);
  }
  // Steps the game until the path is shown, or gone when isShown is false, and then waits a little
  // longer. A timeout fails the test but returns from this helper alone, so the calling test runs
  // on with its next line.
  static void Await(Game& game, std::string_view path, bool isShown = true) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(path) == isShown; }, 400)) << path;
    game.Wait(0.6);
  }
  /// From the top of the screen down.
  static std::vector<Ref<SceneObject>> Rows(Game& game, std::string_view path) {
    auto rows = game.FindAll(path);
    // A greater y lies higher on the screen, hence the descending order. The sort is stable, so
    // rows at the same height keep the order in which FindAll gave them.
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->GetTransform().Position().y; });
    return rows;
  }
  static std::int32_t Gems(Game& game) { return game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Gems); }
  // Sets the text on the component itself, with no focus and no key strokes. Tests about typing go
  // through Input::Get().Typed instead.
  static void Write(Game& game, std::string_view path, const std::string& text) {
    game.Object(path).GetComponent<TextInput>()->Text = text;
  }
  // The management tab has to be open already. The chat tab going away is the sign that the
  // server's answer has been taken in.
  static void LeaveGuild(Game& game) {
    Tap(game, "Management/Leave");
    game.Tap("ConfirmationPopup/Confirm");
    Await(game, "GuildPopup/ChatTab", false);
  }
  // Tells whether the button would react, not whether it is visible; Shows answers the latter. The
  // object must carry a Button.
  static bool CanTap(Game& game, std::string_view path) {
    return game.Object(path).GetComponent<Button>()->Interactable;
  }
  // Goes past the HUD and opens the popup through its manager, so Init has to follow at once to
  // give it a player.
  static void OpenOwnProfile(Game& game) {
    game.Presentation().PopupManager->Open<ProfilePopupBehaviour>()->Init(game.Get<IPlayerModel>()->GetPlayer());
    game.Wait(0.6);
  }
  // The id is that of the tab, not a path, and it is looked up in the TabbedPopup that Find
  // returns.
  static void SelectTab(Game& game, const std::string& id) {
    game.Tap(*game.Find<TabbedPopup>()->GetButton(id));
    game.Wait(0.6);
  }

  // Counts requests since the server began recording, refused ones included. The text may stand in
  // the path or in the body. Tests interested in one step take the count before it and compare.
  std::ptrdiff_t Asked(std::string_view text) {
    return std::ranges::count_if(Server().Requests(), [&](const auto& request) {
      return (request.Path + request.Body).find(text) != std::string::npos;
    });
  }
  // Spoils the requests that contain the text and lets others through, since an error code of 0
  // means no fault. A later call replaces the earlier rule, so Refuse(text, 0) lifts a refusal.
  // The lambda captures by value because the server keeps it after this call has returned.
  void Refuse(std::string text, std::int64_t code) {
    Server().Spoil([=](const server::Request& request) {
      return server::AnswerFault{.ErrorCode = (request.Path + request.Body).find(text) != std::string::npos ? code : 0};
    });
  }
};

// Progress 150 is past the 50 asked by the level on offer but short of the 200 asked by the next.
// One tap therefore pays 10 gems, and the button is gone afterwards. The second achievement is at
// its end and accounts for the single Done mark.
TEST_F(SocialTest, AnAchievementPaysOneLevelAtATime) {
  Game& game = Play(R"({"achievements": [{"AchievementId": "train_dispatch", "Level": 1, "Progress": 150},
                                         {"AchievementId": "job_collect", "Level": 5, "Progress": 1200}]})");
  const std::int32_t gems = Gems(game);
  Tap(game, "Hud/Achievements");
  game.Shot("achievements");
  EXPECT_THAT(game.Texts("Medals"), Contains("Send trains 50 times"));
  EXPECT_EQ(game.FindAll("Medals/Done").size(), 1u);

  Tap(game, "Medals/Collect");
  EXPECT_EQ(Gems(game), gems + 10);
  EXPECT_THAT(game.Texts("Medals"), Contains("150/200"));
  EXPECT_FALSE(game.Shows("Medals/Collect"));
  EXPECT_THAT(SentCommands("Achievement:"), ElementsAre(R"(Achievement:Collect {"AchievementId":"train_dispatch"})"));
}

TEST_F(SocialTest, AVideoDoublesAnAchievement) {
  Game& game =
      Play(R"({"player": {"PlayerLevel": 3}, "achievements": [{"AchievementId": "job_collect", "Progress": 5}]})");
  const std::int32_t gems = Gems(game);
  Tap(game, "Hud/Achievements");
  game.Shot("achievements_all");
  // The long wait lets the video run to its end before the gems are counted. Collecting this way
  // sends a command of its own in place of Achievement:Collect.
  Tap(game, "Medals/Video", 4.5);
  EXPECT_EQ(Gems(game), gems + 10);
  EXPECT_FALSE(game.Shows("Medals/Video"));
  EXPECT_THAT(SentCommands("Achievement:"),
              ElementsAre(R"(Achievement:CollectWithVideoReward {"AchievementId":"job_collect"})"));
  SelectTab(game, "goals");
  game.Shot("goals_new");
}

// The list's reward costs 4 of article 31. The warehouse starts with 1 and the finished task
// brings 3, so the price is met exactly once the task has been collected.
TEST_F(SocialTest, GoalsFillThePriceOfTheirListsReward) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 31, "Amount": 1}]},
    "task_lists": [{"TaskListId": "tutorial", "Type": "tutorial",
      "TaskListReward": {"RequiredItem": {"Id": 8, "Value": 31, "Amount": 4},
                         "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 20}]}},
      "Tasks": [{"Id": "a", "Type": "job_collect", "Progress": 7, "RequiredProgress": 5, "AvailableTo": "@1.00:00:00",
                 "Reward": {"Items": [{"Id": 8, "Value": 31, "Amount": 3}, {"Id": 8, "Value": 4, "Amount": 2},
                                      {"Id": 8, "Value": 1, "Amount": 9}]}}]}]})");
  // Puts a badge on a stage of its own, so its count can be read apart from the HUD. The one task
  // that is finished but not collected makes it 1.
  Stage(game, R"({"Name": "Count", "Components": [{"Type": "AchievementPopupNotificationBehaviour", "Notification": 3,
      "TaskListType": "tutorial", "Badge": "#Dot", "Counter": "#Number"}],
      "Children": [{"Template": "templates/ui/BadgeDot"}]})");
  EXPECT_THAT(game.Texts("Screens/Count/Dot"), ElementsAre("1"));
  Tap(game, "Hud/Achievements");
  SelectTab(game, "goals");
  game.Shot("goals");
  // Gives one flag for each unit of the price. An image without a material of its own counts as
  // lit; units still missing are drawn with one.
  const auto lit = [&] {
    std::vector<bool> units;
    for (const auto& unit : game.FindAll("Price/Unit")) units.push_back(!*unit->GetComponent<Image>()->Material);
    return units;
  };
  EXPECT_THAT(lit(), ElementsAre(true, false, false, false));
  EXPECT_FALSE(CanTap(game, "Goals/Side/Claim"));
  // Progress is 7 of 5, but the display stops at the goal and reads 5/5.
  EXPECT_THAT(game.Texts("Goals/Task"), IsSupersetOf({"Finish 5 jobs", "5/5"}));
  // The task's reward is 3 of article 31, 2 of article 4 and 9 of article 1. Five units are drawn,
  // so the third item is not drawn piece by piece.
  EXPECT_EQ(game.FindAll("Task/Unit").size(), 3u + 2) << "its stars and keys";

  Tap(game, "Task/Collect", 1);
  EXPECT_THAT(lit(), ElementsAre(true, true, true, true));
  Tap(game, "Goals/Side/Claim");
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), Contains("20"));
  EXPECT_EQ(Gems(game), 20);
}

// Both amounts are the largest 32-bit signed integer. Drawing one object per unit would stall the
// game, so price and reward are each cut off at 1000 units.
TEST_F(SocialTest, CountsWithoutMeasureDoNotFreezeTheGoals) {
  Game& game = Play(R"({"task_lists": [{"TaskListId": "tutorial", "Type": "tutorial",
      "TaskListReward": {"RequiredItem": {"Id": 8, "Value": 31, "Amount": 2147483647},
                         "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 20}]}},
      "Tasks": [{"Id": "a", "Type": "job_collect", "Progress": 7, "RequiredProgress": 5, "AvailableTo": "@1.00:00:00",
                 "Reward": {"Items": [{"Id": 8, "Value": 31, "Amount": 2147483647}]}}]}]})");
  Tap(game, "Hud/Achievements");
  SelectTab(game, "goals");
  EXPECT_EQ(game.FindAll("Price/Unit").size(), 1000u);
  EXPECT_EQ(game.FindAll("Task/Unit").size(), 1000u);
}

/// Runs for an hour; every one of its ten places wins as many gems as its number.
std::string Contest(int level, std::string_view start = "@00:00:00") {
  // Builds the rewards first, one entry per place, with a comma ahead of each entry but the first:
  // place 1 gives an amount of 1, place 10 an amount of 10. Doubled braces are literal braces to
  // fmt. The player's name holds a tag on purpose, so that tests can see it shown as typed.
  std::string rewards;
  for (int place = 1; place <= 10; ++place)
    rewards += fmt::format(R"({}{{"Items": [{{"Id": 8, "Value": 2, "Amount": {}}}]}})", place > 1 ? "," : "", place);
  return fmt::format(R"({{"player": {{"PlayerLevel": {}, "PlayerName": "<b>Gull"}}, "competitions": [{{
      "CompetitionId": "1", "PresentationDataId": 5, "Type": 1, "StartsAt": "{}", "EnrolmentAvailableTo": "@01:00:00",
      "FinishesAt": "@01:00:00", "ExpiresAt": "@02:00:00", "Rewards": [{}]}}]}})",
                     level, start, rewards);
}

// The contest starts after 10 minutes and ends after 60. Skipping 600 seconds reaches the start
// and skipping 3000 more reaches the end, while the popup stays open throughout and has to follow.
TEST_F(SocialTest, ACompetitionIsJoinedRankedAndRewarded) {
  Game& game = Play(Contest(3, "@00:10:00"));
  Tap(game, "Hud/Competition", 2);
  game.Shot("competition_info");
  EXPECT_THAT(game.Texts("Info/StartsIn"), ElementsAre(StartsWith("Starts in 9m")));
  // Looking at a contest that has not begun must not join it. The join goes out once the start
  // time has passed with the popup open.
  EXPECT_EQ(Asked("Competition:StartPlaying"), 0);

  game.Skip(600);
  Await(game, "CompetitionPopup/Tasks");
  game.Shot("competition_tasks");
  EXPECT_EQ(Asked("Competition:StartPlaying"), 1);
  Tap(game, "Task/Replace");
  Tap(game, "ReplacePopup/Close");
  SelectTab(game, "competition_rankings");
  Await(game, "Rankings/Loading", false);
  game.Shot("competition_rankings");
  // Taken before the end and used again below: the player is last, so the size of this list is
  // also the player's place.
  const ProgressList ranked = game.Get<ICompetitionModel>()->GetActualPlayerProgressList("1");
  ASSERT_GT(ranked.size(), 1u);
  EXPECT_EQ(game.Object("Rankings/List/Content").Children().size(), 10u);
  EXPECT_GT(game.Object("Rankings/List/Content").GetTransform().LocalPosition().y, 0)
      << "the player's row, the last one, is in view at the first look";

  game.Skip(3000);
  game.Wait(3);
  Await(game, "Rank/Claim");
  game.Shot("competition_claim");
  // Once the contest is over there are no tasks left to do, so their tab goes away while the popup
  // stays.
  EXPECT_FALSE(game.Find<TabbedPopup>()->GetButton("competition_tasks")->IsActive());
  const auto ownName = game.Object("Rank/Claim").Parent()->Find("Name");
  // With markup off, the name "<b>Gull" appears letter for letter instead of turning bold. The
  // profile further down has to keep to the same rule.
  EXPECT_FALSE(*ownName->GetComponent<Text>()->Markup);
  game.Tap(*ownName);
  game.Shot("competition_bubble");
  Tap(game, "Bubble/Profile");
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("<b>Gull"));
  EXPECT_FALSE(*game.Object("ProfilePopup/Player/Name").GetComponent<Text>()->Markup);
  Tap(game, "ProfilePopup/Edit");
  // Renames the player while the ranking is still open underneath. The name on the board must
  // follow, although the final standings were loaded before the change.
  Write(game, "ProfileEditPopup/Field", "Captain Gull");
  game.Tap("ProfileEditPopup/Ok");
  Await(game, "ProfileEditPopup", false);
  Tap(game, "ProfilePopup/Close");
  EXPECT_EQ(*ownName->GetComponent<Text>()->Value, "Captain Gull") << "the final board was there before";
  game.Tap(*ownName);
  Tap(game, "Bubble/Hide");
  EXPECT_FALSE(game.Shows("Rankings/Bubble"));

  const std::int32_t gems = Gems(game);
  Tap(game, "Rank/Claim", 2);
  Tap(game, "ClaimGiftPopup/Claim", 1);
  Await(game, "RewardReceivedPopup");
  EXPECT_FALSE(game.Shows("CompetitionPopup"));
  // A place wins as many gems as its number and the player is last, so a board of five would pay
  // 5.
  EXPECT_EQ(Gems(game), gems + std::ssize(ranked));
  Await(game, "RewardReceivedPopup", false);
  Tap(game, "Hud/Competition", 1);
  EXPECT_THAT(game.Texts("Rank/Claim"), ElementsAre("Claimed"));
  EXPECT_FALSE(CanTap(game, "Rank/Claim"));
}

TEST_F(SocialTest, ARivalsNameLeadsToTheirProfile) {
  Game& game = Play(Contest(3, "@-02:00:00"));  // the one who will win leads already
  Tap(game, "Hud/Competition");
  EXPECT_THAT(game.Texts("CompetitionPopup/Title"), ElementsAre("Best Hauler"));
  Await(game, "CompetitionPopup/Tasks");
  SelectTab(game, "competition_rankings");
  Await(game, "Rankings/Loading", false);
  game.Wait(1);
  // The list opens at the player's own row, so it is pulled along to bring the leader at the other
  // end into view.
  game.Drag({640, 450}, {640, 100});  // the player's row is the last
  game.Wait(1);
  // Looks the leader up by name rather than by position, and then goes on to the profile through
  // the bubble that the tap opens.
  const auto visitLeader = [&] {
    for (const auto& name : game.FindAll("Rank/Name")) {
      if (*name->GetComponent<Text>()->Value == "Imogen") game.Tap(*name);
    }
    Tap(game, "Bubble/Profile");
  };
  visitLeader();
  game.Shot("profile_rival");
  EXPECT_THAT(game.Texts("ProfilePopup/Info"), IsSupersetOf({"Imogen", "29", "7400"}));
  EXPECT_FALSE(game.Shows("ProfilePopup/Edit"));
  Tap(game, "ProfilePopup/Close");

  // The list holds references to the model's own entries, so clearing the id here also changes the
  // entry behind the row on screen. Without it there is no profile to ask for, and a toast appears
  // instead of the popup.
  game.Get<ICompetitionModel>()->GetActualPlayerProgressList("1").front()->FirebaseUid.clear();
  visitLeader();
  EXPECT_FALSE(game.Shows("ProfilePopup"));
  EXPECT_EQ(game.Texts("Toast").size(), 1u) << "the player hears that there is no profile";
}

TEST_F(SocialTest, ASeasonsTimerCountsToTheStartAndThenToTheEnd) {
  Game& game = Play(Contest(1, "@00:10:00"));
  Stage(game, R"({"Name": "Clock", "Template": "templates/dispatch/Chip", "Components": [
      {"Type": "PrestigeCompetitionTimerPanelBehaviour", "CountDownText": "#Text", "NotStartedYetIndicator": "#Icon"}]})");
  game.Find<PrestigeCompetitionTimerPanelBehaviour>()->Init(game.Get<ICompetitionModel>()->FindCompetition("1"));
  // The skips add up. At 0 seconds the start is just under 10 minutes away, at 600 the end is just
  // under 50 minutes away, and at 3600 the contest is over. The icon belongs to the time before
  // the start alone.
  for (const auto& [skipped, text, isToCome] :
       {std::tuple{0, "9m", true}, {600, "49m", false}, {3000, "Finished", false}}) {
    game.Skip(skipped);
    game.Step(30);
    EXPECT_THAT(game.Texts("Screens/Clock"), ElementsAre(StartsWith(text)));
    EXPECT_EQ(game.Shows("Screens/Clock/Icon"), isToCome) << text;
  }
}

TEST_F(SocialTest, ARefusedJoinClosesTheCompetition) {
  Game& game = Play(Contest(1));
  Refuse("Competition:StartPlaying", 777);
  // The wait is kept very short so that the popup can be seen open before the refusal arrives and
  // closes it.
  Tap(game, "Hud/Competition", 0.1);
  ASSERT_TRUE(game.Shows("CompetitionPopup"));
  Await(game, "CompetitionPopup", false);
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("SendJoinEventRequest failed: ")));
  _log.Clear();
}

// When the contest ends, the final board is fetched. A refused fetch is not repeated at once but
// after a pause, so a failing server is not flooded with requests.
TEST_F(SocialTest, FinalStandingsThatDoNotComeAreAskedForAgainAfterAWhile) {
  Game& game = Play(Contest(3));
  Tap(game, "Hud/Competition", 2);
  SelectTab(game, "competition_rankings");
  Await(game, "Rankings/Loading", false);
  Refuse("leaderboard", 777);
  const std::ptrdiff_t asked = Asked("leaderboard");
  game.Skip(3600);
  game.Wait(15);
  // Exactly one more request in 15 seconds shows the pause at work. The following 20 seconds, with
  // the refusal lifted, are enough for the next try to bring the board and its claim button.
  EXPECT_EQ(Asked("leaderboard"), asked + 1);
  Refuse("leaderboard", 0);
  game.Wait(20);
  EXPECT_TRUE(game.Shows("Rank/Claim"));
  _log.Clear();
}

TEST_F(SocialTest, ASeasonOpensOnItsLeaderboardAndClosesAtItsEnd) {
  Game& game = Play(R"({"player": {"PlayerLevel": 40}, "prestige": [{"DefinitionId": 1, "ActivationDate": "@00:00:00",
      "StartDate": "@00:00:00", "EndDate": "@00:30:00", "ExpirationDate": "@01:00:00"}]})");
  game.Wait(5);
  // Closes whatever opened by itself after the start, so that it does not lie over the HUD.
  game.Presentation().PopupManager->CloseAll();
  Await(game, "Hud/Prestige/Button");
  game.Object("Hud/Prestige/Button").GetComponent<Button>()->Click();  // it may lie beyond the end of its column
  Await(game, "Rankings/Loading", false);
  game.Shot("prestige_rankings");
  EXPECT_GT(game.Get<ICompetitionModel>()->GetActualPlayerProgressList("2").size(), 1u);
  // The season panel belongs to the rewards tab. Its absence here shows that the popup opened on
  // the rankings.
  EXPECT_FALSE(game.Shows("PrestigePopup/Season"));
  EXPECT_EQ(game.FindAll("PrestigePopup/TabBar/Tab").size(), 2u);
  SelectTab(game, PrestigeTabs::Rewards);
  game.Shot("prestige_rewards");
  EXPECT_TRUE(game.Shows("PrestigePopup/Season"));

  // Reaches the EndDate at 30 minutes while the popup is open. The popup has to close by itself
  // and say why in a toast.
  game.Skip(1800);
  Await(game, "PrestigePopup", false);
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("The season has ended."));
}

TEST_F(SocialTest, ARankingThatIsOverSaysSoAndItsBadgeGoesWithThePrize) {
  // The same state is played twice, once during the ranking and once after it. First place wins
  // nothing and second place 7 gems, so the 7 gained at the end also prove that the player came
  // second.
  const char* const player = R"({"player": {"PlayerLevel": 40}, "competitions": [{"CompetitionId": "2", "Type": 2,
      "PresentationDataId": 4, "StartsAt": "@00:00:00", "EnrolmentAvailableTo": "@6.00:00:00",
      "FinishesAt": "@7.00:00:00", "ExpiresAt": "@14.00:00:00", "Progress": {"PlayerId": 1001, "Progress": 130,
      "LeaderboardGroupId": "group-2"}, "Rewards": [{"Items": []}, {"Items": [{"Id": 8, "Value": 2, "Amount": 7}]}]}]})";
  const auto badge = [](Game& game, const std::string& button) {
    return game.Texts("Hud/" + button + "/Button/Badge");
  };
  // Opens the ranking afresh in the given game and returns the text about its prizes. Click is
  // called on the button itself, so the button need not be within view.
  const auto openRanking = [&](Game& game) {
    game.Wait(5);
    game.Presentation().PopupManager->CloseAll();
    game.Wait(0.6);
    game.Object("Hud/Prestige/Button").GetComponent<Button>()->Click();
    Await(game, "Rankings/Loading", false);
    return game.Texts("Rankings/Side/Prizes");
  };
  EXPECT_THAT(openRanking(Play(player)), ElementsAre("The best win a prize when the time is up."));
  // Eight days lie between the finish on day 7 and the expiry on day 14: the ranking is closed,
  // but its prize can still be claimed.
  Server().ShiftClock(8 * 86400);
  Game& game = Play(player);
  EXPECT_THAT(openRanking(game), ElementsAre("This ranking is closed. The best have won their prizes."));
  game.Shot("prestige_over");
  EXPECT_THAT(badge(game, "Prestige"), ElementsAre("1"));
  EXPECT_THAT(badge(game, "Season"), IsEmpty()) << "the other season has nothing to claim";
  game.Tap(*Rows(game, "Rank/Name").front());
  Tap(game, "Bubble/Profile");
  EXPECT_THAT(game.Texts("ProfilePopup/Info"), IsSupersetOf({"Stella", "40"})) << "all are at the last level";
  Tap(game, "ProfilePopup/Close");

  const std::int32_t gems = Gems(game);
  Tap(game, "Rank/Claim", 2);
  Tap(game, "ClaimGiftPopup/Claim", 1);
  EXPECT_EQ(Gems(game), gems + 7);
  EXPECT_THAT(badge(game, "Prestige"), IsEmpty());
}

TEST_F(SocialTest, ASeasonWithAPassTellsItsStoryOnceAndSellsItsUpperRow) {
  _isRich = true;
  Game& game = Play(R"({"player": {"PlayerLevel": 10}, "events": {"Events": []}, "competitions": [],
      "milestones": {"Milestones": [{"MilestoneId": 21, "MilestoneProgress": 30}, {"MilestoneId": 22, "MilestoneProgress": 30}]}})");
  EXPECT_FALSE(game.Shows("Hud/Season/Button")) << "it begins on the second day";
  // One minute past a full day, just after the season becomes available. The game then sends the
  // activation on its own, without a tap.
  game.Skip(24 * 3600 + 60);
  Await(game, "Hud/Season/Button");
  EXPECT_THAT(SentCommands("Prestige:"), ElementsAre(R"(Prestige:Activate {"DefinitionId":2})"));
  game.Wait(3);
  game.Presentation().PopupManager->CloseAll();
  game.Wait(0.6);
  game.Shot("season_hud");
  // The first visit opens on the info page. After everything is closed, the second visit leads
  // straight to the pass.
  Tap(game, "Hud/Season/Button");
  game.Shot("prestige_info");
  EXPECT_TRUE(game.Shows("PrestigePopup/Pages/Info"));
  Tap(game, "PrestigePopup/Help");
  EXPECT_THAT(game.Texts("GenericInfoPopup"), Contains(HasSubstr("The Golden Pass opens")));
  game.Presentation().PopupManager->CloseAll();
  game.Wait(0.6);

  Tap(game, "Hud/Season/Button");
  game.Shot("prestige_pass");
  Tap(game, "Pass/Column/Lower");
  EXPECT_THAT(SentCommands("Milestone:"), ElementsAre(R"(Milestone:Collect {"MilestoneId":21})"))
      << "no bubble, nothing doubled";
  const std::int32_t gems = Gems(game);
  Tap(game, "Pass/GetPass");
  Tap(game, "EventPassPopup/Buy");
  // This confirmation and the pack popup below may or may not come up, so both are handled only
  // when shown.
  if (game.Shows("ConfirmationPopup")) Tap(game, "ConfirmationPopup/Gems");
  Await(game, "Pass/Left/Owned");
  if (game.Shows("PackReceivedPopup")) game.Presentation().PopupManager->CloseActual();
  game.Wait(3);
  game.Shot("prestige_owned");
  Tap(game, "Pass/Column/Upper");
  // The pass costs 250 gems and the upper row's milestone gives 25, so the balance falls by 225.
  EXPECT_EQ(Gems(game), gems - 250 + 25);
}

TEST_F(SocialTest, AWindowThatSellsASeasonsPassGoesWithTheSeason) {
  Game& game = Play(R"({"player": {"PlayerLevel": 10}, "events": {"Events": []}, "competitions": []})");
  game.Skip(24 * 3600 + 60);
  Await(game, "Hud/Season/Button");
  game.Wait(3);
  game.Presentation().PopupManager->CloseAll();
  game.Wait(0.6);
  Tap(game, "Hud/Season/Button");
  SelectTab(game, PrestigeTabs::RewardsWithPass);
  Tap(game, "Pass/GetPass");
  const auto season = game.Get<IPrestigeModel>()->Get(PrestigeTypes::AD_HOC);
  // Jumps to one second before the end, measured on the server's clock. Both windows must survive
  // that moment; three seconds later the shop window and the season popup under it must be gone.
  game.Skip((season->Availability.EndsAt - game.Presentation().ServerTime()).TotalSeconds() - 1);
  game.Step();
  game.Shot("pass_last_second");
  EXPECT_TRUE(game.Shows("EventPassPopup"));
  game.Wait(3);
  game.Shot("pass_over");
  EXPECT_FALSE(game.Shows("EventPassPopup") || game.Shows("PrestigePopup"));
}

TEST_F(SocialTest, TheProfileClaimsARankAndShowsLessOfOthers) {
  // The entry with DefinitionId -1 carries the totals of the other two: 30 + 5 = 35 progress and 3
  // + 1 = 4 wins. Company value 1500 is well past the 500 asked, so a rank is ready to be claimed.
  Game& game =
      Play(R"({"player": {"Company": {"Rank": 1, "Value": 1500, "Stats": [{"Type": "ship_accept", "Progress": 45}]}},
      "placements": {"Competition": [{"DefinitionId": 2, "Progress": 30, "Count": 3}, {"DefinitionId": 1, "Progress": 5, "Count": 1},
                                     {"DefinitionId": -1, "Progress": 35, "Count": 4}]}})");
  OpenOwnProfile(game);
  game.Shot("profile");
  SelectTab(game, ProfileTabs::Rank);
  game.Shot("profile_rank");
  EXPECT_EQ(game.FindAll("Ranks/Stat").size(), 5u);
  EXPECT_EQ(*Rows(game, "Ranks/Stat/Score").front()->GetComponent<Text>()->Value, "45");
  EXPECT_THAT(game.Texts("Ranks/Bar"), ElementsAre("1500 / 500"));
  SelectTab(game, ProfileTabs::Competitions);
  game.Shot("profile_competitions");
  EXPECT_THAT(game.Texts("Trophies/Value"), ElementsAre("35"));
  // The total comes first and the rest follow by definition id, although the state lists them as
  // 2, 1, -1.
  EXPECT_THAT(game.Texts("Showcase"), ElementsAre("4x", "Total", "1x", testing::_, "3x", testing::_));

  SelectTab(game, ProfileTabs::Rank);
  game.Tap("Ranks/Claim");
  // One claim raises the rank by one, even with 1500 of 500 at hand. The bar then stands at half,
  // so the button is dead until there is more.
  EXPECT_THAT(game.Texts("Ranks/RankLabel"), ElementsAre(StartsWith("Rank 2 / ")));
  EXPECT_FLOAT_EQ(game.Object("Ranks/Bar").GetComponent<Slider>()->Value, 0.5f);
  EXPECT_FALSE(CanTap(game, "Ranks/Claim"));

  // Initialises the open popup again for somebody else. Anything Init does not hide or reset would
  // still show the own profile's data.
  game.Find<ProfilePopupBehaviour>()->Init(
      {.SessionData = MakeShared<PlayerSessionData>(PlayerSessionData{.PlayerId = "9", .PlayerName = "Ada"})});
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("Ada"));
  EXPECT_FALSE(game.Shows("ProfilePopup/TabBar") || game.Shows("ProfilePopup/Edit"));
  EXPECT_FALSE(game.Shows("ProfilePopup/Player/Avatar")) << "it would be the last player's";
  EXPECT_THAT(game.Texts("ProfilePopup/Company"), IsEmpty()) << "it has none";
}

TEST_F(SocialTest, NameAndAvatarAreChosen) {
  Game& game = Play();
  OpenOwnProfile(game);
  Tap(game, "ProfilePopup/Edit");
  game.Shot("profile_edit");
  Tap(game, "ProfileEditPopup/Change");
  ASSERT_EQ(game.FindAll("Owned/Choice").size(), 4u);
  ASSERT_EQ(game.FindAll("Locked/Choice").size(), 1u);
  // Picks the third owned avatar and then taps a locked one. The command still carries id 3, so
  // the locked tap leaves the choice alone.
  game.Tap(*game.FindAll("Owned/Choice")[2]);
  Tap(game, "Locked/Choice");
  game.Shot("profile_avatars");
  Tap(game, "Picker/Apply");
  EXPECT_THAT(SentCommands("Player:ChangeAvatar"), ElementsAre(R"(Player:ChangeAvatar {"AvatarId":3})"));

  // Lengths from 5 to 20 are accepted, counted in UTF-16 units. The bird takes two, so "Gul" plus
  // a bird makes 5 and passes. "Möwe" is 4 units although it is 5 bytes in UTF-8, and 19 letters
  // plus a bird make 21.
  const std::pair<std::string, bool> names[] = {{"Gull", false},
                                                {"Gulls", true},
                                                {"Gul🐦", true},
                                                {"Möwe", false},
                                                {std::string(20, 'a'), true},
                                                {std::string(19, 'a') + "🐦", false}};
  for (const auto& [name, isFine] : names) {
    Write(game, "ProfileEditPopup/Field", name);
    EXPECT_EQ(CanTap(game, "ProfileEditPopup/Ok"), isFine) << name;
  }

  // A code the popup does not know gets the same text as a forbidden name. Maintenance differs,
  // because trying again later may help.
  const std::pair<std::int64_t, const char*> refusals[] = {
      {PlayerNamePopupBehaviour::PlayerNameVulgarismError, "not allowed"},
      {777, "not allowed"},
      {BackendErrorCodes::GameMaintenance, "try again"}};
  for (const auto& [code, text] : refusals) {
    Refuse("Bilge rat", code);
    Write(game, "ProfileEditPopup/Field", "Bilge rat");
    game.Tap("ProfileEditPopup/Ok");
    Await(game, "ProfileEditPopup/Ok");
    // The button stays dead while the request is on its way. Its return shows that the answer has
    // come and the warning can be read.
    ASSERT_TRUE(game.StepUntil([&] { return CanTap(game, "ProfileEditPopup/Ok"); })) << code;
    EXPECT_THAT(game.Texts("ProfileEditPopup/Warning"), ElementsAre(HasSubstr(text))) << code;
  }
  game.Shot("profile_name_refused");
  // The last refusal is still in force but matches the text "Bilge rat" alone, so this name goes
  // through.
  Write(game, "ProfileEditPopup/Field", "Captain Gull");
  game.Tap("ProfileEditPopup/Ok");
  Await(game, "ProfileEditPopup", false);
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("Captain Gull"));

  game.Presentation().PopupManager->Open<PlayerNamePopupBehaviour>();
  game.Wait(0.6);
  game.Shot("name");
  // Confirming the name the player already has closes the popup without a request, so the count
  // taken here must not move.
  const auto asked = Asked("Player:ChangeName");
  Tap(game, "PlayerNamePopup/Ok");
  EXPECT_FALSE(game.Shows("PlayerNamePopup"));
  EXPECT_EQ(Asked("Player:ChangeName"), asked);
}

TEST_F(SocialTest, AGuildIsFoundedAndLeft) {
  Game& game = Play();
  Tap(game, "Hud/Guild");
  EXPECT_FALSE(game.Shows("GuildPopup/ChatTab") || game.Shows("Management/Leave"));
  Write(game, "Management/Field", "  ");
  Tap(game, "Management/Create");
  EXPECT_EQ(Asked("Guild:Create"), 0);

  // Only joining is refused. The field keeps "Gulls" after the error, and the Create tap below
  // uses it without writing it again.
  Refuse("Guild:Join", 777);
  Write(game, "Management/Field", "Gulls");
  game.Tap("Management/Join");
  Await(game, "Management/Error");
  game.Shot("guild_management");
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("Guild command GuildJoinAsyncInput  returned error: ")));
  _log.Clear();

  EXPECT_THAT(game.Texts("GuildPopup/Title"), ElementsAre("Guild"));
  game.Tap("Management/Create");
  Await(game, "GuildPopup/Chat");
  EXPECT_THAT(game.Texts("GuildPopup/Title"), ElementsAre("Gulls"));
  Tap(game, "GuildPopup/ManagementTab");
  game.Shot("guild_member");
  EXPECT_THAT(game.Texts("Management/Id"), ElementsAre("guild-1001-1"));
  EXPECT_FALSE(game.Shows("Management/Create"));

  Tap(game, "Management/Leave");
  game.Shot("guild_leave");
  EXPECT_THAT(game.Texts("ConfirmationPopup/Body"),
              ElementsAre(testing::AllOf(HasSubstr("Gulls"), HasSubstr("guild-1001-1"))));
  // Closing the question is not an answer: no request may go out, and the player is still a member
  // for LeaveGuild below.
  Tap(game, "ConfirmationPopup/Close");
  EXPECT_EQ(Asked("Guild:Leave"), 0);
  LeaveGuild(game);

  // Types through the input system and returns the whole field, so leftovers from earlier text
  // would show up in the result. One step is needed for the field to take in what was typed.
  const auto written = [&](const std::string& typed) {
    Input::Get().Typed = typed;
    game.Step();
    return *game.Object("Management/Field").GetComponent<TextInput>()->Text;
  };
  Tap(game, "Management/Field");
  EXPECT_EQ(written("guide"), "guide") << "nothing is left of the last name";
  Tap(game, "GuildPopup/Close");
  Tap(game, "Hud/Guild");
  EXPECT_EQ(written("guild-1001-1"), "guild-1001-1") << "in place of what was not sent";
  // Lifts the refusal set at the start. The field now holds the guild's id, and joining by it
  // leads back to the guild named "Gulls".
  Refuse("Guild:Join", 0);
  game.Tap("Management/Join");
  Await(game, "GuildPopup/Chat");
  EXPECT_THAT(game.Texts("GuildPopup/Title"), ElementsAre("Gulls"));
}

// The slash makes the id unfit as the name of a chat room. Sending a line must then do no harm,
// and the player must still be able to leave; LeaveGuild holds the actual check.
TEST_F(SocialTest, AGuildWhoseIdNamesNoChatRoomStillHasItsPopup) {
  Game& game = Play(R"({"guild": {"Id": "North/South", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  Write(game, "Chat/Field", "Ahoy");
  Tap(game, "Chat/Send");
  Tap(game, "GuildPopup/ManagementTab");
  LeaveGuild(game);
}

TEST_F(SocialTest, TheChatIsInOrderMarksWhatIsNewAndShowsTagsAsTyped) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  EXPECT_TRUE(game.Shows("Chat/Nothing"));
  game.Shot("guild_chat_empty");
  ChatRoom& room = game.Presentation().CloudServicesManager().AddOrGetGuildChatRoom("guild-1");
  // Waits for the messages to arrive and then reads the first text of each log entry in order,
  // dividers included.
  const auto log = [&] {
    game.Wait(4);
    std::vector<std::string> lines;
    for (const auto& entry : game.Object("Log/Content").GetComponentsInChildren<GuildChatPopupLogBaseBehaviour>())
      lines.push_back(*entry->Object().GetComponentInChildren<Text>()->Value);
    return lines;
  };
  // The last argument sets the message's time: -120 sorts before -60, whatever the order of
  // sending. Two messages with the same time keep the order in which they were sent.
  room.SendDebugMessage("second", "7", -60);
  room.SendDebugMessage("first", "8", -120);
  room.SendDebugMessage("third", "7", -60);
  EXPECT_THAT(log(), ElementsAre("<color=red>8</color> first", HasSubstr("second"), HasSubstr("third")));
  EXPECT_FALSE(game.Shows("Chat/Nothing"));

  Tap(game, "GuildPopup/Close");
  // Sent while the popup is closed, so the divider must stand before it on the next visit. The
  // size tag has to lose its effect but keep its letters; the height check below would fail if it
  // still enlarged the line.
  room.SendDebugMessage("<size=300>x", "7", 0);
  Tap(game, "Hud/Guild");
  EXPECT_THAT(log(), ElementsAre(testing::_, testing::_, HasSubstr("third"), "New messages",
                                 testing::AllOf(HasSubstr("size=300>x"), testing::Not(HasSubstr("<size")))));
  game.Shot("guild_chat");
  EXPECT_LT(game.FindAll("Log/Words").back()->GetComponent<Text>()->PreferredHeight(), 40);

  Write(game, "Chat/Field", "Ahoy");
  game.Tap("Chat/Send");
  game.Tap("Chat/Field");
  Write(game, "Chat/Field", "Belay");
  // The first line goes out by the button and this one by the Enter key; both ways have to send
  // and empty the field.
  game.Press(Key::Enter);
  // Three early lines, the one with the tag and two of the player's own make 6, so the divider is
  // gone by now.
  EXPECT_EQ(log().size(), 6u);
  game.Shot("guild_chat_own");
  std::vector<std::string> own;
  for (const auto& words : game.FindAll("Log/Mine/Words")) own.push_back(*words->GetComponent<Text>()->Value);
  EXPECT_THAT(own, ElementsAre(HasSubstr("Ahoy"), HasSubstr("Belay")));
  EXPECT_EQ(*game.Object("Chat/Field").GetComponent<TextInput>()->Text, "");
  Write(game, "Chat/Field", "  ");
  game.Tap("Chat/Send");
  EXPECT_EQ(log().size(), 6u) << "nothing was said";
}

TEST_F(SocialTest, ALineLongerThanItsFieldLeavesItAsItWas) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  // Both the label and its starting place are kept across closing and reopening, which relies on
  // the popup being reused rather than built anew.
  const RectTransform& label = game.Object("Chat/Field").GetComponent<TextInput>()->Label->GetRect();
  const Vector2 place = label.AnchoredPosition();
  game.Tap("Chat/Field");
  Input::Get().Typed = std::string(80, 'w');
  game.Step();
  // A text wider than the field pushes the label to the left so that the end being typed stays
  // visible. Sending empties the field and must bring the label back.
  EXPECT_LT(label.AnchoredPosition().x, place.x) << "its end is in view";
  Tap(game, "Chat/Send");
  Tap(game, "GuildPopup/Close");
  Tap(game, "Hud/Guild");
  EXPECT_EQ(label.AnchoredPosition(), place);
}

TEST_F(SocialTest, WhoeverReachesTheTopOfTheChatIsBroughtAPageASecond) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  Tap(game, "GuildPopup/Close");
  ChatRoom& room = game.Presentation().CloudServicesManager().AddOrGetGuildChatRoom("guild-1");
  for (int i = 1; i <= 25; ++i) room.SendDebugMessage("line " + std::to_string(i), "7", i - 100);
  game.Wait(0.5);
  Tap(game, "Hud/Guild", 2);
  const auto lines = [&] {
    std::vector<std::string> shown;
    for (const auto& words : game.FindAll("Log/Words")) shown.push_back(*words->GetComponent<Text>()->Value);
    return shown;
  };
  // The mouse has to be over the log for the wheel to reach it, and the scroll is set anew for
  // every step.
  const auto turnWheel = [&] {
    for (int i = 0; i < 20; ++i) {
      Input::Get().MoveMouse({640, 400});
      Input::Get().Scroll = {0, 1};
      game.Step();
    }
  };
  EXPECT_EQ(lines().size(), 10u);
  turnWheel();
  game.Step(20);
  EXPECT_THAT(lines().front(), HasSubstr("line 7"));
  game.Shot("guild_chat_older");
  game.Wait(2);
  EXPECT_THAT(lines().front(), HasSubstr("line 7")) << "the view stays where it was";
  // 1 is the top of the log. Being there again and pulling further brings the remaining page,
  // after which the 25 lines must stand in order with no gap and no repeat.
  game.Object("Chat/Log").GetComponent<ScrollView>()->SetNormalizedPosition(Vertical, 1);
  game.Drag({640, 480}, {640, 300});
  game.Wait(2);
  const std::vector<std::string> all = lines();
  ASSERT_EQ(all.size(), 25u);
  for (std::size_t i = 0; i < all.size(); ++i) EXPECT_THAT(all[i], testing::EndsWith("line " + std::to_string(i + 1)));
}

TEST_F(SocialTest, WhoWritesSeesTheirLineWhereverTheyHaveScrolled) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  ChatRoom& room = game.Presentation().CloudServicesManager().AddOrGetGuildChatRoom("guild-1");
  const auto log = game.Object("Chat/Log").GetComponent<ScrollView>();
  // Sends a line and tells whether its middle lies between the lower and the upper edge of the
  // viewport. The text is matched by its ending because the log puts more in front of it. A line
  // that is not in the log counts as not seen.
  const auto write = [&](const std::string& line) {
    Write(game, "Chat/Field", line);
    Tap(game, "Chat/Send", 4);
    const auto lines = game.FindAll("Log/Mine/Words");
    const auto own = std::ranges::find_if(
        lines, [&](const auto& words) { return words->template GetComponent<Text>()->Value->ends_with(line); });
    if (own == lines.end()) return false;
    const float middle = (*own)->GetTransform().Position().y;
    return middle > log->Viewport->WorldCorners()[0].y && middle < log->Viewport->WorldCorners()[1].y;
  };
  for (int i = 1; i <= 15; ++i) room.SendDebugMessage("past " + std::to_string(i), "7", i - 100);
  game.Wait(4);
  log->SetNormalizedPosition(Vertical, 0.8f);
  EXPECT_TRUE(write("Ahoy"));
  game.Shot("guild_chat_scrolled");

  // These messages carry times well in the future, so the player's next line sorts in ahead of
  // them. Jumping to the bottom of the log would miss it; the view has to go to the line itself.
  for (int i = 1; i <= 15; ++i) room.SendDebugMessage("before the clock was set back", "7", i + 1000);
  game.Wait(4);
  EXPECT_TRUE(write("Belay"));
  game.Shot("guild_chat_clock");
}

/// The three story quests and the factory quest of the first region.
std::string Bay(int milestone, int progress, std::string_view lighthouse) {
  // The lighthouse argument is a raw piece of JSON for the quest at location 1, which the tests
  // are about. The other three quests share one milestone and progress: Bay(9, 99, ...) has them
  // done, Bay(0, 0, ...) not begun.
  std::string others;
  for (const auto& [type, location] : {std::pair(2, 2), {2, 3}, {3, 9}}) {
    others += fmt::format(R"(, {{"RegionQuestType": {}, "JobLocationId": {}, "Milestone": {}, "Progress": {}}})", type,
                          location, milestone, progress);
  }
  return fmt::format(R"({{"regions": {{"RegionProgressions": [{{"RegionId": 1,
      "Quests": [{{"RegionQuestType": 2, "JobLocationId": 1, {}}} {}]}}]}}}})",
                     lighthouse, others);
}

TEST_F(SocialTest, TheQuestLogHandsOutMilestonesInTurn) {
  Game& game = Play(Bay(0, 0, R"("Progress": 2)"));
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(1, {});
  game.Wait(4);
  Tap(game, "Hud/Quests");
  game.Shot("quests_summary");
  // Progress 2 with nothing collected leaves two milestones to claim, and the badge counts them.
  EXPECT_THAT(game.Texts("QuestLogPopup/Tabs/Badge"), ElementsAre("2"));
  EXPECT_FALSE(game.Shows("Summary/Bubble"));
  Tap(game, "Regions/Next");
  Tap(game, "Regions/Previous");
  game.Tap(*Rows(game, "Summary/QuestRow").front());
  game.Wait(0.3);
  game.Shot("quests_card");
  EXPECT_FALSE(game.Shows("QuestLogPopup/Regions"));
  EXPECT_FLOAT_EQ(game.Find<QuestLogCardBehaviour>()->QuestProgressBar->Value, 0.65f);
  const auto x = [](const SceneObject& object) { return object.GetTransform().AsRect()->AnchoredPosition().x; };
  EXPECT_NEAR(x(*game.FindAll("Milestones/Milestone").back()), 0.45 * 720, 0.01);

  // The bubble stands over the next milestone to claim and moves on after each one: 5 gems at the
  // first, 10 at the second. The third is not reached, so bubble and badge then vanish.
  for (const auto& [index, gems] : {std::pair(0u, "5"), {1u, "10"}}) {
    EXPECT_FLOAT_EQ(x(game.Object("Quest/Bubble")), x(*game.FindAll("Milestones/Milestone")[index]));
    Tap(game, "Quest/Bubble/Claim");
    EXPECT_THAT(game.Texts("RewardReceivedPopup"), Contains(gems));
    Await(game, "RewardReceivedPopup", false);
  }
  EXPECT_FALSE(game.Shows("Quest/Bubble") || game.Shows("QuestLogPopup/Tabs/Badge"));
  EXPECT_EQ(SentCommands("Region:Quest:CollectMilestone").size(), 2u);
}

TEST_F(SocialTest, ALongQuestScrollsToItsNextMilestone) {
  // Swaps the quest's milestones for eleven that ask n * n, from 1 to 121, and does so before Play
  // starts the game. With 5 collected and progress 40, the sixth at 36 can be claimed but the
  // seventh at 49 cannot.
  ChangeGameData(_folder, R"(
    DELETE FROM region_quest_milestone_v2 WHERE job_location_id = 1;
    WITH RECURSIVE step (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM step WHERE n < 11)
    INSERT INTO region_quest_milestone_v2 (region_id, type, job_location_id, milestone, milestone_count, rewards)
    SELECT 1, 2, 1, n, n * n, '{"Items": [{"Id": 8, "Value": 2, "Amount": 5}]}' FROM step;)");
  Game& game = Play(Bay(9, 99, R"("Milestone": 5, "Progress": 40)"));
  game.Presentation().PopupManager->Open<QuestLogPopupBehaviour>()->Init(1, RegionQuestType::StoryJob, 1);
  game.Wait(0.6);
  game.Shot("quests_long");
  const auto tiles = game.FindAll("Milestone/Tile");
  ASSERT_EQ(tiles.size(), 11u);
  // The right edge of a tile may touch but not pass the left edge of the next. Spacing purely by
  // count would crowd the first ones, since 1 and 4 lie close together on a scale up to 121.
  for (std::size_t i = 1; i < tiles.size(); ++i) {
    EXPECT_LE(tiles[i - 1]->GetTransform().AsRect()->WorldCorners()[3].x,
              tiles[i]->GetTransform().AsRect()->WorldCorners()[0].x);
  }
  Tap(game, "Quest/Bubble/Claim");
  EXPECT_EQ(SentCommands("Region:Quest:CollectMilestone").size(), 1u);
}

TEST_F(SocialTest, TheLastMilestoneWaitsForItsTime) {
  // The goal of the last milestone is reached, but CompleteTime lies 30 minutes ahead. Until then
  // the bubble is shown with a dead button and no badge; the 1800 seconds skipped bring both to
  // life.
  Game& game = Play(Bay(9, 99, R"("Milestone": 2, "Progress": 3, "CompleteTime": "@00:30:00")"));
  game.Presentation().PopupManager->Open<QuestLogPopupBehaviour>()->Init(1, RegionQuestType::StoryJob, 1);
  game.Wait(0.6);
  EXPECT_EQ(game.FindAll("QuestLogPopup/Tabs/Tab").size(), 4u) << "no summary at the station";
  EXPECT_FALSE(CanTap(game, "Quest/Bubble/Claim") || game.Shows("QuestLogPopup/Tabs/Badge"));
  game.Skip(1800);
  game.Wait(2);
  EXPECT_TRUE(CanTap(game, "Quest/Bubble/Claim") && game.Shows("QuestLogPopup/Tabs/Badge"));
}

TEST_F(SocialTest, AFinishedRegionPaysFromItsSummary) {
  Game& game = Play(Bay(9, 99, R"("Milestone": 3, "Progress": 3)"));
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(1, {});
  game.Wait(4);
  Tap(game, "Hud/Quests");
  game.Shot("quests_finished");
  const std::int32_t gems = Gems(game);
  // The region's gems are credited with this tap, before the safe has been opened on screen. What
  // follows merely shows what came with it.
  game.Tap("Summary/Bubble/Claim");
  EXPECT_EQ(Gems(game), gems + 100);
  EXPECT_FALSE(game.Shows("Summary/Bubble"));
  EXPECT_THAT(SentCommands("Region:Progression"), ElementsAre(R"(Region:Progression:Collect {"RegionId":1})"));

  Await(game, "ContainerPopup/Hint");
  // Taps the middle of the screen until the safe is open and can be collected. The limit of 30
  // keeps a safe that does not open from holding up the test for good.
  for (int i = 0; i < 30 && !game.Shows("ContainerPopup/Collect"); ++i) {
    game.TapAt({640, 360});
    game.Wait(0.6);
  }
  Tap(game, "ContainerPopup/Collect");
  Await(game, "RewardReceivedPopup");
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), IsSupersetOf({"Heart of the Bay", "100"}))
      << "what came with the safe";
}

}  // namespace
