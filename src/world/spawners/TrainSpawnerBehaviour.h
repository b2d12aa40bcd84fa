#pragma once
#include "world/rails/NavigationManagerBehaviour.h"
#include "world/spawners/TrainRepresentation.h"
#include "world/trains/TrainManagerBehaviour.h"

/// Base of the components that send trains without a model over a region's rails.
class TrainSpawnerBehaviour : public engine::Component {
 public:
  using Names = TrainRepresentation::Names;

  engine::Ref<TrainManagerBehaviour> TrainManager;
  engine::Ref<NavigationManagerBehaviour> NavigationManager;

  /// Frees the track that vanished trains have held.
  void ClearNavigationCaches() { TrainManager->ClearNavigationCaches(); }

 protected:
  /// The train manager's, in turn.
  engine::Ref<AIAssignmentBehaviour> NextAssignment() {
    const auto& assignments = TrainManager->AiAssignmentsBehaviour;
    const engine::Ref<AIAssignmentBehaviour> next = assignments.at(_nextAiAssignment);
    _nextAiAssignment = (_nextAiAssignment + 1) % assignments.size();
    return next;
  }

 private:
  std::size_t _nextAiAssignment = 0;

  BOOST_DESCRIBE_CLASS(TrainSpawnerBehaviour, (), (TrainManager, NavigationManager), (), ())
};
