/*
 * Drives the developer tools through a running game, mostly by opening the debug popup, tapping an
 * option by name and looking at the scene, the shown texts, the preferences, the files or the
 * captured log. Play gives most tests their game, while Choose, Enter and Click carry out the
 * steps they share. Where a test restarts the game, it first takes a reference to the old
 * BackendFacade and waits until that is empty and the start status is Loaded again. Tests that
 * cause errors on purpose check for them and often clear the log afterwards.
 */
#include <thread>

#include "app/main/DeveloperOverrides.h"
#include "app/main/MainContext.h"
#include "app/settings/SettingsManager.h"
#include "backend/facade/BackendFacade.h"
#include "debug/offers/ShopOfferTestMaster.h"
#include "debug/options/DebugChangeEnvironmentBehaviour.h"
#include "debug/options/DebugDistanceToCamera.h"
#include "debug/options/DebugOptions.h"
#include "debug/options/DebugPopupBehaviour.h"
#include "debug/options/RunningGame.h"
#include "debug/options/SecretDeveloperOptionsButtonBehaviour.h"
#include "debug/scenes/RegionLocationDebugBehaviour.h"
#include "debug/scenes/RegionSelectorBehaviour.h"
#include "debug/scenes/TrainTestSceneMaster.h"
#include "debug/testers/AutoTesterBehaviour.h"
#include "debug/testers/LABTest.h"
#include "engine/core/Random.h"
#include "engine/files/Files.h"
#include "engine/frame/Screen.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/preferences/Preferences.h"
#include "engine/ui/TextInput.h"
#include "engine/world/Camera.h"
#include "model/player/PlayerModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "utils/files/FileUtils.h"
#include "world/spawners/PathDebug.h"

using namespace testing;

namespace {

class DeveloperToolsTest : public GameTest {
 protected:
  // Opens the popup afresh for every option, so it does not matter whether the option before
  // closed it. The waits give the popup time to appear before the tap and the option time to act
  // after it.
  static void Choose(Game& game, const std::string& option) {
    DebugPopupBehaviour::Open();
    game.Wait(0.5);
    game.Tap("DebugPopup/" + option);
    game.Wait(0.5);
  }

  // Find names no object, so the field of the input popup has to be the text input it comes upon.
  // The text is set directly and takes effect with the tap on Submit.
  static void Enter(Game& game, const std::string& option, const std::string& text) {
    Choose(game, option);
    game.Find<engine::TextInput>()->Text = text;
    game.Tap("InputPopup/Submit");
    game.Wait(0.5);
  }

