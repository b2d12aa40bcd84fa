#include <fmt/format.h>

#include "app/managers/CloudServicesManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "engine/ui/TextInput.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/quests/QuestLogCards.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "ui/popups/quests/TaskRewardElementBehaviour.h"
#include "ui/social/GuildPopupChatTabBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsSupersetOf;
using testing::StartsWith;

namespace {

class SocialTest : public GameTest {
 protected:
  static void Tap(Game& game, std::string_view path, double seconds = 0.6) {
    game.Tap(path);
    game.Wait(seconds);
  }
  static void Await(Game& game, std::string_view path, bool isShown = true) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(path) == isShown; }, 400)) << path;
    game.Wait(0.6);
  }
  /// From the top of the screen down.
  static std::vector<Ref<SceneObject>> Rows(Game& game, std::string_view path) {
    auto rows = game.FindAll(path);
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->GetTransform().Position().y; });
    return rows;
  }
  static std::int32_t Gems(Game& game) { return game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Gems); }
  static void Write(Game& game, std::string_view path, const std::string& text) {
    game.Object(path).GetComponent<TextInput>()->Text = text;
  }
  static bool CanTap(Game& game, std::string_view path) {
    return game.Object(path).GetComponent<Button>()->Interactable;
  }
  static void OpenOwnProfile(Game& game) {
    game.Presentation().PopupManager->Open<ProfilePopupBehaviour>()->Init(game.Get<IPlayerModel>()->GetPlayer());
    game.Wait(0.6);
  }
  static void SelectTab(Game& game, const std::string& id) {
    game.Tap(*game.Find<TabbedPopup>()->GetButton(id));
    game.Wait(0.6);
  }

  std::vector<std::string> Sent(std::string_view prefix) {
    std::vector<std::string> commands = SentCommands();
    std::erase_if(commands, [&](const std::string& command) { return !command.starts_with(prefix); });
    return commands;
  }
  std::ptrdiff_t Asked(std::string_view text) {
    return std::ranges::count_if(Server().Requests(), [&](const auto& request) {
      return (request.Path + request.Body).find(text) != std::string::npos;
    });
  }
  void Refuse(std::string text, std::int64_t code) {
    Server().Spoil([=](const server::Request& request) {
      return server::AnswerFault{.ErrorCode = (request.Path + request.Body).find(text) != std::string::npos ? code : 0};
    });
  }
};

TEST_F(SocialTest, AnAchievementPaysOneLevelAtATime) {
  Game& game = Play(R"({"achievements": [{"AchievementId": "train_dispatch", "Level": 1, "Progress": 150},
                                         {"AchievementId": "job_collect", "Level": 4, "Progress": 400}]})");
  const std::int32_t gems = Gems(game);
  Tap(game, "Hud/Achievements");
  game.Shot("achievements");
  EXPECT_THAT(game.Texts("Medals"), Contains("Send trains 50 times"));
  EXPECT_EQ(game.FindAll("Medals/Done").size(), 1u);

  Tap(game, "Medals/Collect");
  EXPECT_EQ(Gems(game), gems + 10);
  EXPECT_THAT(game.Texts("Medals"), Contains("150/200"));
  EXPECT_FALSE(game.Shows("Medals/Collect"));
  EXPECT_THAT(Sent("Achievement:"), ElementsAre(R"(Achievement:Collect {"AchievementId":"train_dispatch"})"));
}

TEST_F(SocialTest, GoalsFillThePriceOfTheirListsReward) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 31, "Amount": 1}]},
    "task_lists": [{"TaskListId": "tutorial", "Type": "tutorial",
      "TaskListReward": {"RequiredItem": {"Id": 8, "Value": 31, "Amount": 4},
                         "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 20}]}},
      "Tasks": [{"Id": "a", "Type": "job_collect", "Progress": 7, "RequiredProgress": 5, "AvailableTo": "@1.00:00:00",
                 "Reward": {"Items": [{"Id": 8, "Value": 31, "Amount": 3}]}}]}]})");
  Stage(game, R"({"Name": "Count", "Components": [{"Type": "AchievementPopupNotificationBehaviour", "Notification": 3,
      "TaskListType": "tutorial", "Badge": "#Dot", "Counter": "#Number"}],
      "Children": [{"Template": "templates/ui/BadgeDot"}]})");
  EXPECT_THAT(game.Texts("Screens/Count/Dot"), ElementsAre("1"));
  Tap(game, "Hud/Achievements");
  SelectTab(game, "goals");
  game.Shot("goals");
  const auto lit = [&] {
    std::vector<bool> units;
    for (const auto& unit : game.FindAll("Price/Unit")) units.push_back(!*unit->GetComponent<Image>()->Material);
    return units;
  };
  EXPECT_THAT(lit(), ElementsAre(true, false, false, false));
  EXPECT_FALSE(CanTap(game, "Goals/Side/Claim"));
  EXPECT_THAT(game.Texts("Goals/Task"), IsSupersetOf({"Finish 5 jobs", "5/5"}));
  EXPECT_EQ(game.FindAll("Task/Unit").size(), 3u);

  Tap(game, "Task/Collect", 1);
  EXPECT_THAT(lit(), ElementsAre(true, true, true, true));
  Tap(game, "Goals/Side/Claim");
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), Contains("20"));
  EXPECT_EQ(Gems(game), 20);
}

