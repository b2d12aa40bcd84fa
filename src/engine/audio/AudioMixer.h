#pragma once
#include <atomic>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/audio/AudioClip.h"

namespace engine {

/// One sound in play. The game sets how it is heard, at any time; the audio thread moves it on.
struct Voice {
  std::shared_ptr<SoundData> Sound;
  std::atomic<float> Left = 1;
  std::atomic<float> Right = 1;
  std::atomic<float> Pitch = 1;
  std::atomic<bool> Loops = false;
  std::atomic<bool> HasEnded = false;  ///< set it to stop the sound

 private:
  friend class AudioMixer;
  double _frame = 0;
  float _left = -1;  ///< as heard at the moment; -1 before the first
  float _right = -1;
};

/// Adds up all voices.
class AudioMixer {
 public:
  static constexpr int Frequency = 48000;

  /// The sounds go on, and nobody hears them.
  std::atomic<bool> IsMuted = false;

  void Play(std::shared_ptr<Voice> voice);
  /// Fills the next stretch, left and right side by side. Called by one thread at a time.
  void Mix(std::span<float> output);
  /// Moves all voices on that nobody hears.
  void Skip(double seconds);

 private:
  static void Add(Voice& voice, std::span<float> output);
  /// From one frame of the loudspeaker to the next.
  static double StepOf(const Voice& voice);
  /// At the end of its sound, which has so many frames. False when there is no more to hear.
  static bool EndOrRepeat(Voice& voice, std::size_t frames);
  void RemoveEnded();

  float _loudness = 1;  ///< as heard at the moment
  std::mutex _lock;
  std::vector<std::shared_ptr<Voice>> _voices;
};

}  // namespace engine