  // Presses the button itself instead of a point on the screen, so an entry need not be in view.
  // An index past the end throws from at().
  static void Click(Game& game, const std::string& list, std::size_t index) {
    game.FindAll(list + "/Entry").at(index)->GetComponent<engine::Button>()->Click();
  }
};

TEST_F(DeveloperToolsTest, TheTenthTapInARowOnTheVersionOpensThem) {
  Game& game = Play();
  // Nine taps must not open the tools, nor may they count towards the next round. If they did, the
  // first tap of the second round would be the tenth, and the check before its second tap would
  // fail.
  for (const int taps : {9, 10}) {
    game.Presentation().PopupManager->CloseAll();
    game.Wait(0.5);
    game.Presentation().PopupManager->Open<SettingsPopupBehaviour>();
    game.Wait(0.5);
    for (int i = 0; i < taps; ++i) {
      EXPECT_FALSE(game.Shows("DebugPopup"));
      game.Tap("SettingsPopup/Version");
    }
  }
  game.Wait(0.5);
  ASSERT_TRUE(game.Shows("DebugPopup"));
  EXPECT_FALSE(game.Shows("SettingsPopup"));
  EXPECT_THAT(game.Texts("DebugPopup"), Contains(game.Presentation().SessionInfo().DefinitionsData.Version));
  // The query holds a slash of its own, so it has to be cut off before the last segment is looked
  // for; otherwise the answer would be "b".
  EXPECT_EQ(DebugPopupBehaviour::LastPathSegment("https://host/files/data-7.sqlite?from=a/b"), "data-7.sqlite");

  for (const char* option : {"OfferPopups", "Shadows", "Trees", "Ids", "Fps", "LocalEffect", "OverlayEffect"}) {
    game.Tap(std::string("DebugPopup/") + option);
  }
  game.Wait(1.1);
  game.Shot("debug");
  EXPECT_THAT(game.Texts("OfferPopups"), ElementsAre("no_special_offer_popups <br> OFF"));  // tests begin with it on
  EXPECT_THAT(game.Texts("Fps/Plate"), ElementsAre("20 FPS"));
  EXPECT_EQ(engine::RenderSettings::Get().Shadows, engine::ShadowQuality::Off);
  EXPECT_FALSE(game.Presentation().SettingsManager->SessionTreeRendering);
  EXPECT_TRUE(game.Presentation().IsDebug());
  EXPECT_THAT(SentCommands(), Contains(StartsWith("PlayerFeature:Toggle")));
}

TEST_F(DeveloperToolsTest, APlayerIdAsksFirstAndARefusalLeavesTheGameRunning) {
  Game& game = Play();
  // Text that is not a whole number must not get as far as the question. The next entry shows that
  // blanks around a number are dropped and that a negative one is passed on, which leaves the
  // refusal to the server.
  Enter(game, "Impersonate", "12ab");
  EXPECT_FALSE(game.Shows("ConfirmationPopup"));
  Enter(game, "Impersonate", " -5 ");
  EXPECT_THAT(game.Texts("ConfirmationPopup"), Contains(EndsWith("player with ID -5?")));
  game.Tap("ConfirmationPopup/Confirm");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains("Cannot impersonate to PID -5!"));
  EXPECT_EQ(GetStartStatus(), StartStatus::Loaded);
  _log.Clear();
}

TEST_F(DeveloperToolsTest, AKnownPlayerIdStartsTheGameAgainInAForeignSession) {
  Game& game = Play();
  Enter(game, "Impersonate", game.Get<IPlayerModel>()->Id());
  // Taken before the confirmation, because the old game is still Loaded at that moment. Waiting
  // for the status alone would end at once, without a restart.
  const engine::Ref<BackendFacade> before = RunningGame().Backend();
  game.Tap("ConfirmationPopup/Confirm");
  ASSERT_TRUE(game.StepUntil([&] { return !before && GetStartStatus() == StartStatus::Loaded; }));
  EXPECT_TRUE(RunningGame().Backend()->IsForeignSession);
}

TEST_F(DeveloperToolsTest, TheConsoleTellsTheLastLinesOfTheLogOverEachStart) {
  Game& game = Play();
  const auto settings = engine::Engine::Get().GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment");
  settings->CurrentEnv->Logging = LogLevel::Error;  // a start says more than the console holds
  for (int starts = 0; starts < 2; ++starts) {
    const engine::Ref<BackendFacade> before = RunningGame().Backend();
    RunningGame().Restart();
    ASSERT_TRUE(game.StepUntil([&] { return !before && GetStartStatus() == StartStatus::Loaded; }));
    // Written after each start has finished. Finding both lines later shows that the console's
    // text outlives the restart between them.
    Log::Error("Start " + std::to_string(starts));
  }
  game.Wait(2);
  game.Tap("Console/Button");
  Log::Error("A <b>crane</b> is stuck\nby the quay");
  game.Step();
  game.Shot("console");
  // The console is one text with its lines joined by line breaks. The message keeps its own break
  // and its tags as written, and a single step is enough to show it while the console is open.
  EXPECT_THAT(game.Texts("Console/Lines"), ElementsAre("Start 0\nStart 1\nA <b>crane</b> is stuck\nby the quay"));
  _log.Clear();
  game.Tap("Console/Button");
  EXPECT_FALSE(game.Shows("Console/Lines"));
}

