/*
 * Plays the game from its first start through its tutorial lessons and checks what the player
 * sees, what stays locked and which commands reach the server. Most tests start a game from a JSON
 * state, let Follow tap wherever the hand points until a named step is current, then probe that
 * step. The current step is read from the static TutorialSequenceBehaviour::ActiveInstance, so the
 * helpers need no handle to a lesson. A further Play() in the same test goes on from what the
 * server has accepted, which is how restarts are tested. Other tests build small lessons from JSON
 * with Lesson and start them directly, and a parameterized suite covers states in which the next
 * lesson cannot be done.
 */
#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/screens/TutorialManager.h"
#include "backend/login/TokenStorage.h"
#include "engine/preferences/Preferences.h"
#include "model/city/CityBuildingCommands.h"
#include "model/definitions/RegionDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"
#include "ui/tutorial/HoleImages.h"
#include "ui/tutorial/TutorialHandBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/actions/TutorialActionShowStoryDialog.h"
#include "world/camera/CameraBehaviour.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class TutorialTest : public GameTest {
 protected:
  // Gives an empty string when no sequence is active, so comparing with "" is how the tests ask
  // whether the player is free.
  static std::string StepName() {
    const auto sequence = TutorialSequenceBehaviour::ActiveInstance;
    return sequence ? sequence->GetCurrentStepTransform()->Object().Name : "";
  }
  /// Each step is the list of its components.
  static TutorialSequenceBehaviour& Lesson(Game& game, const std::string& id, const std::vector<std::string>& steps,
                                           const std::string& trigger = "") {
    std::string children;
    // Steps are named by the id and a number from 1, so id "a" with two steps gives the children
    // "a1" and "a2". The tests compare StepName() with these names.
    for (std::size_t i = 0; i < steps.size(); ++i) {
      children += fmt::format(R"({}{{"Name": "{}{}", "Components": [{}]}})", i > 0 ? "," : "", id, i + 1, steps[i]);
    }
    // The id serves both as object name and as SequenceId. The trigger text is pasted straight
    // after the first component, so one that is not empty has to begin with its own comma.
    return *Stage(game, fmt::format(R"({{"Name": "{0}", "Children": [{1}],
                    "Components": [{{"Type": "TutorialSequenceBehaviour", "SequenceId": "{0}"}} {2}]}})",
                                    id, children, trigger))
                .GetComponent<TutorialSequenceBehaviour>();
  }
  /// Does what the tutorial shows, and nothing else, until that step; "" is the end of the lessons.
  static void Follow(Game& game, const std::string& lastStep) {
    // Each round waits for the wanted step and otherwise makes the taps that are due. The limit of
    // 200 rounds turns a lesson that hangs into a failed assertion below, which names the step it
    // hung on. With "" the loop ends as soon as no lesson is active, so a caller must first make
    // sure that one has begun.
    for (int round = 0; round < 200; ++round) {
      if (game.StepUntil([&] { return StepName() == lastStep; }, 6)) break;
      for (const char* button : {"IntroPopup/Next", "RoulettePopup/Collect"}) {
        if (game.Shows(button)) game.Tap(button);
      }
      const bool isPointing = game.Shows("Overlay/Hand");
      // With neither hand nor story on screen there is nothing to tap, and the next round waits
      // again. Passing this line is also taken to mean that a lesson runs, since ActiveInstance is
      // dereferenced right after it.
      if (!isPointing && !game.Shows("StoryPopup")) continue;
      game.Shot(fmt::format("{}-{}-{}", testing::UnitTest::GetInstance()->current_test_info()->name(),
                            TutorialSequenceBehaviour::ActiveInstance->SequenceId, StepName()));
      ExpectThatWhatIsLitUpIsShown();
      // The hand wins when both are shown, because a story can stand beside a target that has to
      // be pressed. Without a hand, a tap at a fixed point moves the story on.
      game.TapAt(isPointing ? engine::Vector2(game.Object("Overlay/Hand").GetTransform().Position())
                            : engine::Vector2(600, 600));
    }
    ASSERT_EQ(StepName(), lastStep);
  }
  // Steps without a story dialog or without a masked area pass unchecked. For the others one
  // active object in the area is enough, since the list may name alternatives of which some are
  // hidden.
  static void ExpectThatWhatIsLitUpIsShown() {
    const auto step = TutorialSequenceBehaviour::ActiveInstance->GetCurrentStepTransform();
    const auto dialog = step->Object().GetComponent<TutorialActionShowStoryDialog>();
    if (!dialog || !dialog->MaskedArea.HasValue()) return;
    const auto isShown = [](const engine::Ref<engine::SceneObject>& object) { return object->IsActive(); };
    EXPECT_TRUE(std::ranges::any_of(dialog->MaskedArea.Values(), isShown)) << StepName();
  }
  // Returns false once the limit is used up, so a test that expects no lesson spends the whole
  // wait here.
  static bool Begins(Game& game, const char* lesson) {
    return game.StepUntil([&] { return game.Presentation().TutorialManager->IsTutorialActive(lesson); }, 50);
  }
  // A failed assertion leaves this helper but not the calling test, which then goes on without the
  // tap. The path is printed to show which object was missing.
  static void TapWhenShown(Game& game, const char* path) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(path); }, 100)) << path;
    game.Wait(1);
    game.Tap(path);
  }
  // The crate takes a tap in the middle of the screen before its Collect button appears, hence the
  // fixed point first and the wait for the button afterwards.
  static void OpenTheCrateAndLeave(Game& game) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ContainerPopup"); }, 50));
    game.Wait(3);
    game.TapAt({640, 360});
    TapWhenShown(game, "ContainerPopup/Collect");
  }
  /// Through the first two lessons and what comes after them.
  static void FollowToLevelTwo(Game& game) {
    // A lesson must already be running here, because Follow stops as soon as it finds none.
    Follow(game, "");
    EXPECT_FALSE(game.Presentation().InputManager->IsInteractionFilterActive());
    TapWhenShown(game, "ClaimGiftPopup/Claim");
    OpenTheCrateAndLeave(game);
    TapWhenShown(game, "LevelUpPopup/Claim");
    ASSERT_TRUE(Begins(game, "first_product"));
  }
  /// A player who has passed these lessons, with this stock.
  Game& PlayAfter(const char* lessons, int level, const char* articles) {
    // Has to be set before Play starts the game. The lessons and articles are the raw contents of
    // JSON arrays, quotes included, so "" gives an empty array.
    _isNewcomer = true;
    return Play(fmt::format(R"({{"tutorial": {{"Groups": [{}]}}, "player": {{"PlayerLevel": {}}}, "gifts": [],
                                 "warehouse": {{"Articles": [{}]}}}})",
                            lessons, level, articles));
  }
  /// The wire names in each batch that belongs to a lesson.
  std::vector<std::string> LessonBatches() {
    // Batches that are not transactional are left out, and heartbeats are dropped because their
    // timing would make the result vary. The entry is added before its commands are read, so a
    // batch with nothing but heartbeats would still count, as an empty string.
    std::vector<std::string> batches;
    for (const CommandCollection& batch : Server().Batches()) {
      if (!batch.Transactional) continue;
      std::string& names = batches.emplace_back();
      for (const CommandData& command : batch.Commands) {
        if (command.Command != "Game:Heartbeat") names += (names.empty() ? "" : " ") + command.Command;
      }
    }
    return batches;
  }
};

