#include "app/managers/InputManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/TutorialManager.h"
#include "backend/login/TokenStorage.h"
#include "engine/preferences/Preferences.h"
#include "model/trains/TrainCommands.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/tutorial/HoleImages.h"
#include "ui/tutorial/TutorialHandBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

constexpr const char* NewPlayer = R"({"tutorial": {"Groups": []},
  "gifts": [{"Id": "welcome", "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 7}]}}]})";

class TutorialTest : public GameTest {
 protected:
  static std::string StepName() {
    const auto sequence = TutorialSequenceBehaviour::ActiveInstance;
    return sequence ? sequence->GetCurrentStepTransform()->Object().Name : "";
  }
  /// Each step is the list of its components.
  static TutorialSequenceBehaviour& Lesson(Game& game, const std::string& id, const std::vector<std::string>& steps,
                                           const std::string& trigger = "") {
    std::string children;
    for (std::size_t i = 0; i < steps.size(); ++i) {
      children += fmt::format(R"({}{{"Name": "{}{}", "Components": [{}]}})", i > 0 ? "," : "", id, i + 1, steps[i]);
    }
    return *Stage(game, fmt::format(R"({{"Name": "{0}", "Children": [{1}],
                    "Components": [{{"Type": "TutorialSequenceBehaviour", "SequenceId": "{0}"}} {2}]}})",
                                    id, children, trigger))
                .GetComponent<TutorialSequenceBehaviour>();
  }
  /// Does what the tutorial shows, and nothing else, until that step.
  static void Follow(Game& game, const std::string& lastStep) {
    for (int round = 0; round < 200; ++round) {
      game.StepUntil([] { return false; }, 6);
      if (StepName() == lastStep) break;
      const bool isPointing = game.Shows("Overlay/Hand");
      if (!isPointing && !game.Shows("StoryPopup")) continue;
      game.Shot("tutorial-" + StepName());
      game.TapAt(isPointing ? engine::Vector2(game.Object("Overlay/Hand").GetTransform().Position())
                            : engine::Vector2(600, 600));
    }
    ASSERT_EQ(StepName(), lastStep);
  }
};

TEST_F(TutorialTest, ANewPlayerIsLedThroughAFirstTripThatArrivesAsOneBatch) {
  Game& game = Play(NewPlayer);
  Follow(game, "OpenMap");
  game.Wait(0.5);
  game.Tap("Hud/Jobs");
  game.Press(engine::Key::Escape);
  game.Wait(0.5);
  EXPECT_FALSE(game.Presentation().PopupManager->IsAnyVisibleInstance());

  Follow(game, "Unload");
  EXPECT_THAT(SentCommands(), IsEmpty());
  Follow(game, "");
  EXPECT_THAT(SentCommands(), ElementsAre(StartsWith("Train:DispatchToDestination"), StartsWith("Train:SpeedUp"),
                                          StartsWith("Train:Unload"), R"(Tutorial:Complete {"Group":"first_train"})"));
  EXPECT_THAT(Server().Batches(), testing::Contains(testing::Truly([](const CommandCollection& batch) {
                return batch.Transactional && batch.Commands.size() >= 4;
              })));
  EXPECT_FALSE(game.Presentation().InputManager->IsInteractionFilterActive());
  EXPECT_TRUE(game.Shows("ClaimGiftPopup"));
  EXPECT_FALSE(Play().Presentation().TutorialManager->IsTutorialActive());
}

TEST_F(TutorialTest, ALessonThatIsBrokenOffBeginsAgainAndAnIdlePlayerIsNotStuck) {
  Follow(Play(NewPlayer), "SpeedUp");
  Game& game = Play();
  EXPECT_TRUE(game.Presentation().TutorialManager->IsTutorialActive("first_train"));
  Follow(game, "SpeedUp");
  game.Skip(40);
  EXPECT_TRUE(game.StepUntil([] { return StepName() == "Unload"; }, 50));
}

