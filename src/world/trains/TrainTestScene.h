#pragma once
#include "engine/scene/SceneObject.h"

/// Stands in for the world in the developers' scenes: trains take their speed and their effects from it.
class TrainTestScene : public engine::Component {
 public:
  /// None in the game.
  static inline engine::Ref<TrainTestScene> Instance;

  float SpeedMultiplier = 1;
  engine::Ref<engine::SceneObject> SteamLocoSmokePrefab;
  engine::Ref<engine::SceneObject> DieselLocoSmokePrefab;
  engine::Ref<engine::SceneObject> SteamLocoSteamPrefab;
  engine::Ref<engine::SceneObject> ShipWavePrefab;
  engine::Ref<engine::SceneObject> ShipIcebreakPrefab;

  void Awake() override { Instance = this; }

  BOOST_DESCRIBE_CLASS(TrainTestScene, (),
                       (SpeedMultiplier, SteamLocoSmokePrefab, DieselLocoSmokePrefab, SteamLocoSteamPrefab,
                        ShipWavePrefab, ShipIcebreakPrefab),
                       (), ())
};
