#pragma once
#include "engine/scene/Component.h"
#include "world/rails/NavigationPathfinder.h"

/// The rail network of a region. Its graph is the one that the PathsCreator beside it draws.
class NavigationManagerBehaviour : public engine::Component {
 public:
  std::shared_ptr<NavigationPaths> Paths;

  void Awake() override;
  /// There from Awake on.
  NavigationPathfinder& Pathfinder() const { return *_pathfinder; }
  void SetPaths(std::shared_ptr<NavigationPaths> paths);

 private:
  void LoadPaths();

  Shared<NavigationPathfinder> _pathfinder;
  BOOST_DESCRIBE_CLASS(NavigationManagerBehaviour, (), (), (), ())
};
