/*
 * Lets timeline clips switch a particle system on and off. The track makes a mixer, which looks in
 * every processed frame for the clip that decides and starts or stops the particles to match.
 */
#include "ui/framework/animation/ParticleControlTrack.h"

#include "engine/world/ParticleSystem.h"

namespace {

class ParticleControlMixer : public engine::TimelineMixer {
 public:
  explicit ParticleControlMixer(bool leaveActive) : _leaveActive(leaveActive) {}

  void ProcessFrame(engine::SceneObject& target, std::span<const engine::TimelineInput> inputs) override {
    const auto particles = target.GetComponent<engine::ParticleSystem>();
    if (!particles) return;
    // With these off, starting the particles is left to the mixer.
    particles->PlayOnAwake = false;
    particles->Prewarm = false;

    const bool isActive = IsActive(inputs);
    // Play and Stop are called only on a change, not again in each frame.
    if (isActive && !particles->IsPlaying()) particles->Play();
    if (!isActive && particles->IsPlaying()) particles->Stop();
  }

 private:
  bool IsActive(std::span<const engine::TimelineInput> inputs) const {
    for (const engine::TimelineInput& input : inputs) {
      const auto* clip = dynamic_cast<const ParticleControlAsset*>(input.Clip->Content.get());
      // The first clip with at least half the weight decides: with 0.3 and 0.7 it is the second,
      // with 0.5 and 0.5 the first. Its setting overrides _leaveActive even when it is false.
      if (clip != nullptr && input.Weight >= 0.5f) return clip->EnableParticleSystem;
    }
    return _leaveActive;
  }

  bool _leaveActive;
};

}  // namespace

std::unique_ptr<engine::TimelineMixer> ParticleControlTrack::CreateTrackMixer() const {
  // The mixer gets a copy of the setting, so a later change on the track does not reach it.
  return std::make_unique<ParticleControlMixer>(LeaveActiveAfterPlayback);
}
