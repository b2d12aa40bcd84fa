/*
 * Tries small interface components one at a time on a bare scene, without a running game. Each
 * test builds objects under the root, steps the engine by hand and feeds it pointer moves, then
 * reads the resulting colours, positions and callbacks. Time advances only through these steps, so
 * fades and turns can be caught midway. The fixture registers the engine's and the app's types
 * before a test builds anything.
 */
#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "engine/animation/Animator.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "support/InterfaceTest.h"
#include "ui/framework/animation/ColorInterpolationBehaviour.h"
#include "ui/framework/animation/FadeInGraphic.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/animation/SetRandomAnimationDelayBehaviour.h"
#include "ui/framework/animation/SimpleRotator.h"
#include "ui/framework/buttons/InvertedToggleEvent.h"
#include "ui/framework/buttons/MixedTransitionButton.h"
#include "ui/framework/input/DragHandlerDelegatorBehaviour.h"
#include "ui/framework/layout/FullScreenSizeFitterBehaviour.h"
#include "ui/framework/layout/StretchToScreenBehaviour.h"
#include "ui/framework/states/InvertObjectActivityBehaviour.h"
#include "ui/framework/tabs/PanelChangeEventDispatcher.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::Gt;
using testing::IsEmpty;
using testing::Lt;

namespace {

/// The small helpers that a template puts beside its own parts.
class ModulesTest : public InterfaceTest {
 protected:
  ModulesTest() {
    engine::RegisterEngine();
    RegisterApp();
  }
  // A fault in the log fails the test even when its own expectations hold.
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }

  /// Five pages behind a window of one.
  engine::ScrollView& Pages() {
    auto& view = Shown<engine::ScrollView>("Pages", _root, 0, 0, 100, 100);
    view.Content = &Box("Content", view.Object(), 0, 0, 500, 100);
    // Without inertia the content rests where the drag leaves it, so its position can be compared
    // exactly.
    view.Inertia = false;
    _engine.Step();
    return view;
  }
};

TEST_F(ModulesTest, AGraphicFadesInWheneverItIsSwitchedOn) {
  SceneObject& object = Box("Picture", _root, 0, 0, 10, 10).Object();
  auto& image = object.AddComponent<engine::Image>();
  image.Color = engine::Color{1, 1, 1, 0.8f};
  object.AddComponent<FadeInGraphic>();
  // Switching the object off and on catches the fade halfway. The next one must start from 0 and
  // still aim at 0.8; if it took the half-faded alpha as its goal, the last check would find less.
  for (int times = 0; times < 2; ++times) {
    EXPECT_EQ(image.Color->A, 0);
    _engine.Step(0.2);
    _engine.Step(0.1);
    EXPECT_TRUE(image.Color->A > 0 && image.Color->A < 0.8f);
    object.SetActive(false);
    object.SetActive(true);
  }
  _engine.Step(0.5);
  _engine.Step(0.1);
  EXPECT_FLOAT_EQ(image.Color->A, 0.8f);
}

TEST_F(ModulesTest, WhatFadesAwayTakesNoTouchesAndComesBackFromWhereItIs) {
  Fader& panel = Shown<Fader>("Panel", _root, 0, 0, 100, 100);
  const auto& alpha = panel.GetComponent<engine::CanvasGroup>()->Alpha;
  const auto isTouched = [] { return !engine::EventSystem::Current()->RaycastAll({50, 50}).empty(); };
  _engine.Step(0.3);
  EXPECT_EQ(*alpha, 1);
  EXPECT_TRUE(isTouched());

  // Hiding counts at once for IsShown and for touches, while alpha falls over the following steps.
  // The object goes inactive only when the fade is over.
  Fader::SetShown(panel.Object(), false);
  EXPECT_FALSE(Fader::IsShown(panel.Object()));
  EXPECT_FALSE(isTouched());
  _engine.Step(0.1);
  const float faded = *alpha;
  EXPECT_THAT(faded, AllOf(Gt(0), Lt(1)));
  Fader::SetShown(panel.Object(), true);
  EXPECT_EQ(*alpha, faded) << "what follows at once does not flash";
  _engine.Step(0.3);
  EXPECT_TRUE(isTouched());

  Fader::SetShown(panel.Object(), false);
  _engine.Step(0.3);
  EXPECT_FALSE(panel.Object().IsActiveSelf());

  // The root goes off and on with no step between, so the fade gets no time to run out. The panel
  // must end inactive all the same.
  panel.Object().SetActive(true);
  Fader::SetShown(panel.Object(), false);
  _root.SetActive(false);
  _root.SetActive(true);
  EXPECT_FALSE(panel.Object().IsActiveSelf()) << "its screen went meanwhile";
}

