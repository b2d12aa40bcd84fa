#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "graph/runtime/OstrelController.h"
#include "support/InterfaceTest.h"
#include "ui/framework/modules/AnimatedScreenBehaviour.h"
#include "ui/framework/ux/ButtonComponents.h"
#include "ui/framework/ux/DisplayComponents.h"
#include "ui/framework/ux/OstrelAudioManager.h"
#include "ui/framework/ux/ProgressBars.h"
#include "ui/framework/ux/ToggleGroupUIManager.h"
#include "ui/framework/ux/UIStates.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Choices : public engine::Component {
 public:
  ToggleGroupUIManager Toggles;
  BasicUIStateManager States;
  BOOST_DESCRIBE_CLASS(Choices, (), (Toggles, States), (), ())
};

class UxLibraryTest : public InterfaceTest {
 protected:
  UxLibraryTest() {
    engine::RegisterEngine();
    RegisterApp();
    engine::RegisterComponents<Choices>();
    for (const char* folder : {"resources", "graphs"}) {
      std::filesystem::create_directory_symlink(std::filesystem::absolute("content") / folder, _folder.Path() / folder);
    }
    _engine.GetResources().AddFolder("own", _folder.Path() / "own");
  }
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }

  template <class T>
  T& Show(const std::string& path) {
    return engine::Instantiate(_engine.GetResources().Load<T>(path), &_root);
  }
  void Wait(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.02) _engine.Step(0.02);
  }
  std::string TextOf(const char* path) { return _root.Find(path)->GetComponent<engine::Text>()->Value; }
};

TEST_F(UxLibraryTest, LongerWaysAreCountedInLargerSteps) {
  const std::tuple<int, int, int, int> cases[] = {{0, 20, 20, 1},     {0, 21, 4, 5},    {0, 100, 20, 5},
                                                  {150, 30, 12, -10}, {0, 200, 20, 10}, {0, 250, 2, 100},
                                                  {0, 3000, 30, 100}, {0, 3001, 6, 500}};
  for (const auto& [from, to, iterations, step] : cases) {
    Ostrel::NodeFlowData data;
    AnimationDataUtils::SetCountingData(data, from, to);
    EXPECT_EQ(data.GetAttribute<int>("countIterations"), iterations) << from << " to " << to;
    EXPECT_EQ(data.GetAttribute<int>("countSegments"), step) << from << " to " << to;
  }

  Show<IconTextComponent>("templates/ux/Amount").SetAmountAnimated(150, 33);
  Wait(0.1);
  EXPECT_THAT(std::stoi(TextOf("Amount/Text")), testing::AllOf(testing::Lt(150), testing::Gt(33)));
  Wait(1);
  EXPECT_EQ(TextOf("Amount/Text"), "33");
}

TEST_F(UxLibraryTest, ABarRunsFullOnceAndStartsAnew) {
  auto& bar = Show<BaseProgressBarComponent>("templates/ux/ProgressBar");
  const RectTransform& fill = *_root.Find("Progress/Fill")->GetTransform().AsRect();
  int full = 0;
  bar.onFullProgress = [&] { ++full; };
  const auto shown = [&] { return TextOf("Progress/Current") + TextOf("Progress/Max"); };

  bar.SetProgressImmediately(50, 100);
  EXPECT_EQ(shown(), "50/100");
  EXPECT_EQ(fill.Width(), 147);

  bar.SetProgress(120, 100);
  EXPECT_EQ(shown(), "55/100") << "one step on from where it stood";
  Wait(1);
  EXPECT_EQ(shown(), "100/100");
  EXPECT_EQ(fill.Width(), 294);
  EXPECT_EQ(full, 1);

  bar.SetProgress(10, 40);
  EXPECT_EQ(shown(), "1/40");
  Wait(1);
  bar.SetOverflowPreAnimation(40).SetProgress(5, 80);
  Wait(1);
  EXPECT_EQ(shown(), "5/80");
  EXPECT_EQ(full, 2);

  bar.SetProgressImmediately(0, 0);
  EXPECT_EQ(fill.Width(), 0);
}

TEST_F(UxLibraryTest, ADisabledButtonStillReportsItsTap) {
  auto& button = Show<TextButtonComponent>("templates/ux/TextButton");
  std::vector<bool> taps;
  for (const bool isEnabled : {true, false}) {
    button.Initialize([&](bool wasEnabled) { taps.push_back(wasEnabled); }, 25, isEnabled);
    button.GetComponent<engine::Button>()->Click();
    Wait(0.5);
  }
  EXPECT_THAT(taps, ElementsAre(true, false));
  EXPECT_EQ(TextOf("Button/Text"), "25");
}

