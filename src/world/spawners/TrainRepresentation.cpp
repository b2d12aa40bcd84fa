/*
 * Takes one train from its plan to its removal. The first Update builds the train object and sends
 * it along a path joined from the plan's named points; later ones go to the subclass through
 * UpdateRunning until Despawn sets Finished. _aiTrain is set from a successful Spawn until
 * Despawn, and Reroute uses it to choose between editing the plan and steering the live train.
 */
#include "world/spawners/TrainRepresentation.h"

#include "world/rails/AIAssignmentBehaviour.h"
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/station/TrainInstanceBehaviour.h"
#include "world/trains/TrainAsyncLoader.h"

void TrainRepresentation::Update() {
  if (_state == State::WaitingForLoad) {
    Spawn();
  } else if (_state == State::Running) {
    UpdateRunning(*_aiTrain);
  }
}

void TrainRepresentation::Spawn() {
  _plan.Assignment->Init(_plan.Navigation->Paths);
  // The state stays WaitingForLoad here, so the next Update tries again, and a Reroute in between
  // can supply the two points.
  if (_plan.PathPoints.size() < 2) return Log::Error("At least two path points needed to spawn train", _className);
  const Shared<NavigationPath> path = FindPath(*_plan.Navigation, _plan.PathPoints, _className);
  // A missing leg is final: Despawn sets Finished though no train exists yet.
  if (!path) return Despawn();

  engine::SceneObject& object = engine::SceneObject::New(_className, &*_plan.Parent);
  _aiTrain = &object.AddComponent<AITrainBehaviour>();
  object.AddComponent<TrainInstanceBehaviour>().Init(nullptr, nullptr, _plan.OnClick);
  _aiTrain->VehiclesPrefabs = VehicleKeys();
  _aiTrain->SwitchCargo(_plan.HasCargo ? AITrainBehaviour::CargoState::Visible : AITrainBehaviour::CargoState::Hidden,
                        0);
  // The callback holds its own copy of OnSpawned, so it does not reach back into this
  // representation's plan.
  Depart(*_aiTrain, path, [onSpawned = _plan.OnSpawned, &object] { onSpawned(object.GetTransform()); });
  _state = State::Running;
}

TrainRepresentation::Names TrainRepresentation::VehicleKeys() const {
  Names wagons;
  // Wagons {a, b} with a WagonCount of 2 give a, b, a, b; a count of 0 leaves the locomotive
  // alone.
  for (std::int32_t i = 0; i < _plan.WagonCount; ++i) {
    wagons.insert(wagons.end(), _plan.Wagons.begin(), _plan.Wagons.end());
  }
  TrainAsyncLoader loader;
  loader.InitVehicleResources(_plan.Locomotive, wagons);
  return loader.GetTrainVehicles();
}

void TrainRepresentation::Depart(AITrainBehaviour& train, Shared<NavigationPath> path,
                                 engine::Delegate<> onSpawnFinished) {
  train.Init(nullptr, nullptr, std::move(onSpawnFinished));
  train.Go(std::move(path), NoDistance, false, AITrainBehaviour::SqueezeAtEnd::No, _className);
}

Shared<NavigationPath> TrainRepresentation::FindPath(NavigationManagerBehaviour& navigation, const Names& points,
                                                     const std::string& who) {
  const auto path = MakeShared<NavigationPath>(navigation.Paths);
  // Points A, B, C join the legs A-B and B-C. One missing leg drops the whole path, so callers
  // never get a partial route.
  for (std::size_t i = 1; i < points.size(); ++i) {
    const Shared<NavigationPath> leg = navigation.Pathfinder().FindPath(points[i - 1], points[i]);
    if (!leg) {
      Log::Error("Path between points [" + points[i - 1] + ", " + points[i] +
                     "] not found! Check if path points are filled in correctly!",
                 who);
      return {};
    }
    path->JoinPath(*leg);
  }
  return path;
}

void TrainRepresentation::Reroute(const std::string& from, const std::string& to) {
  // Without a train only the plan changes, and Spawn reads it later.
  if (!_aiTrain) {
    _plan.PathPoints = {from, to};
    return;
  }
  const std::string& end = _aiTrain->Path->EndPoint().Name;
  if (end == to) return;
  Shared<NavigationPath> path = FindPath(*_plan.Navigation, {from, to}, _className);
  if (!path) return;
  // On a path of its own the train would leap ahead by its length.
  if (end == from) {
    // The exchange leaves path null, so Go below gets no second path for a leg that the train's
    // own path has just taken in.
    _aiTrain->Path->JoinPath(*std::exchange(path, nullptr));
    // This relies on the order of the State enumerators: a train still at WaitingForStart, or
    // before it, is not relocked.
    if (_aiTrain->CurrentState() > AITrainBehaviour::State::WaitingForStart) _aiTrain->RelockPath();
  }
  _aiTrain->Go(path, NoDistance, false, AITrainBehaviour::SqueezeAtEnd::No, _className);
}

void TrainRepresentation::Despawn() {
  _state = State::Finished;
  if (!_aiTrain) return;
  _aiTrain->BeforeDespawn();
  // The reference is emptied before the object is destroyed, so a second Despawn stops at the null
  // check.
  std::exchange(_aiTrain, nullptr)->Object().Destroy();
}