TEST_F(TutorialTest, ANewPlayerIsLedToLevelTwoAndEachLessonArrivesAsOneBatch) {
  _isNewcomer = true;
  Game& game = Play();
  Follow(game, "OpenMap");
  game.Wait(0.5);
  // The hand points at something else during this step, so neither the tap nor the Escape key may
  // open a popup.
  game.Tap("Hud/Jobs");
  game.Press(engine::Key::Escape);
  game.Wait(0.5);
  EXPECT_FALSE(game.Presentation().PopupManager->IsAnyVisibleInstance());
  // Opened from code, since the lesson lets no tap through that could do it. It must be closed
  // again below, or the hand would stay hidden and Follow could not go on.
  game.Presentation().PopupManager->Open<ServerErrorPopupBehaviour>();
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("Overlay/Hand")) << "it would lie over the question to restart";
  game.Presentation().PopupManager->Close<ServerErrorPopupBehaviour>();

  Follow(game, "Ride");
  game.Wait(1);
  // The ride is for watching: the camera stays with the train, and the buttons that could end the
  // ride early are hidden or locked.
  EXPECT_TRUE(game.Presentation().ScreenNavigatorManager->WorldCamera()->IsFollowing());
  EXPECT_FALSE(game.Shows("Hud/Jobs"));
  game.Shot("tutorial-ride");
  for (const char* button : {"TrainRidePopup/Back", "TrainRidePopup/SpeedUp"})
    EXPECT_FALSE(game.Object(button).GetComponent<engine::Button>()->Interactable) << button << " takes no taps yet";
  Follow(game, "Unload");
  // The train has already been sent off and sped up by now, yet only the finished introduction has
  // reached the server. The commands of a running lesson are held until it completes.
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Tutorial:Complete {"Group":"introduction"})"));

  Follow(game, "ChooseJob");
  // Both buttons lie beside the hand. Had either tap opened another popup, the count below would
  // be 2.
  game.Tap("JobCard/Replace");
  game.Tap("JobCard/Article");
  EXPECT_THAT(game.Presentation().PopupManager->GetVisibleInstances(), testing::SizeIs(1)) << "none could be closed";
  FollowToLevelTwo(game);
  Follow(game, "");
  // One entry stands for each finished lesson, with its commands in the order they were given and
  // Tutorial:Complete last. The fourth is matched by its end, so commands before the order are
  // left open.
  EXPECT_THAT(
      LessonBatches(),
      ElementsAre("Tutorial:Complete", "Train:DispatchToDestination Train:SpeedUp Train:Unload Tutorial:Complete",
                  "Location:Skin:Change Train:DispatchToJob Train:SpeedUp Job:Collect Tutorial:Complete",
                  testing::EndsWith("Factory:OrderProduct Tutorial:Complete"),
                  "CityBuilding:Upgrade Tutorial:Complete"));
  const Shared<JobData> marketDay = game.Get<IJobModel>()->GetJobs().back();
  EXPECT_EQ(marketDay->AssociatedArticleId(), 101) << "the first story asks for the herring that it speaks of";
  // A fresh game on the same server state must not start any lesson again.
  EXPECT_FALSE(Play().Presentation().TutorialManager->IsTutorialActive());
}

TEST_F(TutorialTest, ATapTooManyOnTheLastWordsStartsNothingElse) {
  Game& game = PlayAfter(R"("first_train")", 1, R"({"Id": 100, "Amount": 40})");
  Follow(game, "Farewell");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("StoryPopup"); }, 20));
  game.Wait(1);
  // Taps up to 30 times, 0.25 apart, until the awaited popup shows. Taps 0 and 1 go to (640, 420),
  // tap 2 to (190, 65), and so on in threes. The count of one popup then proves that no tap opened
  // something underneath or on top.
  const auto hurry = [&](const char* awaited) {
    for (int taps = 0; taps < 30 && !game.Shows(awaited); ++taps) {
      game.TapAt(taps % 3 == 2 ? engine::Vector2(190, 65) : engine::Vector2(640, 420));  // the jobs, the lighthouse
      game.Wait(0.25);
    }
    EXPECT_TRUE(game.Shows(awaited)) << awaited;
    EXPECT_THAT(game.Presentation().PopupManager->GetVisibleInstances(), testing::SizeIs(1));
  };
  hurry("LevelUpPopup/Claim");
  game.Wait(1);
  game.Tap("LevelUpPopup/Claim");
  hurry("StoryPopup");
  EXPECT_TRUE(game.Presentation().TutorialManager->IsTutorialActive("first_product"));
}