TEST_F(DeveloperToolsTest, AnEnvironmentNameCannotLeadToAnotherHost) {
  using Switch = DebugChangeEnvironmentBehaviour;
  Game& game = Play();
  const auto file = FileUtils::GetPersistentPath(Switch::CONFIG_FILE_NAME);
  EXPECT_EQ(Switch::DevelopmentUrl(""), "https://dev.dev.kelmoor.example/get-endpoints");
  // In a URL the slash ends the host and '#' turns the rest into a fragment, so this name, put at
  // the front of the host, would push the fixed domain out of it. That no file is written shows
  // the name was refused.
  Enter(game, "Environment", "elsewhere.example/#");
  EXPECT_FALSE(std::filesystem::exists(file));

  Switch::WriteConfigXml("https://first");
  // The second write has to replace the first. Its '&' and '<' mean something in XML, so they come
  // back unchanged only if they are escaped on writing.
  Switch::WriteConfigXml("https://second/?a=1&b=<2>");
  EXPECT_EQ(DeveloperOverrides::Read(file).value().ApiUrl, "https://second/?a=1&b=<2>");
  Choose(game, "RemoveConfig");
  game.Tap("DebugPopup/RemoveConfig");
  EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(DeveloperToolsTest, TheRandomTapperStopsAtAnErrorOfAnyThread) {
  Game& game = Play();
  for (int i = 0; i < 10000; ++i) {
    const engine::Vector2 tap = AutoTesterBehaviour::RandomPosition();
    ASSERT_TRUE(tap.x >= 0 && tap.x < engine::Screen::Width() && tap.y >= 0 && tap.y < engine::Screen::Height());
    // Read row by row, the position is a pixel index that is a multiple of ten: with a width of
    // 1920, the point (30, 2) is 30 + 2 * 1920 = 3870. This thins out the points but still spreads
    // them over the whole screen.
    ASSERT_EQ(static_cast<int>(tap.x + tap.y * engine::Screen::Width()) % 10, 0);
  }
  DebugPopupBehaviour::Open();
  game.Step();
  game.Object("DebugPopup/AutoTester").GetComponent<engine::Button>()->Click();
  Log::Warning("only a warning");
  game.Step(3);
  EXPECT_TRUE(AutoTesterBehaviour::Instance->AutoClickEnabled());
  // The join makes sure the error is written before the next check. The tester is still on there
  // and goes off with the following step, so it reacts within a frame and not inside the call that
  // logs.
  std::thread([] { engine::Logger::Write(engine::LogType::Error, "from a worker"); }).join();
  EXPECT_TRUE(AutoTesterBehaviour::Instance->AutoClickEnabled());
  game.Step();
  EXPECT_FALSE(AutoTesterBehaviour::Instance->AutoClickEnabled());
  _log.Clear();
}

TEST_F(DeveloperToolsTest, WhatAToolFindsOutIsLogged) {
  Game& game = Play();
  const engine::Ref<BackendFacade> before = RunningGame().Backend();
  RunningGame().Restart();  // the first start was a player's
  ASSERT_TRUE(game.StepUntil([&] { return !before && GetStartStatus() == StartStatus::Loaded; }));
  Choose(game, "Flight");
  Choose(game, "AutoTester");
  game.Press(engine::Key::F5);
  Choose(game, "Widgets");
  game.Tap("Stack");
  // Other lines may stand between these three, and their order does not matter.
  EXPECT_THAT(_log.Messages(), IsSupersetOf({HasSubstr("Id: "), HasSubstr("Latest popups:\n"), HasSubstr(" 0# ")}));
}

TEST_F(DeveloperToolsTest, TheViewerFindsLocomotivesInAnyCaseAndLeadsBack) {
  Game& game = Play();
  Choose(game, "Locomotives");
  // Capitals must find ids in small letters, and a match inside the id counts too. The list is
  // read before the next step, so the filter has to work as soon as the text is set.
  game.Find<engine::TextInput>()->Text = "HERON";
  EXPECT_THAT(game.Texts("AllTrainsPopup/Trains"), ElementsAre("heron", "night_heron"));
  game.Step();
  game.Tap("AllTrainsPopup/Entry");
  game.Wait(2);
  game.Shot("locomotives");
  game.Tap("AllTrainsPopup/Back");
  game.Wait(1);
  EXPECT_TRUE(game.Shows("Hud/Depot"));
}

TEST_F(DeveloperToolsTest, ATrainOfChosenVehiclesRunsInARegionAndIsKeptAsAPreset) {
  Game& game = Play();
  Choose(game, "Regions");
  Click(game, "RegionList", 0);
  const auto vehicles = game.Find<TestVehiclesBehaviour>();
  // The path is not there right after the click on the region, and the train needs it to run.
  ASSERT_TRUE(game.StepUntil([&] { return !vehicles->PathSelectorBehaviour->GetPath().first.empty(); }));
  EXPECT_TRUE(game.Find<RegionLocationDebugBehaviour>());

  const std::vector<std::string> wagons = game.Texts("Wagons");
  // A second click on a wagon takes it out again: the choice goes [2], [2,1], [2,1,0] and ends as
  // [2,0], in the order of the clicks.
  for (const std::size_t wagon : {2, 1, 0, 1}) Click(game, "Wagons", wagon);
  // The taps leave the repeat count at 2. The Save at the end comes while the preset has no name,
  // so it must store nothing; with a name, the key is "TestTrainsPresetManager" followed by that
  // name.
  for (const char* button : {"Fewer", "More", "More", "Save"}) game.Tap(button);
  engine::Preferences& preferences = engine::Engine::Get().GetPreferences();
  EXPECT_FALSE(preferences.HasKey("TestTrainsPresetManager"));
  game.Object("PresetName").GetComponent<engine::TextInput>()->Text = "Mine";
  game.Tap("Save");
  EXPECT_EQ(preferences.GetText("TestTrainsPresetManagerMine"), R"({"Item1":0,"Item2":[2,0],"Item3":2})");
  // Moves the count away from the saved 2, so that the click on the preset has something to
  // restore. The pair of wagons appearing twice in the spawned train shows that it did.
  game.Tap("More");
  Click(game, "Presets", 0);

  game.Tap("Spawn");
  const auto train = vehicles->TestTrains.at(0).Train();
  const auto first = HasSubstr(wagons.at(2));
  const auto second = HasSubstr(wagons.at(0));
  EXPECT_THAT(train->VehiclesPrefabs, ElementsAre(HasSubstr("TrainPrefabs"), first, second, first, second));
  ASSERT_TRUE(game.StepUntil([&] { return train->DistanceFromPathStart() > 200; }));
  game.Shot("train_tester");

  const auto wagon = game.Find<AITrainWagonBehaviour>();
  const float length = wagon->Length;
  // Every factor has to apply to the original length. Were they multiplied up, the result would be
  // 2 * 3 * 0.5 = 3 times the length instead of half.
  for (const float factor : {2.0f, 3.0f, 0.5f}) game.Find<TrainTestSceneMaster>()->SetWagonDistances(factor);
  EXPECT_FLOAT_EQ(wagon->Length, length / 2);

  game.Tap("ShowPath");
  const auto marker = game.Find<PathDebug>();
  ASSERT_TRUE(marker);
  game.Tap("Despawn");
  // The train has to be gone without another step, while its path marker may take a few more.
  EXPECT_FALSE(train);
  EXPECT_TRUE(game.StepUntil([&] { return !marker; }));
}

TEST_F(DeveloperToolsTest, OfTwoBuildingsAskedForAtOnceOnlyTheLastIsShown) {
  Game& game = Play();
  Choose(game, "Buildings");
  Click(game, "BuildingList", 0);
  // No step lies between the two clicks, so the second request comes before the first building can
  // have appeared. A first building that still arrived late would be a second child under the same
  // parent below.
  Click(game, "BuildingList", 1);
  const auto camera = game.Find<MouseOrbitImproved>();
  ASSERT_TRUE(game.StepUntil([&] { return camera->Target->Object().Name != "Middle"; }));
  game.Wait(0.5);
  game.Shot("buildings");
  EXPECT_EQ(camera->Target->Object().Parent()->Children().size(), 1U);
}

TEST_F(DeveloperToolsTest, AnEditedPackShowsAfterAReloadAndLeavesTheGameDataAlone) {
  Game& game = Play();
  Choose(game, "Offers");
  game.Tap("Edit");
  // Without a chosen offer there is nothing to edit, so the tool shows a hint in place of a card.
  EXPECT_THAT(game.Texts("Shown"), ElementsAre("Select a base offer first!"));
  Click(game, "Offers", 0);
  game.Step();
  game.Shot("wide-offer");
  // Corner 0 is on the left side and corner 3 on the right, so the two checks keep the card
  // between the choice column and the editing column without overlap.
  const auto cornersOf = [&](const char* path) { return game.Object(path).GetTransform().AsRect()->WorldCorners(); };
  EXPECT_GT(cornersOf("Shown/OfferCard")[0].x, cornersOf("Tools/Choice")[3].x);
  EXPECT_LT(cornersOf("Shown/OfferCard")[3].x, cornersOf("Tools/Editing")[0].x);
  game.Tap("Layout");
  // This offer has no prefab for the other layout. The tool has to name the path it looked for in
  // the place of the card and go on working.
  Click(game, "Offers", 3);
  game.Step();
  EXPECT_THAT(game.Texts("Shown"), ElementsAre(HasSubstr("find 'UI/OffersHorizontal/special_offer_eventpass'")));
  // Offers 1 and 2 take turns and the loop ends on 2, so the click on 1 after it is a real change
  // again. Steps of 0.07 seconds move the clicks to different points of a card's own rhythm.
  for (int i = 0; i < 60; ++i) {  // some fall on a card's own update
    Click(game, "Offers", 1 + i % 2);
    game.Step(1, 0.07);
  }
  Click(game, "Offers", 1);
  game.Step();  // the last offer's packs go with the frame
  Click(game, "Packs", 1);
  game.Tap("Edit");
  EXPECT_THAT(game.Texts("Settings/NameLocaKey"), IsSupersetOf({"Name Loca Key:", "PACK_STAGE_2_TITLE"}));

  // Raises the event that ends an edit with the new text, as if it had been typed and confirmed.
  const auto edit = [&](const std::string& column, const std::string& text) {
    game.Object(column + "/Value").GetComponent<engine::TextInput>()->OnEndEdit.Invoke(text);
  };
  edit("AvailableCount", "abc");
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("abc")));
  _log.Clear();
  // The second round edits a pack that has already been edited and reloaded. Both times the card
  // must keep the old amount until Reload, and the title and the 60 must survive the change.
  for (const std::string amount : {"777", "888"}) {
    edit("Settings/Reward", R"({"Items": [{"Id": 8, "Value": 2, "Amount": )" + amount + "}]}");
    EXPECT_THAT(game.Texts("Shown"), Not(Contains(HasSubstr(amount))));
    game.Tap("Reload");
    EXPECT_THAT(game.Texts("Shown"), AllOf(Contains(HasSubstr(amount)), Contains("Stage 2"), Contains("60")));
  }
  game.Shot("offers");
  // The edited reward lists one item, so a count of 2 shows that the definition used by the game
  // was left as it was.
  EXPECT_EQ(game.Presentation().Definitions().Get<OfferSpecialPackDefinition>(3)->Reward().Count(), 2U);
  game.Tap("Layout");
  game.Wait(0.2);
}

