#pragma once
#include "engine/core/Shared.h"
#include "model/city/CityModelEvents.h"
#include "world/station/BuildingBaseBehaviour.h"

namespace engine {
class TimelinePlayer;
}
class CityBuildingBehaviour;
class CityBuildingProceduralAnimationBehaviour;
class IBuildingData;

/// The ends of a building's animations.
struct CityBuildingAnimations {
  struct IFinishedEvent : IEvent {
    using Groups = EventGroup<IFinishedEvent, IEvent>;
    engine::Ref<CityBuildingBehaviour> Building;
  };
  /// Those that the panels wait for.
  struct IGrownEvent : IFinishedEvent {
    using Groups = EventGroup<IGrownEvent, IFinishedEvent>;
  };
  struct SelectAnimationFinishedEvent : IFinishedEvent {};
  struct CreateAnimationFinishedEvent : IGrownEvent {};
  struct UpgradeAnimationFinishedEvent : IGrownEvent {};
  struct LevelUpAnimationFinishedEvent : IGrownEvent {};
  struct RotateAnimationFinishedEvent : IFinishedEvent {};
  struct ToStashAnimationFinishedEvent : IFinishedEvent {};
};

/// The rig that each placed building gets: its visible parts hang below AnimatedRoot.
class CityBuildingAnimationsBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Transform> AnimatedRoot;
  engine::Ref<engine::TimelinePlayer> AnimationSelect;
  engine::Ref<engine::TimelinePlayer> AnimationCreate;
  engine::Ref<engine::TimelinePlayer> AnimationSettle;  ///< the same for one whose preview stands there already
  engine::Ref<engine::TimelinePlayer> AnimationRotate;
  engine::Ref<engine::TimelinePlayer> AnimationToStash;
  engine::Ref<engine::TimelinePlayer> AnimationUpgrade;
  engine::Ref<engine::TimelinePlayer> AnimationLevelUp;
  engine::Ref<CityBuildingProceduralAnimationBehaviour> ProceduralAnimation;

  BOOST_DESCRIBE_CLASS(CityBuildingAnimationsBehaviour, (),
                       (AnimatedRoot, AnimationSelect, AnimationCreate, AnimationSettle, AnimationRotate,
                        AnimationToStash, AnimationUpgrade, AnimationLevelUp, ProceduralAnimation),
                       (), ())
};

/// A building of the city, or what stands in for it while its model loads. A preview has neither data nor rig.
class CityBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<engine::Transform> MarkerLocation;
  Shared<IBuildingData> CityBuildingData;

  void Awake() override { RegisterEvent<&CityBuildingBehaviour::OnBuildingUpgradeTaskChanged>(); }
  /// An object made while the station was hidden has heard nothing until now.
  void OnEnable() override {
    if (CityBuildingData) UpdateMarkerVisibility();
  }
  void Init(Shared<IBuildingData> data, engine::Ref<CityBuildingAnimationsBehaviour> animations);

  bool IsInteractionPossible() const override { return !_isPlaying; }
  void BuildingClickAction() override;
  void UpdateMarkerVisibility();

  /// From the start of one to the end of the next one that ends.
  bool IsPlayingAnyAnimation() const { return _isPlaying; }
  void PlaySelected() { Play(_animations->AnimationSelect); }
  void PlayCreated() { Play(_animations->AnimationCreate); }
  void PlaySettled() { Play(_animations->AnimationSettle); }
  void PlayUpgraded() { Play(_animations->AnimationUpgrade); }
  void PlayLeveledUp() { Play(_animations->AnimationLevelUp); }
  void PlayToStash() { Play(_animations->AnimationToStash); }
  void PlayRotateMove(engine::Vector3 newPosition, engine::Quaternion newRotation);

 private:
  void InitAnimations(engine::Ref<CityBuildingAnimationsBehaviour> animations);
  void Play(const engine::Ref<engine::TimelinePlayer>& player);
  template <class Finished>
  void OnAnimationFinished(engine::TimelinePlayer&);
  void OnBuildingUpgradeTaskChanged(const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent& event);

  engine::Ref<CityBuildingAnimationsBehaviour> _animations;
  bool _isPlaying = false;
  bool _hasGlobalMaterials = false;
  bool _hasMarker = false;

  BOOST_DESCRIBE_CLASS(CityBuildingBehaviour, (), (MarkerLocation), (), ())
};
