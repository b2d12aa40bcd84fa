/*
 * Carries the time of one clip on one object. Move advances it, writes the pose and then calls the
 * events it has passed; they come last because they may end this run.
 */
#include "engine/animation/ClipRun.h"

#include <algorithm>
#include <cmath>

#include "engine/events/SceneEvent.h"

namespace engine {

ClipRun::ClipRun(const Ref<AnimationClip>& clip, SceneObject& root) : _clip(clip), _root(&root) {
  if (clip) _curves = BoundClip(clip, root);
}

void ClipRun::Move(float seconds, WrapMode wrap) {
  // An event at the very start belongs to the first step.
  const float from = std::exchange(_hasMoved, true) ? Time : std::nextafter(Time, seconds < 0 ? INFINITY : -INFINITY);
  Time += seconds;
  ApplyPose(wrap);
  CallEvents(from, Time, wrap == WrapMode::Loop);
}

void ClipRun::ApplyPose(WrapMode wrap) const {
  if (!_clip) return;
  const float length = _clip->Length;
  const bool repeats = wrap == WrapMode::Loop && length > 0;
  // In a loop of 2 seconds, 5 becomes 1 and -0.5 becomes 1.5.
  _curves.Apply(repeats ? Time - std::floor(Time / length) * length : std::clamp(Time, 0.0f, length));
}

void ClipRun::CallEvents(float from, float to, bool repeats) const {
  if (!_clip || _clip->Events.empty()) return;
  // An event may end this run: nothing of it is touched behind the first call.
  const Ref<AnimationClip> clip = _clip;
  const Ref<SceneObject> root = _root;
  const float length = repeats ? clip->Length : 0;
  const auto passOf = [length](float time) { return length > 0 ? static_cast<int>(std::floor(time / length)) : 0; };
  const int step = from <= to ? 1 : -1;
  // With a length of 1, going from 0.8 to 2.1 visits passes 0, 1 and 2, and an event at 0.5 is
  // called once, at 1.5.
  for (int pass = passOf(from); pass != passOf(to) + step; pass += step) {
    for (std::size_t i = 0; clip && i < clip->Events.size(); ++i) {
      const ClipEvent& event = clip->Events[step > 0 ? i : clip->Events.size() - 1 - i];
      const float time = event.Time + static_cast<float>(pass) * length;
      // The start is left out and the end counts, so an event where two steps meet is called once.
      const bool isOnTheWay = step > 0 ? time > from && time <= to : time < from && time >= to;
      if (!isOnTheWay) continue;
      // Asked before each call, as the one before may have switched the object off; the rest are
      // then dropped.
      if (!root || !root->IsActive()) return;
      Run(SceneCall{root.get(), event.Method, event.Arguments}, {});
    }
  }
}

}  // namespace engine