TEST_F(DeveloperToolsTest, KeysChangeTheTestListAndARestartLeadsBack) {
  Game& game = Play();
  Choose(game, "Widgets");
  const auto list = game.Find<LABTest>();
  // W on an empty list leaves it at 0, A and Q add one each, W takes one away, and E brings the
  // list to 100.
  for (const auto& [key, count] : std::vector<std::pair<engine::Key, std::size_t>>{
           {engine::Key::W, 0}, {engine::Key::A, 1}, {engine::Key::Q, 2}, {engine::Key::W, 1}, {engine::Key::E, 100}}) {
    game.Press(key);
    game.Wait(1);
    EXPECT_EQ(list->LayoutAnimator->Items().size(), count);
  }
  game.Tap("Flip");
  EXPECT_FALSE(game.Shows("Elements"));
  game.Tap("Interface/Restart");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("Hud/Depot"); }));
}

TEST_F(DeveloperToolsTest, APlayerGetsNeitherTheToolsNorLockedRegions) {
  Game game(Server(), _folder.Path() / "client");
  // Drops what was logged before the start, so the empty log expected below covers the start and
  // the opening of the settings.
  _log.Clear();
  ASSERT_TRUE(game.Start());
  game.Presentation().PopupManager->Open<SettingsPopupBehaviour>();
  game.Wait(0.5);
  game.Shot("settings-of-a-player");
  EXPECT_THAT(_log.Messages(), IsEmpty());
  EXPECT_FALSE(game.Find<SecretDeveloperOptionsButtonBehaviour>());
  EXPECT_FALSE(game.Presentation().SettingsManager->LockedRegionVisitMode());
}

