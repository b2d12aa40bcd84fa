/*
 * Steps that a train's task applies and then polls until they report done. Apply hands the order
 * to the train, and IsDone either reads the train's state or a flag that the step keeps itself.
 * The runs and the wait depend on the train's state, so they fit a sequence in which one step at a
 * time commands it. The horn asks for a distance first and can therefore run beside that sequence.
 */
#pragma once
#include "world/trains/AITrainBehaviour.h"

/// One step of a train's task.
class IAITrainSubtask {
 public:
  virtual ~IAITrainSubtask() = default;
  /// Only asked of those that run beside the sequence.
  virtual bool CanApply(const AITrainBehaviour&) const { return true; }
  virtual void Apply(AITrainBehaviour& train) = 0;
  virtual bool IsDone(const AITrainBehaviour& train) const = 0;

 protected:
  using CargoState = AITrainBehaviour::CargoState;
  using SqueezeAtEnd = AITrainBehaviour::SqueezeAtEnd;
};

class AITrainSubtaskGoForward : public IAITrainSubtask {
 public:
  /// Without a path the train stays on its own.
  AITrainSubtaskGoForward(Shared<NavigationPath> path, float nextStop, SqueezeAtEnd squeeze)
      : _path(std::move(path)), _nextStop(nextStop), _squeeze(squeeze) {}

  void Apply(AITrainBehaviour& train) override {
    train.Go(_path, _nextStop, false, _squeeze, "AITrainSubtaskGoForward");
  }
  // Reaching the stop and reaching the path's end both count, so a run without a stop finishes as
  // well.
  bool IsDone(const AITrainBehaviour& train) const override { return train.IsArrived(); }

 private:
  Shared<NavigationPath> _path;
  float _nextStop;
  SqueezeAtEnd _squeeze;
};

class AITrainSubtaskGoBackward : public IAITrainSubtask {
 public:
  AITrainSubtaskGoBackward(Shared<NavigationPath> path, SqueezeAtEnd squeeze)
      : _path(std::move(path)), _squeeze(squeeze) {}

  void Apply(AITrainBehaviour& train) override {
    // NoDistance sets no stop on the way, so the run lasts to the path's end, with the locomotive
    // pushing.
    train.Go(_path, NoDistance, true, _squeeze, "AITrainSubtaskGoBackward");
  }
  bool IsDone(const AITrainBehaviour& train) const override { return train.IsArrived(); }

 private:
  Shared<NavigationPath> _path;
  SqueezeAtEnd _squeeze;
};

class AITrainSubtaskSwitchCargo : public IAITrainSubtask {
 public:
  AITrainSubtaskSwitchCargo(CargoState newCargoState, float delay) : _newCargoState(newCargoState), _delay(delay) {}

  void Apply(AITrainBehaviour& train) override {
    train.SwitchCargo(_newCargoState, _delay);
    // The step is done once the switch has begun, though the vehicles change over `_delay`
    // seconds. A wait must follow if the train is to stand until the last one.
    _applied = true;
  }
  bool IsDone(const AITrainBehaviour&) const override { return _applied; }

 private:
  CargoState _newCargoState;
  float _delay;
  bool _applied = false;
};

class AITrainSubtaskWait : public IAITrainSubtask {
 public:
  explicit AITrainSubtaskWait(float waitTime) : _waitTime(waitTime) {}

  void Apply(AITrainBehaviour& train) override { train.Wait(_waitTime); }
  bool IsDone(const AITrainBehaviour& train) const override { return train.IsWaitingFinished(); }

 private:
  float _waitTime;
};

class AITrainSubtaskHorn : public IAITrainSubtask {
 public:
  explicit AITrainSubtaskHorn(float hornAtDistanceFromStart) : _hornAtDistanceFromStart(hornAtDistanceFromStart) {}

  bool CanApply(const AITrainBehaviour& train) const override {
    return train.DistanceFromPathStart() >= _hornAtDistanceFromStart;
  }
  void Apply(AITrainBehaviour& train) override {
    // Without this flag the horn would sound with each update past the distance, since the task
    // drops the step only when it is done.
    _finished = true;
    train.PlayTrainHornAudio();
  }
  bool IsDone(const AITrainBehaviour&) const override { return _finished; }

 private:
  float _hornAtDistanceFromStart;
  bool _finished = false;
};
