#pragma once
#include <string>
#include <vector>

#include "model/events/EventsModel.h"
#include "model/goals/ContractListModel.h"
#include "model/player/PlayerModel.h"
#include "world/station/premises/EventBuildingBaseBehaviour.h"

namespace engine {
class AnimationClip;
class AudioSource;
class ParticleSystem;
}  // namespace engine

/// Stands during some events; a plane takes off for each completed contract.
class AirportBuildingBehaviour : public EventBuildingBaseBehaviour {
 public:
  engine::Ref<engine::SceneObject> Plane;
  engine::Ref<engine::AnimationClip> PlaneAnimation;
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  engine::Ref<engine::AudioSource> PlaneAudio;
  engine::Ref<engine::SceneObject> Geometry;
  /// It serves the first of them that is valid.
  std::vector<std::int32_t> EventIds;

  void OnEnable() override;
  void Start() override;
  /// Nobody says when an event expires.
  void Update() override;
  void OnDisable() override;
  void PlayAnimation();
  void StopAnimation();

 private:
  std::string TabNow() const override;
  void UpdateVisualState();
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { UpdateVisualState(); }
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateVisualState(); }
  void OnContractRemoved(const ContractListModel::OnContractListContractRemovedEvent&) { PlayAnimation(); }

  BOOST_DESCRIBE_CLASS(AirportBuildingBehaviour, (EventBuildingBaseBehaviour),
                       (Plane, PlaneAnimation, ParticleSystem, PlaneAudio, Geometry, EventIds), (), ())
};
