/*
 * Steps the engine by fixed times and compares tweens, and the graph nodes that animate, with
 * values worked out by hand. TweenTest records the updates of bare tweens. AnimationTest sends
 * "Go" to a small graph whose middle node animates a target, and the probe behind it tells whether
 * the flow has left that node.
 */
#include "engine/ui/Text.h"
#include "graph/Allocations.h"
#include "graph/GraphTest.h"
#include "graph/tween/OstrelAnimation.h"
#include "graph/tween/OstrelTween.h"
#include "graph/tween/OstrelTweenExtensions.h"

namespace {

using engine::Ref;
using engine::SceneObject;
using engine::Text;
using engine::Vector3;
using Ostrel::OstrelController;
using Ostrel::OstrelTween;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class TweenTest : public GraphTest {
 protected:
  // Records the updates in _values and the completion as -1, which no value used here reaches. The
  // tween is returned unstarted, so callers can set it up before Start.
  OstrelTween::Pointer Count(float from, float to, float time) {
    const auto tween = OstrelTween::To(nullptr, from, to, time);
    tween->OnUpdate([this](float value) { _values.push_back(value); }).OnComplete([this] { _values.push_back(-1); });
    return tween;
  }
  std::vector<float> _values;
};

TEST_F(TweenTest, ValuesComeAfterTheDelayAndTheEndBeforeTheCompletion) {
  Count(0, 1, 1)->SetDelay(0.5f).Start();
  // Seven steps make 1.75 s: 0.5 of delay, 1 of movement and a last quarter in which nothing more
  // is heard. The waiting adds no repeated 0.
  for (int i = 0; i < 7; ++i) _engine.Step(0.25);
  EXPECT_THAT(_values, ElementsAre(0, 0.25f, 0.5f, 0.75f, 1, -1));
  _values.clear();
  Count(2, 4, 0)->Start();
  EXPECT_THAT(_values, ElementsAre(4, -1));
  _values.clear();
  // Relative tweens run from zero to the end value and leave the start value out, hence 0 and not
  // 3.
  Count(3, 5, 0)->SetDelay(0.5f).SetRelative(true).Start();
  _engine.Step(0.25);
  _engine.Step(0.25);
  EXPECT_THAT(_values, ElementsAre(0, 5, -1));
}

TEST_F(TweenTest, PlacesMoveInAPlaneAndMayTurnRelativeOnTheirWay) {
  std::vector<Vector2> places;
  // The distance is (6, 8), 10 units long, and at speed 10 that takes 1 s.
  const auto tween = OstrelTween::To(nullptr, Vector2(1, 1), Vector2(7, 9), 10);
  tween->SetUseSpeed(true).OnUpdate([&](Vector2 place) { places.push_back(place); }).Start();
  _engine.Step(0.25);
  // From here the value counts from zero: half way that is 0.5 * (7, 9) = (3.5, 4.5), where the
  // absolute one would be (4, 5).
  tween->SetRelative(true);
  _engine.Step(0.25);
  EXPECT_THAT(places, ElementsAre(Vector2(1, 1), Vector2(2.5f, 3), Vector2(3.5f, 4.5f)));
}

TEST_F(TweenTest, CleaningEndsAllWithoutAWord) {
  const auto stepped = Count(0, 1, 1);
  stepped->Start();
  _engine.Step(0.5);
  // Cleaning has to end both a tween that has stepped and one that has just started.
  Count(0, 1, 1)->Start();
  _values.clear();
  OstrelTween::CleanAll();
  _engine.Step(2);
  EXPECT_THAT(_values, testing::IsEmpty());
  EXPECT_FALSE(stepped->running());
}

TEST_F(TweenTest, SpeedsBecomeTimes) {
  Count(0, 10, 40)->SetUseSpeed(true).Start();
  _engine.Step(0.125);
  _engine.Step(0.125);
  EXPECT_THAT(_values, ElementsAre(0, 5, 10, -1));
  _values.clear();
  // Without a speed it jumps to its end after the delay.
  Count(0, 10, 0)->SetUseSpeed(true).SetDelay(0.5f).Start();
  _engine.Step(0.5);
  EXPECT_THAT(_values, ElementsAre(0, 10, -1));
  EXPECT_THAT(_log.Messages(), ElementsAre("Infinite tween with 0 speed."));
}

TEST_F(TweenTest, LaterOnesStepFirstAndAFailureStaysAlone) {
  OstrelTween::To(nullptr, 0, 1, 1)->OnUpdate([this](float) { _values.push_back(1); }).Start();
  OstrelTween::To(nullptr, 0, 1, 0.5f)->OnComplete([] { throw std::runtime_error("no coal"); }).Start();
  const auto killed = Count(0, 1, 0.5f);
  killed->Start();
  _values.clear();
  killed->Kill();
  Count(0, 2, 1)->Start();
  _engine.Step(0.5);
  _engine.Step(0.5);
  // Start gives 0. The first step gives 1 from the latest tween and 1 from the oldest, the second
  // 2 and -1 before the oldest's 1. The tween between them throws at 0.5 s without stopping the
  // oldest.
  EXPECT_THAT(_values, ElementsAre(0, 1, 1, 2, -1, 1));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("no coal")));
}

