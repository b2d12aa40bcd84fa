/*
 * Steers the player's input during a tutorial step: one action submits to an object after a delay,
 * one limits interaction to a target, and one switches a target's controls off. The two filters
 * take effect in Activate and are lifted in Deactivate, so the calls must come in pairs.
 */
#include "ui/tutorial/InputActions.h"

#include "app/managers/InputManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerEvents.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionClickOnObject::Activate() {
  StartRoutine(ClickAt(Context()->ServerTime() + TimeSpan::FromSeconds(ClickInSeconds)));
}

engine::Routine TutorialActionClickOnObject::ClickAt(DateTime time) {
  while (Context()->ServerTime() < time) co_await engine::NextFrame();
  engine::EventData submit;
  // The target is looked up only after the wait, so it may appear while the delay runs.
  engine::Send<&engine::ISubmitHandler::OnSubmit>(InteractableObject.GetReferencedObject(*Context()), submit);
  if (ProceedAfterClick) ProceedToNextStep();
}

void TutorialActionInteractionFilter::Activate() {
  engine::Ref<engine::SceneObject> target = InteractableObject.GetReferencedObject(*Context());
  // Falling back to the action's own object keeps the filter in force; a null target would clear
  // it, as in Deactivate.
  if (!target) target = &Object();
  Log::Debug("Interaction filtered to gameObject: '" + target->Name + "'", TutorialSequenceBehaviour::LogTag);
  Context()->InputManager->FilterInteraction(
      target,
      ProceedAfterInteraction ? engine::Bind<&TutorialActionInteractionFilter::ProceedToNextStep>(this) : nullptr);
}

void TutorialActionInteractionFilter::Deactivate() {
  Log::Debug("Interaction filtered cleared", TutorialSequenceBehaviour::LogTag);
  Context()->InputManager->FilterInteraction(nullptr);
}

void TutorialActionInvertedInteractionFilter::Activate() {
  const engine::Ref<engine::SceneObject> target = NonInteractableObject.GetReferencedObject(*Context());
  if (!target) return;
  _canvasGroup = &target->GetOrAddComponent<engine::CanvasGroup>();
  // Remembered because the group may have been off already, and Deactivate must not switch it on
  // then.
  _originalInteractionState = _canvasGroup->Interactable;
  _canvasGroup->Interactable = false;
}

void TutorialActionInvertedInteractionFilter::Deactivate() {
  if (!_canvasGroup) return;
  Log::Debug("Inverted Interaction filtered cleared", TutorialSequenceBehaviour::LogTag);
  // Emptying the reference makes a second Deactivate do nothing.
  std::exchange(_canvasGroup, nullptr)->Interactable = _originalInteractionState;
}