/// Runs for an hour; every one of its ten places wins as many gems as its number.
std::string Contest(int level, std::string_view start = "@00:00:00") {
  std::string rewards;
  for (int place = 1; place <= 10; ++place)
    rewards += fmt::format(R"({}{{"Items": [{{"Id": 8, "Value": 2, "Amount": {}}}]}})", place > 1 ? "," : "", place);
  return fmt::format(R"({{"player": {{"PlayerLevel": {}, "PlayerName": "<b>Gull"}}, "competitions": [{{
      "CompetitionId": "1", "PresentationDataId": 4, "Type": 1, "StartsAt": "{}", "EnrolmentAvailableTo": "@01:00:00",
      "FinishesAt": "@01:00:00", "ExpiresAt": "@02:00:00", "Rewards": [{}]}}]}})",
                     level, start, rewards);
}

TEST_F(SocialTest, ACompetitionIsJoinedRankedAndRewarded) {
  Game& game = Play(Contest(3, "@00:10:00"));
  Tap(game, "Hud/Competition", 2);
  game.Shot("competition_info");
  EXPECT_THAT(game.Texts("Info/StartsIn"), ElementsAre(StartsWith("Starts in 9m")));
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
  const ProgressList ranked = game.Get<ICompetitionModel>()->GetActualPlayerProgressList("1");
  ASSERT_GT(ranked.size(), 1u);
  EXPECT_EQ(game.Object("Rankings/List/Content").Children().size(), 10u);

  game.Skip(3000);
  game.Wait(3);
  SelectTab(game, "competition_rankings");
  Await(game, "Rank/Claim");
  game.Shot("competition_claim");
  EXPECT_FALSE(game.Find<TabbedPopup>()->GetButton("competition_tasks")->IsActive());
  const auto ownName = game.Object("Rank/Claim").Parent()->Find("Name");
  EXPECT_FALSE(*ownName->GetComponent<Text>()->Markup);
  game.Tap(*ownName);
  game.Shot("competition_bubble");
  Tap(game, "Bubble/Profile");
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("<b>Gull"));
  Tap(game, "ProfilePopup/Close");
  Tap(game, "Bubble/Hide");

  const std::int32_t gems = Gems(game);
  Tap(game, "Rank/Claim", 2);
  Tap(game, "ClaimGiftPopup/Claim", 1);
  Await(game, "RewardReceivedPopup");
  EXPECT_FALSE(game.Shows("CompetitionPopup"));
  EXPECT_EQ(Gems(game), gems + std::ssize(ranked));
  Await(game, "RewardReceivedPopup", false);
  Tap(game, "Hud/Competition", 1);
  EXPECT_THAT(game.Texts("Rank/Claim"), ElementsAre("Claimed"));
  EXPECT_FALSE(CanTap(game, "Rank/Claim"));
}

TEST_F(SocialTest, ARefusedJoinClosesTheCompetition) {
  Game& game = Play(Contest(1));
  Refuse("Competition:StartPlaying", 777);
  Tap(game, "Hud/Competition", 0.1);
  ASSERT_TRUE(game.Shows("CompetitionPopup"));
  Await(game, "CompetitionPopup", false);
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("SendJoinEventRequest failed: ")));
  _log.Clear();
}

TEST_F(SocialTest, ASeasonOpensOnItsLeaderboardAndClosesAtItsEnd) {
  Game& game = Play(R"({"player": {"PlayerLevel": 40}, "prestige": [{"DefinitionId": 1, "ActivationDate": "@00:00:00",
      "StartDate": "@00:00:00", "EndDate": "@00:30:00", "ExpirationDate": "@01:00:00"}]})");
  game.Wait(5);
  game.Presentation().PopupManager->CloseAll();
  Await(game, "Hud/Prestige/Button");
  game.Object("Hud/Prestige/Button").GetComponent<Button>()->Click();  // it may lie beyond the end of its column
  Await(game, "Rankings/Loading", false);
  game.Shot("prestige_rankings");
  EXPECT_GT(game.Get<ICompetitionModel>()->GetActualPlayerProgressList("2").size(), 1u);
  EXPECT_FALSE(game.Shows("PrestigePopup/Season"));
  EXPECT_EQ(game.FindAll("PrestigePopup/TabBar/Tab").size(), 2u);
  SelectTab(game, PrestigeTabs::Rewards);
  game.Shot("prestige_rewards");
  EXPECT_TRUE(game.Shows("PrestigePopup/Season"));

  game.Skip(1800);
  Await(game, "PrestigePopup", false);
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("The season has ended."));
}

