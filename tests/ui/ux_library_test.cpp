/*
 * Runs interface components inside a real engine and checks what they leave in the scene: texts,
 * sizes, positions and which objects are active. A test instantiates a template from the shared
 * content or from JSON written into a temporary folder, or builds its objects in code, then starts
 * an action and steps the engine by hand before reading the scene back. Delays and animations are
 * checked with waits chosen to fall between the expected events, so changing a duration in a
 * template or graph can call for other waits here. The fixture also turns logged faults into
 * failures after the test body.
 */
#include <boost/json.hpp>

#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/world/ParticleSystem.h"
#include "graph/runtime/GraphReader.h"
#include "graph/runtime/OstrelController.h"
#include "reflect/Json.h"
#include "support/InterfaceTest.h"
#include "ui/framework/animation/AnimatedScreenBehaviour.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/graphs/AnimComponents.h"
#include "ui/framework/graphs/ButtonComponents.h"
#include "ui/framework/graphs/DisplayComponents.h"
#include "ui/framework/graphs/OstrelAudioManager.h"
#include "ui/framework/graphs/ProgressBars.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"
#include "ui/framework/graphs/UIStates.h"
#include "utils/text/FormatExtensions.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Gives the two managers a component to live in, so that a JSON template can fill them. The
// describe macro exposes both members under their own names, which are the keys used in the
// template, and the fixture has to register the type before it is loaded.
class Choices : public engine::Component {
 public:
  ToggleGroupUIManager Toggles;
  BasicUIStateManager States;
  BOOST_DESCRIBE_CLASS(Choices, (), (Toggles, States), (), ())
};

class Shelf : public engine::Component {
 public:
  GroupOfItemsAnimController Items;
  BOOST_DESCRIBE_CLASS(Shelf, (), (Items), (), ())
};

class UxLibraryTest : public InterfaceTest {
 protected:
  // Registration comes first because templates name their components by type. The links let
  // "templates/..." and "graphs/..." resolve next to files the tests write themselves. The content
  // folder is looked up from the working directory, so the tests have to be started where
  // "content" lies.
  UxLibraryTest() {
    engine::RegisterEngine();
    RegisterApp();
    engine::RegisterComponents<Choices, Shelf>();
    for (const char* folder : {"resources", "graphs"}) {
      std::filesystem::create_directory_symlink(std::filesystem::absolute("content") / folder, _folder.Path() / folder);
    }
    _engine.GetResources().AddFolder("own", _folder.Path() / "own");
  }
  // A test that meets its own expectations still fails here if anything was logged as a fault, for
  // example while a template was loading.
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }

  // Loads the template as the component type wanted and puts a copy under the root, where TextOf
  // can find it by path. The reference belongs to the scene, not to the caller.
  template <class T>
  T& Show(const std::string& path) {
    return engine::Instantiate(_engine.GetResources().Load<T>(path), &_root);
  }
  // Rounds up to whole steps: Wait(0.05) takes three, which is 0.06 seconds. The sum of doubles
  // may also add a step to an exact multiple, so expectations should not hang on a single frame.
  void Wait(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.02) _engine.Step(0.02);
  }
  std::string TextOf(const char* path) { return _root.Find(path)->GetComponent<engine::Text>()->Value; }
};

