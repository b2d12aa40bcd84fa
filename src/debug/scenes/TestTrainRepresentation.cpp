/*
 * Sets up a train on a new child object, sends it along a path and removes it on arrival. The
 * constructor does the whole set-up, but the arrival is noticed only in Update, so the owner has
 * to keep calling that. A null _aiTrain is the finished state, in which Update and Despawn do
 * nothing.
 */
#include "debug/scenes/TestTrainRepresentation.h"

#include "engine/core/Random.h"
#include "world/rails/NavigationPathfinder.h"
#include "world/station/TrainInstanceBehaviour.h"

namespace {

/// Eleven runs in a row; any one segment when the points are not connected.
Shared<NavigationPath> TestPath(NavigationPathfinder& pathfinder, const TestTrainRepresentation::Route& route) {
  constexpr int Repeats = 10;
  const Shared<NavigationPath> path = pathfinder.FindPath(route.first, route.second);
  if (!path) return pathfinder.GetRandomNavigationPath();
  // A copy, because path grows in the loop: joined to itself ten times it would double each time,
  // to 1024 runs.
  const NavigationPath run = *path;
  for (int i = 0; i < Repeats; ++i) path->JoinPath(run);
  return path;
}

}  // namespace

TestTrainRepresentation::TestTrainRepresentation(std::vector<std::string> vehicles, NavigationPathfinder& pathfinder,
                                                 const Route& route, engine::SceneObject& parent) {
  using Cargo = AITrainBehaviour::CargoState;
  const Shared<NavigationPath> path = TestPath(pathfinder, route);
  engine::SceneObject& object = engine::SceneObject::New("TestTrain", &parent);
  _aiTrain = &object.AddComponent<AITrainBehaviour>();
  object.AddComponent<TrainInstanceBehaviour>();
  _aiTrain->VehiclesPrefabs = std::move(vehicles);
  _aiTrain->SwitchCargo(engine::Random::Range(0, 100) < 50 ? Cargo::Visible : Cargo::Hidden, 0);
  _aiTrain->Init(nullptr, nullptr);
  _aiTrain->Go(path, NoDistance, false, AITrainBehaviour::SqueezeAtEnd::No, "");
}

void TestTrainRepresentation::Update() {
  if (_aiTrain && _aiTrain->IsArrived()) Despawn();
}

void TestTrainRepresentation::Despawn() {
  if (!_aiTrain) return;
  // BeforeDespawn needs the train while its object still stands, and the reference is cleared
  // last, which makes IsFinished true.
  _aiTrain->BeforeDespawn();
  _aiTrain->Object().Destroy();
  _aiTrain = nullptr;
}