TEST_F(SocialTest, ASeasonWithoutLeaderboardTellsItsStoryOnce) {
  Game& game = Play();
  const Row<PrestigeDefinition> row = game.Presentation().Definitions().Get<PrestigeDefinition>(1);
  auto& changed = const_cast<PrestigeDefinition&>(*row);  // the sample data has no such season
  changed.PrestigeType = PrestigeTypes::AD_HOC;
  const_cast<std::vector<std::int32_t>&>(changed.MilestoneIds()) = {1, 2};
  const auto season = MakeShared<PrestigeData>(
      MakeShared<PrestigeSessionData>(PrestigeSessionData{.DefinitionId = 1, .EndDate = DateTime::MaxValue()}), row);
  for (const std::string page : {"Info", "Pass", "Pass"}) {
    game.Presentation().PopupManager->Open<PrestigePopupBehaviour>()->Init(season);
    game.Wait(0.6);
    game.Shot("prestige_" + page);
    EXPECT_TRUE(game.Shows("PrestigePopup/Pages/" + page)) << page;
    Tap(game, "PrestigePopup/Close");
  }
}

TEST_F(SocialTest, TheProfileClaimsARankAndShowsLessOfOthers) {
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
  EXPECT_THAT(game.Texts("Showcase"), ElementsAre("4x", "Total", "1x", testing::_, "3x", testing::_));

  SelectTab(game, ProfileTabs::Rank);
  game.Tap("Ranks/Claim");
  EXPECT_THAT(game.Texts("Ranks/RankLabel"), ElementsAre(StartsWith("Rank 2 / ")));
  EXPECT_FLOAT_EQ(game.Object("Ranks/Bar").GetComponent<Slider>()->Value, 0.5f);
  EXPECT_FALSE(CanTap(game, "Ranks/Claim"));

  game.Find<ProfilePopupBehaviour>()->Init(
      {.SessionData = MakeShared<PlayerSessionData>(PlayerSessionData{.PlayerId = "9", .PlayerName = "Ada"})});
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("Ada"));
  EXPECT_FALSE(game.Shows("ProfilePopup/TabBar") || game.Shows("ProfilePopup/Edit"));
}

TEST_F(SocialTest, NameAndAvatarAreChosen) {
  Game& game = Play();
  OpenOwnProfile(game);
  Tap(game, "ProfilePopup/Edit");
  game.Shot("profile_edit");
  Tap(game, "ProfileEditPopup/Change");
  ASSERT_EQ(game.FindAll("Owned/Choice").size(), 4u);
  ASSERT_EQ(game.FindAll("Locked/Choice").size(), 1u);
  game.Tap(*game.FindAll("Owned/Choice")[2]);
  Tap(game, "Locked/Choice");
  game.Shot("profile_avatars");
  Tap(game, "Picker/Apply");
  EXPECT_THAT(Sent("Player:ChangeAvatar"), ElementsAre(R"(Player:ChangeAvatar {"AvatarId":3})"));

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

  Refuse("Bilge rat", PlayerNamePopupBehaviour::PlayerNameVulgarismError);
  Write(game, "ProfileEditPopup/Field", "Bilge rat");
  game.Tap("ProfileEditPopup/Ok");
  Await(game, "ProfileEditPopup/Warning");
  _log.Clear();
  Write(game, "ProfileEditPopup/Field", "Captain Gull");
  game.Tap("ProfileEditPopup/Ok");
  Await(game, "ProfileEditPopup", false);
  EXPECT_THAT(game.Texts("ProfilePopup/Player/Name"), ElementsAre("Captain Gull"));

  game.Presentation().PopupManager->Open<PlayerNamePopupBehaviour>();
  game.Wait(0.6);
  game.Shot("name");
  const auto asked = Asked("Player:ChangeName");
  Tap(game, "PlayerNamePopup/Ok");
  EXPECT_FALSE(game.Shows("PlayerNamePopup"));
  EXPECT_EQ(Asked("Player:ChangeName"), asked);
}

