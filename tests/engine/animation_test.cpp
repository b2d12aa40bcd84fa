/*
 * Tests clips that write fields by name, the animator's states, the clip player, skeleton pictures
 * and timelines. The fixture registers the component and asset types, writes JSON resources to a
 * temporary folder and loads them through the engine. Tests then advance time with Steps, whose
 * quarter seconds are exact in binary, so many results can be compared for equality. Signal is
 * what the clips animate and call; its methods and the timeline mixer write to the global calls,
 * which is emptied before each test.
 */
#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/RegisterMotion.h"
#include "engine/animation/SkeletonGraphic.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/core/Property.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::AnimationClip;
using engine::Animator;
using engine::ClipPlayer;
using engine::Component;
using engine::Ref;
using engine::SceneObject;
using engine::TimelinePlayer;
using engine::Vector3;
using engine::WrapMode;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> calls;

/// Something with fields to animate and methods to call.
class Signal : public Component {
 public:
  void Change() { ++Changes; }

  // Assigning to the property runs Change, so Changes counts how often a clip writes the field.
  engine::Property<float, &Signal::Change> Light{this, 0};
  int Step = 0;
  bool IsOpen = false;
  engine::Color Lamp;
  int Changes = 0;

  void Say(const std::string& text) { calls.push_back(text); }
  void Hide() { Object().SetActive(false); }
  // Meant for an event at the end of a clip: it starts the clip again after the first and second
  // call and lets it end at the third.
  void Replay() {
    calls.push_back("again");
    if (calls.size() < 3) GetComponent<ClipPlayer>()->Play();
  }

  // Clips find fields and methods through this description, as in "Signal.Light" or "Say". Changes
  // is left out, so it can't be animated.
  BOOST_DESCRIBE_CLASS(Signal, (), (Light, Step, IsOpen, Lamp, Say, Hide, Replay), (), ())
};

class AnimationTest : public testing::Test {
 protected:
  AnimationTest() {
    // The list is global and would otherwise carry entries over from the test before. The types
    // have to be registered before a test loads JSON that names them.
    calls.clear();
    engine::RegisterMotion();
    engine::RegisterComponents<Signal>();
  }
  template <class T>
  Ref<T> Load(const std::string& name, const std::string& text) {
    _folder.Write("resources/" + name + ".json", text);
    return _engine.GetResources().Load<T>(name);
  }
  /// A clip that raises Signal.Light from 0 to its length.
  Ref<AnimationClip> Rising(const std::string& name, const std::string& more = "") {
    // The extra text goes in behind the curves and before the closing brace, so it has to start
    // with a comma. The length of 1 comes from the last key.
    return Load<AnimationClip>(name, R"({"Type": "AnimationClip", "Curves": [{"Field": "Signal.Light",
      "Keys": [{"Time": 0, "Value": 0}, {"Time": 1, "Value": 1}]}])" +
                                         more + "}");
  }
  void Steps(int count, double seconds = 0.25) {
    for (int i = 0; i < count; ++i) _engine.Step(seconds);
  }

  TempFolder _folder;
  LogCapture _log;
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path()}};
  // Built after _engine, as members follow their order of declaration, so the object is made while
  // an engine exists.
  SceneObject& _object = SceneObject::New("Crossing");
  Signal& _signal = _object.AddComponent<Signal>();
};

