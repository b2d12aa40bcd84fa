#include "engine/audio/AudioMixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

void AudioMixer::Play(std::shared_ptr<Voice> voice) {
  const std::lock_guard lock(_lock);
  _voices.push_back(std::move(voice));
}

void AudioMixer::Mix(std::span<float> output) {
  std::fill(output.begin(), output.end(), 0.0f);
  const std::lock_guard lock(_lock);
  for (const std::shared_ptr<Voice>& voice : _voices) Add(*voice, output);
  RemoveEnded();
  const float step =
      ((IsMuted ? 0.0f : 1.0f) - _loudness) / static_cast<float>(std::max<std::size_t>(output.size(), 1));
  for (float& sample : output) sample = std::clamp(sample, -1.0f, 1.0f) * (_loudness += step);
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
  return static_cast<double>(voice.Sound->Frequency) / Frequency * std::max(voice.Pitch.load(), 0.0f);
}

void AudioMixer::EndOrRepeat(Voice& voice, std::size_t frames) {
  const auto end = static_cast<double>(frames);
  if (voice._frame < end) return;
  if (voice.Loops && end > 0) {
    voice._frame = std::fmod(voice._frame, end);
  } else {
    voice.HasEnded = true;
  }
}

void AudioMixer::Add(Voice& voice, std::span<float> output) {
  SoundData& sound = *voice.Sound;
  const double step = StepOf(voice);
  sound.Prepare(static_cast<std::size_t>(voice._frame + step * static_cast<double>(output.size() / 2)) + 2);
  const std::size_t frames = sound.Frames();
  const bool loops = voice.Loops;
  const float left = voice.Left;
  const float right = voice.Right;
  if (voice._left < 0) voice._left = left, voice._right = right;
  // Loudness glides to its new value: a jump would click.
  const float part = 2.0f / static_cast<float>(output.size());
  const float leftStep = (left - voice._left) * part;
  const float rightStep = (right - voice._right) * part;
  const auto channels = static_cast<std::size_t>(sound.Channels);

  for (std::size_t i = 0; i + 1 < output.size(); i += 2) {
    EndOrRepeat(voice, frames);
    if (voice.HasEnded) return;
    const auto frame = static_cast<std::size_t>(voice._frame);
    const auto between = static_cast<float>(voice._frame - static_cast<double>(frame));
    const std::size_t next = frame + 1 < frames ? frame + 1 : loops ? 0 : frame;
    const auto sample = [&](std::size_t channel) {
      const float here = sound.Samples[frame * channels + channel];
      return here + (sound.Samples[next * channels + channel] - here) * between;
    };
    voice._left += leftStep;
    voice._right += rightStep;
    output[i] += sample(0) * voice._left;
    output[i + 1] += sample(channels - 1) * voice._right;
    voice._frame += step;
  }
}

}  // namespace engine
