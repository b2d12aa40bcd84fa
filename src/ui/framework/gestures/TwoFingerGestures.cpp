/*
 * Keeps three pairs of finger positions, from the start, the last frame and now, out of which zoom
 * and rotation work out their factors, angles and centres. TryRecognize compares the start with
 * now until the gesture is recognised, and TryFollow takes over from there. Both go through
 * MoveTo, which shifts the pairs before it asks the derived class for a new centre, since
 * UpdateCenter reads the last two.
 */
#include "ui/framework/gestures/TwoFingerGestures.h"

#include "engine/frame/Screen.h"
#include "utils/maths/MathUtils.h"

using engine::Vector2;

void TwoFingerGesture::Begin(Touches touches) {
  if (touches.size() != 2) return;
  const Pair fingers{touches[0].Position, touches[1].Position};
  // TryBegin comes last, so it is not called for fingers that are too close together.
  if (fingers.Length() < MinDistanceBetweenTouchesPixels || !TryBegin()) return;
  _trackedId = {touches[0].Id, touches[1].Id};
  _beginPositionPixels = _previousPositionPixels = _currentPositionPixels = fingers;
}

// Looks the fingers up by id, so First stays the same finger even if the touches change their
// order. A swap would turn the span round and look like half a turn.
std::optional<TwoFingerGesture::Pair> TwoFingerGesture::FindPair(Touches touches) const {
  const InputGesturesTouch* first = FindTouchById(touches, _trackedId[0]);
  const InputGesturesTouch* second = FindTouchById(touches, _trackedId[1]);
  if (touches.size() != 2 || first == nullptr || second == nullptr) return {};
  return Pair{first->Position, second->Position};
}

// Keeps the centre on the screen: at a width of 1080, a value of 1100 becomes 1079 and -5 becomes
// 0.
void TwoFingerGesture::SetCenter(Vector2 pixels) {
  const auto onScreen = [](float value, int size) {
    return value >= static_cast<float>(size) ? static_cast<float>(size - 1) : std::max(value, 0.0f);
  };
  _centerPositionPixels = {onScreen(pixels.x, engine::Screen::Width()), onScreen(pixels.y, engine::Screen::Height())};
}

bool TwoFingerGesture::TryRecognize(Touches touches) {
  const std::optional<Pair> fingers = FindPair(touches);
  if (!fingers || !MayGoOn()) {
    _state = State::Failed;
  } else if (IsRecognizedIn(*fingers)) {
    _state = State::RecognizedAndRecognizing;
    // The current pair is still the one from the start, so the first step covers the whole
    // movement since the fingers came down.
    MoveTo(*fingers);
  }
  return IsRecognizedAndRecognizing();
}

bool TwoFingerGesture::TryFollow(Touches touches) {
  if (const std::optional<Pair> fingers = FindPair(touches)) {
    MoveTo(*fingers);
  } else {
    // The pairs stay as they were, so listeners to the end still read the last positions.
    _state = State::Ready;
  }
  return IsRecognizedAndRecognizing();
}

void TwoFingerGesture::MoveTo(const Pair& fingers) {
  _previousPositionPixels = std::exchange(_currentPositionPixels, fingers);
  UpdateCenter();
}

float ZoomGesture::ZoomDeltaFactor() const {
  const float factor = _currentPositionPixels.Length() / _previousPositionPixels.Length();
  // A length of 0 gives 0, infinity or NaN, none of which is a normal number. Otherwise 200 pixels
  // that become 220 give 1.1.
  return std::isnormal(factor) ? factor : 1;
}

bool ZoomGesture::IsRecognizedIn(const Pair& fingers) const {
  return std::abs(fingers.Length() - _beginPositionPixels.Length()) > _minDistanceChangePixels;
}

void ZoomGesture::UpdateCenter() {
  constexpr float Tiny = 0.001f;
  const Pair& fingers = _currentPositionPixels;
  const float length = fingers.Length();
  if (length < Tiny) {
    // Fingers this close have no usable direction, and the division below needs a length.
    _centerPositionPixels = fingers.First;
    return;
  }
  // The centre is the point that lies at the same fraction between the fingers before and now.
  const Vector2 along = fingers.Span() / length;
  // Places the old fingers on the line through the new ones, measured from the new first finger.
  // With fingers at 100 and 200 before, and at 90 and 230 now, first is 10 and second is 110.
  const float first = glm::dot(along, _previousPositionPixels.First - fingers.First);
  const float second = glm::dot(along, _previousPositionPixels.Second - fingers.First);
  // How much the distance has grown along that line: 140 + 10 - 110 = 40. The centre is then 140 *
  // 10 / 40 = 35 from the first finger, at 125, a quarter of the way both before and now. Without
  // growth there is no such point, and the old centre stays.
  const float growth = length + first - second;
  if (std::abs(growth) >= Tiny) SetCenter(fingers.First + along * (length * first / growth));
}

// The result lies between -180 and 180 degrees, so a clockwise turn by 190 reads as -170.
float RotateGesture::Angle(const Pair& later, const Pair& earlier) {
  const Vector2 a = later.Span();
  const Vector2 b = earlier.Span();
  const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
  if (lengths < 1e-15f) return 0;
  // Rounding can push the quotient slightly past 1, where acos would give NaN.
  const float angle = glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)));
  // The cross product supplies the sign that acos loses: from (1, 0) to (0, -1) it is 1, a
  // clockwise turn by 90.
  return a.x * b.y - a.y * b.x >= 0 ? angle : -angle;
}

bool RotateGesture::IsRecognizedIn(const Pair& fingers) const {
  return std::abs(Angle(fingers, _beginPositionPixels)) > MinAngleChange;
}

void RotateGesture::UpdateCenter() {
  const Pair& before = _previousPositionPixels;
  const Pair& fingers = _currentPositionPixels;
  // A span of zero length cannot be normalised.
  if (before.Length() == 0 || fingers.Length() == 0) return;
  // The centre is where the old and the new line through the fingers cross. From (100, 100) and
  // (200, 100) to (150, 50) and (150, 150), that is (150, 100). Without a crossing the last centre
  // stays.
  const auto crossing = MathUtils::LineLineIntersection2D(before.First, glm::normalize(before.Span()), fingers.First,
                                                          glm::normalize(fingers.Span()));
  if (crossing) SetCenter(crossing->Point);
}