TEST_F(AnimationTest, ClipsWriteFieldsByName) {
  SceneObject& arm = SceneObject::New("Arm", &SceneObject::New("Gate", &_object));
  engine::RectTransform& label = engine::RectTransform::Require(SceneObject::New("Label", &_object));
  label.SetAnchoredPosition({3, 4});
  const Ref<AnimationClip> clip = Load<AnimationClip>("All", R"({"Type": "AnimationClip", "Curves": [
    {"Field": "Signal.Light", "Keys": [{"Time": 0, "Value": 1}, {"Time": 2, "Value": 3}]},
    {"Field": "Signal.Step", "Keys": [{"Time": 0, "Value": 0}, {"Time": 2, "Value": 5}]},
    {"Field": "Signal.IsOpen", "Keys": [{"Time": 0, "Value": 1}]},
    {"Field": "Signal.Lamp.A", "Keys": [{"Time": 0, "Value": 0.5}]},
    {"Path": "Gate/Arm", "Field": "Transform.Rotation.x", "Keys": [{"Time": 0, "Value": 0}, {"Time": 2, "Value": 270}]},
    {"Path": "Gate/Arm", "Field": "Transform.Scale", "Keys": [{"Time": 0, "Value": 2}]},
    {"Path": "Gate", "Field": "Active", "Keys": [{"Time": 0, "Value": 0}]},
    {"Path": "Label", "Field": "Transform.AnchoredPosition.y", "Keys": [{"Time": 0, "Value": 7}]},
    {"Path": "Gate", "Field": "Nothing.Here", "Keys": []}]})");
  // The clip gives no length, so it is the time of its latest key.
  EXPECT_EQ(clip->Length, 2);
  engine::Sample(clip, _object, 1);
  EXPECT_EQ(_signal.Light, 2);
  // The curve stands at 2.5 half way; the whole-number field takes 2.
  EXPECT_EQ(_signal.Step, 2);
  EXPECT_TRUE(_signal.IsOpen);
  EXPECT_EQ(_signal.Lamp, (engine::Color{1, 1, 1, 0.5f}));
  EXPECT_EQ(_signal.Changes, 1);
  EXPECT_EQ(arm.GetTransform().LocalScale(), Vector3(2));
  // The angle is interpolated as a plain number: half of 270 is 135. Turning the short way would
  // give -45 degrees and a Forward().y of the opposite sign.
  EXPECT_NEAR(arm.GetTransform().Forward().y, -std::sin(glm::radians(135.0f)), 1e-5);
  // Arm is off because its parent Gate was switched off, yet its own curves were still written.
  EXPECT_FALSE(arm.IsActive());
  // Just y has a curve, so x keeps the 3 it was given.
  EXPECT_EQ(label.AnchoredPosition(), engine::Vector2(3, 7));
  // A field that can't be found costs one message, and the other curves still apply.
  EXPECT_THAT(_log.Messages(), ElementsAre(HasSubstr("has no \"Gate\" Nothing.Here")));
}

TEST_F(AnimationTest, TheAnimatorFollowsItsStates) {
  Animator& animator = _object.AddComponent<Animator>();
  animator.Controller = Load<engine::AnimatorController>("Popup", R"({"Type": "AnimatorController",
    "States": [{"Name": "Close"},
               {"Name": "PopupOpen", "Tag": "Lock", "Clip": {"Type": "AnimationClip", "Length": 1,
                "Events": [{"Time": 0, "Method": "Say", "Arguments": ["start"]}, {"Time": 1, "Method": "Say", "Arguments": ["open"]}]}},
               {"Name": "PopupClose", "Clip": {"Type": "AnimationClip", "Length": 0.5}, "Next": "Close"}],
    "Triggers": [{"Name": "Shut", "From": "PopupOpen", "To": "PopupClose"}]})");
  EXPECT_THAT(_log.Faults(), ElementsAre());
  // Before anything is played, the animator is in the first state of the list.
  EXPECT_TRUE(animator.IsInState("Close"));
  animator.Play("PopupOpen");
  EXPECT_EQ(animator.StateName(), "PopupOpen");
  EXPECT_EQ(animator.StateTag(), "Lock");
  EXPECT_EQ(animator.NormalizedTime(), 0);
  Steps(2);
  animator.Play("PopupOpen");  // it goes on
  EXPECT_EQ(animator.NormalizedTime(), 0.5f);
  Steps(4);
  // PopupOpen has no next state, so the animator stays in it and its time runs past 1. The clip
  // does not repeat, which is why both events came once.
  EXPECT_EQ(animator.NormalizedTime(), 1.5f);
  EXPECT_THAT(calls, ElementsAre("start", "open"));
  animator.SetTrigger("Shut");
  EXPECT_TRUE(animator.IsInState("PopupClose"));
  // PopupClose lasts 0.5 seconds: after one step it is half done, after the second it goes on to
  // Close.
  Steps(1);
  EXPECT_TRUE(animator.IsInState("PopupClose"));
  Steps(1);
  EXPECT_TRUE(animator.IsInState("Close"));

  animator.PlayFrom("PopupOpen", 0.75f);
  EXPECT_EQ(animator.NormalizedTime(), 0.75f);
  _object.SetActive(false);
  // Switching the object off puts the animator back into its first state. A Play while it is off
  // leaves no trace once the object is on again.
  EXPECT_TRUE(animator.IsInState("Close"));
  animator.Play("PopupOpen");
  _object.SetActive(true);
  EXPECT_TRUE(animator.IsInState("Close"));
  EXPECT_FALSE(animator.HasState("Nudge"));
}

