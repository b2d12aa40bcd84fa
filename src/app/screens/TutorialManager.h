#pragma once
#include <string_view>

#include "app/presentation/Manager.h"

class TutorialClickableMaskBehavior;
class TutorialHandBehavior;
class TutorialManagerBehavior;
class TutorialTimerBehaviour;

/// Tells whether a sequence of the tutorial runs, and hands out what the tutorial lays over the screen.
class TutorialManager : public Manager {
 public:
  using Manager::Manager;

  engine::Ref<TutorialManagerBehavior> ActiveBehaviour;

  void RegisterBehaviour(TutorialManagerBehavior& behaviour);
  /// Shows or hides the whole tutorial.
  void SetActive(bool active);

  bool IsTutorialActive() const;
  bool IsTutorialActive(std::string_view sequenceId) const;
  /// While the second region is introduced, two containers of the shop are free.
  bool IsShopExceptionActive() const;

  engine::Ref<TutorialHandBehavior> GetTutorialHand() const;
  engine::Ref<TutorialClickableMaskBehavior> GetTutorialMask() const;
  engine::Ref<TutorialTimerBehaviour> GetTutorialTimer() const;
};
