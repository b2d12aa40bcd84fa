/*
 * Adds up voices into stereo output, left and right in turn, or moves them on in silence. Play,
 * Mix and Skip take one lock, so the list of voices holds still while it is walked. A voice's
 * position is a fraction of a frame in its sound, moved by StepOf; EndOrRepeat checks it before it
 * is used. Mix softens the sum and applies the common loudness last.
 */
#include "engine/audio/AudioMixer.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// Many sounds at once get denser, not torn.
float Softened(float sample) {
  // Up to 0.8 a sample stays as it is; above, it nears 1 without passing it. 1.0 is 0.2 over and
  // becomes 0.8 + 0.2 * 0.2 / 0.4 = 0.9, and -1.0 becomes -0.9.
  constexpr float Loud = 0.8f, Rest = 1 - Loud;
  const float over = std::abs(sample) - Loud;
  return over <= 0 ? sample : std::copysign(Loud + Rest * over / (over + Rest), sample);
}

}  // namespace

void AudioMixer::Play(std::shared_ptr<Voice> voice) {
  const std::lock_guard lock(_lock);
  _voices.push_back(std::move(voice));
}

void AudioMixer::Mix(std::span<float> output) {
  std::fill(output.begin(), output.end(), 0.0f);
  const std::lock_guard lock(_lock);
  for (const std::shared_ptr<Voice>& voice : _voices) Add(*voice, output);
  // Comes behind Add, since a voice stopped before this call still needs its fade to silence.
  RemoveEnded();
  const float step =
      ((IsMuted ? 0.0f : 1.0f) - _loudness) / static_cast<float>(std::max<std::size_t>(output.size(), 1));
  // Muting glides over one output: with 1000 samples, each lowers the loudness by 0.001 on the way
  // from 1 to 0.
  for (float& sample : output) sample = Softened(sample) * (_loudness += step);
}

void AudioMixer::Skip(double seconds) {
  const std::lock_guard lock(_lock);
  for (const std::shared_ptr<Voice>& voice : _voices) {
    voice->_frame += StepOf(*voice) * seconds * Frequency;
    EndOrRepeat(*voice, voice->Sound->Frames());
  }
  RemoveEnded();
}

void AudioMixer::RemoveEnded() {
  std::erase_if(_voices, [](const std::shared_ptr<Voice>& voice) { return voice->HasEnded.load(); });
}

double AudioMixer::StepOf(const Voice& voice) {
  // Frames of the sound for each frame of output: half the mixer's frequency at pitch 1 gives 0.5.
  // A pitch below 0 counts as 0, and the voice stands still.
  return static_cast<double>(voice.Sound->Frequency) / Frequency * std::max(voice.Pitch.load(), 0.0f);
}

bool AudioMixer::EndOrRepeat(Voice& voice, std::size_t frames) {
  const auto end = static_cast<double>(frames);
  if (voice._frame < end) return true;
  // Takes the overshoot along: of 100 frames, position 250.5 goes on at 50.5. An empty sound ends
  // even when it loops, as there is nothing to divide by.
  if (voice.Loops && end > 0) {
    voice._frame = std::fmod(voice._frame, end);
    return true;
  }
  voice.HasEnded = true;
  return false;
}

void AudioMixer::Add(Voice& voice, std::span<float> output) {
  SoundData& sound = *voice.Sound;
  const bool isStopped = voice.HasEnded;
  // A negative _left marks a voice not mixed yet: stopped that early, it needs no fade.
  if ((isStopped && voice._left < 0) || !EndOrRepeat(voice, sound.Frames())) return;
  const double step = StepOf(voice);
  // Frames that this output passes, with some to spare for rounding and for the neighbour: at step
  // 0.5, 1024 samples are 512 frames and need 256 + 3.
  const auto stretch = static_cast<std::size_t>(step * static_cast<double>(output.size() / 2)) + 3;
  const auto start = static_cast<std::size_t>(voice._frame);
  sound.Prepare(start, start + stretch);
  // Asked only now, because Prepare may have corrected the length.
  std::size_t frames = sound.Frames();
  const bool loops = voice.Loops;
  const float left = isStopped ? 0 : voice.Left.load();
  const float right = isStopped ? 0 : voice.Right.load();
  // A new voice starts at its full loudness instead of gliding up to it.
  if (voice._left < 0) voice._left = left, voice._right = right;
  // Loudness glides to its new value, and to silence when the sound is stopped: a jump would click.
  const float part = 2.0f / static_cast<float>(output.size());
  const float leftStep = (left - voice._left) * part;
  const float rightStep = (right - voice._right) * part;
  const auto channels = static_cast<std::size_t>(sound.Channels);

  for (std::size_t i = 0; i + 1 < output.size(); i += 2) {
    if (!EndOrRepeat(voice, frames)) return;
    const auto frame = static_cast<std::size_t>(voice._frame);
    if (frame < sound.FirstFrame) {  // a long one begins again
      sound.Prepare(frame, frame + stretch);
      frames = sound.Frames();
      if (frame >= frames) return;
    }
    const auto between = static_cast<float>(voice._frame - static_cast<double>(frame));
    // Position 10.25 lies a quarter of the way from frame 10 to 11. Behind the last frame comes
    // the first when the sound loops and still holds it, otherwise the last again.
    const std::size_t next = frame + 1 < frames ? frame + 1 : loops && sound.FirstFrame == 0 ? 0 : frame;
    const auto sample = [&](std::size_t channel) {
      const float here = sound.Samples[(frame - sound.FirstFrame) * channels + channel];
      return here + (sound.Samples[(next - sound.FirstFrame) * channels + channel] - here) * between;
    };
    voice._left += leftStep;
    voice._right += rightStep;
    output[i] += sample(0) * voice._left;
    // With one channel this is channel 0 again, so both sides hear the same.
    output[i + 1] += sample(channels - 1) * voice._right;
    voice._frame += step;
  }
}

}  // namespace engine
