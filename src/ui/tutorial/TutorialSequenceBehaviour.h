#pragma once
#include <string>
#include <vector>

#include "engine/core/Listeners.h"
#include "framework/application/VornethBehavior.h"
#include "ui/tutorial/TutorialErrand.h"

class PresentationContext;
class TutorialActionBehaviourBase;

/// One lesson. Its children are its steps, each with actions, one of which ends the step. Only one runs at a time, and
/// all that the player does meanwhile reaches the server as one batch: a lesson that is broken off has not happened.
class TutorialSequenceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using StepListener = engine::Delegate<TutorialSequenceBehaviour&, std::int32_t>;
  static constexpr const char* LogTag = "Tutorial";

  static inline engine::Ref<TutorialSequenceBehaviour> ActiveInstance;
  static inline engine::Listeners<TutorialSequenceBehaviour&, std::int32_t> OnStepChanged;

  std::string SequenceId;
  std::string SequenceVersion = "1.0";
  /// Off: level-ups and offers wait for its end.
  bool IsDetermined = false;
  engine::Ref<TutorialSequenceBehaviour> NextSequence;
  std::vector<TutorialErrand> Errands;

  /// Counted from 1; 0 before the first step.
  std::int32_t StepIndex() const { return _stepIndex; }
  bool IsCompleted() const;
  /// Whether the player can do all that it asks for. One that ended early waits for the next start of the game.
  bool CanBeDone() const;

  /// An index outside the steps means the nearest one.
  void StartSequence(std::int32_t stepIndex);
  void RestartSequence() { StartSequence(0); }
  void SkipToStep(std::int32_t stepIndex) { StartSequence(stepIndex); }
  void ActivateNextStep();
  /// For a step that cannot be done: the player goes on without the rest, and keeps what they did.
  void GiveUp();
  /// Sends what the player did so far; later commands go their usual way.
  void EndTransaction();

  /// Called once, after the last sequence of the chain.
  void RegisterOnFinishedEvent(engine::Delegate<> callback) { _onFinished.push_back(std::move(callback)); }
  static void RegisterOnStepChangedEvent(StepListener callback) { OnStepChanged.Add(std::move(callback)); }
  static void UnregisterOnStepChangedEvent(const StepListener& callback) { OnStepChanged.Remove(callback); }

  std::vector<engine::Ref<TutorialActionBehaviourBase>> GetCurrentStepActions() const;
  engine::Ref<engine::Transform> GetCurrentStepTransform() const;

  void Awake() override;
  void OnDestroy() override;

 private:
  std::int32_t StepCount() const;
  void SetStepsActive(bool active);
  void EnterStep(std::int32_t stepIndex);
  void DeactivateCurrentStep();
  void Finish();
  /// The callbacks go on to the next sequence; without one, they are called.
  void End(const engine::Ref<TutorialSequenceBehaviour>& next);

  std::int32_t _stepIndex = 0;
  bool _holdsTransaction = false;
  bool _hasGivenUp = false;
  std::vector<engine::Delegate<>> _onFinished;

  BOOST_DESCRIBE_CLASS(TutorialSequenceBehaviour, (),
                       (SequenceId, SequenceVersion, IsDetermined, NextSequence, Errands, StartSequence,
                        RestartSequence, SkipToStep, ActivateNextStep),
                       (), ())
};
