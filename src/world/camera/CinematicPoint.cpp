/*
 * Changes a spot's mesh at once, or queues the spot for the cinematic camera, which calls
 * OnPointShown on arrival to change the mesh and start the effects. Play stores the index that
 * both ways use later, so it has to come first.
 */
#include "world/camera/CinematicPoint.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/audio/AudioSource.h"
#include "world/camera/CinematicCamera.h"
#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/effects/ParticleSwitcherBehaviour.h"

void CinematicPoint::Awake() {
  if (!AudioSource) return;
  // Keeps the sound for OnPointShown, even if the source was set to start by itself.
  AudioSource->PlayOnAwake = false;
  AudioSource->Stop();
}

// A pooled object is not destroyed, so its queue entry would stay valid and has to be taken out.
void CinematicPoint::OnReturnToPool() { CinematicCamera::RemovePoint(*this); }

void CinematicPoint::Play(int index, bool waitForCamera) {
  _index = index;
  if (!CameraTargets.empty()) {
    // With three targets, index 5 takes the last and -1 the first.
    CameraTarget = CameraTargets[std::clamp(index, 0, static_cast<int>(CameraTargets.size()) - 1)];
  }
  if (waitForCamera && !SkipCamera) {
    AddToCameraQueueAndPlay();
  } else {
    UpdateMeshes();
  }
}

void CinematicPoint::AddToCameraQueueAndPlay() {
  if (!PlayCinematicIfNoMeshChanged && MeshSwitcher && !MeshSwitcher->WillSwitchMesh(_index)) return;
  CinematicCamera::AddPoint(*this);
  // A running tour picks the point up from the queue; calling Play would break that tour off.
  if (!CinematicCamera::IsPlaying()) CinematicCamera::Play();
}

// Without a switcher the answer is true, so the effects still play.
bool CinematicPoint::UpdateMeshes() { return !MeshSwitcher || MeshSwitcher->SelectMesh(_index); }

void CinematicPoint::OnPointShown() {
  if (!UpdateMeshes() && !PlayFXIfNoMeshChanged) return;
  if (ParticleSwither) ParticleSwither->SelectParticle(_index);
  if (Animator) Animator->Play();
  if (!AudioSource) return;
  AudioSource->Loop = false;
  AudioSource->PlayOneShot(AudioSource->Clip);
}

float CinematicPoint::SecondsToWatch() const {
  constexpr float EffectSeconds = 4;
  return ParticleSwither || Animator ? EffectSeconds : PauseForSeconds;
}
