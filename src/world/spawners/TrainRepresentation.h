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
  /// None, with an error line, when a part of it is missing.
  Shared<NavigationPath> FindPath(const Names& points) const;

  Plan _plan;
  State _state = State::WaitingForLoad;
  engine::Ref<AITrainBehaviour> _aiTrain;
};

/// Stays at the end of its route until it is sent on or replaced.
class TradeTrainRepresentation : public TrainRepresentation {
 public:
  explicit TradeTrainRepresentation(Plan plan) : TrainRepresentation("TradeTrainRepresentation", std::move(plan)) {}

 private:
  void UpdateRunning(AITrainBehaviour&) override {}
};

/// Vanishes at the end of its route.
class CustomizedTrainRepresentation : public TrainRepresentation {
 public:
  explicit CustomizedTrainRepresentation(Plan plan)
      : TrainRepresentation("CustomizedTrainRepresentation", std::move(plan)) {}

 private:
  void UpdateRunning(AITrainBehaviour& train) override;
};

/// Halts on the way, and vanishes at the end of its route.
class DecorativeVehicleRepresentation : public TrainRepresentation {
 public:
  struct Driving {
    float SpeedMultiplier = 1;
    std::vector<float> StopDistances;
    float StopDelay = 0;
    AITrainBehaviour::SqueezeAtEnd SqueezeAtEnd = AITrainBehaviour::SqueezeAtEnd::Yes;
    bool AlignWithXAxis = false;
  };

  DecorativeVehicleRepresentation(Plan plan, Driving driving)
      : TrainRepresentation("DecorativeVehicleRepresentation", std::move(plan)), _driving(std::move(driving)) {}

 private:
  void Depart(AITrainBehaviour& train, Shared<NavigationPath> path, engine::Delegate<> onSpawnFinished) override;
  void UpdateRunning(AITrainBehaviour& train) override;
  float StopDistance() const;

  Driving _driving;
  std::size_t _stopIndex = 0;
};