TEST_F(ModulesTest, AColourChangesThroughTheHuesBetween) {
  auto& change = Shown<ColorInterpolationBehaviour>("Lamp", _root, 0, 0, 10, 10);
  change.GraphicToColorize = change.GetComponent<engine::Image>();
  change.ColorFrom = {1, 0, 0, 1};
  change.ColorTo = {0, 0, 1, 0.5f};
  change.TransitionTime = 1;
  const auto expect = [&](engine::Color color) {
    const engine::Color shown = change.GraphicToColorize->Color;
    EXPECT_NEAR(glm::distance(engine::Vector3(shown.R, shown.G, shown.B), {color.R, color.G, color.B}), 0, 1e-4);
    EXPECT_EQ(shown.A, 1);
  };
  // Halfway from red to blue is green, hue 120 of 240; a plain mix of the channels would give a
  // dark purple. The step before the call counts too: 0.25 + 0.25 is half of the transition time.
  // Alpha stays at 1 although ColorTo has 0.5.
  _engine.Step(0.25);
  change.StartTransition();
  _engine.Step(0.25);
  expect({0, 1, 0, 1});
  _engine.Step(0.25);
  _engine.Step(0.25);
  expect({0, 0, 1, 1});
}

TEST_F(ModulesTest, ThingsTurnAboutTheirOwnAxesAndSwayOutOfStep) {
  auto& rotator = Shown<SimpleRotator>("Fan", _root, 0, 0, 10, 10);
  rotator.Eulers = {0, 0, 90};
  // Four steps of 0.25 at 90 degrees per second make a quarter turn, which takes the x axis to y.
  for (int i = 0; i < 4; ++i) _engine.Step(0.25);
  EXPECT_NEAR(glm::distance(rotator.GetTransform().LocalRotation() * engine::Vector3(1, 0, 0), {0, 1, 0}), 0, 1e-4);

  _folder.Write("resources/Flag.json", R"({"Type": "AnimatorController", "States": [
      {"Name": "Rest"}, {"Name": "Sway", "Clip": {"Type": "AnimationClip", "Length": 2}}]})");
  std::set<float> times;
  for (int i = 0; i < 3; ++i) {
    SceneObject& pole = Box("Pole", _root, 0, 0, 10, 10).Object();
    // The pole stays off until the animator and the target state are set, because the delay does
    // its work on activation. The set drops equal times, so three entries mean three different
    // starts.
    pole.SetActive(false);
    auto& flag = SceneObject::New("Flag", &pole).AddComponent<engine::Animator>();
    flag.Controller = _engine.GetResources().Load<engine::AnimatorController>("Flag");
    auto& delay = pole.AddComponent<SetRandomAnimationDelayBehaviour>();
    delay.Animator = &flag;
    delay.TargetState = "Sway";
    pole.SetActive(true);
    EXPECT_TRUE(flag.IsInState("Sway"));
    times.insert(flag.NormalizedTime());
  }
  EXPECT_EQ(times.size(), 3u);
}

TEST_F(ModulesTest, AButtonShowsItsStateByColourAndPictureAtOnce) {
  auto& button = Shown<MixedTransitionButton>("Button", _root, 0, 0, 100, 100);
  engine::Sprite pressed;
  // With no fade time the tint has reached its goal by the time the press returns, with no further
  // step.
  button.Colors = {.Pressed = {1, 0, 0, 1}, .FadeSeconds = 0};
  button.Sprites = {.Pressed = &pressed};
  const auto image = button.GetComponent<engine::Image>();
  _engine.Step();
  Press(50, 50);
  EXPECT_TRUE(image->OverrideSprite == engine::Ref(&pressed));
  EXPECT_EQ(image->Tint(), (engine::Color{1, 0, 0, 1}));
  Release();
  EXPECT_FALSE(*image->OverrideSprite);
}

