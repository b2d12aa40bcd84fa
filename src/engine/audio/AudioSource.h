#pragma once
#include <memory>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioMixerGroup.h"
#include "engine/scene/Component.h"

namespace engine {

struct Voice;

/// Plays sounds at its object's place. It falls silent when it is switched off.
class AudioSource : public Component {
 public:
  Ref<AudioClip> Clip;
  bool PlayOnAwake = true;  ///< whenever it is switched on
  bool Loop = false;
  bool Mute = false;
  float Volume = 1;
  float Pitch = 1;
  float SpatialBlend = 0;   ///< 0: everywhere the same; 1: from its place, weaker with the distance from the camera
  float MinDistance = 1;    ///< up to here at full strength, then evenly less
  float MaxDistance = 500;  ///< from here on silent
  Ref<AudioMixerGroup> OutputGroup;

  /// The clip from its start.
  void Play();
  /// Beside everything that plays already.
  void PlayOneShot(const Ref<AudioClip>& clip, float volumeScale = 1);
  void Stop();
  bool IsPlaying() const;

  void Connect() override;
  void Disconnect() override;
  void LateUpdate() override;

 private:
  struct Sound {
    std::shared_ptr<engine::Voice> Voice;
    float Scale;
    bool IsOwn;  ///< the clip, not one on top
  };
  void StartSound(const Ref<AudioClip>& clip, float scale, bool isOwn);
  void Adjust();

  std::vector<Sound> _sounds;
  BOOST_DESCRIBE_CLASS(AudioSource, (),
                       (Clip, PlayOnAwake, Loop, Mute, Volume, Pitch, SpatialBlend, MinDistance, MaxDistance,
                        OutputGroup, Play, Stop),
                       (), ())
};

}  // namespace engine
