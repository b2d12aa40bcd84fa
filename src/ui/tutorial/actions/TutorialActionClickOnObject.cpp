/*
 * Waits out a delay, then sends the target a submit event and, if asked to, ends the step.
 */
#include "ui/tutorial/actions/TutorialActionClickOnObject.h"

#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"

void TutorialActionClickOnObject::Activate() {
  StartRoutine(ClickAt(Context()->MotionTime() + TimeSpan::FromSeconds(ClickInSeconds)));
}

engine::Routine TutorialActionClickOnObject::ClickAt(DateTime time) {
  while (Context()->MotionTime() < time) co_await engine::NextFrame();
  engine::EventData submit;
  // The target is looked up after the delay, so it may appear during the wait.
  engine::Send<&engine::ISubmitHandler::OnSubmit>(InteractableObject.GetReferencedObject(*Context()), submit);
  if (ProceedAfterClick) ProceedToNextStep();
}
