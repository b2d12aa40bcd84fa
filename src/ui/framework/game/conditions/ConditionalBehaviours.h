#pragma once
#include <string>
#include <vector>

#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

class PresentationContext;

/// Base of what waits for a player level and for sequences of the tutorial. It looks when it is switched on and at
/// each new level, also while its object is hidden.
class ConditionalBehaviourBase : public VornethBehavior<PresentationContext> {
 public:
  int MinPlayerLevel = 0;
  std::vector<std::string> FinishedTutorials;

  void Awake() override;
  void OnEnable() override { Check(); }

 protected:
  virtual void OnConditionalCheck(bool passed) = 0;

 private:
  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { Check(); }
  void Check();

  BOOST_DESCRIBE_CLASS(ConditionalBehaviourBase, (), (MinPlayerLevel, FinishedTutorials), (), ())
};

/// Disables the controls on its object until then.
class ConditionalInteractableBehaviour : public ConditionalBehaviourBase {
  void OnConditionalCheck(bool passed) override;

  BOOST_DESCRIBE_CLASS(ConditionalInteractableBehaviour, (ConditionalBehaviourBase), (), (), ())
};

/// Shows an object only where people travel.
class CityLoopOnlyBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> Target;

  void Start() override;

  BOOST_DESCRIBE_CLASS(CityLoopOnlyBehaviour, (), (Target), (), ())
};

/// Hides its object until then.
class ConditionalObjectActiveBehaviour : public ConditionalBehaviourBase {
  void OnConditionalCheck(bool passed) override;

  BOOST_DESCRIBE_CLASS(ConditionalObjectActiveBehaviour, (ConditionalBehaviourBase), (), (), ())
};
