#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "utils/scene/ObjectPool.h"

namespace engine {
class AudioSource;
class ClipPlayer;
}  // namespace engine
class MeshSwitcherBehaviour;
class ParticleSwitcherBehaviour;

/// A spot of the world that changes: at once, or when the cinematic camera has come to watch.
class CinematicPoint : public engine::Component, public IPoolable {
 public:
  static constexpr std::int32_t NoJobLocation = -1;

  /// The point's own place when there is none.
  engine::Ref<engine::Transform> CameraTarget;
  /// One for each index, if the focus depends on that.
  std::vector<engine::Ref<engine::Transform>> CameraTargets;
  float PauseForSeconds = 2;
  float CameraDistance = 100;
  bool SkipCamera = false;
  bool PlayCinematicIfNoMeshChanged = false;
  bool PlayFXIfNoMeshChanged = false;
  engine::Ref<MeshSwitcherBehaviour> MeshSwitcher;
  engine::Ref<ParticleSwitcherBehaviour> ParticleSwither;
  engine::Ref<engine::ClipPlayer> Animator;
  engine::Ref<engine::AudioSource> AudioSource;
  /// The player is welcomed there afterwards.
  std::int32_t NewJobLocationId = NoJobLocation;

  void Awake() override;
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

  void Play(int index, bool waitForCamera);
  void AddToCameraQueueAndPlay();
  /// Says whether there is something to see.
  bool UpdateMeshes();
  void OnPointShown();

  engine::Vector3 Focus() const { return CameraTarget ? CameraTarget->Position() : GetTransform().Position(); }
  float SecondsToWatch() const;

 private:
  int _index = 0;

  BOOST_DESCRIBE_CLASS(CinematicPoint, (),
                       (CameraTarget, CameraTargets, PauseForSeconds, CameraDistance, SkipCamera,
                        PlayCinematicIfNoMeshChanged, PlayFXIfNoMeshChanged, MeshSwitcher, ParticleSwither, Animator,
                        AudioSource),
                       (), ())
};
