#pragma once
#include <optional>
#include <vector>

#include "app/presentation/PlayerPresenter.h"
#include "model/city/PopulationModel.h"
#include "model/player/PlayerModel.h"
#include "model/ships/ShipModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "world/station/BuildingBaseBehaviour.h"

class CinematicPoint;
class MeshSwitcherBehaviour;
class OfferWallMarkerBehaviour;
class ShipManagerBehaviour;

/// The station house. In the city loop a crowd gathers before it, and a tap leads to the journeys.
class StationBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  /// How large the crowd of a city of up to so many can get.
  struct PopulationRange {
    std::int32_t PopulationUpperLimit = 0;
    std::int32_t MaxVisualLevel = 0;
  };

  engine::Ref<MeshSwitcherBehaviour> PeoplePrefab;
  /// Ascending.
  std::vector<PopulationRange> PeopleCounts;
  engine::Ref<engine::Transform> MarkerLocation;

  void Start() override { InitPeopleIndicator(); }
  void Update() override;
  bool IsInteractionPossible() const override;
  void BuildingClickAction() override;

 private:
  bool IsCityLoopActive() const;
  void InitPeopleIndicator();
  void UpdatePeopleIndicator();
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { InitPeopleIndicator(); }

  engine::Ref<MeshSwitcherBehaviour> _people;

  BOOST_DESCRIBE_CLASS(StationBuildingBehaviour, (), (PeoplePrefab, PeopleCounts, MarkerLocation), (), ())
};
BOOST_DESCRIBE_STRUCT(StationBuildingBehaviour::PopulationRange, (), (PopulationUpperLimit, MaxVisualLevel))

/// The pier. A ship takes its containers along, and new ones come after a while.
class StationDockBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<engine::SceneObject> ContainerVisuals;
  float ContainerRefreshTime = 300;  ///< in seconds
  engine::Ref<engine::Transform> MarkerTransform;

  void Start() override;
  void Update() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;
  void SetShipManager(const engine::Ref<ShipManagerBehaviour>& manager) { _shipManager = manager; }

 private:
  void OnShipAccepted(const ShipModel::OnShipAcceptedEvent&);

  engine::Ref<ShipManagerBehaviour> _shipManager;
  std::optional<double> _emptiedAt;

  BOOST_DESCRIBE_CLASS(StationDockBehaviour, (), (ContainerVisuals, ContainerRefreshTime, MarkerTransform), (), ())
};

/// Grows with the company's rank and leads to the player's profile.
class HeadquartersBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<::CinematicPoint> CinematicPoint;
  engine::Ref<engine::Transform> MarkerLocation;
  std::int32_t FeatureId = 16;

  void Start() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;

 private:
  void ShowRank(std::int32_t rank, bool waitForCamera);
  void EvaluateMarker();
  void OnRankClaimed(const PlayerModel::OnCompanyRankClaimed& event);
  void OnValueChanged(const PlayerModel::OnCompanyValueChanged&) { EvaluateMarker(); }
  void OnAvatarsChanged(const PlayerPresenter::IAvatarEvent&) { EvaluateMarker(); }

  BOOST_DESCRIBE_CLASS(HeadquartersBuildingBehaviour, (), (CinematicPoint, MarkerLocation, FeatureId), (), ())
};

/// Stands while the offer wall is available.
class OfferWallBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<engine::Transform> MarkerLocation;
  std::string Placement = "city";
  engine::Ref<engine::SceneObject> BuildingModel;

  void Start() override;
  void Update() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;

 private:
  bool IsAvailable() const;
  void TryInit();
  void TryUpdateMarker();

  engine::Ref<OfferWallMarkerBehaviour> _marker;
  bool _showsPromotion = false;

  BOOST_DESCRIBE_CLASS(OfferWallBuildingBehaviour, (), (MarkerLocation, Placement, BuildingModel), (), ())
};

/// Shows the warehouse's level by its looks, and its stock by the containers in its yard.
class StationWarehouseBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  engine::Ref<MeshSwitcherBehaviour> WarehouseSwitcher;
  engine::Ref<MeshSwitcherBehaviour> ContainerSwitcher;
  /// The stock of one step, unless there are limits.
  std::int32_t WarehouseCapacityPerVisual = 100;
  /// One for each step, ascending.
  std::vector<std::int32_t> UpperCapacityVisualLimitPerOccupancy;
  engine::Ref<engine::Transform> MarkerLocation;

  void OnEnable() override;
  void Start() override { EvaluateMarker(); }
  void OnDisable() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;

  /// May lie beyond the last look.
  int ContainerStep(std::int32_t occupancy) const;

 private:
  void SetRepresentationTransforms();
  void SetArticleRepresentationTransforms();
  void EvaluateMarker();
  void OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&);
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&);
  void OnPopulationChanged(const PopulationModel::OnPopulationIncreaseChanged&) { EvaluateMarker(); }

  BOOST_DESCRIBE_CLASS(StationWarehouseBuildingBehaviour, (),
                       (WarehouseSwitcher, ContainerSwitcher, WarehouseCapacityPerVisual,
                        UpperCapacityVisualLimitPerOccupancy, MarkerLocation),
                       (), ())
};
