#pragma once
#include <string>
#include <vector>

#include "engine/ui/RectTransform.h"

class BaseUIState {
 public:
  virtual ~BaseUIState() = default;
  virtual void Enter() = 0;
  virtual void Exit() = 0;
};

/// Shows several parts.
class BasicUIState : public BaseUIState {
 public:
  void Enter() override { SetActive(true); }
  void Exit() override { SetActive(false); }

 private:
  void SetActive(bool active) const {
    for (const auto& part : _components) part->Object().SetActive(active);
  }

  std::vector<engine::Ref<engine::RectTransform>> _components;

  BOOST_DESCRIBE_CLASS(BasicUIState, (), (), (), (_components))
};

/// Shows one holder.
class BasicDefaultNamedUIState : public BaseUIState {
 public:
  void Enter() override { _mainHolder->Object().SetActive(true); }
  void Exit() override { _mainHolder->Object().SetActive(false); }

 private:
  engine::Ref<engine::RectTransform> _mainHolder;

  BOOST_DESCRIBE_CLASS(BasicDefaultNamedUIState, (), (), (), (_mainHolder))
};

class BasicCustomNamedUIState : public BasicDefaultNamedUIState {
 public:
  const std::string& Name() const { return _name; }

 private:
  std::string _name;

  BOOST_DESCRIBE_CLASS(BasicCustomNamedUIState, (BasicDefaultNamedUIState), (), (), (_name))
};

/// Knows the present state. The states are fields of the same component, or of a derived manager.
class BaseUIStateManager {
 public:
  virtual ~BaseUIStateManager() = default;
  virtual void Initialize() {}

  /// Does not leave the present one.
  void SetInitialState(BaseUIState& state) {
    _currentState = &state;
    state.Enter();
  }

  void ChangeState(BaseUIState& newState) {
    if (_currentState != nullptr) _currentState->Exit();
    SetInitialState(newState);
  }

  static void ExitStates(std::initializer_list<BaseUIState*> states) {
    for (BaseUIState* state : states) state->Exit();
  }

 private:
  BaseUIState* _currentState = nullptr;
};

/// A default look and any number of named ones, as a field of a component.
class BasicUIStateManager : public BaseUIStateManager {
 public:
  void Initialize() override {
    for (BasicCustomNamedUIState& state : _customStates) state.Exit();
    SetDefaultState();
  }

  /// An unknown name leaves the default; an empty one changes nothing.
  void Initialize(const std::string& stateName) {
    if (stateName.empty()) return;
    Initialize();
    ChangeToCustomState(stateName);
  }

  void SetDefaultState() { SetInitialState(_defaultState); }
  void ChangeToDefaultState() { ChangeState(_defaultState); }

  void ChangeToCustomState(const std::string& stateName) {
    for (BasicCustomNamedUIState& state : _customStates) {
      if (!stateName.empty() && state.Name() == stateName) ChangeState(state);
    }
  }

 private:
  BasicDefaultNamedUIState _defaultState;
  std::vector<BasicCustomNamedUIState> _customStates;

  BOOST_DESCRIBE_CLASS(BasicUIStateManager, (), (), (), (_defaultState, _customStates))
};
