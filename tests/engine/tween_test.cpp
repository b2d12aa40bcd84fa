/*
 * Steps an engine by fixed times and checks what tweens do to numbers, transforms and notes. A
 * tween is built with its target, length and ease, does nothing until Start, and then moves on
 * with each engine step until it completes, is killed or loses its object. The curves are checked
 * first on their own; sequences come last and play several tweens as one. Most steps last 0.25 s,
 * which floating point holds exactly, so many results can be compared for equality.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TweenList.h"
#include "support/LogCapture.h"

namespace {

using engine::EaseFunctions;
using engine::EaseType;
using engine::SceneObject;
using engine::Tween;
using engine::TweenHandle;
using engine::Vector3;
using testing::ElementsAre;
using testing::FloatNear;
using testing::HasSubstr;

TEST(EaseTest, CurvesPassTheirPoints) {
  struct Case {
    EaseType Ease;
    float Quarter, Half, ThreeQuarters;
  };
  // Computed apart from the program, in double precision.
  const Case cases[] = {
      {EaseType::LINEAR, 0.25f, 0.5f, 0.75f},
      {EaseType::CUBIC_IN, 0.015625f, 0.125f, 0.421875f},
      {EaseType::CUBIC_OUT, 0.578125f, 0.875f, 0.984375f},
      {EaseType::CUBIC_INOUT, 0.0625f, 0.5f, 0.9375f},
      {EaseType::QUAD_IN, 0.0625f, 0.25f, 0.5625f},
      {EaseType::QUAD_OUT, 0.4375f, 0.75f, 0.9375f},
      {EaseType::QUAD_INOUT, 0.125f, 0.5f, 0.875f},
      {EaseType::QUART_IN, 0.00390625f, 0.0625f, 0.31640625f},
      {EaseType::QUART_OUT, 0.68359375f, 0.9375f, 0.99609375f},
      {EaseType::QUART_INOUT, 0.03125f, 0.5f, 0.96875f},
      {EaseType::QUINT_IN, 0.0009765625f, 0.03125f, 0.2373046875f},
      {EaseType::QUINT_OUT, 0.7626953125f, 0.96875f, 0.9990234375f},
      {EaseType::QUINT_INOUT, 0.015625f, 0.5f, 0.984375f},
      {EaseType::EXPO_IN, 0.0055242717f, 0.03125f, 0.1767766953f},
      {EaseType::EXPO_OUT, 0.8232233047f, 0.96875f, 0.9944757283f},
      {EaseType::EXPO_INOUT, 0.015625f, 0.5f, 0.984375f},
      {EaseType::SINE_IN, 0.0761204675f, 0.2928932188f, 0.6173165676f},
      {EaseType::SINE_OUT, 0.3826834324f, 0.7071067812f, 0.9238795325f},
      {EaseType::SINE_INOUT, 0.1464466094f, 0.5f, 0.8535533906f},
      {EaseType::BACK_IN, -0.0641365625f, -0.0876975f, 0.1825903125f},
      {EaseType::BACK_OUT, 0.8174096875f, 1.0876975f, 1.0641365625f},
      {EaseType::BACK_INOUT, -0.0996818f, 0.5f, 1.0996818f},
      {EaseType::BOUNCE_IN, 0.02734375f, 0.234375f, 0.52734375f},
      {EaseType::BOUNCE_OUT, 0.47265625f, 0.765625f, 0.97265625f},
      {EaseType::BOUNCE_INOUT, 0.1171875f, 0.5f, 0.8828125f},
  };
  for (const Case& one : cases) {
    // The length is 2 so that a curve which forgets to divide by it fails. A quarter of the way is
    // therefore at 0.5.
    const auto at = [&](float time) { return EaseFunctions::Evaluate(time, 2, one.Ease); };
    EXPECT_THAT((std::vector{at(0), at(0.5f), at(1), at(1.5f), at(2)}),
                ElementsAre(FloatNear(0, 1e-6f), FloatNear(one.Quarter, 1e-5f), FloatNear(one.Half, 1e-5f),
                            FloatNear(one.ThreeQuarters, 1e-5f), FloatNear(1, 1e-6f)))
        << static_cast<int>(one.Ease);
  }
  LogCapture log;
  // The value stands for no known curve. The answer is 0 with a fault in the log, not an
  // exception, so a wrong setting does not stop the frame.
  EXPECT_EQ(EaseFunctions::Evaluate(1, 2, static_cast<EaseType>(25)), 0);
  EXPECT_THAT(log.Faults(), ElementsAre("Unknown easing state!"));
}

TEST(EaseTest, ElasticCurvesSwingAroundTheirEnds) {
  // With zeros for the last two arguments, the curve overshoots here by 2 to the power of -1.5,
  // about 0.35355. The ingoing curve is its mirror image and dips below 0 by as much at 1 - 0.15 =
  // 0.85.
  EXPECT_NEAR(EaseFunctions::ElasticOut(0.15f, 1, 0, 0), 1.35355f, 1e-4);
  EXPECT_NEAR(EaseFunctions::ElasticIn(0.85f, 1, 0, 0), -0.35355f, 1e-4);
  EXPECT_NEAR(EaseFunctions::ElasticInOut(1, 2, 0, 0), 0.5f, 1e-4);
  // At the full time the result is exactly 1, whatever the last two arguments are.
  EXPECT_EQ(EaseFunctions::ElasticOut(2, 2, 0.5f, 2), 1);
}

class TweenTest : public testing::Test {
 protected:
  /// Writes its progress down.
  Tween Noting(float seconds, const std::string& label = "") {
    return Tween(_object, seconds,
                 [this, label](float progress) { _notes.push_back(label + fmt::format("{}", progress)); })
        .SetEase(EaseType::LINEAR);
  }
  void Steps(int count, double seconds = 0.25) {
    for (int i = 0; i < count; ++i) _engine.Step(seconds);
  }

  // Members are made in this order and destroyed in reverse: the log outlives the engine, and the
  // object is made when the engine already exists.
  LogCapture _log;
  engine::Engine _engine;
  SceneObject& _object = SceneObject::New("Object");
  std::vector<std::string> _notes;
};

TEST_F(TweenTest, WaitsMovesAndCompletes) {
  // The delay of 0.5 and the length of 1 take six steps. The first two leave no note at all, not
  // even one for progress 0, and the seventh step adds nothing after the completion.
  const TweenHandle handle = Noting(1).SetDelay(0.5f).OnComplete([this] { _notes.push_back("done"); }).Start();
  Steps(2);
  EXPECT_THAT(_notes, ElementsAre());
  Steps(3);
  EXPECT_TRUE(handle.IsRunning());
  Steps(2);
  EXPECT_FALSE(handle.IsRunning());
  EXPECT_THAT(_notes, ElementsAre("0.25", "0.5", "0.75", "1", "done"));
}

TEST_F(TweenTest, TheLatestStepsFirstAndNewOnesWaitForTheNextFrame) {
  // Tweens without length finish in their first step with progress 1. The one started by a
  // completion is not stepped in the same frame, so a chain of such tweens cannot hold up a frame.
  Noting(0, "a").OnComplete([this] { Noting(0, "c").Start(); }).Start();
  Noting(0, "b").Start();
  Steps(1);
  EXPECT_THAT(_notes, ElementsAre("b1", "a1"));
  Steps(1);
  EXPECT_THAT(_notes, ElementsAre("b1", "a1", "c1"));
}

TEST_F(TweenTest, KillingEndsWithoutCompletion) {
  SceneObject& other = SceneObject::New("Other");
  // Three ways apart: the first is ended by its handle, the second through its transform, and the
  // third belongs to another object and has to go on undisturbed.
  TweenHandle first = Noting(0.25f, "first").OnComplete([this] { _notes.push_back("done"); }).Start();
  const TweenHandle second = TweenScale(_object.GetTransform(), Vector3(2), 1).Start();
  const TweenHandle third = TweenScale(other.GetTransform(), Vector3(2), 0.25f).Start();
  EXPECT_TRUE(engine::HasTweens(_object.GetTransform()));
  first.Kill();
  EXPECT_TRUE(second.IsRunning());
  engine::KillTweens(_object.GetTransform());
  EXPECT_FALSE(engine::HasTweens(_object));
  Steps(1);
  EXPECT_THAT(_notes, ElementsAre());
  // The killed tween has not touched the scale, as no step came between its start and its end.
  EXPECT_EQ(_object.GetTransform().LocalScale(), Vector3(1));
  EXPECT_EQ(other.GetTransform().LocalScale(), Vector3(2));

  // A late kill meets nobody else.
  const TweenHandle next = Noting(1).Start();
  // The handle is out of date by now. It must not hit a newer tween, even if that one has taken
  // the old place in the list.
  first.Kill();
  EXPECT_TRUE(next.IsRunning());
}

TEST_F(TweenTest, EndsWithItsObjectAndSurvivesFailures) {
  SceneObject& other = SceneObject::New("Other");
  const TweenHandle handle = TweenPosition(other.GetTransform(), Vector3(1), 1).Start();
  Tween(_object, 0, [](float) {
    throw std::runtime_error("no steam");
  }).OnComplete([this] {
      _notes.push_back("done");
    }).Start();
  // The tween must not write to the transform of a destroyed object, so it ends with it and its
  // handle says so.
  other.Destroy();
  Steps(2);
  EXPECT_FALSE(handle.IsRunning());
  // A setter that throws is logged with the name of its object, and the tween still completes, so
  // whatever waits for the completion is not left hanging.
  EXPECT_THAT(_notes, ElementsAre("done"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Tween of Object: std::runtime_error: no steam")));
}

TEST_F(TweenTest, TurnsTheShorterWayAndEndsAnObjectLater) {
  const engine::Ref<SceneObject> sign = &SceneObject::New("Sign");
  sign->GetTransform().SetLocalEulerAngles({0, 350, 0});
  TweenLocalRotation(sign->GetTransform(), engine::FromEuler({0, 50, 0}), 1).SetEase(EaseType::LINEAR).Start();
  sign->DestroyAfter(0.75f);
  engine::Engine::Get().Step(0.5);
  // From 350 to 50 degrees the shorter way is 60 forwards. Half of it gives 380, which is 20; the
  // long way round would be at 200.
  EXPECT_NEAR(sign->GetTransform().LocalEulerAngles().y, 20, 0.01f);
  // This reaches 0.75 s in total, when the object is due to go although its turn lasts a whole
  // second. The Ref then reads as empty.
  engine::Engine::Get().Step(0.25);
  EXPECT_FALSE(sign);
}

TEST_F(TweenTest, WholeNumbersCountExactly) {
  std::vector<int> shown;
  // A float holds every whole number only up to 16,777,216, so counting to this end in float would
  // not arrive at its last digit.
  engine::TweenNumber(_object, 0, 123456789, 0.5f, [&](int value) { shown.push_back(value); })
      .SetEase(EaseType::LINEAR)
      .Start();
  Steps(2);
  EXPECT_THAT(shown, ElementsAre(61728394, 123456789));  // a half goes to the even neighbour
}

TEST_F(TweenTest, PunchAndShakeEndWhereTheyBegan) {
  engine::Transform& transform = _object.GetTransform();
  const auto swing = [&] {
    engine::PunchScale(transform, Vector3(0.1f), 0.5f, 1, 0).Start();
    return engine::ShakeRotation(transform, 0.5f, 30).Start();
  };
  swing();
  Steps(1);
  // Halfway through its 0.5 s the single punch is at its full 0.1.
  EXPECT_NEAR(transform.LocalScale().x, 1.1f, 1e-5);
  // The second pair starts while the scale is 1.1. It has to swing around the true rest of 1, or
  // the transform would be left enlarged at the end.
  const TweenHandle shake = swing();  // before the first have come back
  Steps(1);
  EXPECT_TRUE(shake.IsRunning());
  Steps(1);
  // Compared exactly, because small leftovers would add up over many punches.
  EXPECT_EQ(transform.LocalScale(), Vector3(1));
  EXPECT_EQ(transform.LocalRotation(), engine::Quaternion(1, 0, 0, 0));
}

TEST_F(TweenTest, PunchAndShakeEndWhereTheTransformBelongs) {
  const Vector3 large(2);
  const engine::Quaternion turned = engine::FromEuler({0, 90, 0});
  // The helpers below hold a reference to this pointer and read it when called. It therefore has
  // to be set before a case is played.
  engine::Transform* transform = nullptr;
  const auto punch = [&] { return engine::PunchScale(*transform, Vector3(0.1f), 0.5f, 10); };
  const auto shake = [&] { return engine::ShakeRotation(*transform, 0.5f, 30); };
  const auto swing = [&] {
    punch().Start();
    shake().Start();
  };
  const auto move = [&](float seconds) {
    TweenScale(*transform, large, seconds).Start();
    TweenLocalRotation(*transform, turned, seconds).Start();
  };
  // Leaves punch and shake cut off in mid swing. The two checks make sure that the transform is
  // really out of place at that moment, else the cases built on this would prove nothing.
  const auto killOnTheWay = [&] {
    swing();
    Steps(1, 0.12);
    EXPECT_NE(transform->LocalScale(), Vector3(1));
    EXPECT_NE(transform->LocalRotation(), engine::Quaternion(1, 0, 0, 0));
    engine::KillTweens(*transform);
  };
  const struct {
    const char* Name;
    // Tells where the transform belongs at the end: at large and turned if the case moved it, else
    // at its original scale and rotation.
    bool IsMoved;
    std::function<void()> Play;
  } cases[]{
      {"killed and begun anew", false,
       [&] {
         killOnTheWay();
         // Killed twice in a row, so that an error in the remembered rest would have the chance to
         // grow.
         killOnTheWay();
         swing();
       }},
      {"begun when another one completes", false,
       [&] {
         // The new swing begins inside the completion of the old one, when the old one must
         // already have given back the rest.
         punch().OnComplete(swing).Start();
         shake().OnComplete(swing).Start();
       }},
      {"killed, moved and begun anew", true,
       [&] {
         killOnTheWay();
         // Setting the transform by hand after the kill makes this the new rest. What was
         // remembered from the swing before must not come back.
         transform->SetLocalScale(large);
         transform->SetLocalRotation(turned);
         swing();
       }},
      {"begun when a movement completes", true,
       [&] {
         // The swing and the movement run side by side for 0.5 s, and the next swing starts as
         // each movement completes. It has to settle at the new place.
         swing();
         TweenScale(*transform, large, 0.5f).OnComplete(swing).Start();
         TweenLocalRotation(*transform, turned, 0.5f).OnComplete(swing).Start();
       }},
      {"begun during a movement", true,
       [&] {
         // The movement has 0.18 s left when the swing starts, and the swing lasts 0.5 s. The rest
         // therefore moves while the swing is under way, and its end has to follow.
         move(0.3f);
         Steps(1, 0.12);
         swing();
       }},
      {"delayed until after a movement", true,
       [&] {
         // Started before the movement but stepped after it. A rest taken at Start instead of
         // after the delay would bring back the old scale.
         punch().SetDelay(0.5f).Start();
         shake().SetDelay(0.5f).Start();
         move(0.3f);
       }},
      {"in a sequence after a movement", true,
       [&] {
         // Here too the punch is built before the movement has run, so it may read its rest only
         // when the sequence comes to it.
         engine::Sequence(*transform).Then(TweenScale(*transform, large, 0.3f)).Then(punch()).Start();
         engine::Sequence(*transform).Then(TweenLocalRotation(*transform, turned, 0.3f)).Then(shake()).Start();
       }},
  };
  for (const auto& item : cases) {
    // A new object for each case, so that nothing remembered about one transform reaches the next.
    transform = &SceneObject::New(item.Name).GetTransform();
    item.Play();
    // 30 steps of 0.05 make 1.5 s, more than the longest case, which needs about 1 s.
    Steps(30, 0.05);
    EXPECT_EQ(transform->LocalScale(), item.IsMoved ? large : Vector3(1)) << item.Name;
    EXPECT_EQ(transform->LocalRotation(), item.IsMoved ? turned : engine::Quaternion(1, 0, 0, 0)) << item.Name;
  }
}

TEST_F(TweenTest, SequencesReadEachStartWhenTheyComeToIt) {
  engine::Transform& transform = _object.GetTransform();
  engine::Sequence(_object)
      .Wait(0.25f)
      .Then(TweenLocalPosition(transform, {4, 0, 0}, 0.5f).SetEase(EaseType::LINEAR))
      .Then(TweenLocalPosition(transform, {4, 8, 0}, 0.5f).SetEase(EaseType::LINEAR))
      .Call([this] { _notes.push_back("landed"); })
      .Start();
  std::vector<Vector3> way;
  for (int i = 0; i < 5; ++i) {
    Steps(1);
    way.push_back(transform.LocalPosition());
  }
  // After the wait each step covers half a tween. The fourth place shows that the second tween
  // starts from (4, 0, 0): had it read its start when it was built, at the origin, it would be at
  // (2, 4, 0).
  EXPECT_THAT(way, ElementsAre(Vector3(0), Vector3(2, 0, 0), Vector3(4, 0, 0), Vector3(4, 4, 0), Vector3(4, 8, 0)));
  EXPECT_THAT(_notes, ElementsAre("landed"));
}

TEST_F(TweenTest, ASequenceKilledByAStepEndsThere) {
  // Declared ahead of the sequence because the first call uses it. Start only hands the tween
  // over, so the handle is assigned before a step runs that call.
  TweenHandle handle;
  handle = engine::Sequence(_object)
               .Call([&] {
                 _notes.push_back("first");
                 handle.Kill();
               })
               .Call([&] { _notes.push_back("second"); })
               .Start();
  Steps(2);
  // Both calls are due in the same step, so the sequence has to notice between them that it was
  // killed.
  EXPECT_THAT(_notes, ElementsAre("first"));
}

TEST_F(TweenTest, ASequenceMayBendItsWholeTime) {
  // Forward to the end, back to the middle of the first step, and it stays there.
  const engine::AnimationCurve curve{{{0, 0}, {0.5f, 1}, {1, 0.25f}}};
  engine::Transform& transform = _object.GetTransform();
  engine::Sequence(_object)
      .Then(TweenLocalPosition(transform, {4, 0, 0}, 0.5f).SetEase(EaseType::LINEAR))
      .Then(TweenLocalPosition(transform, {4, 8, 0}, 0.5f).SetEase(EaseType::LINEAR))
      .Call([this] { _notes.push_back("landed"); })
      .SetEase(curve)
      .Start();
  // The whole lasts 1 s, and at half of it the curve is already at 1. Both movements are complete
  // and the call has been made.
  Steps(2);
  EXPECT_EQ(transform.LocalPosition(), Vector3(4, 8, 0));
  Steps(2);
  // The curve ends at 0.25 of the whole, which is half of the first movement. The second one has
  // to be taken back to its start for this, so y returns from 8 to 0.
  EXPECT_EQ(transform.LocalPosition(), Vector3(2, 0, 0));
  // Going backwards past the call and staying there does not make it again.
  EXPECT_THAT(_notes, ElementsAre("landed"));
}

}  // namespace