TEST_F(AnimationTest, AClipEventMaySwitchItsObjectOff) {
  Animator& animator = _object.AddComponent<Animator>();
  animator.Controller = Load<engine::AnimatorController>("Shy", R"({"Type": "AnimatorController", "States": [
    {"Name": "Idle"}, {"Name": "Go", "Next": "Idle", "Clip": {"Type": "AnimationClip", "Events": [
      {"Time": 0.1, "Method": "Hide"}, {"Time": 0.1, "Method": "Say", "Arguments": ["late"]}]}}]})");
  // Both events lie at 0.1, but the first one switches the object off, so the second must not be
  // delivered any more.
  animator.Play("Go");
  Steps(1);
  EXPECT_FALSE(_object.IsActive());
  EXPECT_THAT(calls, ElementsAre());
}

TEST_F(AnimationTest, ClipsEndRepeatOrHold) {
  struct Case {
    WrapMode Wrap;
    float Speed, Start;
    std::vector<float> Lights;
    std::vector<float> Times;
    bool IsPlaying;
  };
  // Lights and times are read after each of three half-second steps through a one-second clip.
  // Once ends at the last value and resets its time to 0. Loop and ClampForever let the time run
  // on, to 1.5 or backwards to -0.5, while the light wraps round or is held. A speed of -2 covers
  // the whole clip in the first step.
  const std::vector<Case> cases{
      {WrapMode::Once, 1, 0, {0.5f, 1, 1}, {0.5f, 0, 0}, false},
      {WrapMode::Loop, 1, 0, {0.5f, 0, 0.5f}, {0.5f, 1, 1.5f}, true},
      {WrapMode::ClampForever, 1, 0, {0.5f, 1, 1}, {0.5f, 1, 1.5f}, true},
      {WrapMode::ClampForever, -1, 1, {0.5f, 0, 0}, {0.5f, 0, -0.5f}, true},
      {WrapMode::Once, -2, 1, {0, 0, 0}, {0, 0, 0}, false},
  };
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clips = {Rising("Open")};
  for (const Case& one : cases) {
    engine::ClipState& state = player.State("Open");
    // The cases share one state, and the looping and clamped ones are still playing here. The
    // start time is set before PlayClip, which begins from there.
    player.Stop();
    state.Wrap = one.Wrap;
    state.Speed = one.Speed;
    state.SetNormalizedTime(one.Start);
    player.PlayClip("Open");
    std::vector<float> lights, times;
    for (int i = 0; i < 3; ++i) {
      Steps(1, 0.5);
      lights.push_back(_signal.Light);
      times.push_back(state.NormalizedTime());
    }
    EXPECT_EQ(lights, one.Lights) << static_cast<int>(one.Wrap) << " " << one.Speed;
    EXPECT_EQ(times, one.Times) << static_cast<int>(one.Wrap) << " " << one.Speed;
    EXPECT_EQ(player.IsPlaying(), one.IsPlaying) << static_cast<int>(one.Wrap) << " " << one.Speed;
  }
}