TEST_F(TutorialTest, WhoHasSpentTheTimberHearsOfItAndLearnsToMakePlanksLater) {
  // The first job is done but the warehouse is empty, so the lesson on planks cannot be carried
  // out and a different one speaks instead.
  Game& game = PlayAfter(R"("first_train", "first_job")", 2, "");
  ASSERT_TRUE(Begins(game, "missing_timber"));
  Follow(game, "");
  // Puts 20 units of article 100 straight into the model. Together with the move to region 1 this
  // is what lets the postponed lesson begin.
  VornethBehavior<GameModelContext>::Context()->Get<WarehouseModel>()->Add({100, 20});
  game.Presentation().ScreenNavigatorManager->NavigateToRegion(
      *game.Presentation().Definitions().Get<RegionDefinition>(1));
  EXPECT_TRUE(Begins(game, "first_product"));
}

TEST_F(TutorialTest, TheIntroductionBeginsAgainForWhoLeavesItAndNeverAfterIt) {
  _isNewcomer = true;
  // The first game is dropped after one tap on the introduction, so the second has to show its
  // first page again rather than the next one.
  Play().Tap("IntroPopup/Next");
  Game& game = Play();
  EXPECT_TRUE(game.Shows("IntroPopup/Step1"));
  game.Press(engine::Key::Escape);
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("RoulettePopup/Collect"); }, 100)) << "the train comes anyway";

  // The roulette was shown but its reward was not collected. That is already enough for the
  // introduction to count as finished, so the third game goes straight to first_train.
  Game& after = Play();
  EXPECT_FALSE(after.Shows("IntroPopup"));
  EXPECT_TRUE(after.Presentation().TutorialManager->IsTutorialActive("first_train"));
}

TEST_F(TutorialTest, TheSignOfWhatALessonAsksForAnswersToo) {
  _isNewcomer = true;
  Game& game = Play();
  Follow(game, "ChoosePinewood");
  game.Wait(0.5);
  game.Tap(*game.FindAll("DestinationMarker/Pin").back());  // the others wait at the edge
  // Any other step will do here. What matters is that tapping the marker's pin, and not the spot
  // under the hand, moves the lesson on.
  EXPECT_TRUE(game.StepUntil([] { return StepName() != "ChoosePinewood"; }, 50));
}

TEST_F(TutorialTest, SoDoesTheSignOfAHouse) {
  Game& game = PlayAfter(R"("first_train", "first_job", "first_product")", 2, R"({"Id": 100, "Amount": 10})");
  Follow(game, "OpenCottage");
  game.Wait(0.5);
  // The hand is not used here either: the pin above the building has to count as the building
  // itself.
  game.Tap("CityBuildingMarker/Pin");
  EXPECT_TRUE(game.StepUntil([] { return StepName() != "OpenCottage"; }, 50));
}

TEST_F(TutorialTest, TheGrowingCityHasTheSameLessons) {
  _isNewcomer = true;
  // The same helpers run on another server state. Its upgrade has a different wire name,
  // CityLoop:Building:Upgrade, so the lesson must accept that command as its goal too.
  Game& game = Play(engine::ReadTextFile("server/growing-city.json"));
  FollowToLevelTwo(game);
  Follow(game, "");
  EXPECT_THAT(LessonBatches(), testing::Contains("CityLoop:Building:Upgrade Tutorial:Complete"));
  EXPECT_FALSE(Play().Presentation().TutorialManager->IsTutorialActive());
}

TEST_F(TutorialTest, ALessonThatIsBrokenOffBeginsAgainAndAnIdlePlayerIsNotStuck) {
  _isNewcomer = true;
  // Leaves the first game in the middle of a lesson. As its batch was not sent, the next game has
  // to start first_train from the beginning.
  Follow(Play(), "SpeedUp");
  Game& game = Play();
  EXPECT_TRUE(game.Presentation().TutorialManager->IsTutorialActive("first_train"));
  Follow(game, "SpeedUp");
  // Moves the clock beyond the train's arrival. No tap follows, so the lesson has to leave the
  // SpeedUp step by itself.
  game.Skip(40);
  EXPECT_TRUE(game.StepUntil([] { return StepName() == "Unload"; }, 50));
}

TEST_F(TutorialTest, ATrainThatHasArrivedByItselfIsNotSpedUp) {
  _isNewcomer = true;
  Game& game = Play();
  Follow(game, "Ride");
  // The train arrives while the ride is still being watched, so there is nothing left to speed up
  // when that step comes. Follow would run out of rounds if the lesson insisted on it.
  game.Skip(60);
  Follow(game, "Farewell");

  Follow(game, "TrainLeaves");
  // The same case with a job instead of a destination, and with the clock jumping an hour while
  // the train is just leaving.
  game.Wait(1.9);
  game.Skip(3600);
  Follow(game, "Farewell");
}