TEST_F(UxLibraryTest, LongerWaysAreCountedInLargerSteps) {
  // Start, end, number of steps and size of a step. The distance picks the size: 20 still counts
  // by 1, 21 by 5, 200 by 10, 3000 by 100 and 3001 by 500. Counting down makes the size negative,
  // as 150 to 30 gives 12 steps of -10. The division drops its remainder: 21 / 5 gives 4 steps,
  // which reach just 20.
  const std::tuple<int, int, int, int> cases[] = {{0, 20, 20, 1},     {0, 21, 4, 5},    {0, 100, 20, 5},
                                                  {150, 30, 12, -10}, {0, 200, 20, 10}, {0, 250, 2, 100},
                                                  {0, 3000, 30, 100}, {0, 3001, 6, 500}};
  for (const auto& [from, to, iterations, step] : cases) {
    Ostrel::NodeFlowData data;
    AnimationDataUtils::SetCountingData(data, from, to);
    EXPECT_EQ(data.GetAttribute<int>("countIterations"), iterations) << from << " to " << to;
    EXPECT_EQ(data.GetAttribute<int>("countSegments"), step) << from << " to " << to;
  }

  // The distance of 117 gives 11 steps of -10 by the same rule, which end at 40. The text must
  // nevertheless finish on exactly 33, so the target has to be written apart from the steps.
  Show<IconTextComponent>("templates/ux/Amount").SetAmountAnimated(150, 33);
  Wait(0.1);
  EXPECT_THAT(FormatExtensions::TryParseInt(TextOf("Amount/Text")),
              testing::Optional(testing::AllOf(testing::Lt(150), testing::Gt(33))));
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
  // Half of the full width of 294 that is expected further down.
  EXPECT_EQ(fill.Width(), 147);

  // The amount beyond the maximum is cut off: counting goes from 50 to 100 in steps of 5. The
  // first step is shown within the call itself, before a frame has passed, hence 55.
  bar.SetProgress(120, 100);
  EXPECT_EQ(shown(), "55/100") << "one step on from where it stood";
  Wait(1);
  EXPECT_EQ(shown(), "100/100");
  EXPECT_EQ(fill.Width(), 294);
  EXPECT_EQ(full, 1);

  // The bar stood full, so it counts from zero instead of back from 100. Ten is near enough for
  // steps of 1, and the first one shows at once as 1.
  bar.SetProgress(10, 40);
  EXPECT_EQ(shown(), "1/40");
  Wait(1);
  // The bar first fills up to the old maximum of 40, which reports a second time, and then starts
  // again towards 5 of 80.
  bar.SetOverflowPreAnimation(40).SetProgress(5, 80);
  Wait(1);
  EXPECT_EQ(shown(), "5/80");
  EXPECT_EQ(full, 2);

  bar.SetProgress(75, 80);
  Wait(0.1);
  // Setting a value at once has to stop the count still running towards 75, or the following wait
  // would overwrite it. A maximum of zero must give an empty bar rather than a width from 0 / 0.
  bar.SetProgressImmediately(0, 0);
  Wait(1);
  EXPECT_EQ(shown(), "0/0");
  EXPECT_EQ(fill.Width(), 0);
}

TEST_F(UxLibraryTest, ADisabledButtonStillReportsItsTap) {
  auto& button = Show<TextButtonComponent>("templates/ux/TextButton");
  std::vector<bool> taps;
  for (const bool isEnabled : {true, false}) {
    // The same button is initialized twice, and the second callback must replace the first; if
    // both stayed, the second click would add two entries. The flag tells the callback whether the
    // button was enabled, since a disabled one passes the tap on as well.
    button.Initialize([&](bool wasEnabled) { taps.push_back(wasEnabled); }, 25, isEnabled);
    button.GetComponent<engine::Button>()->Click();
    Wait(0.5);
  }
  EXPECT_THAT(taps, ElementsAre(true, false));
  EXPECT_EQ(TextOf("Button/Text"), "25");
}