TEST_F(TweenTest, ExtensionsMoveWhatTheyFind) {
  engine::Transform& transform = SceneObject::New("Cart").GetTransform();
  transform.SetPosition({1, 0, 0});
  Vector3 heard{};
  // Already started when it is returned. The OnUpdate added here works beside the movement of the
  // transform and hears the change, 2, not the position, 1 + 2 = 3.
  Ostrel::OstrelTweenExtensions::OstrelMove(&transform, {2, 0, 0}, 1, false)
      ->SetRelative(true)
      .OnUpdate([&](Vector3 value) { heard = value; });
  _engine.Step(1);
  EXPECT_EQ(transform.Position(), Vector3(3, 0, 0));
  EXPECT_EQ(heard, Vector3(2, 0, 0));
}

TEST_F(TweenTest, DelayAndEaseMayStillChange) {
  engine::Transform& transform = SceneObject::New("Cart").GetTransform();
  const auto move = [&] { return Ostrel::OstrelTweenExtensions::OstrelMove(&transform, {4, 0, 0}, 2, false); };
  // Half way the squared ease gives 0.25, and 0.25 * 4 = 1.
  move()->SetEase(Ostrel::EaseType::QUAD_IN).Start();
  _engine.Step(1);
  EXPECT_EQ(transform.Position(), Vector3(1, 0, 0));
  _engine.Step(1);
  transform.SetPosition({0, 0, 0});
  // Set after the start and still counted: at 1.5 s nothing has moved, at 3 s one of the two
  // seconds has passed, which gives 2.
  move()->SetDelay(2);
  _engine.Step(1.5);
  EXPECT_EQ(transform.Position(), Vector3(0, 0, 0));
  _engine.Step(1.5);
  EXPECT_EQ(transform.Position(), Vector3(2, 0, 0));
}

TEST_F(TweenTest, LaterOnesTakeThePlaceOfThoseThatHaveEnded) {
  const auto run = [&] {
    Count(0, 1, 0.5f)->Start();
    _engine.Step(1);
    const int before = Allocations;
    static_cast<void>(OstrelTween::To(nullptr, 0, 1, 1));
    return Allocations - before;
  };
  // The first run may allocate, so its count is dropped; the second creates its tween in the place
  // of an ended one and has to ask for no memory.
  run();
  EXPECT_EQ(run(), 0);
}

/// A graph with one node between "Go" and a probe, on an object of its own.
class AnimationTest : public GraphTest {
 protected:
  // Settings are JSON members without braces, placed after the type. Clearing Seen makes IsDone
  // speak of this call, and the target is set before the event because a movement without time
  // ends inside SendEvent.
  OstrelController& Animate(engine::Transform& target, const std::string& type, const std::string& settings) {
    ProbeNode::Seen.clear();
    OstrelController& controller =
        Run(R"({"nodes": [{"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"}, {"id": "Move", "type": ")" +
            type + "\", " + settings + R"(}, {"id": "B", "type": "ProbeNode", "shows": "stored"}],
                "connections": ["Go -> Move -> B"]})");
    controller.customTarget = &target;
    controller.SendEvent("Go");
    return controller;
  }
  bool IsDone() const { return !ProbeNode::Seen.empty(); }
};