TEST_F(TutorialTest, AfterARestartTheLessonsGoOnWithTheFirstUnfinishedOne) {
  // Breaks off first_job after the train has been loaded. The dispatch sits in the unsent batch,
  // so the full 40 units are expected in the next game.
  Follow(PlayAfter(R"("first_train")", 1, R"({"Id": 100, "Amount": 40})"), "SpeedUp");
  Game& again = Play();
  EXPECT_EQ(again.Get<IWarehouseModel>()->GetAmount(100), 40) << "the timber never left";
  Follow(again, "SpeedUp");
  again.Skip(40);
  Follow(again, "Farewell");

  // The previous game ended after the farewell with its level-up not yet claimed, so the popup has
  // to come back here before first_product can begin.
  Game& levelled = Play();
  TapWhenShown(levelled, "LevelUpPopup/Claim");
  ASSERT_TRUE(Begins(levelled, "first_product"));
  // This step belongs to first_house. Reaching it finishes first_product and leaves first_house
  // open, and the next game must resume exactly there.
  Follow(levelled, "Upgrade");

  Game& last = Play();
  ASSERT_TRUE(Begins(last, "first_house"));
  Follow(last, "");
  EXPECT_EQ(last.Get<IWarehouseModel>()->GetAmount(100), 0);
}

TEST_F(TutorialTest, TheDockIsShownOnTheWayBackFromTheCrateOfLevelThree) {
  // The level-up is due as soon as this state is loaded. Its reward is a crate, and first_ship may
  // begin only after that crate has been collected.
  Game& game = PlayAfter(R"("first_product", "first_house")", 2, R"({"Id": 1, "Amount": 47})");
  TapWhenShown(game, "LevelUpPopup/Claim");
  OpenTheCrateAndLeave(game);
  ASSERT_TRUE(Begins(game, "first_ship"));
  Follow(game, "");
  EXPECT_THAT(SentCommands(), testing::Contains(R"(Tutorial:Complete {"Group":"first_ship"})"));
}

TEST_F(TutorialTest, OnlyTheGrowingCitySendsPeopleOnJourneys) {
  Game& game = PlayAfter(R"("first_house", "first_ship")", 4, "");
  EXPECT_FALSE(Begins(game, "first_journey"));
}

TEST_F(TutorialTest, TheGrowingCityLearnsWhereItsPeopleTravel) {
  _isNewcomer = true;
  Game& game =
      Play(R"({"tutorial": {"Groups": ["first_house", "first_ship"]}, "player": {"PlayerLevel": 4}, "gifts": [],)" +
           engine::ReadTextFile("server/growing-city.json").substr(1));
  ASSERT_TRUE(Begins(game, "first_journey"));
  Follow(game, "");
  game.Tap("JourneyMarker/Pin");
  game.Wait(1);
  EXPECT_TRUE(game.Shows("SendToJourneyPopup")) << "the place that was spoken of is in sight";
}

TEST_F(TutorialTest, TheSecondRegionComesWithATrainForIt) {
  constexpr int Wren = 11;
  // No earlier lesson is marked as done, so this one has to start from the level alone.
  Game& game = PlayAfter("", 8, "");
  ASSERT_TRUE(Begins(game, "trigger_region2_unlocked"));
  Follow(game, "");
  game.Wait(3);
  game.TapAt({640, 360});
  game.Wait(5);
  EXPECT_THAT(game.Texts("ContainerPopup"), testing::Contains("Wren"));
  EXPECT_TRUE(game.Get<ITrainModel>()->Contains(Wren));
}

TEST_F(TutorialTest, TheSightStaysOnWhatTheHandPointsAt) {
  Game& game = PlayAfter(R"("first_train", "first_job")", 2, R"({"Id": 100, "Amount": 20})");
  Follow(game, "OpenSawmill");
  game.Wait(0.5);
  const engine::Vector3 hand = game.Object("Overlay/Hand").GetTransform().Position();
  // Drags 800 to the left, far more than the tolerance of 5 below. If the drag reached the camera,
  // the target and the hand on it would move along.
  game.Drag({1000, 300}, {200, 300}, 8);
  game.Wait(0.5);
  EXPECT_NEAR(game.Object("Overlay/Hand").GetTransform().Position().x, hand.x, 5);
}

TEST_F(TutorialTest, KeysDoNothingBesideTheHandWhichFindsItsTargetAgain) {
  Game& game = PlayAfter(R"("first_train", "first_job")", 2, R"({"Id": 100, "Amount": 20})");
  Follow(game, "Order");
  game.Wait(0.5);
  const auto popup = game.Find<FactoryPopupBehaviour>();
  // The reference turns false once its object is destroyed. That tells a popup that kept its
  // products from one that built them anew.
  engine::Ref<engine::SceneObject> target = &game.Object("Products/Product/Confirm");
  game.Press(engine::Key::Right);
  game.Step(2);
  EXPECT_TRUE(target) << "the sawmill is still shown";

  popup->Init(1);  // as a push from the server may do
  game.Step();
  EXPECT_FALSE(target);
  // After the rebuild the hand has lost its target, but the filter still holds: neither the button
  // nor the backdrop may close the popup.
  game.Tap("FactoryPopup/Close");
  game.Tap("FactoryPopup/Backdrop");
  EXPECT_TRUE(game.Shows("FactoryPopup"));
  EXPECT_FALSE(popup->IsClosing());
  game.Wait(6);  // then the popup is the player's, until what the hand pointed at is back
  game.Tap("Products/Product/Select");
  Follow(game, "");
  // The lesson still counts as done after the interruption, with the order and its completion in
  // one batch.
  EXPECT_THAT(LessonBatches(), testing::Contains(testing::EndsWith("Factory:OrderProduct Tutorial:Complete")));
}

