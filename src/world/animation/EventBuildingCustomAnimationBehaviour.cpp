/*
 * Runs the launch of an event's building, from the button to the hiding of objects at the end.
 * PrepareAnimation places a marker whose tap calls OnLaunch; that removes the marker, notes the
 * launch and calls PlayAnimation, which starts the parts that are set.
 */
#include "world/animation/EventBuildingCustomAnimationBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "engine/animation/TimelinePlayer.h"
#include "engine/audio/AudioSource.h"
#include "engine/world/ParticleSystem.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"

void CreateLaunchButton(PresentationContext& context, engine::Transform& anchor,
                        const engine::Ref<engine::Sprite>& sprite, engine::Delegate<> launch) {
  const auto marker = context.MarkerManager->CreateMarker<GenericImageTextMarkerBehaviour>(anchor);
  // The manager may give no marker, and then there is no button.
  if (marker) marker->Init(sprite, " ", GenericImageTextMarkerBehaviour::Size::Micro, std::move(launch));
}

void EventBuildingCustomAnimationBehaviour::PrepareAnimation() {
  if (!HudMarkerAnchor) return;
  CreateLaunchButton(*Context(), *HudMarkerAnchor, LaunchButtonSprite,
                     engine::Bind<&EventBuildingCustomAnimationBehaviour::OnLaunch>(this));
}

void EventBuildingCustomAnimationBehaviour::OnLaunch() {
  if (HudMarkerAnchor) Context()->MarkerManager->DestroyMarker(*HudMarkerAnchor);
  // Set only here: a direct call of PlayAnimation does not count as a launch.
  _hasLaunched = true;
  PlayAnimation();
}

void EventBuildingCustomAnimationBehaviour::PlayAnimation() {
  if (AnimatedObject) {
    // The end of this clip is what calls DisableObjects; the timeline, particles and sound do not.
    SimpleAnimationExtensions::Animate(AnimatedObject, LaunchAnimation,
                                       engine::Bind<&EventBuildingCustomAnimationBehaviour::DisableObjects>(this));
  }
  if (PlayableDirector) {
    PlayableDirector->Stop();
    PlayableDirector->Wrap = engine::WrapMode::Once;
    PlayableDirector->Play();
  }
  if (ParticleSystem) {
    // Particles left from an earlier run would otherwise mix with the new ones.
    ParticleSystem->Clear();
    ParticleSystem->Play();
  }
  if (AudioSource) AudioSource->Play();
}

// Leaves _hasLaunched as it is and does not show hidden objects again.
void EventBuildingCustomAnimationBehaviour::StopAnimation() {
  if (AnimatedObject) {
    SimpleAnimationExtensions::OverwriteDefaultAnimationValues(AnimatedObject, LaunchAnimation);
    SimpleAnimationExtensions::CancelAnimation(*AnimatedObject);
  }
  if (PlayableDirector) PlayableDirector->Stop();
  if (ParticleSystem) ParticleSystem->Stop();
  if (AudioSource) AudioSource->Stop();
}

void EventBuildingCustomAnimationBehaviour::DisableObjects() {
  // Entries must not be null, as they are not tested.
  for (const auto& object : ObjectsToHideOnAnimationFinished) object->SetActive(false);
}