TEST_F(DeveloperToolsTest, AnotherServerHasAPlayerOfItsOwnAndTheFirstOneIsFoundAgain) {
  // Both servers use the same definitions file, so what differs between them is the player. The
  // one created here from the new-player file is at level 1, the one in Play at level 7.
  server::GameServer other({.NewPlayerFile = "server/new-player.json", .DefinitionsFile = GAME_DATA_FILE});
  Game& game = Play(R"({"player": {"PlayerLevel": 7}})");
  const auto levelAfterRestart = [&] {
    const engine::Ref<BackendFacade> before = RunningGame().Backend();
    RunningGame().Restart();
    EXPECT_TRUE(game.StepUntil([&] { return !before && GetStartStatus() == StartStatus::Loaded; }));
    return game.Get<IPlayerModel>()->Level();
  };
  // The file takes effect at the next start, which has to log that it is in force and how to get
  // rid of it. Once it is removed, level 7 shows that the first server still recognises its own
  // player after the visit to the other.
  DebugChangeEnvironmentBehaviour::WriteConfigXml(other.ApiUrl());
  EXPECT_EQ(levelAfterRestart(), 1);
  EXPECT_THAT(game.Lines, Contains(HasSubstr("config.xml; delete that file")));
  std::filesystem::remove(FileUtils::GetPersistentPath(DebugChangeEnvironmentBehaviour::CONFIG_FILE_NAME));
  EXPECT_EQ(levelAfterRestart(), 7);
}