TEST_F(TutorialTest, AStepThatCannotBeDoneFreesThePlayerWhoKeepsWhatTheyDid) {
  Game& game = PlayAfter(R"("first_train", "first_job", "first_product")", 2, R"({"Id": 100, "Amount": 10})");
  Follow(game, "Upgrade");
  // A command of the player's own in the middle of a lesson. It is held like the others, and the
  // last check makes sure that it is sent even though the lesson is given up.
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  // Leaves 9 of the 10 units, so the upgrade that the hand points at lacks one.
  VornethBehavior<GameModelContext>::Context()->Get<WarehouseModel>()->Remove({100, 1});
  // Kept from the start, because the hand is hidden while the popup is open.
  const engine::Vector2 hand = game.Object("Overlay/Hand").GetTransform().Position();
  // Three tries in vain are what it takes. Each opens the offer to buy what lacks and is dismissed
  // again; after the third the lesson ends and lifts its filter.
  for (int i = 0; i < 3; ++i) {
    game.TapAt(hand);
    game.Wait(2.5);
    ASSERT_TRUE(game.Shows("ConfirmArticlesPopup")) << "what lacks can be bought";
    EXPECT_FALSE(game.Shows("Overlay/Hand"));
    game.Press(engine::Key::Escape);
    game.Wait(1);
    ASSERT_FALSE(game.Shows("ConfirmArticlesPopup"));
  }
  game.Wait(4);
  EXPECT_EQ(StepName(), "");
  EXPECT_FALSE(game.Presentation().InputManager->IsInteractionFilterActive());
  EXPECT_THAT(SentCommands(), testing::Contains(testing::StartsWith("Train:DispatchToDestination")));
}

TEST_F(TutorialTest, APressWithoutAnEffectDoesNotHoldThePlayer) {
  Game& game = Play();
  // The filter lets the population panel through, but with ProceedAfterInteraction off a press on
  // it does not advance the step. That is the press without an effect.
  TutorialSequenceBehaviour& lesson = Lesson(game, "a", {R"({"Type": "TutorialActionInteractionFilter",
      "ProceedAfterInteraction": false, "InteractableObject": {"CustomGameObject": {"_referenceGuid": "population-panel"}}})"});
  lesson.StartSequence(1);
  // Waiting alone must not end the step. The 12 spent here are longer than the time that frees the
  // player further down, so that time counts from the press and not from the start.
  game.Wait(12);
  game.Tap("TopBar/Population");
  // Nine blocked taps, 1 apart, keep the step alive until about 9 after the press. With 2 more it
  // must have ended, so the limit lies between 9 and 11.
  for (int i = 0; i < 9; ++i) {
    game.Tap("Hud/Shop");
    game.Wait(1);
  }
  ASSERT_EQ(StepName(), "a1");
  EXPECT_FALSE(game.Shows("ShopPopup"));
  game.Wait(2);
  EXPECT_EQ(StepName(), "");
  game.Tap("Hud/Shop");
  EXPECT_TRUE(game.Shows("ShopPopup"));
}

TEST_F(TutorialTest, WhoLooksAroundBesideTheHandHasNotTriedInVain) {
  Game& game = PlayAfter(R"("first_train")", 1, R"({"Id": 100, "Amount": 40})");
  // The steps stand in the order in which the lesson reaches them, since Follow can only go
  // forward. For the second case it returns without a tap, as the step has not changed.
  const std::pair<const char*, const char*> cases[] = {
      {"ChooseJob", "JobCard/Replace"}, {"ChooseJob", "JobCard/Article"}, {"ChooseLook", "Skin/Picture"}};
  for (const auto& [step, beside] : cases) {
    Follow(game, step);
    game.Wait(1);
    // Three taps beside the hand and then a wait of 12 would free the player if these taps counted
    // as failed tries. The step must remain, and the lesson must still be playable to its end.
    for (int i = 0; i < 3; ++i) game.Tap(*game.FindAll(beside).back());
    game.Wait(12);
    EXPECT_EQ(StepName(), step) << beside;
  }
  Follow(game, "Farewell");
}

TEST_F(TutorialTest, ALessonInBuildingNeedsABuildingThatStands) {
  // Parcel -1 means that the building lies in the stash. Its upgrade needs no articles, so its
  // place is the sole obstacle, and moving it to parcel 1 makes the errand possible.
  Game& game = Play(R"({"city_building_shop": {"Shops": [], "Buildings": [{"InstanceId": 1, "DefinitionId": 1,
      "ParcelNumber": -1, "PopulationCount": 10, "UpgradeTask": {"AvailableFrom": "@00:00:00", "RequiredArticles": [],
      "Reward": {"Items": []}}}]}})");
  const TutorialErrand upgrade{TutorialErrand::Kind::UpgradeBuilding};
  EXPECT_FALSE(upgrade.IsPossible(game.Presentation()));
  game.Presentation().ProcessCommand(MoveFromStashCityBuildingInput{{.BuildingId = 1, .Parcel = 1}});
  EXPECT_TRUE(upgrade.IsPossible(game.Presentation()));
}

