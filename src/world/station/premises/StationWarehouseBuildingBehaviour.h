#pragma once
#include <vector>

#include "model/city/PopulationModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "world/station/BuildingBaseBehaviour.h"

class MeshSwitcherBehaviour;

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
  void SetWarehouseRepresentationTransform();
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