TEST_F(AnimationTest, AClipThatPlaysFollowsThePlayersWrap) {
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clip = Rising("Wheels");
  player.Play();
  Steps(1);
  player.Wrap = WrapMode::Loop;
  // Playing a clip that already plays takes over the new wrap without rewinding: 0.25 + 5 * 0.25 =
  // 1.5, hence a light of 0.5. From the start it would be 0.25.
  player.Play();
  Steps(5);
  EXPECT_TRUE(player.IsPlaying());
  EXPECT_EQ(_signal.Light, 0.5f);
  player.Wrap = WrapMode::Default;
  // The time is already past the length, so without the loop the clip ends at this step, on its
  // last value.
  Steps(1);
  EXPECT_FALSE(player.IsPlaying());
  EXPECT_EQ(_signal.Light, 1);
}

TEST_F(AnimationTest, OneClipPlaysAtATime) {
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clip = Rising("Open");
  player.Clips = {Rising("Close")};
  player.Play();
  Steps(1);
  player.PlayClip("Close");
  // The player's own clip answers to "Default" as well as to its name "Open". Starting another
  // clip stops it and sets its time back to 0.
  EXPECT_FALSE(player.State("Default").IsPlaying());
  EXPECT_EQ(player.State("Open").Time(), 0);
  EXPECT_TRUE(player.State("Close").IsPlaying());
  player.State("Close").SetTime(0.75f);
  player.Sample();
  EXPECT_EQ(_signal.Light, 0.75f);
  // An unknown name has to be noticed before the current clip is stopped, since that one must go
  // on.
  EXPECT_THROW(player.PlayClip("Missing"), std::out_of_range);
  EXPECT_TRUE(player.State("Close").IsPlaying());
  _object.SetActive(false);
  EXPECT_FALSE(player.IsPlaying());
  _object.SetActive(true);
  // Coming back on starts the player's own clip, not the one that played last.
  EXPECT_TRUE(player.State("Open").IsPlaying());
}

TEST_F(AnimationTest, EventsComeWithEveryPass) {
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clip = Rising("Bell", R"(, "Events": [
    {"Time": 0.75, "Method": "Say", "Arguments": ["late"]}, {"Time": 0.25, "Method": "Say", "Arguments": ["early"]}])");
  player.Wrap = WrapMode::Loop;
  player.Play();
  // One step covers two and a half passes. The events come in order of time, though the clip lists
  // them the other way round, and none is lost: 0.25, 0.75, 1.25, 1.75 and 2.25.
  Steps(1, 2.5);
  EXPECT_THAT(calls, ElementsAre("early", "late", "early", "late", "early"));
  calls.clear();
  player.State("Default").Speed = -1;
  // Runs back from 2.5 to 1.5 and so meets 2.25 first, then 1.75.
  Steps(1, 1);
  EXPECT_THAT(calls, ElementsAre("early", "late"));
}

TEST_F(AnimationTest, AnEventAtTheEndMayPlayTheClipAgain) {
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clip = Rising("Again", R"(, "Events": [{"Time": 1, "Method": "Replay"}])");
  player.Play();
  // Three passes of four steps each. The event starts the clip again just as it ends, and that
  // ending must not stop the new run.
  Steps(12);
  EXPECT_THAT(calls, ElementsAre("again", "again", "again"));
  EXPECT_FALSE(player.IsPlaying());
}

