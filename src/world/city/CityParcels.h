#pragma once
#include <vector>

#include "world/station/ParcelBehaviour.h"

/// A parcel as the managers of both cities see it.
class ICityParcel : public ParcelBehaviour {
 public:
  std::int32_t CityParcelId = 0;

  std::int32_t ParcelId() const { return CityParcelId; }
  void Init(std::int32_t parcelId) { CityParcelId = parcelId; }
  void SetActive(bool value) { Object().SetActive(value); }
  /// Whether a building could be put here.
  virtual bool IsEmpty() const = 0;
  /// Its bare ground shows without one, and while that one is in the air.
  virtual void SetBuilding(bool isBuilding) = 0;
  virtual void SetForSale(bool) {}
};

/// Of the classic city: the player's level opens it.
class CityParcelBehaviour : public ICityParcel {
 public:
  engine::Ref<engine::SceneObject> Ground;
  /// One of them takes the ground's place when the parcel is first shown.
  std::vector<engine::Ref<engine::SceneObject>> RandomGroundVisuals;

  void OnEnable() override { SpawnRandomGround(); }
  bool IsEmpty() const override { return !_hasBuilding; }
  void SetBuilding(bool isBuilding) override;
  void OnParcelClick() override;

 private:
  void SpawnRandomGround();

  engine::Ref<engine::SceneObject> _randomSpawn;
  bool _hasBuilding = false;

  BOOST_DESCRIBE_CLASS(CityParcelBehaviour, (), (Ground, RandomGroundVisuals), (), ())
};

/// Of the city loop: the player buys it.
class CityLoopParcelBehaviour : public ICityParcel {
 public:
  bool IsEmpty() const override { return !_hasBuilding && !_isForSale; }
  void SetBuilding(bool isBuilding) override;
  void SetForSale(bool isForSale) override;
  void OnParcelClick() override;

 private:
  void UpdateGrounds();
  void SetActiveGround(bool value);
  void SetActiveForSale(bool value);

  engine::Ref<engine::SceneObject> _ground;
  engine::Ref<engine::SceneObject> _forSale;
  bool _hasBuilding = false;
  bool _isForSale = false;

  BOOST_DESCRIBE_CLASS(CityLoopParcelBehaviour, (), (), (), ())
};
