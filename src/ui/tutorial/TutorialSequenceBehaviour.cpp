/*
 * Runs a tutorial sequence whose steps are the child objects, in their order, with the actions as
 * components on them. StartSequence claims the shared ActiveInstance, opens a backend transaction
 * and enters a step; ActivateNextStep leaves one step and enters the next until none is left.
 * Finish and GiveUp both go through End, which releases the claim and the transaction. Finish may
 * hand over to NextSequence, and the callbacks waiting for the end then move along with it.
 */
#include "ui/tutorial/TutorialSequenceBehaviour.h"

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "model/player/TutorialModel.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"

void TutorialSequenceBehaviour::Awake() {
  // Actions reach their sequence through this link, so it has to be set before one of them asks
  // for the next step.
  for (const auto& action : Object().GetComponentsInChildren<TutorialActionBehaviourBase>(true)) action->Inject(*this);
}

void TutorialSequenceBehaviour::OnDestroy() {
  // Another sequence may be active by now, and its claim must stay.
  if (ActiveInstance.get() == this) ActiveInstance = nullptr;
  const engine::Ref<MainContext>& main = VornethBehavior<MainContext>::Context();
  if (main && main->Backend && main->Backend->IsCommandSenderActive()) EndTransaction();
}

bool TutorialSequenceBehaviour::IsCompleted() const {
  return Context()->GetModel<ITutorialModel>()->IsTutorialSequenceCompleted(SequenceId);
}

bool TutorialSequenceBehaviour::CanBeDone() const {
  // Nothing here resets _hasGivenUp, so a sequence that gave up once is not offered again by this
  // object. An empty list of errands counts as possible.
  return !_hasGivenUp &&
         std::ranges::all_of(Errands, [](const TutorialErrand& errand) { return errand.IsPossible(*Context()); });
}

void TutorialSequenceBehaviour::StartSequence(std::int32_t stepIndex) {
  if (ActiveInstance && ActiveInstance.get() != this) {
    Log::Warning(fmt::format("Can not start '{}' because '{}' is active.", SequenceId, ActiveInstance->SequenceId),
                 LogTag);
    return;
  }
  // Starting the active sequence again is allowed: it leaves its current step and jumps to the
  // wanted one.
  if (ActiveInstance) DeactivateCurrentStep();
  // A restart keeps the transaction it already holds, so that one begin is matched by one leave.
  if (!_holdsTransaction) VornethBehavior<MainContext>::Context()->Backend->BeginTransaction();
  _holdsTransaction = true;
  ActiveInstance = this;
  SetStepsActive(true);
  // Steps count from 1. With 5 steps, 9 becomes 5 and 0 becomes 1. Without steps the result is 1,
  // which EnterStep takes as past the end, so the sequence finishes at once.
  EnterStep(std::max(1, std::min(stepIndex, StepCount())));
}

void TutorialSequenceBehaviour::ActivateNextStep() {
  if (ActiveInstance.get() != this) {
    Log::Error("'" + SequenceId + "'' has not been started yet.", LogTag);
    return;
  }
  DeactivateCurrentStep();
  EnterStep(_stepIndex + 1);
}

void TutorialSequenceBehaviour::EnterStep(std::int32_t stepIndex) {
  _stepIndex = stepIndex;
  // Finishing returns before OnStepChanged, so listeners hear only of steps that exist.
  if (_stepIndex > StepCount()) return Finish();

  const auto actions = GetCurrentStepActions();
  Log::Debug(
      fmt::format("Activating Next Step of sequence '{}' Index: {} Name: {} Frame: {}", Object().Name, _stepIndex,
                  actions.empty() ? "[Empty Array]" : actions.front()->Object().Name, engine::Time::FrameCount()),
      LogTag);
  for (const auto& action : actions) {
    // Enabled before Activate, because ProceedToNextStep ignores a disabled action.
    action->SetEnabled(true);
    engine::Guard("Step of a tutorial", [&] { action->Activate(); });
  }
  OnStepChanged.Call(*this, _stepIndex);
}

