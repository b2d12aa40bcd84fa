#pragma once
#include "engine/core/Shared.h"
#include "world/rails/NavigationPath.h"

/// Finds the shortest route that takes no sharp turn and never turns back.
class NavigationPathfinder {
 public:
  explicit NavigationPathfinder(std::shared_ptr<NavigationPaths> paths) : Paths(std::move(paths)) {}

  const std::shared_ptr<NavigationPaths> Paths;

  /// Between two named points; none when a name is unknown or no route leads there. Never an empty path.
  Shared<NavigationPath> FindPath(std::string_view locationFrom, std::string_view locationTo);
  /// From any segment, along what the last search has left there; none when the graph has no track.
  Shared<NavigationPath> GetRandomNavigationPath();

 private:
  class Queue;

  void IncrementStamp();
  void EnqueueConnectedPathSegments(Queue& queue, const NavigationLocationPoint& target) const;
  /// Those that a train can come from to this segment, which was reached at that cost.
  void EnqueueContinuations(Queue& queue, NavigationPathSegment& segment, float cost) const;
  Shared<NavigationPath> CreateNavigationPath(NavigationPathSegment& first) const;

  std::uint32_t _stamp = ~std::uint32_t{0};  ///< tells the marks of this search from those of earlier ones
};