TEST_F(UxLibraryTest, OneChoiceAndOneStateShowAtATime) {
  // A "#" refers to an object of the template by its name. Each mark stands in both the selected
  // and the unselected list of its toggle; the expected outcome is that being selected decides, so
  // the mark shows while its toggle is chosen and is hidden otherwise.
  _folder.Write("own/Choices.json", R"({"Objects": [{"Name": "Choices", "Rect": {},
    "Components": [{"Type": "Choices", "Toggles": {"_toggleButtons": ["#A", "#B"]},
                    "States": {"_defaultState": {"_mainHolder": "#A"}, "_customStates": [{"_name": "b", "_mainHolder": "#B"}]}}],
    "Children": [
      {"Name": "A", "Components": [{"Type": "Button"}, {"Type": "ToggleUIController", "_selectedComponents": ["#MarkA"], "_unselectedComponents": ["#MarkA"]}]},
      {"Name": "B", "Components": [{"Type": "Button"}, {"Type": "ToggleUIController", "_selectedComponents": ["#MarkB"], "_unselectedComponents": ["#MarkB"]}]},
      {"Name": "MarkA"}, {"Name": "MarkB"}]}]})");
  auto& choices = Show<Choices>("own/Choices");
  // Names the active direct children in the order of the template: A, B, MarkA, MarkB.
  const auto shown = [&] {
    std::vector<std::string> names;
    for (const SceneObject* child : choices.Object().Children()) {
      if (child->IsActive()) names.push_back(child->Name);
    }
    return names;
  };

  std::vector<int> chosen;
  choices.Toggles.Initialize([&](int index) { chosen.push_back(index); });
  // The second click on B changes nothing and is not reported. The numbers are positions in
  // _toggleButtons, so B is 1 and A is 0, and Initialize reports no choice by itself.
  for (const char* name : {"B", "B", "A"}) choices.Object().Find(name)->GetComponent<engine::Button>()->Click();
  EXPECT_THAT(chosen, ElementsAre(1, 0));

  choices.States.Initialize("b");
  EXPECT_THAT(shown(), ElementsAre("B", "MarkA"));
  // An unknown state falls back to the default one, which brings back A and hides B, and it must
  // do so without logging a fault. MarkA stays throughout because it belongs to the toggles, not
  // to the states.
  choices.States.Initialize("missing");
  EXPECT_THAT(shown(), ElementsAre("A", "MarkA"));
}

TEST_F(UxLibraryTest, GraphsPlayOnlyTheClipsOfTheirPlayer) {
  struct Player : engine::Lived, IAudioPlayable {
    // Mutable because AudioClips is const but has to hand out a reference through which the clip
    // can be changed.
    mutable engine::AudioClip Bell{engine::SoundData{}};
    int Played = 0;
    std::vector<engine::Ref<engine::AudioClip>> AudioClips() const override { return {&Bell}; }
    void PlayAudioClip(const engine::Ref<engine::AudioClip>&) override { ++Played; }
  } player;
  player.Bell.Name = "bell";
  // The player is declared before the manager that is given its address, so it is destroyed after
  // it. A name without a clip, such as "horn", is passed over without reaching the player.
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
  // In these cases odd modes flip and even ones do not. The repeated 1 shows that the flip is set
  // rather than toggled, and that offsets do not add up: x is 11 both times, then 17, 10, 13 and
  // 12, each counted from the first position of 10.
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
  // A step of 0.1 moves on by at most one picture, and the time beyond its due moment is not
  // carried over. Coin gives way to Gem in the first step and Gem to Star in the second; Star has
  // waited 0.1 of its 0.15 in the third and leaves in the fourth. Carrying the rest over would
  // bring Coin back one step earlier.
  screen.Sequences = {{{sprite("Coin"), sprite("Gem")}, 0.05f}, {{sprite("Star")}, 0.15f}};
  std::vector<std::string> frames;
  for (int frame = 0; frame < 5; ++frame) {
    _engine.Step(0.1);
    frames.push_back(screen.Target->Sprite->Name);
  }
  EXPECT_THAT(frames, ElementsAre("Gem", "Star", "Star", "Coin", "Gem"));
}

