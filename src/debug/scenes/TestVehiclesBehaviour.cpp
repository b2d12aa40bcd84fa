/*
 * Turns the choice made in the lists into a running test train. SpawnVehicles removes the earlier
 * trains, prepares an assignment, creates the new train and starts a routine that points the
 * camera at it. Update then moves the bookkeeping on and drops the trains that have finished.
 * Spawning needs both managers and ShowPath needs the navigation manager; without them they return
 * early.
 */
#include "debug/scenes/TestVehiclesBehaviour.h"

#include "debug/Search.h"
#include "engine/world/Collider.h"
#include "model/definitions/WagonDefinition.h"
#include "world/rails/AIAssignmentBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/spawners/PathDebug.h"

namespace {

// The set merges definitions that share an asset and sorts the names. The selected indices of the
// lists count in this order.
template <class Definition>
std::vector<std::string> AssetNames() {
  std::set<std::string> names;
  for (const auto& row : VornethBehavior<PresentationContext>::Context()->Definitions().Get<Definition>()) {
    names.insert(row->AssetName);
  }
  return {names.begin(), names.end()};
}

}  // namespace

void TestVehiclesBehaviour::Start() {
  // Both lists of names must be filled before the base class starts, since it makes the buttons
  // from them.
  _trainAssets = AssetNames<TrainDefinition>();
  _wagonAssets = AssetNames<WagonDefinition>();
  VehicleChoiceBehaviour::Start();
}

void TestVehiclesBehaviour::Update() {
  for (TestTrainRepresentation& train : TestTrains) train.Update();
  // Finished trains are erased after the loop, so that the vector does not change while it is
  // walked.
  std::erase_if(TestTrains, [](const TestTrainRepresentation& train) { return train.IsFinished(); });
}

void TestVehiclesBehaviour::SetVehicleManagers(engine::Ref<TrainManagerBehaviour> trains,
                                               engine::Ref<NavigationManagerBehaviour> navigation) {
  _trainManager = std::move(trains);
  _navigationManager = std::move(navigation);
}

void TestVehiclesBehaviour::SpawnVehicles() {
  // The earlier trains go even if the checks below then stop the new one.
  DespawnVehicles();
  std::vector<std::string> vehicles = ChosenVehicles();
  if (!_trainManager || !_navigationManager || vehicles.empty()) return;
  InitNextAssignment();
  TestTrains.emplace_back(std::move(vehicles), _navigationManager->Pathfinder(), ChosenRoute(), Object());
  // The routine outlives this call, so it gets a reference to the train itself and not to the
  // entry in TestTrains, which can move or be erased.
  StartRoutine(FindLocomotive(TestTrains.back().Train()));
}

TestTrainRepresentation::Route TestVehiclesBehaviour::ChosenRoute() const {
  return PathSelectorBehaviour ? PathSelectorBehaviour->GetPath() : TestTrainRepresentation::Route("A", "B");
}

void TestVehiclesBehaviour::ShowPath() {
  if (!_navigationManager) return;
  const auto [from, to] = ChosenRoute();
  if (const auto path = _navigationManager->Pathfinder().FindPath(from, to))
    Object().AddComponent<PathDebug>().Init(*path, {});
}

void TestVehiclesBehaviour::InitNextAssignment() {
  const auto& assignments = _trainManager->AiAssignmentsBehaviour;
  // Starts over after the last one: with three assignments, successive spawns use 0, 1, 2 and 0
  // again.
  if (_nextAiAssignment >= assignments.size()) _nextAiAssignment = 0;
  if (!assignments.empty()) assignments[_nextAiAssignment++]->Init(_navigationManager->Paths);
}

// Looks once per frame until the train has its locomotive. The camera keeps its target if the
// train is gone before that or the locomotive has no collider.
engine::Routine TestVehiclesBehaviour::FindLocomotive(engine::Ref<AITrainBehaviour> train) {
  while (train && !train->Locomotive) co_await engine::NextFrame();
  if (!train) co_return;
  const auto collider = train->Locomotive->Object().GetComponentInChildren<engine::Collider>(true);
  if (collider) CameraBehaviour->Target = &collider->GetTransform();
}

void TestVehiclesBehaviour::DespawnVehicles() {
  for (TestTrainRepresentation& train : TestTrains) train.Despawn();
  TestTrains.clear();
}

void TestVehiclesBehaviour::SearchVehicles(std::string text) {
  // Hidden buttons still count, so a click after a search reports the same index as before it.
  TestSceneList(LocoList).ShowOnly([&](const std::string& name) { return Search::Matches(name, text); });
}