TEST_F(AnimationTest, PositionsMoveByTimeOrSpeedUntilTheGraphStops) {
  engine::Transform& cart = SceneObject::New("Cart").GetTransform();
  cart.SetPosition({0, 10, 0});
  OstrelController& controller = Animate(
      cart, "AnimatePositionNode",
      R"("time": 2, "useSpeed": true, "toPosition": [0, 20, 0], "storeToAttribute": true, "storeAttributeName": "stored")");
  // From 10 to 20 at speed 2 takes 5 s, so half the time gives 15.
  _engine.Step(2.5);
  EXPECT_EQ(cart.Position(), Vector3(0, 15, 0));
  EXPECT_FALSE(IsDone());
  _engine.Step(2.5);
  EXPECT_EQ(cart.Position(), Vector3(0, 20, 0));
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("B:0 stored=(0, 10, 0)"));

  ProbeNode::Seen.clear();
  cart.SetPosition({0, 0, 0});
  controller.SendEvent("Go");
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 1);
  // Now the way is 20 and takes 10 s; stopping at 5 s leaves the cart at 10 and the probe
  // unreached.
  _engine.Step(5);
  controller.Graph()->Stop();
  _engine.Step(10);
  EXPECT_EQ(cart.Position(), Vector3(0, 10, 0));
  EXPECT_FALSE(IsDone());
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 0);
}

TEST_F(AnimationTest, StartsAndEndsMayBeRelative) {
  engine::Transform& cart = SceneObject::New("Cart").GetTransform();
  cart.SetPosition({1, 0, 0});
  Animate(cart, "AnimatePositionNode", R"("toPosition": [0, 10, 0], "isToRelative": true)");
  EXPECT_EQ(cart.Position(), Vector3(1, 10, 0));
  EXPECT_TRUE(IsDone());
  Animate(cart, "AnimatePositionNode",
          R"("time": 1, "delay": 1, "useFrom": true, "isFromRelative": true, "fromPosition": [5, 0, 0])");
  EXPECT_EQ(cart.Position(), Vector3(6, 10, 0));  // it waits at its start
  _engine.Step(1.5);
  // The end is not set and is the origin; half a second into the movement the cart is half way
  // there from (6, 10, 0).
  EXPECT_EQ(cart.Position(), Vector3(3, 5, 0));
}