TEST_F(AnimationTest, AClipGoesOnWhenAPartOfItsObjectEnds) {
  SceneObject& arm = SceneObject::New("Arm", &_object);
  ClipPlayer& player = _object.AddComponent<ClipPlayer>();
  player.Clip = Load<AnimationClip>("Both", R"({"Type": "AnimationClip", "Curves": [
    {"Path": "Arm", "Field": "Transform.Position.x", "Keys": [{"Time": 0, "Value": 1}]},
    {"Field": "Signal.Light", "Keys": [{"Time": 0, "Value": 0}, {"Time": 1, "Value": 1}]}]})");
  player.Play();
  Steps(1);
  // Removes the target of one curve in mid-clip. The curve for the light has to go on without a
  // message.
  arm.DestroyImmediate();
  Steps(1);
  EXPECT_EQ(_signal.Light, 0.5f);
  EXPECT_THAT(_log.Messages(), ElementsAre());
}

TEST_F(AnimationTest, FiguresShowOnePictureForEachSkin) {
  engine::Sprite calm(std::make_shared<engine::Texture>(4, 4));
  engine::Sprite angry(std::make_shared<engine::Texture>(4, 4));
  engine::SkeletonDataAsset foreman;
  foreman.Skins = {{"angry", &angry}, {"default", &calm}};
  engine::SkeletonGraphic& graphic = SceneObject::New("Portrait").AddComponent<engine::SkeletonGraphic>();
  EXPECT_TRUE(graphic.Mesh().Vertices.empty());
  graphic.SkeletonData = &foreman;
  graphic.Initialize();
  // Initialize picks the skin called "default", although another stands first in the list.
  EXPECT_EQ(*graphic.Sprite, &calm);
  EXPECT_EQ(graphic.Mesh().Vertices.at(0).Coordinates, engine::Vector2(0, 0));
  graphic.FlipX = true;
  EXPECT_EQ(graphic.Mesh().Vertices.at(0).Coordinates, engine::Vector2(1, 0));
  EXPECT_TRUE(graphic.SetSkin("angry"));
  // An unknown skin is refused and the picture shown before stays.
  EXPECT_FALSE(graphic.SetSkin("sad"));
  EXPECT_EQ(*graphic.Sprite, &angry);
  graphic.SkeletonData = nullptr;
  graphic.Initialize();
  EXPECT_TRUE(graphic.Mesh().Vertices.empty());
}

/// Notes the weights of its clips.
class WeightTrack : public engine::TimelineTrack {
 public:
  // Gets one input for every clip of the track, including those with weight 0, so a line such as
  // "Smoke 50 0" has a number for both.
  class Mixer : public engine::TimelineMixer {
    void ProcessFrame(SceneObject& target, std::span<const engine::TimelineInput> inputs) override {
      std::string line = target.Name;
      for (const engine::TimelineInput& input : inputs) line += " " + std::to_string(std::lround(input.Weight * 100));
      calls.push_back(line);
    }
  };
  std::unique_ptr<engine::TimelineMixer> CreateTrackMixer() const override { return std::make_unique<Mixer>(); }
  BOOST_DESCRIBE_CLASS(WeightTrack, (TimelineTrack), (), (), ())
};

class TimelineTest : public AnimationTest {
 protected:
  TimelineTest() {
    engine::RegisterAssets<WeightTrack>();
    // The timeline names this clip as its content, so the file has to exist before the timeline is
    // loaded.
    Rising("Up");
    SceneObject::New("Smoke", &_object);
    _player.Timeline = Load<engine::TimelineAsset>("Work", R"({"Type": "TimelineAsset", "Tracks": [
      {"Type": "AnimationTrack", "Clips": [{"Start": 0.5, "Content": "Up"}]},
      {"Type": "WeightTrack", "Target": "Smoke", "Clips": [{"Length": 0.5, "EaseIn": 0.5}, {"Start": 0.75, "Length": 0.5}]}]})");
    _player.Stopped.Add([this](TimelinePlayer&) { ++_stops; });
  }

  TimelinePlayer& _player = _object.AddComponent<TimelinePlayer>();
  int _stops = 0;
};