TEST_F(DeveloperToolsTest, TheSmallOptionsDoWhatTheySay) {
  Game& game = Play();
  Choose(game, "Video");
  game.Wait(3);
  EXPECT_THAT(game.Texts("Toast"), Contains("Video ad reward gained. True"));
  Choose(game, "Consent");
  EXPECT_THAT(game.Texts("Toast"), Contains("CheckTrackingAuthorization callback received"));
  Choose(game, "Connect");
  EXPECT_TRUE(VornethBehavior<MainContext>::Context()->IsAccountConnected());

  // The animations are asked for 60 times without a step in between, so they pile up; the wait
  // then lets them run before the faults are checked.
  for (int i = 0; i < 60; ++i) game.Find<DebugOptions>()->TestArticleAnimations();
  game.Wait(3);
  for (const char* option : {"Airport", "Lights", "Depth", "FpsMode"}) Choose(game, option);
  // Has to come before Download and ServerLog, which log one fault each on purpose.
  EXPECT_THAT(_log.Faults(), IsEmpty());

  Choose(game, "Download");
  Choose(game, "ServerLog");
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Can not download sprite. Id=ASD"), HasSubstr("Debug Log Kibana")));
  Choose(game, "ClearPreferences");
  EXPECT_FALSE(engine::Engine::Get().GetPreferences().HasKey("RememberMeToken"));
  Choose(game, "Crash");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }, 100));
  _log.Clear();
}

TEST_F(DeveloperToolsTest, RandomTapsReachWhatIsOnTheScreen) {
  Game& game = Play();
  int clicks = 0;
  engine::SceneObject& cover =
      Stage(game, R"({"Name": "Cover", "Rect": "Fill", "Components": [{"Type": "Image"}, {"Type": "Button"}]})",
            "Canvas/Effects");
  // The button fills the screen and counts the random taps that reach it.
  cover.GetComponent<engine::Button>()->OnClick.Set([&] { ++clicks; });
  Stage(game, R"({"Name": "Options", "Components": [{"Type": "DebugOptions"}]})")
      .GetComponent<DebugOptions>()
      ->StartAutoTester();
  game.Step(100);
  game.Press(engine::Key::F5);
  // Read after F5 has stopped the tester, so any later click would show as a difference after the
  // ten further steps.
  const int counted = clicks;
  EXPECT_GT(counted, 0);
  game.Step(10);
  EXPECT_EQ(clicks, counted);
}