TEST_F(TutorialTest, AChainHandsOnItsCallbacksAndHoldsNothingBack) {
  Game& game = Play();
  // One step lasts 1 second and 500 milliseconds, so 1.5 in all. The waits below are measured
  // against that.
  const std::string wait =
      R"({"Type": "TutorialActionProceedOnTime", "Seconds": 1, "Milliseconds": 500, "ShowTimer": true})";
  TutorialSequenceBehaviour& first = Lesson(game, "a", {wait, wait, wait});
  TutorialSequenceBehaviour& second = Lesson(game, "trigger_region2_unlockedB", {wait});
  first.NextSequence = &second;
  int finishes = 0;
  first.RegisterOnFinishedEvent([&] { ++finishes; });

  // The first lesson has three steps, so a start at 5 is brought down to the last, "a3". Starting
  // the second while the first runs must not push it aside.
  first.StartSequence(5);
  second.StartSequence(1);
  EXPECT_EQ(StepName(), "a3");
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  EXPECT_TRUE(game.Shows("Overlay/Timer"));
  // After 1.3 of 1.5 the timer is already hidden, though the step still runs. At 1.8 the second
  // lesson has taken over, which the shop exception shows.
  game.Wait(1.3);
  EXPECT_FALSE(game.Shows("Overlay/Timer"));
  EXPECT_FALSE(game.Presentation().TutorialManager->IsShopExceptionActive());
  game.Wait(0.5);
  EXPECT_TRUE(game.Presentation().TutorialManager->IsShopExceptionActive());
  // The callback was registered on the first lesson but moves on to the next in the chain. It
  // fires when the second ends, at 1.5 + 1.5 = 3.0, and the clock stands at 3.6 when it is checked
  // again.
  EXPECT_EQ(finishes, 0);
  game.Wait(1.8);
  EXPECT_EQ(finishes, 1);

  // With the chain over this dispatch goes out at once. The one given during the first lesson has
  // been sent by now too, which makes two.
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 2, .DestinationId = 1});
  EXPECT_EQ(SentCommands().size(), 2u);
  // A restart begins the 1.5 anew, and a second one must not leave two timers running. The
  // callback was used up by the first finish, so the count stays at 1.
  second.RestartSequence();
  second.RestartSequence();
  game.Wait(1.8);
  EXPECT_EQ(StepName(), "");
  EXPECT_EQ(finishes, 1);
}

TEST_F(TutorialTest, AStepLiftsItsOwnFilterOnly) {
  Game& game = Play();
  InputManager& input = *game.Presentation().InputManager;
  TutorialSequenceBehaviour& lesson = Lesson(game, "a", {R"({"Type": "TutorialActionInteractionFilter"})"});
  for (const bool isReplaced : {false, true}) {
    lesson.StartSequence(1);
    ASSERT_TRUE(input.IsInteractionFilterActive());
    // In the second pass another filter replaces the one set by the step. Ending the step must
    // leave that filter in place, since it belongs to somebody else.
    if (isReplaced) input.DisableUserInteractions();
    lesson.ActivateNextStep();
    EXPECT_EQ(input.IsInteractionFilterActive(), isReplaced);
  }
}

TEST_F(TutorialTest, ATriggerStartsItsLessonOnlyWhenAllConditionsHold) {
  // The player is level 5, so both level bounds are inclusive: 5 to 5 starts, from 6 or up to 4
  // does not. The game is not on LocalMap, so that condition holds only when excluded. Of "x" and
  // "first_train" just the latter is done, which is enough with AnySequence and too little without
  // it; AnySequence with an empty list fails. Article 2 is in stock 50 times, so 50 passes and 51
  // does not.
  const std::pair<const char*, bool> cases[] = {
      {R"("LevelCondition": 5, "MaxLevelCondition": 5)", true},
      {R"("LevelCondition": 6)", false},
      {R"("MaxLevelCondition": 4)", false},
      {R"("ScreenCondition": "LocalMap")", false},
      {R"("ScreenCondition": "LocalMap", "ExcludeChosenScreen": true)", true},
      {R"("AnySequence": true)", false},
      {R"("AnySequence": true, "CompletedTutorialSequences": ["x", "first_train"])", true},
      {R"("CompletedTutorialSequences": ["x", "first_train"])", false},
      {R"("IncompleteTutorialSequences": ["first_train"])", false},
      {R"("ArticleConditions": [{"Id": 2, "Amount": 51}])", false},
      {R"("TrainsObtained": [1, 30])", false},
      {R"("TrainsObtained": [1], "LocationsMustExist": [1], "ArticleConditions": [{"Id": 2, "Amount": 50}])", true},
      {R"("PopupCondition": {"PopupType": "SettingsPopupBehaviour"})", false}};
  Game& game = Play(R"({"player": {"PlayerLevel": 5}, "events": {"Events": []}, "shop": {"SpecialOffers": []}})");
  for (const auto& [conditions, starts] : cases) {
    // The lesson has one step without components, "a1", which stays current once started. The
    // trigger text begins with a comma, as Lesson requires.
    TutorialSequenceBehaviour& lesson = Lesson(
        game, "a", {""},
        fmt::format(
            R"(, {{"Type": "TutorialTriggerBehaviour", "EditorOnly": false, "EventType": {{"EventType": "OnPopupOpenedEvent"}}, {}}})",
            conditions));
    // The conditions may hold already, but the lesson has to wait for its event.
    game.Step(3);
    EXPECT_EQ(StepName(), "") << conditions;
    game.Presentation().EventAggregator()->Trigger(OnPopupOpenedEvent{});
    EXPECT_EQ(StepName(), starts ? "a1" : "") << conditions;
    // Removes the lesson together with its trigger. Otherwise it would answer the event of the
    // next case as well, and that case expects no active step at its start.
    lesson.Object().DestroyImmediate();
  }
}

