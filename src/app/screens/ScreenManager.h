/*
 * Gives the rest of the program one place to change and query screens, while the registered
 * ScreenManagerBehaviour holds the containers and does the work. That behaviour has to register
 * before the containers do, because they are passed straight on to it.
 */
#pragma once
#include "app/presentation/Manager.h"
#include "app/screens/ScreenManagerBehaviour.h"

/// Knows the screens and which one is shown.
class ScreenManager : public Manager {
 public:
  using Manager::Manager;

  engine::Ref<ScreenManagerBehaviour> ActiveBehaviour;

  void RegisterBehaviour(ScreenManagerBehaviour& behaviour) { ActiveBehaviour = &behaviour; }
  void RegisterBehaviourAdditive(ScreensBaseBehaviour& container) {
    ActiveBehaviour->RegisterBehaviourAdditive(container);
  }

  void ShowScreen(ScreenEnum screen, const ScreenDetails& details = {});
  /// None when no container holds one.
  template <class T>
  engine::Ref<T> GetSpecificScreen() const {
    AssertActiveBehaviourExists();
    return ActiveBehaviour->GetSpecificScreen<T>();
  }
  template <class T>
  std::vector<engine::Ref<T>> GetActiveScreens() const {
    AssertActiveBehaviourExists();
    return ActiveBehaviour->GetActiveScreens<T>();
  }
  // Needs a registered behaviour, as the value is kept there and not here.
  ScreenEnum ActiveScreen() const { return ActiveBehaviour->ActiveScreen; }
  ScreenEnum InitialScreen() const;

 private:
  void AssertActiveBehaviourExists() const;
};