TEST_F(UxLibraryTest, OneChoiceAndOneStateShowAtATime) {
  _folder.Write("own/Choices.json", R"({"Objects": [{"Name": "Choices", "Rect": {},
    "Components": [{"Type": "Choices", "Toggles": {"_toggleButtons": ["#A", "#B"]},
                    "States": {"_defaultState": {"_mainHolder": "#A"}, "_customStates": [{"_name": "b", "_mainHolder": "#B"}]}}],
    "Children": [
      {"Name": "A", "Components": [{"Type": "Button"}, {"Type": "ToggleUIController", "_selectedComponents": ["#MarkA"], "_unselectedComponents": ["#MarkA"]}]},
      {"Name": "B", "Components": [{"Type": "Button"}, {"Type": "ToggleUIController", "_selectedComponents": ["#MarkB"], "_unselectedComponents": ["#MarkB"]}]},
      {"Name": "MarkA"}, {"Name": "MarkB"}]}]})");
  auto& choices = Show<Choices>("own/Choices");
  const auto shown = [&] {
    std::vector<std::string> names;
    for (const SceneObject* child : choices.Object().Children()) {
      if (child->IsActive()) names.push_back(child->Name);
    }
    return names;
  };

  std::vector<int> chosen;
  choices.Toggles.Initialize([&](int index) { chosen.push_back(index); });
  for (const char* name : {"B", "B", "A"}) choices.Object().Find(name)->GetComponent<engine::Button>()->Click();
  EXPECT_THAT(chosen, ElementsAre(1, 0));

  choices.States.Initialize("b");
  EXPECT_THAT(shown(), ElementsAre("B", "MarkA"));
  choices.States.Initialize("missing");
  EXPECT_THAT(shown(), ElementsAre("A", "MarkA"));
}

TEST_F(UxLibraryTest, GraphsPlayOnlyTheClipsOfTheirPlayer) {
  struct Player : engine::Lived, IAudioPlayable {
    mutable engine::AudioClip Bell{engine::SoundData{}};
    int Played = 0;
    std::vector<engine::Ref<engine::AudioClip>> AudioClips() const override { return {&Bell}; }
    void PlayAudioClip(const engine::Ref<engine::AudioClip>&) override { ++Played; }
  } player;
  player.Bell.Name = "bell";
  OstrelAudioManager audio(&player);
  audio.PlayAudio("bell", 1);
  audio.PlayAudio("horn", 1);
  EXPECT_EQ(player.Played, 1);
  EXPECT_FALSE(OstrelAudioManager().HasAudio("bell"));
}

TEST_F(UxLibraryTest, AFigureIsFlippedAndMovedFromWhereItFirstStood) {
  auto& graphic = Box("Figure", _root, 10, 20, 100, 100).Object().AddComponent<engine::SkeletonGraphic>();
  auto& figure = graphic.Object().AddComponent<ContractorSkeletonBehaviour>();
  figure.SkeletonGraphics = {&graphic};
  for (const auto& [mode, isFlipped] : {std::pair(1, true), {1, true}, {7, true}, {0, false}, {3, true}, {2, false}}) {
    figure.ApplyXFlip(mode);
    figure.ApplyOffset({mode, 0});
    EXPECT_EQ(graphic.FlipX, isFlipped) << mode;
    EXPECT_EQ(graphic.GetRect().AnchoredPosition(), Vector2(10 + mode, 20));
  }
}

TEST_F(UxLibraryTest, AScreenShowsItsSequencesRoundAndRound) {
  const auto sprite = [&](const std::string& name) {
    return _engine.GetResources().Load<engine::Sprite>("Sprites/Icons/" + name);
  };
  auto& screen = Shown<AnimatedScreenBehaviour>("Screen", _root, 0, 0, 10, 10);
  screen.Target = screen.GetComponent<engine::Image>();
  screen.Sequences = {{{sprite("Coin"), sprite("Gem")}, 0.05f}, {{sprite("Star")}, 0.15f}};
  std::vector<std::string> frames;
  for (int frame = 0; frame < 5; ++frame) {
    _engine.Step(0.1);
    frames.push_back(screen.Target->Sprite->Name);
  }
  EXPECT_THAT(frames, ElementsAre("Gem", "Star", "Star", "Coin", "Gem"));
}

}  // namespace
