/*
 * Checks clips, sources and the mixer by reading the samples that would go to the loudspeaker.
 * Most tests give the source a steady tone, play it and call Hear, which mixes the next 480 frames
 * and returns the last one. Sound time passes in two ways here: by mixing, and by stepping the
 * engine while nobody mixes. The clip of a source is set as a plain pointer, so tests keep the
 * clip in a local variable while it plays.
 */
#include "engine/audio/Audio.h"

#include <gmock/gmock.h>

#include "engine/animation/RegisterMotion.h"
#include "engine/audio/AudioSource.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/world/Camera.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::AudioClip;
using engine::AudioSource;
using engine::Ref;
using engine::SceneObject;
using testing::ElementsAre;
using testing::FloatNear;
using testing::HasSubstr;
using testing::IsEmpty;

/// 16-bit samples as a sound file.
std::string Wav(int channels, int frequency, const std::vector<std::int16_t>& samples) {
  std::string text;
  // Writes the lowest byte first, as the format wants it, whatever the byte order of the machine:
  // 8000 in four bytes becomes 40 1F 00 00.
  const auto put = [&text](std::uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> (8 * i));
  };
  const auto size = static_cast<std::uint32_t>(samples.size() * 2);
  text += "RIFF";
  // Counts what follows this field: 8 bytes of names, 4 of length, 16 of format and 8 of data
  // header make 36, then the samples. Four samples give 36 + 8 = 44.
  put(36 + size, 4);
  text += "WAVEfmt ";
  put(16, 4);
  put(1, 2);
  put(static_cast<std::uint32_t>(channels), 2);
  put(static_cast<std::uint32_t>(frequency), 4);
  put(static_cast<std::uint32_t>(frequency * channels * 2), 4);
  put(static_cast<std::uint32_t>(channels * 2), 2);
  put(16, 2);
  text += "data";
  put(size, 4);
  for (const std::int16_t sample : samples) put(static_cast<std::uint16_t>(sample), 2);
  return text;
}

class AudioTest : public testing::Test {
 protected:
  AudioTest() { engine::RegisterMotion(); }
  /// A steady tone of this height.
  std::unique_ptr<AudioClip> Steady(float height, double seconds = 1) {
    // One channel at 48000 frames a second, so 0.025 seconds become 1200 samples.
    return std::make_unique<AudioClip>(
        engine::SoundData{1, 48000, std::vector<float>(static_cast<std::size_t>(seconds * 48000), height)});
  }
  /// What the loudspeaker gets last in the next hundredth of a second: left and right.
  std::vector<float> Hear() {
    // Left and right alternate, so 960 values are 480 frames, a hundredth of a second at 48000.
    // The last pair is at 958 and 959; taking it leaves a change the whole stretch to settle.
    std::vector<float> heard(960);
    engine::Audio::Get().Mixer.Mix(heard);
    return {heard[958], heard[959]};
  }
  auto Sounds(float left, float right) { return ElementsAre(FloatNear(left, 1e-3f), FloatNear(right, 1e-3f)); }

  TempFolder _folder;
  LogCapture _log;
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path()}};
  AudioSource& _source = SceneObject::New("Whistle").AddComponent<AudioSource>();
};

TEST_F(AudioTest, AMutedGameGoesOnUnheard) {
  // The tone has 1200 frames and each Hear takes 480. The muted one counts too: the third call
  // passes the end at 1200, which it would not reach if muting paused the sound.
  const std::unique_ptr<AudioClip> tone = Steady(0.5f, 0.025);
  _source.Clip = tone.get();
  _source.Play();
  engine::AudioMixer& mixer = engine::Audio::Get().Mixer;
  for (const bool isMuted : {true, false}) {
    mixer.IsMuted = isMuted;
    EXPECT_THAT(Hear(), isMuted ? Sounds(0, 0) : Sounds(0.5f, 0.5f));
  }
  Hear();
  EXPECT_FALSE(_source.IsPlaying());
}