TEST_F(DeveloperToolsTest, TheWidgetSceneMovesAnimatorsLocksInputAndWritesConstants) {
  Game& game = Play();
  Choose(game, "Widgets");
  const auto height = [&](const std::string& name) {
    return game.Object(name + "/Body").GetTransform().LocalPosition().y;
  };
  game.Press(engine::Key::Q);
  game.Press(engine::Key::Space);
  game.Wait(0.4);
  EXPECT_GT(height("First"), 50);
  EXPECT_GT(height("Second"), 50);
  game.Press(engine::Key::E);
  // The animator is moving when E is pressed, so an exactly equal height a second later means it
  // was halted and not just slow.
  const float stopped = height("First");
  game.Wait(1);
  EXPECT_EQ(height("First"), stopped);
  game.Shot("widgets");

  const auto constants = FileUtils::GetPersistentPath("AudioLibrary.h");
  for (const char* lock : {"Lock", "Mask"}) {
    // Switches the lock on and then taps Constants; had the tap got through, the file would exist.
    // Unlock has to work in spite of the lock, or the last tap on Constants would fail too.
    for (const char* button : {lock, "Constants"}) game.Tap(std::string("Choice/") + button);
    EXPECT_FALSE(std::filesystem::exists(constants)) << lock;
    game.Tap("Choice/Unlock");
  }
  game.Tap("Choice/Constants");
  EXPECT_THAT(engine::ReadTextFile(constants), HasSubstr(R"(POPUP_CLOSE = "PopupClose";)"));
}

TEST_F(DeveloperToolsTest, EveryRegionAndBuildingOfTheTestScenesCanBeShown) {
  for (const auto& [option, list] : {std::pair{"Regions", "RegionList"}, {"Buildings", "BuildingList"}}) {
    Game& game = Play();
    Choose(game, option);
    const std::size_t count = game.FindAll(std::string(list) + "/Entry").size();
    // With an empty list the loop below would pass without checking anything.
    ASSERT_GT(count, 2u);
    for (std::size_t index = 0; index < count; ++index) {
      Click(game, list, index);
      game.Step(4);
      engine::PointerEventData click;
      for (const auto& place : engine::Engine::Get().GetScenes().FindComponents<RegionLocationDebugBehaviour>()) {
        place->OnPointerClick(click);
      }
      // The log is not cleared between entries, so the first failure names the entry at fault and
      // later ones may repeat it.
      EXPECT_THAT(_log.Faults(), IsEmpty()) << list << index;
    }
  }
}

TEST_F(DeveloperToolsTest, TheProbeMeasuresDepthBetweenTheZoomLimits) {
  Game& game = Play();
  auto& probe = engine::SceneObject::New("Probe").AddComponent<DebugDistanceToCamera>();
  game.Step();
  const engine::Transform& view = engine::Camera::Main()->GetTransform();
  // The share is the way from MinCameraY to MaxCameraY, and std::lerp goes on past both ends. Half
  // way, the scale is 1 - 0.5^4 = 0.9375; at 1.5 the same sum would fall below zero, but the scale
  // stops at 0.
  for (const auto& [share, scale] : {std::pair{-0.1f, 1.0f}, {0.5f, 0.9375f}, {1.5f, 0.0f}}) {
    probe.GetTransform().SetPosition(view.Position() +
                                     view.Forward() * std::lerp(probe.MinCameraY, probe.MaxCameraY, share));
    // Called directly so that RealScale belongs to the position just set, without waiting for a
    // frame.
    probe.Update();
    EXPECT_NEAR(probe.RealScale, scale, 1e-3) << share;
  }
}

}  // namespace
