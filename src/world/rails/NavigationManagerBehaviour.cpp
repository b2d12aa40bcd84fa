#include "world/rails/NavigationManagerBehaviour.h"

#include "world/rails/PathsCreator.h"

void NavigationManagerBehaviour::Awake() {
  const engine::Ref<PathsCreator> creator = GetComponent<PathsCreator>();
  SetPaths(Paths || !creator ? Paths : creator->Lay());
}

void NavigationManagerBehaviour::SetPaths(std::shared_ptr<NavigationPaths> paths) {
  Paths = std::move(paths);
  LoadPaths();
  _pathfinder = MakeShared<NavigationPathfinder>(Paths);
}

void NavigationManagerBehaviour::LoadPaths() {
  if (!Paths) {
    Paths = std::make_shared<NavigationPaths>();
    Log::Error("Navigation manager needs json with paths (object: " + Object().Name + ").");
    return;
  }
  Paths->CalculateCachedData();
  Log::Debug("Navigation loaded.");
}
