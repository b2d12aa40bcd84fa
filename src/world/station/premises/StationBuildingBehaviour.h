#pragma once
#include <vector>

#include "model/player/PlayerModel.h"
#include "world/station/BuildingBaseBehaviour.h"

class MeshSwitcherBehaviour;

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