TEST_F(TimelineTest, PlaysItsTracksToTheEnd) {
  Steps(1);
  EXPECT_THAT(_log.Messages(), ElementsAre());
  EXPECT_FALSE(_player.IsPlaying());
  _player.Play();
  std::vector<float> lights;
  for (int i = 0; i < 6; ++i) {
    EXPECT_TRUE(_player.IsPlaying());
    Steps(1);
    lights.push_back(_signal.Light);
  }
  // The clip starts at 0.5, so the light begins to rise in the third step. It ends at 1.5, which
  // makes six steps for the whole timeline.
  EXPECT_THAT(lights, ElementsAre(0, 0, 0.25f, 0.5f, 0.75f, 1));
  // The first weight is half way through its ease-in at 0.25. A clip still has full weight at the
  // very moment of its end, as at 0.5 and 1.25.
  EXPECT_THAT(calls,
              ElementsAre("Smoke 50 0", "Smoke 100 0", "Smoke 0 100", "Smoke 0 100", "Smoke 0 100", "Smoke 0 0"));
  EXPECT_FALSE(_player.IsPlaying());
  EXPECT_EQ(_stops, 1);
}

TEST_F(TimelineTest, WhatIsHiddenOnTheWayShowsItsEnd) {
  const auto lightAfterHiding = [this](const std::function<void()>& play) -> float {
    _signal.Light = 0.5f;
    play();
    Steps(1);
    _object.SetActive(false);
    _object.SetActive(true);
    return _signal.Light;
  };
  // Otherwise switching the object on again could start the timeline anew and overwrite the light
  // being checked.
  _player.PlayAutomatically = false;
  EXPECT_EQ(lightAfterHiding([this] { _player.Play(); }), 1);

  ClipPlayer& clips = _object.AddComponent<ClipPlayer>();
  clips.Clips = {Rising("Open")};
  const auto play = [&](WrapMode wrap, float speed) {
    clips.State("Open").Wrap = wrap;
    clips.State("Open").Speed = speed;
    clips.State("Open").SetNormalizedTime(speed < 0 ? 1 : 0);
    clips.PlayClip("Open");
  };
  EXPECT_EQ(lightAfterHiding([&] { play(WrapMode::Once, 1); }), 1);
  EXPECT_EQ(lightAfterHiding([&] { play(WrapMode::ClampForever, -1); }), 0);
  // A loop has no final value to jump to, so the light stays where the single step left it.
  EXPECT_EQ(lightAfterHiding([&] { play(WrapMode::Loop, 1); }), 0.25f) << "it has no end";

  Animator& animator = _object.AddComponent<Animator>();
  animator.Controller = Load<engine::AnimatorController>("Card", R"({"Type": "AnimatorController",
    "States": [{"Name": "Idle"}, {"Name": "Finished", "Clip": "Open", "Next": "Idle"}]})");
  EXPECT_EQ(lightAfterHiding([&] { animator.Play("Finished"); }), 1);
  EXPECT_THAT(_log.Faults(), ElementsAre());
}

TEST_F(TimelineTest, WhoeverWaitsHearsOfEveryStop) {
  _player.Play();
  _object.SetActive(false);
  EXPECT_EQ(_stops, 1);
  _player.Play();  // cannot
  // The object is off, so nothing can play, yet the stop is still reported; a caller waiting for
  // it would otherwise wait for good.
  EXPECT_EQ(_stops, 2);
  _player.PlayAutomatically = false;
  _object.SetActive(true);
  _player.Wrap = WrapMode::Loop;
  _player.Play();
  // Nine steps are 2.25 seconds, which is 0.75 into the second pass of 1.5. The clip starts at
  // 0.5, so the light is at 0.25.
  Steps(9);
  EXPECT_TRUE(_player.IsPlaying());
  EXPECT_EQ(_signal.Light, 0.25f);
  _player.Stop();
  _player.Stop();
  // The second Stop finds nothing playing and reports nothing.
  EXPECT_EQ(_stops, 3);
  _player.Play();
  _object.Destroy();
  Steps(1);
  // Destroying the object during play does not count as a stop for those who listen.
  EXPECT_EQ(_stops, 3);
}

}  // namespace
