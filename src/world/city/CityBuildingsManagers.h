#pragma once
#include "model/city/CityLoopModel.h"
#include "world/city/BuildingsManagerBase.h"

/// The classic city, whose parcels open with the player's level.
class CityBuildingsManagerBehaviour : public BuildingsManagerBase {
 public:
  /// While an event has a station of its own.
  engine::Ref<ICityParcel> CityParcelWinterPrefab;

 private:
  engine::Ref<ICityParcel> ChooseParcelPrefab() const override;
  std::vector<Shared<IBuildingData>> GetBuildings() const override;
  std::string GetAssetKey(std::int32_t instanceId) const override;
  std::string GetGhostAssetKey(std::int32_t definitionId, std::int32_t population) const override;
  void UpdateCityBuildingParcelsState() override;
  void OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent& event) override;

  BOOST_DESCRIBE_CLASS(CityBuildingsManagerBehaviour, (BuildingsManagerBase), (CityParcelWinterPrefab), (), ())
};

/// The city loop, whose parcels come up for sale in waves.
class CityLoopBuildingsManagerBehaviour : public BuildingsManagerBase {
 public:
  void Init(const std::vector<engine::Ref<PointBehaviour>>& points) override;

 private:
  std::vector<Shared<IBuildingData>> GetBuildings() const override;
  std::string GetAssetKey(std::int32_t instanceId) const override;
  std::string GetGhostAssetKey(std::int32_t definitionId, std::int32_t level) const override;
  void UpdateCityBuildingParcelsState() override;
  void UpdateParcelState(ICityParcel& parcel) const;
  void OnParcelPurchased(const CityLoopModel::OnParcelPurchasedEvent&);
  void ShowBoughtLand();

  BOOST_DESCRIBE_CLASS(CityLoopBuildingsManagerBehaviour, (BuildingsManagerBase), (), (), ())
};