TEST_F(TutorialTest, AChainHandsOnItsCallbacksAndHoldsNothingBack) {
  Game& game = Play();
  const std::string wait =
      R"({"Type": "TutorialActionProceedOnTime", "Seconds": 1, "Milliseconds": 500, "ShowTimer": true})";
  TutorialSequenceBehaviour& first = Lesson(game, "a", {wait, wait, wait});
  TutorialSequenceBehaviour& second = Lesson(game, "trigger_region2_unlockedB", {wait});
  first.NextSequence = &second;
  int finishes = 0;
  first.RegisterOnFinishedEvent([&] { ++finishes; });

  first.StartSequence(5);
  second.StartSequence(1);
  EXPECT_EQ(StepName(), "a3");
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  EXPECT_TRUE(game.Shows("Overlay/Timer"));
  game.Wait(1.3);
  EXPECT_FALSE(game.Shows("Overlay/Timer"));
  EXPECT_FALSE(game.Presentation().TutorialManager->IsShopExceptionActive());
  game.Wait(0.5);
  EXPECT_TRUE(game.Presentation().TutorialManager->IsShopExceptionActive());
  EXPECT_EQ(finishes, 0);
  game.Wait(1.8);
  EXPECT_EQ(finishes, 1);

  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 2, .DestinationId = 1});
  EXPECT_EQ(SentCommands().size(), 2u);
  second.RestartSequence();
  second.RestartSequence();
  game.Wait(1.8);
  EXPECT_EQ(StepName(), "");
  EXPECT_EQ(finishes, 1);
}

TEST_F(TutorialTest, ATriggerStartsItsLessonOnlyWhenAllConditionsHold) {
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
      {R"("ArticleConditions": [{"Id": 2, "Amount": 501}])", false},
      {R"("TrainsObtained": [1, 30])", false},
      {R"("TrainsObtained": [1], "LocationsMustExist": [1], "ArticleConditions": [{"Id": 2, "Amount": 500}])", true},
      {R"("PopupCondition": {"PopupType": "SettingsPopupBehaviour"})", false}};
  Game& game = Play(R"({"player": {"PlayerLevel": 5}, "events": {"Events": []}, "shop": {"SpecialOffers": []}})");
  for (const auto& [conditions, starts] : cases) {
    TutorialSequenceBehaviour& lesson = Lesson(
        game, "a", {""},
        fmt::format(
            R"(, {{"Type": "TutorialTriggerBehaviour", "EditorOnly": false, "EventType": {{"EventType": "OnPopupOpenedEvent"}}, {}}})",
            conditions));
    game.Step(3);
    EXPECT_EQ(StepName(), "") << conditions;
    game.Presentation().EventAggregator()->Trigger(OnPopupOpenedEvent{});
    EXPECT_EQ(StepName(), starts ? "a1" : "") << conditions;
    lesson.Object().DestroyImmediate();
  }
}

TEST_F(TutorialTest, ActionsFindTheirTargetsInReadingOrder) {
  Game& game = Play();
  std::vector<std::string> clicks;
  for (const auto& [name, x, y] : {std::tuple{"ItsRight", 150, 0}, {"ItsLow", -300, -100}, {"ItsLeft", -150, 0}}) {
    Stage(game,
          fmt::format(R"({{"Name": "{}", "Template": "templates/buttons/Face", "Rect": {{"AnchoredPosition": [{}, {}]}},
                            "Components": [{{"Type": "ReferencableBehaviour", "_referenceGuid": "it"}}]}})",
                      name, x, y))
        .GetComponent<engine::Button>()
        ->OnClick.Set([&clicks, name = name] { clicks.push_back(name); });
  }
  const auto action = [](const char* type, const char* field, int place, const char* more = "") {
    return fmt::format(
        R"({{"Type": "TutorialAction{}", "{}": {{"TargetId": {}, "CustomGameObject": {{"_referenceGuid": "it"}}}} {}}})",
        type, field, place, more);
  };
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
  game.Tap("ItsLeft");
  game.Tap("ItsRight");
  game.Step(2);
  EXPECT_EQ(StepName(), "a2");
  EXPECT_FALSE(game.Shows("Overlay/Frame"));
  game.Tap("ItsLeft");
  game.Wait(1.2);
  game.Tap("ItsLeft");
  EXPECT_THAT(clicks, ElementsAre("ItsRight", "ItsLow", "ItsLeft"));
  EXPECT_FALSE(preferences.HasKey("SEEN"));
  EXPECT_TRUE(RememberMeTokenPlayerPrefsStorage().GetToken());
}

TEST_F(TutorialTest, TheHandRepeatsItsDragAndTheHoleIsWiderThanItsTarget) {
  Game& game = Play();
  const auto hand = game.Presentation().TutorialManager->GetTutorialHand();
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
  EXPECT_EQ(corner.Normal, engine::Vector3(220, 100, 16));
  EXPECT_NEAR(corner.SecondCoordinates.x, 30, 0.01);
  EXPECT_NEAR(corner.SecondCoordinates.y, -40, 0.01);
}

}  // namespace