TEST_F(AnimationTest, TargetsThatEndAreLeftAlone) {
  for (const bool kills : {false, true}) {
    SceneObject& cart = SceneObject::New("Cart");
    Animate(cart.GetTransform(), "AnimateScaleNode",
            R"("time": 1, "toScale": [2, 2, 2], "killOnNullEncounter": )" + std::string(kills ? "true" : "false"));
    _engine.Step(0.5);
    EXPECT_EQ(cart.GetTransform().LocalScale(), Vector3(1.5f));
    cart.DestroyImmediate();
    // Two steps, so that the target is found missing before the last one. The flow then goes on at
    // the end of the time, or does not if killOnNullEncounter is set.
    _engine.Step(0.25);
    _engine.Step(0.25);
    EXPECT_EQ(IsDone(), !kills);
  }
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

TEST_F(AnimationTest, AMovementInItsLastStepEndsThoughItsTargetHasGone) {
  SceneObject& cart = SceneObject::New("Cart");
  Animate(cart.GetTransform(), "AnimateScaleNode", R"("time": 1, "killOnNullEncounter": true)");
  _engine.Step(0.5);
  cart.DestroyImmediate();
  // This one step reaches the end, so the flow goes on even with killOnNullEncounter, unlike the
  // test above, where the loss is met on the way.
  _engine.Step(0.5);
  EXPECT_TRUE(IsDone());
}

TEST_F(AnimationTest, RotationsTurnTheShorterWayAndDoNotOvershoot) {
  engine::Transform& cart = SceneObject::New("Cart").GetTransform();
  Animate(cart, "AnimateRotationNode", R"("time": 1, "useFrom": true, "fromRotation": [0, 350, 0],
                                          "toRotation": [0, 30, 0], "easeType": "BACK_OUT")");
  EXPECT_NEAR(cart.EulerAngles().y, 350, 1e-3);
  _engine.Step(0.25);
  // remainder turns 350 into -10, so both bounds hold the angle inside the arc of 40 degrees from
  // -10 to 30. The long way round would leave it.
  EXPECT_LT(std::remainder(cart.EulerAngles().y, 360), 30.01f);
  EXPECT_GT(std::remainder(cart.EulerAngles().y, 360), -10);
  _engine.Step(0.75);
  EXPECT_NEAR(cart.EulerAngles().y, 30, 1e-3);
  Animate(cart, "AnimateTransformNode", R"("useRotation": true, "toRotation": [0, 30, 0], "isToRotationRelative": true,
                                           "useScale": true, "toScale": [3, 3, 3], "toPosition": [9, 9, 9])");
  EXPECT_NEAR(cart.EulerAngles().y, 60, 1e-3);
  EXPECT_EQ(cart.LocalScale(), Vector3(3));
  EXPECT_EQ(cart.Position(), Vector3(0));
}

TEST_F(AnimationTest, InterfaceElementsFadeFillAndColour) {
  SceneObject& object = Box("Panel", _root, 0, 0, 100, 100).Object();
  auto& group = object.AddComponent<engine::CanvasGroup>();
  auto& image = object.AddComponent<engine::Image>();
  engine::Transform& target = object.GetTransform();
  group.Alpha = 0.2f;
  Animate(target, "AnimateColorNode", R"("time": 1)");  // the usual settings add one to what is there
  _engine.Step(0.5);
  EXPECT_NEAR(group.Alpha, 0.7f, 1e-5);

  image.Color = engine::Color{0, 0, 0, 1};
  Animate(target, "AnimateColorNode",
          R"("time": 1, "targetType": "IMAGE", "toColor": "#FF000080", "easeType": "BACK_OUT")");
  _engine.Step(0.5);
  EXPECT_EQ(image.Color->R, 1);  // the ease overshoots, the colour does not

  Animate(target, "AnimateImageFillNode", R"("toFillAmount": 0.5)");
  // A wrong image type is logged and the flow still goes on; a missing component, as in the last
  // case below, stops it at the node.
  EXPECT_TRUE(IsDone());
  EXPECT_THAT(_log.Messages(), ElementsAre("Image not of type Filled!"));
  image.Kind = engine::ImageType::Filled;
  Animate(target, "AnimateImageFillNode", R"("toFillAmount": 0.5)");
  EXPECT_EQ(image.FillAmount, 0.5f);
  Animate(target, "AnimateColorNode", R"("targetType": "SCRIBO")");
  EXPECT_THAT(_log.Messages().back(), "No ScriboText component found on target on node Move");
  EXPECT_FALSE(IsDone());
}

TEST_F(AnimationTest, RectanglesMeetOnTheScreen) {
  RectTransform& moved = Box("Moved", _root, 0, 0, 10, 10);
  // On the screen the goal lies at (100, 50) + (20, 30) = (120, 80), half of which is (60, 40).
  RectTransform& goal = Box("Goal", Box("Frame", _root, 100, 50, 500, 500).Object(), 20, 30, 10, 10);
  Animate(moved, "AnimateToTransformNode",
          R"-("time": 1, "useRectTransform": true, "useToPosition": true, "useToExpression": true,
                 "targetToExpression": "GetChild(GetChild(GetParent([target]), 'Frame'), 'Goal')")-");
  _engine.Step(0.5);
  EXPECT_EQ(moved.AnchoredPosition(), Vector2(60, 40));
  // The end is read anew while the movement runs: it is now the frame's own place, (100, 50).
  goal.SetAnchoredPosition({0, 0});
  _engine.Step(0.5);
  EXPECT_EQ(moved.AnchoredPosition(), Vector2(100, 50));
  Animate(moved, "AnimateSizeDeltaNode", R"("time": 100, "useSpeed": true, "toSizeDelta": [310, 410])");
  _engine.Step(4);
  EXPECT_FALSE(IsDone());
  _engine.Step(1);
  EXPECT_TRUE(IsDone());
  EXPECT_EQ(moved.Size(), Vector2(310, 410));
}

TEST_F(AnimationTest, ARectangleFollowsItsGoal) {
  RectTransform& moved = Box("Moved", _root, 0, 0, 10, 10);
  RectTransform& goal = Box("Goal", _root, 100, 50, 10, 10);
  const std::string settings =
      R"("time": 1, "toTarget": {"exposedName": "goal"}, "useToPosition": true, "useToScale": true)";
  Animate(moved, "AnimateToRectNode", settings);
  EXPECT_THAT(_log.Messages(), ElementsAre("Towards not defined in node Move on node Move"));

  OstrelController& controller = Run(R"({"nodes": [{"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Move", "type": "AnimateToRectNode", )" +
                                     settings + R"(}], "connections": ["Go -> Move"]})");
  controller.customTarget = &moved;
  controller.SetReferenceValue("goal", &goal);
  controller.SendEvent("Go");
  _engine.Step(0.5);
  EXPECT_EQ(moved.AnchoredPosition(), Vector2(50, 25));
  // Half way to (100, 50) has been reached; the rest leads to where the goal stands now and not to
  // its old place.
  goal.SetAnchoredPosition({40, 20});
  goal.SetLocalScale({2, 2, 2});
  _engine.Step(0.5);
  EXPECT_EQ(moved.AnchoredPosition(), Vector2(40, 20));
  EXPECT_EQ(moved.LocalScale(), Vector3(2));
}

TEST_F(AnimationTest, TextsGrowCharacterByCharacter) {
  Text& text = Box("Title", _root, 0, 0, 400, 50).Object().AddComponent<Text>();
  // Reads the layout anew at each call, as the animation changes the drawn widths. The corners two
  // apart differ in x by the width of the character.
  const auto width = [&](std::size_t index) {
    const engine::TextCharacter& character = text.Layout().Characters.at(index);
    const auto& vertices = text.Layout().Meshes.at(static_cast<std::size_t>(character.Mesh)).Vertices;
    const auto first = static_cast<std::size_t>(character.FirstVertex);
    return vertices.at(first + 2).Position.x - vertices.at(first).Position.x;
  };
  for (const std::string& value : {std::string("abc"), std::string("a longer text")}) {
    text.Value = value;
    const float full = width(2);
    Animate(text.GetTransform(), "AnimateTextNode", R"("time": 0.5)");
    EXPECT_EQ(width(0), 0);
    _engine.Step(0.25);
    EXPECT_NEAR(width(2), full * 0.1f, 1e-3);
    EXPECT_FALSE(IsDone());
    _engine.Step(0.06);
    // After 0.31 s the flow has gone on for three characters and not for thirteen, so the length
    // of the text decides when the node ends.
    EXPECT_EQ(IsDone(), value == "abc");
    _engine.Step(2);
    EXPECT_NEAR(width(2), full, 1e-3);
  }
}

TEST_F(AnimationTest, StoredStatesComeBack) {
  OstrelController& controller = Run(R"({"nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Store"},
      {"id": "Store", "type": "StoreStateNode", "storageName": "before", "storeActive": true, "storePosition": true,
       "includeTarget": false},
      {"id": "Back", "type": "OnCustomEventNode", "eventName": "Restore"},
      {"id": "Restore", "type": "RestoreStateNode", "storageName": "before"},
      {"id": "Lost", "type": "OnCustomEventNode", "eventName": "Lost"},
      {"id": "Nothing", "type": "RestoreStateNode", "storageName": "before", "storageType": "ATTRIBUTE"},
      {"id": "Wrong", "type": "RestoreStateNode", "storageName": "count"}],
      "variables": [{"name": "count", "type": "int", "value": 3}],
      "connections": ["Go -> Store", "Back -> Restore", "Lost -> Nothing", "Lost -> Wrong"]})");
  SceneObject& first = SceneObject::New("First", &controller.Object());
  SceneObject& second = SceneObject::New("Second", &first);
  SceneObject& gone = SceneObject::New("Gone", &first);
  controller.SendEvent("Store");
  // A stored object that is gone by the time of the restore is passed over without a message.
  gone.DestroyImmediate();
  first.SetActive(false);
  controller.GetTransform().SetPosition({5, 0, 0});
  second.GetTransform().SetPosition({7, 7, 7});
  controller.SendEvent("Restore");
  EXPECT_TRUE(first.IsActive());
  EXPECT_EQ(second.GetTransform().Position(), Vector3(0));
  EXPECT_EQ(controller.GetTransform().Position(), Vector3(5, 0, 0));
  controller.SendEvent("Lost");
  // The state was stored as a variable, so no attribute of that name exists; count does exist but
  // holds a number and not a state.
  EXPECT_THAT(_log.Messages(), ElementsAre("Storage attribute before not found. on node Nothing",
                                           "Storage variable count not found. on node Wrong"));
}

