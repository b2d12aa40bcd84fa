/*
 * Fills in lengths that are 0 when tracks and timelines load, and plays the animation clips of a
 * track with one ClipRun each. Runs are kept by the index of their input, so a mixer needs the
 * same clips in the same order at each frame.
 */
#include "engine/animation/Timeline.h"

#include <algorithm>

#include "engine/animation/ClipRun.h"

namespace engine {
namespace {

class AnimationMixer : public TimelineMixer {
 public:
  void ProcessFrame(SceneObject& target, std::span<const TimelineInput> inputs) override {
    _runs.resize(inputs.size());
    for (std::size_t i = 0; i < inputs.size(); ++i) {
      const TimelineInput& input = inputs[i];
      const Ref<AnimationClip> clip = dynamic_cast<AnimationClip*>(input.Clip->Content.get());
      // A clip that has not begun gets no run and leaves the object alone.
      if (!clip || input.Time < 0) continue;
      const bool isFirst = !_runs[i];
      if (isFirst) _runs[i] = ClipRun(clip, target);
      // Behind its end it keeps still, so that others can move the same fields.
      const float time = std::min(input.Time, input.Clip->Length);
      // The first move may be 0 seconds long and still has to set the pose. Later only a growing
      // time counts: in a clip of 2 seconds, input 2.5 is cut to 2, moves the run to its end once
      // and then no more.
      if (isFirst || time > _runs[i]->Time) _runs[i]->Move(time - _runs[i]->Time, clip->Wrap);
    }
  }

 private:
  std::vector<std::optional<ClipRun>> _runs;
};

}  // namespace

void TimelineTrack::OnLoad() {
  for (TimelineClip& clip : Clips) {
    const auto* animation = dynamic_cast<const AnimationClip*>(clip.Content.get());
    if (clip.Length == 0 && animation != nullptr) clip.Length = animation->Length;
  }
}

std::unique_ptr<TimelineMixer> AnimationTrack::CreateTrackMixer() const { return std::make_unique<AnimationMixer>(); }

void TimelineAsset::OnLoad() {
  if (Length > 0) return;
  for (const Ref<TimelineTrack>& track : Tracks) {
    // Builds on the clip lengths that the tracks' OnLoad fills in: a clip with Start 2 and Length
    // 1.5 reaches to 3.5.
    for (const TimelineClip& clip : track->Clips) Length = std::max(Length, clip.Start + clip.Length);
  }
}

}  // namespace engine