void TutorialSequenceBehaviour::DeactivateCurrentStep() {
  Log::Debug(fmt::format("Deactivating Current Step of sequence '{}' Index: {} Frame: {}", Object().Name, _stepIndex,
                         engine::Time::FrameCount()),
             LogTag);
  // The actions are found through _stepIndex, so this has to run before the index changes.
  for (const auto& action : GetCurrentStepActions()) {
    action->Deactivate();
    action->SetEnabled(false);
  }
  if (const engine::Ref<engine::Transform> step = GetCurrentStepTransform()) step->Object().SetActive(false);
}

void TutorialSequenceBehaviour::GiveUp() {
  if (ActiveInstance.get() != this) return;
  const engine::Ref<engine::Transform> step = GetCurrentStepTransform();
  Log::Warning(fmt::format("'{}' cannot go on at step {}", SequenceId, step ? step->Object().Name : ""), LogTag);
  DeactivateCurrentStep();
  // Set before End, whose callbacks may already ask CanBeDone.
  _hasGivenUp = true;
  // NextSequence is not started, but those who wait for the end are still called.
  End(nullptr);
}

void TutorialSequenceBehaviour::Finish() {
  Log::Debug("Tutorial sequence: '" + Object().Name + "' has been finished", LogTag);
  End(NextSequence && !NextSequence->IsCompleted() && NextSequence->CanBeDone() ? NextSequence : nullptr);
}

void TutorialSequenceBehaviour::End(const engine::Ref<TutorialSequenceBehaviour>& next) {
  SetStepsActive(false);
  // Cleared before the next sequence starts, as StartSequence refuses while another one is active.
  ActiveInstance = nullptr;
  EndTransaction();

  // The list is taken out first, so a callback that registers a new one does not change the list
  // being walked.
  const std::vector<engine::Delegate<>> callbacks = std::exchange(_onFinished, {});
  if (next) {
    Log::Debug("Continuing with sequence: '" + next->Object().Name + "'", LogTag);
    // Whoever waits for this sequence waits for the whole chain: its callbacks run when the last
    // sequence ends.
    for (const engine::Delegate<>& callback : callbacks) next->RegisterOnFinishedEvent(callback);
    next->StartSequence(1);
    return;
  }
  for (const engine::Delegate<>& callback : callbacks) engine::Guard("End of a tutorial", callback);
}

void TutorialSequenceBehaviour::EndTransaction() {
  // End and OnDestroy may both come here; the exchange lets only the first one leave the
  // transaction.
  if (std::exchange(_holdsTransaction, false)) VornethBehavior<MainContext>::Context()->Backend->LeaveTransaction();
}

std::vector<engine::Ref<TutorialActionBehaviourBase>> TutorialSequenceBehaviour::GetCurrentStepActions() const {
  std::vector<engine::Ref<TutorialActionBehaviourBase>> actions;
  const engine::Ref<engine::Transform> step = GetCurrentStepTransform();
  if (!step) return actions;
  // Only components on the step's own object count. Actions on deeper objects get their link in
  // Awake but are not activated with the step.
  for (engine::Component* component : step->Object().Components()) {
    if (auto* action = dynamic_cast<TutorialActionBehaviourBase*>(component)) actions.push_back(action);
  }
  return actions;
}

engine::Ref<engine::Transform> TutorialSequenceBehaviour::GetCurrentStepTransform() const {
  // Step 1 is the child at index 0. An index outside the steps gives an empty reference, which the
  // callers check.
  if (_stepIndex >= 1 && _stepIndex <= StepCount()) return &Object().Children()[_stepIndex - 1]->GetTransform();
  Log::Error("Children index is out of bounds", LogTag);
  return {};
}

std::int32_t TutorialSequenceBehaviour::StepCount() const {
  return static_cast<std::int32_t>(Object().Children().size());
}

void TutorialSequenceBehaviour::SetStepsActive(bool active) {
  for (engine::SceneObject* step : Object().Children()) step->SetActive(active);
}