TEST_F(SocialTest, AGuildIsFoundedAndLeft) {
  Game& game = Play();
  game.Shot("hud");
  Tap(game, "Hud/Guild");
  EXPECT_FALSE(game.Shows("GuildPopup/ChatTab"));
  Write(game, "Management/Field", "  ");
  Tap(game, "Management/Create");
  EXPECT_EQ(Asked("Guild:Create"), 0);

  Refuse("Guild:Join", 777);
  Write(game, "Management/Field", "Gulls");
  game.Tap("Management/Join");
  Await(game, "Management/Error");
  game.Shot("guild_management");
  EXPECT_THAT(_log.Faults(), Contains(HasSubstr("Guild command GuildJoinAsyncInput  returned error: ")));
  _log.Clear();

  game.Tap("Management/Create");
  Await(game, "GuildPopup/Chat");
  Tap(game, "GuildPopup/ManagementTab");
  game.Tap("Management/Leave");
  Await(game, "GuildPopup/ChatTab", false);
}

TEST_F(SocialTest, TheChatIsInOrderMarksWhatIsNewAndShowsTagsAsTyped) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  Tap(game, "Hud/Guild");
  ChatRoom& room = CloudServicesManager::Of(game.Presentation()).AddOrGetGuildChatRoom("guild-1");
  const auto log = [&] {
    game.Wait(4);
    std::vector<std::string> lines;
    for (const auto& entry : game.Object("Log/Content").GetComponentsInChildren<GuildChatPopupLogBaseBehaviour>())
      lines.push_back(*entry->Object().GetComponentInChildren<Text>()->Value);
    return lines;
  };
  room.SendDebugMessage("second", "7", -60);
  room.SendDebugMessage("first", "8", -120);
  room.SendDebugMessage("third", "7", -60);
  EXPECT_THAT(log(), ElementsAre("<color=red>8</color> first", HasSubstr("second"), HasSubstr("third")));

  Tap(game, "GuildPopup/Close");
  room.SendDebugMessage("<size=300>x", "7", 0);
  Tap(game, "Hud/Guild");
  EXPECT_THAT(log(), ElementsAre(testing::_, testing::_, HasSubstr("third"), "New messages", HasSubstr("300")));
  game.Shot("guild_chat");
  EXPECT_LT(game.FindAll("Log/Words").back()->GetComponent<Text>()->PreferredHeight(), 40);

  Write(game, "Chat/Field", "Ahoy");
  game.Tap("Chat/Send");
  EXPECT_EQ(log().size(), 5u);
  EXPECT_THAT(game.Texts("Log/Mine/Words"), ElementsAre(HasSubstr("Ahoy")));
  EXPECT_EQ(*game.Object("Chat/Field").GetComponent<TextInput>()->Text, "");
}

/// The three story quests and the factory quest of the first region.
std::string Bay(int milestone, int progress, std::string_view lighthouse) {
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
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(1, false, false, false);
  game.Wait(4);
  Tap(game, "Hud/Quests");
  game.Shot("quests_summary");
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

  for (const auto& [index, gems] : {std::pair(0u, "5"), {1u, "10"}}) {
    EXPECT_FLOAT_EQ(x(game.Object("Quest/Bubble")), x(*game.FindAll("Milestones/Milestone")[index]));
    Tap(game, "Quest/Bubble/Claim");
    EXPECT_THAT(game.Texts("RewardReceivedPopup"), Contains(gems));
    Await(game, "RewardReceivedPopup", false);
  }
  EXPECT_FALSE(game.Shows("Quest/Bubble") || game.Shows("QuestLogPopup/Tabs/Badge"));
  EXPECT_EQ(Sent("Region:Quest:CollectMilestone").size(), 2u);
}

TEST_F(SocialTest, TheLastMilestoneWaitsForItsTime) {
  Game& game = Play(Bay(9, 99, R"("Milestone": 2, "Progress": 3, "CompleteTime": "@00:30:00")"));
  game.Presentation().PopupManager->Open<QuestLogPopupBehaviour>()->Init(1, RegionQuestType::StoryJob, 1);
  game.Wait(0.6);
  EXPECT_EQ(game.FindAll("QuestLogPopup/Tabs/Tab").size(), 4u) << "no summary at the station";
  EXPECT_FALSE(CanTap(game, "Quest/Bubble/Claim"));
  game.Skip(1800);
  game.Wait(2);
  EXPECT_TRUE(CanTap(game, "Quest/Bubble/Claim"));
}

TEST_F(SocialTest, AFinishedRegionPaysFromItsSummary) {
  Game& game = Play(Bay(9, 99, R"("Milestone": 3, "Progress": 3)"));
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(1, false, false, false);
  game.Wait(4);
  Tap(game, "Hud/Quests");
  game.Shot("quests_finished");
  const std::int32_t gems = Gems(game);
  game.Tap("Summary/Bubble/Claim");
  EXPECT_EQ(Gems(game), gems + 100);
  EXPECT_FALSE(game.Shows("Summary/Bubble"));
  EXPECT_THAT(Sent("Region:Progression"), ElementsAre(R"(Region:Progression:Collect {"RegionId":1})"));
}

}  // namespace
