/*
 * Plays single clips on any scene object and calls back when they end. The free functions check
 * their arguments, swap the clip for a shared copy with an end event, and pass it to a
 * SimpleAnimationBehaviour that is added on demand. The end event leads to ActionCaller_Internal,
 * which clears the playing flag and runs the callback.
 */
#include "ui/framework/animation/SimpleAnimation.h"

#include <map>

using engine::AnimationClip;
using engine::Ref;
using engine::SceneObject;

namespace {

/// Copies whose only event is the one at their end, by the life of their source. They stay when it ends: players still
/// need theirs.
struct ClipInstances {
  // Ordered by owner, so a key keeps its place after its source has expired.
  std::map<std::weak_ptr<void>, AnimationClip, std::owner_less<>> Copies;
};

Ref<AnimationClip> GetClipInstance(const AnimationClip& clip) {
  auto& copies = engine::Engine::Get().Service<ClipInstances>().Copies;
  const auto [entry, isNew] = copies.try_emplace(clip.GetLife(), clip);
  if (isNew) {
    // The event finds its method by this text, so renaming ActionCaller_Internal means changing it
    // here too.
    entry->second.Events = {{.Time = clip.Length, .Method = "ActionCaller_Internal"}};
    // Players know clips by name, and clips of different files may share one.
    entry->second.Name += " " + std::to_string(copies.size());
  }
  // A map does not move its entries when others are added, so this address stays valid.
  return &entry->second;
}

bool HasValidArguments(const Ref<SceneObject>& object, const Ref<AnimationClip>& clip) {
  if (!object || !clip) {
    Log::Warning("Warning! Trying to animate null gameObject or clip", "SimpleAnimation");
    return false;
  }
  if (clip->IsEmpty() || clip->Length <= 0) {
    Log::Warning("Warning! Trying to animate with empty animation clip", "SimpleAnimation");
    return false;
  }
  return true;
}

SimpleAnimationBehaviour& PlayerOf(SceneObject& object) { return object.GetOrAddComponent<SimpleAnimationBehaviour>(); }

}  // namespace

namespace SimpleAnimationExtensions {

void Animate(const Ref<SceneObject>& object, const Ref<AnimationClip>& clip, engine::Delegate<> onComplete) {
  // With unusable arguments the callback runs at once, so a caller who waits for the end still
  // goes on.
  if (HasValidArguments(object, clip)) return PlayerOf(*object).PlayAnimation(GetClipInstance(*clip), onComplete);
  onComplete();
}

void OverwriteDefaultAnimationValues(const Ref<SceneObject>& object, const Ref<AnimationClip>& clip) {
  if (HasValidArguments(object, clip)) PlayerOf(*object).OverwriteDefaultAnimationValues(GetClipInstance(*clip));
}

void CancelAnimationCallback(SceneObject& object) { PlayerOf(object).CancelAnimationCallback(); }

void CancelAnimation(SceneObject& object) { PlayerOf(object).CancelAnimation(); }

// Even this question adds a player to an object that has none.
bool IsAnimating(const Ref<SceneObject>& object) { return object && PlayerOf(*object).IsAnimationPlaying(); }

}  // namespace SimpleAnimationExtensions

void SimpleAnimationBehaviour::PlayAnimation(const Ref<AnimationClip>& clip, engine::Delegate<> onComplete) {
  // Replaces the callback of an animation that is still running, without calling it.
  _onComplete = std::move(onComplete);
  // A clip is added only once; the shared copies have distinct names, so the name is enough to
  // tell.
  if (!HasState(clip->Name)) Clips.push_back(clip);
  Stop();
  PlayClip(clip->Name);
  _isPlaying = true;
  Log::Debug("AnimationSystem has been started. Clip=" + clip->Name, "SimpleAnimationBehaviour");
}

void SimpleAnimationBehaviour::OverwriteDefaultAnimationValues(const Ref<AnimationClip>& clip) {
  // Only the first call in a frame takes effect; later ones in the same frame are ignored.
  if (std::exchange(_lastDefaultValueWriteFrame, engine::Time::FrameCount()) == engine::Time::FrameCount()) return;
  Stop();
  Clip = clip;
  Sample();
}

// The clip itself runs on, but IsAnimating already says no.
void SimpleAnimationBehaviour::CancelAnimationCallback() {
  _onComplete = nullptr;
  _isPlaying = false;
}

void SimpleAnimationBehaviour::CancelAnimation() {
  Stop();
  CancelAnimationCallback();
}

void SimpleAnimationBehaviour::ActionCaller_Internal() {
  _isPlaying = false;
  // The flag and the callback are cleared first, so the callback can start the next animation
  // without its state being wiped afterwards.
  std::exchange(_onComplete, nullptr)();
}