TEST_F(TutorialTest, ActionsFindTheirTargetsInReadingOrder) {
  Game& game = Play();
  std::vector<std::string> clicks;
  // Three buttons share the reference "it" and are staged out of order. Read from top to bottom
  // and then from left to right they are ItsLeft (0), ItsRight (1) and ItsLow (2), and TargetId
  // picks by that place.
  for (const auto& [name, x, y] : {std::tuple{"ItsRight", 150, 0}, {"ItsLow", -300, -100}, {"ItsLeft", -150, 0}}) {
    Stage(game,
          fmt::format(R"({{"Name": "{}", "Template": "templates/buttons/Face", "Rect": {{"AnchoredPosition": [{}, {}]}},
                            "Components": [{{"Type": "ReferencableBehaviour", "_referenceGuid": "it"}}]}})",
                      name, x, y))
        .GetComponent<engine::Button>()
        ->OnClick.Set([&clicks, name = name] { clicks.push_back(name); });
  }
  // The extra fields in more are appended as text, so they have to start with a comma.
  const auto action = [](const char* type, const char* field, int place, const char* more = "") {
    return fmt::format(
        R"({{"Type": "TutorialAction{}", "{}": {{"TargetId": {}, "CustomGameObject": {{"_referenceGuid": "it"}}}} {}}})",
        type, field, place, more);
  };
  // Step 1 lets just ItsRight through and frames it. Step 2 blocks ItsLeft and clicks ItsLow by
  // itself after 1 second. Step 3 clears the preferences, and the lesson is over. StartSequence(0)
  // begins at the first step, like 1.
  Lesson(
      game, "a",
      {action("InteractionFilter", "InteractableObject", 1) + "," + action("HighlightObject", "ObjectToHighlight", 1),
       action("InvertedInteractionFilter", "NonInteractableObject", 0) + "," +
           action("ClickOnObject", "InteractableObject", 2, R"(, "ClickInSeconds": 1, "ProceedAfterClick": true)"),
       R"({"Type": "TutorialActionPlayerPrefsClear"})"})
      .StartSequence(0);
  engine::Preferences& preferences = engine::Engine::Get().GetPreferences();
  preferences.SetBool("SEEN", true);
  game.Step();
  EXPECT_EQ(game.Object("Overlay/Frame").GetTransform().Position(), game.Object("ItsRight").GetTransform().Position());
  // This tap is swallowed by the filter; the next one is recorded and moves the lesson to "a2".
  game.Tap("ItsLeft");
  game.Tap("ItsRight");
  game.Step(2);
  EXPECT_EQ(StepName(), "a2");
  game.Wait(0.3);
  EXPECT_FALSE(game.Shows("Overlay/Frame"));
  // Blocked again, now by the inverted filter. After the automatic click the lesson ends, so the
  // same tap further down is the first on ItsLeft to be recorded.
  game.Tap("ItsLeft");
  game.Wait(1.2);
  game.Tap("ItsLeft");
  EXPECT_THAT(clicks, ElementsAre("ItsRight", "ItsLow", "ItsLeft"));
  // Clearing removes ordinary keys such as "SEEN" but must spare the login token, or the player
  // would lose the account on this device.
  EXPECT_FALSE(preferences.HasKey("SEEN"));
  EXPECT_TRUE(RememberMeTokenPlayerPrefsStorage().GetToken());
}

TEST_F(TutorialTest, ActionsOpenPopupsAndLeadToScreens) {
  Game& game = Play();
  const auto popup = [](const char* action, const char* type) {
    return fmt::format(R"({{"Type": "TutorialActionManagePopup", "Action": "{}", "PopupType": {{"PopupType": "{}"}}}})",
                       action, type);
  };
  const auto lead = [](const char* action, int id = 0) {
    return fmt::format(
        R"({{"Type": "TutorialActionNavigateToScreen", "Action": "{}", "TargetId": {}, "VirtualClickOnTarget": true}})",
        action, id);
  };
  struct Case {
    std::string Action;
    const char* Shown;
    const char* Gone;
  };
  // The cases build on one another, since each starts on the screen that the last one left.
  // Settings stays open under the depot, so CloseUntil has something to uncover. Factory 99 does
  // not exist: no popup opens and the home screen remains.
  const Case cases[] = {{popup("Open", "SettingsPopupBehaviour"), "SettingsPopup", "DepotPopup"},
                        {popup("Open", "DepotPopup2019Behaviour"), "DepotPopup", "FactoryPopup"},
                        {popup("CloseUntil", "SettingsPopupBehaviour"), "SettingsPopup", "DepotPopup"},
                        {popup("Close", "SettingsPopupBehaviour"), "Hud/City", "SettingsPopup"},
                        {lead("NavigateToRegion", 1), "Hud/Home", "Hud/City"},
                        {lead("NavigateToRegionLocationNoZoom", 1), "TrainCard", "Hud/City"},
                        {lead("NavigateToStationBuilding"), "Hud/Home", "TrainCard"},
                        {lead("NavigateToFactory", 99), "Hud/Home", "FactoryPopup"},
                        {lead("NavigateToFactory", 1), "FactoryPopup", "Hud/Home"},
                        {lead("NavigateToPlayerStation"), "Hud/City", "FactoryPopup"}};
  for (const Case& each : cases) {
    TutorialSequenceBehaviour& lesson = Lesson(game, "a", {each.Action});
    lesson.StartSequence(1);
    // The condition is never true, so this spends the full limit and gives each action time to
    // finish before the screen is judged.
    game.StepUntil([] { return false; }, 30);
    EXPECT_TRUE(game.Shows(each.Shown) && !game.Shows(each.Gone)) << each.Action;
    lesson.Object().DestroyImmediate();
  }
}