TEST_F(ModulesTest, ADragTellsOfEachPageItComesTo) {
  auto& dispatcher = Pages().Object().AddComponent<PanelChangeEventDispatcher>();
  std::vector<int> pages;
  dispatcher.Init([&](int page) { pages.push_back(page); });
  // Counted from 85, the content moves to -25, -65, -60 and -5, which are pages 0, 1, 1 and 0.
  // Only changes are told, so neither the starting page nor the second move within page 1 is
  // heard.
  Press(95, 50);
  for (const float x : {85.f, 60.f, 20.f, 25.f, 80.f}) Move(x, 50);  // the drag counts from the first
  Release();
  EXPECT_THAT(pages, ElementsAre(1, 0));
}

TEST_F(ModulesTest, ADragIsPassedOnToAnotherObject) {
  engine::ScrollView& pages = Pages();
  // The handle spans 200 to 300, outside the window of 100, so the pages can get this drag only
  // through it.
  auto& handle = Shown<DragHandlerDelegatorBehaviour>("Handle", _root, 200, 0, 100, 100);
  _engine.Step();
  handle.Targets = {pages.GetComponent<engine::Image>(), &pages};  // the first one takes no drags
  Press(290, 50);
  Move(280, 50);  // the drag counts from here
  Move(240, 50);
  Release();
  EXPECT_EQ(pages.Content->AnchoredPosition(), Vector2(-40, 0));
}

TEST_F(ModulesTest, WhatIsShownOrOnTurnsOthersOff) {
  SceneObject& other = Box("Other", _root, 0, 0, 10, 10).Object();
  auto& inverse = Shown<InvertObjectActivityBehaviour>("Panel", _root, 0, 0, 10, 10);
  inverse.InvertObjects = {&other};
  for (const bool isShown : {false, true, false}) {
    inverse.Object().SetActive(isShown);
    EXPECT_EQ(other.IsActiveSelf(), !isShown);
  }

  auto& toggle = Shown<engine::Toggle>("Switch", _root, 0, 0, 10, 10);
  std::vector<bool> heard;
  toggle.Object().AddComponent<InvertedToggleEvent>().onValueChangedInverse.Add(
      [&](bool isOn) { heard.push_back(isOn); });
  // Adding the listener and stepping report nothing; only the two changes are heard, each turned
  // round.
  _engine.Step();
  toggle.IsOn = true;
  toggle.IsOn = false;
  EXPECT_THAT(heard, ElementsAre(false, true));
}

TEST_F(ModulesTest, APictureCoversTheScreenFromAnywhere) {
  SceneObject& nook = Box("Nook", _root, 300, 200, 50, 50).Object();
  auto& cover = Shown<StretchToScreenBehaviour>("Cover", nook, 10, 10, 5, 5);
  // The parent's offset and the small size given here must both be overcome, and no step is needed
  // for it.
  EXPECT_EQ(cover.GetTransform().AsRect()->WorldCorners(), _root.GetTransform().AsRect()->WorldCorners());
}

TEST_F(ModulesTest, OnAWiderScreenThanDesignedForARectangleGrows) {
  engine::Screen::SetSize(2400, 1080);
  _root.AddComponent<engine::CanvasScaler>().ReferenceSize = Vector2(1920, 1080);
  // The screen is 2400 / 1920 = 1.25 times as wide as the reference, so 100 becomes 125. The
  // height stays at 40 because only the width is asked for.
  auto& fitter = Shown<FullScreenSizeFitterBehaviour>("Wide", _root, 0, 0, 100, 40);
  fitter.FullScreenWidth = true;
  _engine.Step();
  EXPECT_EQ(fitter.GetTransform().AsRect()->Size(), Vector2(125, 40));
}

}  // namespace