TEST_F(AnimationTest, AnimationsMoveFromWhereTheTargetStands) {
  _folder.Write("resources/Jump.json", R"({"Type": "OstrelAnimation", "_duration": 2, "_animationCurves": {
    "m_AnchoredPosition.y": {"Keys": [{"Time": 0, "Value": 100}, {"Time": 2, "Value": 140}]},
    "localEulerAnglesRaw.z": {"Keys": [{"Time": 0, "Value": 0}, {"Time": 2, "Value": 90}]},
    "m_Color.r": {"Keys": [{"Time": 0, "Value": 9}]}}})");
  RectTransform& rect = Box("Icon", _root, 10, 20, 30, 30);
  Animate(rect, "AnimateWithClipNode", R"("useOstrelAnimation": true, "source": "Jump")");
  _engine.Step(1);
  // The curve is at 120 after 1 s, 20 above its first key, and that change is added to the start:
  // 20 + 20 = 40. The curve's own 100 is not used as a place.
  EXPECT_EQ(rect.AnchoredPosition(), Vector2(10, 40));
  EXPECT_NEAR(rect.LocalEulerAngles().z, 45, 1e-3);
  _engine.Step(1);
  EXPECT_TRUE(IsDone());
  Animate(rect, "AnimateWithClipNode",
          R"("useOstrelAnimation": true, "source": "Jump", "isReverse": true, "useAnimationTime": false)");
  EXPECT_EQ(rect.AnchoredPosition(), Vector2(10, 20));

  // What still moves the target goes on from where the latest start found it.
  OstrelController& twice = Animate(rect, "AnimateWithClipNode", R"("useOstrelAnimation": true, "source": "Jump")");
  _engine.Step(1);
  twice.SendEvent("Go");
  _engine.Step(0.5);
  // The second start found the rectangle at 40. The older run stands at 1.5 s, a change of 30, and
  // counts it from there: 70. The newer run alone would give 50.
  EXPECT_EQ(rect.AnchoredPosition(), Vector2(10, 70));
  twice.Graph()->Stop();

  Ostrel::OstrelAnimation copy;
  copy.DeserializeFromBytes(_engine.GetResources().Load<Ostrel::OstrelAnimation>("Jump")->SerializeToBytes());
  // Evaluate gives the raw value of the curve, not a change, and the copy has kept it through the
  // bytes.
  EXPECT_EQ(copy.AnimationCurves().at("m_AnchoredPosition.y").Evaluate(1), 120);
  Animate(rect, "AnimateWithClipNode", R"("useAnimationTime": false)");
  EXPECT_THAT(_log.Messages(), ElementsAre("Animation clip cannot be null on node Move"));
}

}  // namespace