TEST_F(UxLibraryTest, CopiesFlyFromOnePlaceToAnother) {
  _folder.Write("own/Flight.json", R"({"Objects": [{"Name": "Flight", "Rect": {}, "Components": [
      {"Type": "OstrelController", "_assetGraph": "graphs/FlyingItems"},
      {"Type": "AdjustableSourceTargetAnimComponent", "_ostrelController": "#Flight", "_sourceObject": "#From",
       "_targetObject": "#To", "_spawnReferenceObject": "#Coin", "_parentSpawnedObjects": "#Sky",
       "_countSpawnedObjects": 2, "_delaySpawnObject": 0.2}],
    "Children": [{"Name": "From"}, {"Name": "To", "Rect": {"AnchoredPosition": [100, 0]}}, {"Name": "Coin"}, {"Name": "Sky"}]}]})");
  auto& flight = Show<AdjustableSourceTargetAnimComponent>("own/Flight");
  const SceneObject& sky = *flight.Object().Find("Sky");
  // Finished copies may stay under Sky as inactive objects, so just the active ones count.
  // Positions are rounded to whole units.
  const auto places = [&] {
    std::vector<long> found;
    for (const SceneObject* coin : sky.Children()) {
      if (coin->IsActive()) found.push_back(std::lround(coin->GetTransform().AsRect()->AnchoredPosition().x));
    }
    return found;
  };
  flight.Play();
  Wait(0.3);
  // The second copy starts 0.2 after the first and is thus still near the source. At 0.7 the first
  // has arrived and is gone while the second is close to the target; at 1.0 both are gone.
  EXPECT_THAT(places(), ElementsAre(testing::AllOf(testing::Gt(30), testing::Lt(70)), testing::Lt(30)));
  Wait(0.4);
  EXPECT_THAT(places(), ElementsAre(testing::Gt(70)));
  Wait(0.3);
  EXPECT_THAT(places(), IsEmpty());
}

TEST_F(UxLibraryTest, GraphsHearHowCopiesAreTurnedAndScaled) {
  // Stands in for the real flight graph: the event that starts an animation leads straight to a
  // node that prints the data it was given. What the component passes to its graph can thus be
  // compared as text.
  const auto notes = Ostrel::GraphReader("Notes").Read(reflect::ParseJson(R"({"nodes": [
      {"id": "Play", "type": "OnCustomEventNode", "eventName": "OnPlayVfxAnimation"},
      {"id": "Note", "type": "DebugNode", "debugFlowData": true, "outputToConsole": true}],
    "connections": ["Play -> Note"]})"));
  // Without a setting the index is 0 and no value follows; a fixed setting gives 1 and its value,
  // a random one 2 and its range. The last case sets just the upper bounds, which shows the lower
  // ones defaulting to 0 for rotation and 1 for scale. None of the texts contains another, so an
  // earlier message cannot satisfy a later case.
  const std::pair<std::string, std::string> cases[] = {
      {"", "indexRotationConfig : 0\nindexScaleConfig : 0\n"},
      {R"(, "_rotationConfig": "Rotation", "_rotationValue": 45, "_scaleConfig": "Scale", "_scaleValue": 0.5)",
       "indexRotationConfig : 1\nrotationValue : 45\nindexScaleConfig : 1\nscaleValue : 0.5\n"},
      {R"(, "_rotationConfig": "RandomRotation", "_maxRotationValue": 90, "_scaleConfig": "RandomScale", "_maxScaleValue": 2)",
       "indexRotationConfig : 2\nminRotationValue : 0\nmaxRotationValue : 90\n"
       "indexScaleConfig : 2\nminScaleValue : 1\nmaxScaleValue : 2\n"}};
  engine::Logger::SetVerbose(true);
  for (int number = 0; const auto& [settings, said] : cases) {
    const std::string name = "Copies" + std::to_string(++number);
    _folder.Write("own/" + name + ".json", R"({"Objects": [{"Name": ")" + name + R"(", "Components": [
        {"Type": "OstrelController"},
        {"Type": "AdjustableSourceTargetAnimComponent", "_ostrelController": "#)" +
                                               name + "\"" + settings + "}]}]}");
    auto& copies = Show<AdjustableSourceTargetAnimComponent>("own/" + name);
    copies.GetComponent<Ostrel::OstrelController>()->ChangeGraph(notes.get());
    copies.Play();
    EXPECT_THAT(_log.Messages(), testing::Contains(testing::HasSubstr(said)));
  }
}

