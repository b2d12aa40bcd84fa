#pragma once
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class TutorialClickableMaskBehavior;
class TutorialHandBehavior;
class TutorialTimerBehaviour;

/// The root of the tutorial's scene.
class TutorialManagerBehavior : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<TutorialHandBehavior> TutorialHand;
  engine::Ref<TutorialClickableMaskBehavior> TutorialClickableMask;
  engine::Ref<TutorialTimerBehaviour> TutorialTimer;

  void Awake() override;

  BOOST_DESCRIBE_CLASS(TutorialManagerBehavior, (), (TutorialHand, TutorialClickableMask, TutorialTimer), (), ())
};

/// Its children are different first sequences; the game data names the one that is switched on.
class TutorialABTestBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Awake() override;

  BOOST_DESCRIBE_CLASS(TutorialABTestBehaviour, (), (), (), ())
};
