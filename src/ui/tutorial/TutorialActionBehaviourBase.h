#pragma once
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class TutorialSequenceBehaviour;

/// What a step of the tutorial does, or waits for.
class TutorialActionBehaviourBase : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<TutorialSequenceBehaviour> Sequence;

  void Inject(TutorialSequenceBehaviour& sequence);
  virtual void Activate() = 0;
  virtual void Deactivate() {}

  /// The next step follows in the next frame, however often this one asks.
  void ProceedToNextStep();
  /// Starts the sequence at this step.
  void ActivateThisStep();
  void ActivateThisAction() { Activate(); }

 protected:
  /// In every frame of the step, this one included.
  void RepeatWhileActive(engine::Delegate<> callback);

 private:
  engine::Routine ProceedInNextFrame();
  engine::Routine Repeat(engine::Delegate<> callback);

  BOOST_DESCRIBE_CLASS(TutorialActionBehaviourBase, (), (ProceedToNextStep, ActivateThisStep, ActivateThisAction), (),
                       ())
};
