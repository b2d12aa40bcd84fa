/*
 * Offers a test scene one set of controls for all trains under a common parent. The two speed
 * setters only store what Update later applies, while the wagon, locomotive and cargo controls act
 * at once.
 */
#pragma once
#include "world/camera/MouseOrbitImproved.h"
#include "world/trains/TrainTestScene.h"

class AITrainWagonBehaviour;

/// Controls over all trains of a test scene.
class TrainTestSceneMaster : public TrainTestScene {
 public:
  engine::Ref<engine::SceneObject> TrainsParent;
  engine::Ref<MouseOrbitImproved> CameraScript;

  void Update() override;
  void SetTrainSpeeds(float speed) { _overrideSpeed = speed; }
  void OverrideTrainSpeeds(bool isOverridden) { _activeOverride = isOverridden; }
  /// Of the lengths that the wagons had at first.
  void SetWagonDistances(float factor);
  void ToggleLocomotiveVisibility();
  void SwitchCargo(bool isShown);
  // TestTrainsBehaviour calls this at the end of its Start.
  void AssetsLoaded() { CameraScript->SetEnabled(true); }

 private:
  // Each wagon with its length from before the first scaling; SetWagonDistances drops entries
  // whose wagon is gone.
  std::vector<std::pair<engine::Ref<AITrainWagonBehaviour>, float>> _wagonLengths;
  bool _activeOverride = false;
  // Kept while the override is off. Until a speed is set, switching the override on passes 0 to
  // the trains.
  float _overrideSpeed = 0;

  BOOST_DESCRIBE_CLASS(TrainTestSceneMaster, (TrainTestScene),
                       (TrainsParent, CameraScript, SetTrainSpeeds, OverrideTrainSpeeds, SetWagonDistances,
                        ToggleLocomotiveVisibility, SwitchCargo),
                       (), ())
};