TEST_F(AudioTest, ReadsSoundFiles) {
  _folder.Write("resources/Stereo.wav", Wav(2, 8000, {16384, -16384, 0, 8192}));
  _folder.Write("resources/Broken.wav", "RIFF....WAVE");
  _folder.Write("resources/Beep.ogg", engine::ReadTextFile("tests/engine/files/Beep.ogg"));
  engine::Resources& resources = _engine.GetResources();
  const Ref<AudioClip> stereo = resources.Load<AudioClip>("Stereo");
  EXPECT_EQ(stereo->Data->Channels, 2);
  EXPECT_EQ(stereo->Data->Frequency, 8000);
  // Samples are divided by 32768: 16384 becomes 0.5 and 8192 becomes 0.25. Left and right stay
  // interleaved.
  EXPECT_THAT(stereo->Data->Samples, ElementsAre(0.5f, -0.5f, 0, 0.25f));
  const Ref<AudioClip> beep = resources.Load<AudioClip>("Beep");
  _source.Clip = beep;
  _source.Play();
  _engine.Step(0.3);
  EXPECT_TRUE(_source.IsPlaying());
  // A step moves the playing position without unpacking anything; samples appear only when the
  // mixer asks for them.
  EXPECT_THAT(beep->Data->Samples, IsEmpty()) << "nobody hears it";
  // Mixes 0.21 seconds on top of the 0.3 stepped above, which takes the beep past its end.
  for (int i = 0; i < 21; ++i) Hear();
  EXPECT_FALSE(_source.IsPlaying());
  EXPECT_EQ(beep->Data->Samples.size(), 4000u);
  EXPECT_NEAR(*std::max_element(beep->Data->Samples.begin(), beep->Data->Samples.end()), 0.5f, 0.1f);
  EXPECT_THAT(_log.Faults(), ElementsAre());
  // Loaded last, because the check before it wants a log without faults.
  EXPECT_FALSE(resources.Load<AudioClip>("Broken"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("resources/Broken")));
}

TEST_F(AudioTest, SourcesMixWithTheirSettings) {
  const auto low = Steady(0.25f), high = Steady(0.5f);
  engine::AudioMixerGroup group;
  _source.Clip = low.get();
  _source.OutputGroup = &group;
  _source.Play();
  _source.PlayOneShot(high.get(), 0.5f);
  // The clip gives 0.25 and the single shot 0.5 * 0.5 = 0.25, together 0.5. A second Play that
  // added a voice instead of restarting the clip would give 0.75.
  EXPECT_THAT(Hear(), Sounds(0.5f, 0.5f));
  _source.Play();  // anew, not twice
  EXPECT_THAT(Hear(), Sounds(0.5f, 0.5f));

  struct Case {
    std::function<void()> Change;
    float Heard;
  };
  // The changes add up from case to case. Volume halves clip and shot alike, from 0.5 to 0.25. An
  // unknown level name is refused and leaves the group silent at -80, and -6.0206 decibels is a
  // factor of one half, so 0.25 becomes 0.125.
  const Case cases[] = {
      {[&] { _source.Volume = 0.5f; }, 0.25f},
      {[&] { _source.Mute = true; }, 0},
      {[&] { _source.Mute = false; }, 0.25f},
      {[&] { EXPECT_TRUE(group.SetLevel("SoundVolume", -80)); }, 0},
      {[&] { EXPECT_FALSE(group.SetLevel("MusicVolume", 0)); }, 0},
      {[&] { group.SetLevel("SoundVolume", -6.0206f); }, 0.125f},
  };
  for (const Case& one : cases) {
    one.Change();
    _engine.Step(0.01);
    // Mixed and dropped, so that the check below hears the settled level.
    Hear();
    EXPECT_THAT(Hear(), Sounds(one.Heard, one.Heard));
  }
}

TEST_F(AudioTest, ManyLoudSoundsGetDenserAndNoneIsCutOff) {
  const auto tone = Steady(0.5f);
  float last = 0;
  // Four tones of 0.5 would add up to 2. Each new one must still be heard as louder, while the
  // result stays below 1.
  for (int sounds = 1; sounds <= 4; ++sounds) {
    _source.PlayOneShot(tone.get());
    const float heard = Hear()[0];
    EXPECT_GT(heard, last + 0.01f);
    EXPECT_LT(heard, 1);
    last = heard;
  }
  _source.Stop();
  std::vector<float> fading(960);
  engine::Audio::Get().Mixer.Mix(fading);
  // After Stop the first frame still has nearly the old height, and the sound has faded out by the
  // last frame, 480 frames later.
  EXPECT_NEAR(fading[0], last, 0.05f) << "a sudden end clicks";
  EXPECT_NEAR(fading[958], 0, 0.01f);
}