TEST_F(TutorialTest, TheHandRepeatsItsDragAndTheHolesFitTheirTargets) {
  Game& game = Play();
  const auto hand = game.Presentation().TutorialManager->GetTutorialHand();
  // A drag from 0 to 120 is halfway, at 60, after 6 steps of 0.1. Six more of 0.101 bring the
  // total to 1.206, just past the full 1.2, and the hand is back at 0 to start over.
  hand->DragHandOnPosition({0, 0, 0}, {120, 0, 0});
  game.Step(6, 0.1);
  EXPECT_NEAR(hand->GetTransform().Position().x, 60, 0.1);
  game.Step(6, 0.101);
  EXPECT_NEAR(hand->GetTransform().Position().x, 0, 0.1);

  const auto hole = Stage(game, R"({"Name": "Hole", "Rect": "Fill",
    "Components": [{"Type": "UIRoundedHoleImage", "InflateSize": 10, "TargetRect": "#Target"}],
    "Children": [{"Name": "Target", "Rect": {"AnchoredPosition": [30, -40], "SizeDelta": [200, 80]}}]})")
                        .GetComponent<UIRoundedHoleImage>();
  hole->MarkDirty();
  const engine::Vertex corner = hole->Mesh().Vertices.at(0);
  // The normal carries the size of the hole: 200 + 2 * 10 = 220 wide and 80 + 2 * 10 = 100 high.
  // The inflation grows it evenly, so the centre below stays that of the target, (30, -40).
  EXPECT_EQ(corner.Normal, engine::Vector3(220, 100, 16));
  EXPECT_NEAR(corner.SecondCoordinates.x, 30, 0.01);
  EXPECT_NEAR(corner.SecondCoordinates.y, -40, 0.01);

  const auto circle = Stage(game, R"({"Name": "Circle", "Rect": {"SizeDelta": [400, 200]},
    "Components": [{"Type": "UICircularHoleImage", "Center": [50, -30], "Radius": 20}]})")
                          .GetComponent<UICircularHoleImage>();
  circle->MarkDirty();
  // The first vertex holds the lower left corner, half of 400 by 200, and the radius.
  EXPECT_EQ(circle->Mesh().Vertices.at(0).Normal, engine::Vector3(-200, -100, 20));
  // The centre is stored shifted by half the size: 50 - 200 = -150 across and -30 + 100 = 70 up.
  EXPECT_EQ(engine::Vector2(circle->Mesh().Vertices.at(0).SecondCoordinates), engine::Vector2(-150, 70));
}

/// A state in which a step of the lesson that is next cannot be done.
struct OddState {
  // Becomes part of the test's name through PrintTo, so it must be unique and made of letters and
  // digits.
  const char* Name;
  int Level;
  const char* Lessons;
  // One or more complete JSON members without a trailing comma. They are placed last in the state,
  // behind a comma, so this may not be empty.
  const char* Changes;
  const char* Articles = R"({"Id": 2, "Amount": 500}, {"Id": 100, "Amount": 20})";
};
// Found by GoogleTest through the type of its argument. PrintToStringParamName builds the test
// names from it.
void PrintTo(const OddState& state, std::ostream* out) { *out << state.Name; }

constexpr const char* ToLevelTwo = R"("first_train", "first_job")";
constexpr const char* ToTheHouse = R"("first_train", "first_job", "first_product")";

class OddStateTest : public TutorialTest, public testing::WithParamInterface<OddState> {};

TEST_P(OddStateTest, LocksNobody) {
  _isNewcomer = true;
  const OddState& state = GetParam();
  Game& game = Play(fmt::format(R"({{"tutorial": {{"Groups": [{}]}}, "player": {{"PlayerLevel": {}}}, "gifts": [],
      "player_feature": {{"Features": ["no_special_offer_popups"]}}, "warehouse": {{"Articles": [{}]}}, {}}})",
                                state.Lessons, state.Level, state.Articles, state.Changes));
  // Time enough for a lesson to begin if it were going to. None may be active, and the jobs button
  // has to answer, which it would not do under a leftover filter.
  game.Wait(6);
  EXPECT_EQ(StepName(), "");
  game.Tap("Hud/Jobs");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("JobListPopup"); }, 10));
}

// Each state spoils the lesson that would come next. The only train is away for an hour, the
// warehouse holds 5000 of article 101, the look has been chosen, or the sawmill's single slot has
// two orders. The last two leave the cottage without an upgrade task, or with one that asks for 30
// of article 101 when the default stock has none.
INSTANTIATE_TEST_SUITE_P(
    With, OddStateTest,
    testing::Values(
        OddState{"AllTrainsAway", 1, "", R"("trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1,
            "Route": {"RouteType": 1, "DefinitionId": 1, "DepartureTime": "@00:00:00", "ArrivalTime": "@01:00:00"}}])"},
        OddState{"AFullWarehouse", 1, "", R"("factories": {"Factories": []})",
                 R"({"Id": 2, "Amount": 500}, {"Id": 101, "Amount": 5000})"},
        OddState{"AChosenLook", 1, R"("first_train")", R"("locations": {"Skins": [{"LocationId": 6, "SkinId": 1}]})"},
        OddState{"ABusySawmill", 2, ToLevelTwo, R"("factories": {"Factories": [
            {"DefinitionId": 1, "SlotCount": 1, "ProductOrders": [{"Product": {"Id": 150, "Amount": 5},
             "CraftTime": "01:00:00", "FinishTime": "@01:00:00"}, {"Product": {"Id": 150, "Amount": 5},
             "CraftTime": "01:00:00", "FinishTime": "@02:00:00"}]}]})"},
        OddState{"ACottageWithoutTask", 2, ToTheHouse, R"("city_building_shop": {"Shops": [], "Buildings": [
            {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 10}]})"},
        OddState{"ACottageThatLacksGoods", 2, ToTheHouse, R"("city_building_shop": {"Shops": [], "Buildings": [
            {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 10, "UpgradeTask": {
             "AvailableFrom": "@00:00:00", "RequiredArticles": [{"Id": 101, "Amount": 30}], "Reward": {"Items": []}}}]})"}),
    testing::PrintToStringParamName());

}  // namespace
