#pragma once
#include "world/trains/AITrainBehaviour.h"

class AIAssignmentBehaviour;
class NavigationManagerBehaviour;

/// A train with no model behind it, which runs along named points of the rail graph. Its owner updates it each frame;
/// it appears with the first update.
class TrainRepresentation {
 public:
  enum class State { WaitingForLoad, Running, Finished };
  using Names = std::vector<std::string>;

  struct Plan {
    std::string Locomotive;
    Names Wagons;
    std::int32_t WagonCount = 0;  ///< how often the whole list of wagons is repeated
    engine::Ref<NavigationManagerBehaviour> Navigation;
    engine::Ref<AIAssignmentBehaviour> Assignment;
    engine::Ref<engine::SceneObject> Parent;
    bool HasCargo = false;
    Names PathPoints;
    engine::Delegate<engine::Transform&> OnSpawned{};  ///< when its vehicles are loaded
    engine::Delegate<> OnClick{};
  };

  virtual ~TrainRepresentation() = default;

  /// None, with an error line of `who`, when a part of it is missing.
  static Shared<NavigationPath> FindPath(NavigationManagerBehaviour& navigation, const Names& points,
                                         const std::string& who);

  void Update();
  bool IsFinished() const { return _state == State::Finished; }
  /// A train whose route ends at `from` goes on from where it is.
  void Reroute(const std::string& from, const std::string& to);
  void Despawn();

 protected:
  TrainRepresentation(std::string className, Plan plan) : _className(std::move(className)), _plan(std::move(plan)) {}

  /// Initialises the train and sends it off; by default with no stop.
  virtual void Depart(AITrainBehaviour& train, Shared<NavigationPath> path, engine::Delegate<> onSpawnFinished);
  virtual void UpdateRunning(AITrainBehaviour& train) = 0;

  const std::string _className;

 private:
  void Spawn();
  Names VehicleKeys() const;

  Plan _plan;
  State _state = State::WaitingForLoad;
  engine::Ref<AITrainBehaviour> _aiTrain;
};
