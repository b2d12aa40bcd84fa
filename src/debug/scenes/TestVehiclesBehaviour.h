#pragma once
#include "debug/scenes/PathSelectorBehaviour.h"
#include "debug/scenes/TestTrainRepresentation.h"
#include "debug/scenes/VehicleChoiceBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/trains/TrainManagerBehaviour.h"

/// Sends a train of any vehicles of the game data along the rails, with the orbit camera on it.
class TestVehiclesBehaviour : public VehicleChoiceBehaviour {
 public:
  engine::Ref<::PathSelectorBehaviour> PathSelectorBehaviour;  ///< none: from "A" to "B"
  std::vector<TestTrainRepresentation> TestTrains;

  void Start() override;
  void Update() override;
  void SetVehicleManagers(engine::Ref<TrainManagerBehaviour> trains,
                          engine::Ref<NavigationManagerBehaviour> navigation);
  /// In place of the trains that run.
  void SpawnVehicles();
  void DespawnVehicles();
  void SearchVehicles(std::string text);
  /// Lets a marker run along the chosen path.
  void ShowPath();

 private:
  TestTrainRepresentation::Route ChosenRoute() const;
  void InitNextAssignment();
  engine::Routine FindLocomotive(engine::Ref<AITrainBehaviour> train);

  engine::Ref<TrainManagerBehaviour> _trainManager;
  engine::Ref<NavigationManagerBehaviour> _navigationManager;
  std::size_t _nextAiAssignment = 0;

  BOOST_DESCRIBE_CLASS(TestVehiclesBehaviour, (VehicleChoiceBehaviour),
                       (PathSelectorBehaviour, SpawnVehicles, DespawnVehicles, SearchVehicles, ShowPath), (),
                       (_trainManager, _navigationManager))
};