TEST_F(AudioTest, ALongSoundIsForgottenAsItPlaysAndStillRepeats) {
  constexpr std::size_t Frames = 12 * 48000 + 100;
  // The clip's functions refer to this counter, so it is declared before the clip and outlives it.
  std::size_t next = 0;
  engine::SoundData counting{.PackedFrames = Frames};
  counting.Unpack = [&](std::vector<float>& samples) {
    const std::size_t end = std::min(next + 4096, Frames);
    // The value tells which frame it is: it rises evenly from 0 to just under 0.5 over the clip.
    for (std::size_t frame = next; frame < end; ++frame) samples.push_back(static_cast<float>(frame) / (2 * Frames));
    // False only when nothing was left: the old position then already equals the end.
    return std::exchange(next, end) != end;
  };
  counting.Seek = [&next](std::size_t frame) { next = frame; };
  AudioClip clip(std::move(counting));
  _source.Clip = &clip;
  _source.Loop = true;
  for (const std::size_t pitch : {1, 7}) {
    _source.Pitch = static_cast<float>(pitch);
    _source.Play();
    Hear();
    // The first Hear ended at output frame 479, so the next one ends at 959, which is clip frame
    // 959 * pitch. Running to three lengths crosses the repeat twice. The tolerance of 1e-5 allows
    // about eleven frames of drift.
    for (std::size_t frame = 959 * pitch; frame < 3 * Frames; frame += 480 * pitch) {
      ASSERT_NEAR(Hear()[0], static_cast<float>(frame % Frames) / (2 * Frames), 1e-5f) << frame;
      // At most two seconds may be held of a clip of twelve.
      ASSERT_LT(clip.Data->Samples.size(), 2u * 48000);
    }
  }
}

TEST_F(AudioTest, SoundsEndLoopAndStopWithTheirObject) {
  const auto clip = Steady(0.25f, 0.1);
  _source.Clip = clip.get();
  _source.Play();
  _engine.Step(0.08);
  EXPECT_TRUE(_source.IsPlaying());
  _engine.Step(0.08);
  EXPECT_FALSE(_source.IsPlaying());
  // Half the pitch doubles the 0.1 seconds to 0.2, so the clip still plays after 0.15.
  _source.Pitch = 0.5f;
  _source.Play();
  _engine.Step(0.15);
  EXPECT_TRUE(_source.IsPlaying());
  _source.Loop = true;
  _engine.Step(1);
  EXPECT_TRUE(_source.IsPlaying());
  EXPECT_THAT(Hear(), Sounds(0.25f, 0.25f));

  _source.Object().SetActive(false);
  EXPECT_FALSE(_source.IsPlaying());
  EXPECT_THAT(Hear(), Sounds(0, 0));
  _source.Play();
  EXPECT_FALSE(_source.IsPlaying());
  _source.Object().SetActive(true);  // plays when it is switched on
  EXPECT_TRUE(_source.IsPlaying());
}

TEST_F(AudioTest, PlacesFadeEvenlyWithTheDistance) {
  SceneObject::New("Camera").AddComponent<engine::Camera>();
  const auto clip = Steady(0.5f);
  _source.Clip = clip.get();
  _source.SpatialBlend = 1;
  _source.MinDistance = 10;
  _source.MaxDistance = 110;
  // Between 10 and 110 the sound falls in a straight line: at 60 it is (110 - 60) / 100, half of
  // 0.5. Off to one side only the nearer ear gets it, and at 200 nothing is left.
  const std::tuple<engine::Vector3, float, float> cases[] = {{{0, 0, 0}, 0.5f, 0.5f},
                                                             {{0, 0, 60}, 0.25f, 0.25f},
                                                             {{60, 0, 0}, 0, 0.25f},
                                                             {{-60, 0, 0}, 0.25f, 0},
                                                             {{0, 200, 0}, 0, 0}};
  for (const auto& [place, left, right] : cases) {
    _source.GetTransform().SetPosition(place);
    _source.Play();
    EXPECT_THAT(Hear(), Sounds(left, right)) << place.x << " " << place.y << " " << place.z;
  }
}

TEST_F(AudioTest, AMachineWithoutSoundStaysSilent) {
  // SDL has no driver of this name, so opening fails and leaves one message. The dummy driver then
  // opens without adding another.
  setenv("SDL_AUDIODRIVER", "none", 1);
  engine::Audio::Get().OpenLoudspeaker();
  EXPECT_THAT(_log.Messages(), ElementsAre(HasSubstr("No sound: ")));
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  engine::Audio::Get().OpenLoudspeaker();
  EXPECT_EQ(_log.Messages().size(), 1u);
  const auto clip = Steady(0.25f, 0.01);
  _source.Clip = clip.get();
  _source.Play();
  EXPECT_TRUE(_engine.StepUntil([this] { return !_source.IsPlaying(); }));
  // The environment belongs to the whole process, so later tests would inherit the dummy driver.
  unsetenv("SDL_AUDIODRIVER");
}

}  // namespace
