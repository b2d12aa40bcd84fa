/*
 * Plays scripted touches into the pan, press, swipe, pinch and rotate gestures and compares the
 * events they raise. Play steps its own engine, hands over one frame of touches and notes the
 * events before that frame's dot. So ".R.D.C." means a silent first frame and then one event in
 * each of three. An empty frame means that no finger is down.
 */
#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "ui/framework/gestures/PanGesture.h"
#include "ui/framework/gestures/PressGesture.h"
#include "ui/framework/gestures/SwipeGesture.h"
#include "ui/framework/gestures/TwoFingerGestures.h"

namespace {

using Frame = std::vector<InputGesturesTouch>;
using Frames = std::vector<Frame>;

/// One letter for each event: Recognized, Dragging, Complete; a dot ends each frame of a tenth of a second.
template <class Gesture>
std::string Play(Gesture& gesture, const Frames& frames) {
  engine::Engine engine;
  std::string heard;
  // The handlers capture the local `heard`, so the gesture must get its frames inside Play, not
  // after it.
  gesture.GestureRecognizedEvent.Set([&](Gesture&) { heard += 'R'; });
  if constexpr (requires { gesture.GestureDraggingEvent; }) {
    gesture.GestureDraggingEvent.Set([&](Gesture&) { heard += 'D'; });
    gesture.GestureCompleteEvent.Set([&](Gesture&) { heard += 'C'; });
  }
  for (const Frame& frame : frames) {
    engine.Step(0.1);
    gesture.ProcessTouches(frame);
    heard += '.';
  }
  return heard;
}

Frame One(float x, float y = 0) { return {{1, {x, y}}}; }
Frame Two(engine::Vector2 first, engine::Vector2 second) { return {{1, first}, {2, second}}; }

TEST(GesturesTest, APanNeedsOneFingerThatMovesFarEnough) {
  // A travel of 10 is too short, 11 is enough. A second finger completes a running pan, after
  // which the first may start another; if it joins before recognition, nothing counts until the
  // lift.
  const std::pair<Frames, const char*> cases[] = {
      {{One(0), One(10), {}}, "..."},
      {{One(0), One(11), One(11), {}}, ".R.D.C."},
      {{One(0), One(11), Two({11, 0}, {90, 0}), One(11), One(30)}, ".R.C..R."},
      {{One(0), Two({0, 0}, {90, 0}), One(0), One(50), {}, One(0), One(50)}, "......R."},
  };
  for (const auto& [frames, expected] : cases) {
    PanGesture pan;
    EXPECT_EQ(Play(pan, frames), expected);
  }
}

TEST(GesturesTest, APanThatBeganWhileInputWasOffRestsUntilTheFingerLifts) {
  int asked = 0;
  // Only the first answer is no. That later frames stay silent shows that the refusal lasts for
  // the whole touch.
  PanGesture pan([&] { return ++asked > 1; });
  EXPECT_EQ(Play(pan, {One(0), One(50), One(100), {}, One(0), One(50)}), ".....R.");
}

TEST(GesturesTest, PressesCountWhenTheyAreShortCloseAndOnOneSpot) {
  Frames late = {One(0)};
  // Adds 13 empty frames, so the second press starts 1.4 seconds after the first.
  late.resize(14);
  late.insert(late.end(), {One(0), {}});
  const std::tuple<int, Frames, bool> cases[] = {
      {1, {One(0), {}}, true},
      {1, {One(0), One(11), {}}, false},
      {1, {One(0), One(0), One(0), One(0), One(0), One(0), {}}, false},
      {2, {One(0), {}}, false},
      {2, {One(0), {}, One(9), {}}, true},
      {2, {One(0), {}, One(11), {}}, false},
      {2, late, false},
  };
  for (const auto& [count, frames, expected] : cases) {
    PressGesture press;
    press.RequiredPressCount = count;
    EXPECT_EQ(Play(press, frames).ends_with("R."), expected) << count << " in " << frames.size();
  }
}

TEST(GesturesTest, ASwipeTheWrongWayDoesNotRecover) {
  SwipeGesture swipe;
  swipe.SwipeDirection = SwipeGesture::Direction::FromDownToUp;
  EXPECT_EQ(Play(swipe, {One(0, 50), One(0, 30), One(0, 200), {}}), "....");
  EXPECT_EQ(Play(swipe, {One(0, 50), One(5, 80), One(9, 90), {}}), ".R.D.C.");
}

TEST(GesturesTest, APinchTellsItsFactorsAndThePointThatStayed) {
  ZoomGesture zoom;
  EXPECT_EQ(
      Play(zoom, {Two({200, 9}, {205, 9}), Two({200, 9}, {300, 9}), Two({175, 9}, {375, 9}), Two({150, 9}, {450, 9})}),
      "..RD.D.");
  // The span of 5 is no start; counting begins at 100, so 300 / 100 = 3 and the last step is 300 /
  // 200 = 1.5. The centre keeps its share of the span: 200 + 25 and 150 + 75 are both 225.
  EXPECT_FLOAT_EQ(zoom.ZoomFactor(), 3);
  EXPECT_FLOAT_EQ(zoom.ZoomDeltaFactor(), 1.5);
  EXPECT_EQ(zoom.ZoomCenterPositionPixels(), engine::Vector2(225, 9));
  for (int frame = 0; frame < 3; ++frame) {
    Play(zoom, {Two({300, 9}, {300, 9})});
    EXPECT_EQ(zoom.ZoomDeltaFactor(), 1) << "both on one pixel";
  }
}

TEST(GesturesTest, ARotationIsPositiveClockwiseAboutTheCrossingOfTheFingers) {
  RotateGesture rotate;
  EXPECT_EQ(Play(rotate, {Two({100, 200}, {300, 200}), Two({100, 201}, {300, 199}), Two({100, 300}, {300, 100}), {}}),
            "..RD.C.");
  // Counted from the first, level frame; from the second, tilted by 0.57 degrees, it would be
  // 44.43.
  EXPECT_NEAR(rotate.RotateAngleDegrees(), 45, 0.01);
  EXPECT_LT(glm::distance(rotate.RotateCenterPositionPixels(), {200, 200}), 0.01);
}

}  // namespace