TEST_F(UxLibraryTest, ItemsOfAGroupComeOneByOneAndGoTogether) {
  _folder.Write("own/Shelf.json", R"({"Objects": [{"Name": "Shelf", "Rect": {}, "Components": [
      {"Type": "OstrelController", "_assetGraph": "graphs/ItemGroup"},
      {"Type": "Shelf", "Items": {"_groupHolder": "#Holder", "_delayCascade": 0.3, "_ostrelController": "#Shelf"}}],
    "Children": [
      {"Name": "Holder", "Children": [{"Name": "A"}, {"Name": "B"}]},
      {"Name": "Row", "Components": [{"Type": "OstrelController", "_assetGraph": "graphs/ItemHolders"},
        {"Type": "GroupOfItemsAnimComponent", "_itemContentHolders": ["#B", "#A"], "_ostrelController": "#Row"}]}]}]})");
  auto& shelf = Show<Shelf>("own/Shelf");
  const auto sizes = [&] {
    std::vector<float> found;
    // The order is fixed as A, B, whatever order the items appear in. Rounding to hundredths lets
    // a scale that ends a hair beside 1 compare equal to it.
    for (const char* name : {"A", "B"}) {
      found.push_back(std::round(shelf.Object().Find("Holder")->Find(name)->GetTransform().LocalScale().x * 100) / 100);
    }
    return found;
  };
  shelf.Items.Initialize();
  Wait(0.1);
  EXPECT_THAT(sizes(), ElementsAre(0, 0));
  shelf.Items.Play();
  // Just short of the cascade delay of 0.3: A must be fully grown while B has not begun.
  Wait(0.28);
  EXPECT_THAT(sizes(), ElementsAre(1, 0));
  Wait(0.5);
  EXPECT_THAT(sizes(), ElementsAre(1, 1));
  shelf.Items.Hide();
  // Shorter than the cascade delay, so hiding one after the other would leave B visible.
  Wait(0.2);
  EXPECT_THAT(sizes(), ElementsAre(0, 0));

  // The row drives the same two objects through its own graph but lists B first, so B has to grow
  // while A is still at zero.
  shelf.Object().Find("Row")->GetComponent<GroupOfItemsAnimComponent>()->Play();
  Wait(0.08);
  EXPECT_THAT(sizes(), ElementsAre(0, testing::Gt(0))) << "in the order of the list";
  Wait(0.4);
  EXPECT_THAT(sizes(), ElementsAre(1, 1));
}

TEST_F(UxLibraryTest, ATimelineTurnsParticlesOnAndOff) {
  for (const bool staysOn : {false, true}) {
    const std::string name = staysOn ? "Smoke" : "Sparks";
    _folder.Write("own/" + name + ".json", R"({"Type": "TimelineAsset", "Length": 5, "Tracks": [
        {"Type": "ParticleControlTrack", "LeaveActiveAfterPlayback": )" +
                                               std::string(staysOn ? "true" : "false") + R"(, "Clips": [
          {"Start": 1, "Length": 1, "Content": {"Type": "ParticleControlAsset", "EnableParticleSystem": true}},
          {"Start": 3, "Length": 1, "Content": {"Type": "ParticleControlAsset"}}]}]})");
    SceneObject& object = SceneObject::New(name);
    auto& particles = object.AddComponent<engine::ParticleSystem>();
    auto& player = object.AddComponent<engine::TimelinePlayer>();
    player.PlayTimeline(_engine.GetResources().Load<engine::TimelineAsset>("own/" + name));
    std::vector<bool> plays;
    // The samples fall at 0.5, 1.5, 2.5, 3.5 and 4.5, in the middle of each stretch, where a step
    // more or less does not matter. Inside the clips their own flag counts, and it is off when
    // left out. Outside them LeaveActiveAfterPlayback decides, even before the first clip has
    // begun.
    for (const double wait : {0.5, 1.0, 1.0, 1.0, 1.0}) {
      Wait(wait);
      plays.push_back(particles.IsPlaying());
    }
    EXPECT_THAT(plays, ElementsAre(staysOn, true, staysOn, false, staysOn));
  }
}

}  // namespace
