#include "ui/tutorial/actions/TutorialActionInteractionFilter.h"

#include "app/managers/InputManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionInteractionFilter::Activate() {
  _target = InteractableObject.GetReferencedObject(*Context());
  if (!_target) _target = &Object();
  Log::Debug("Interaction filtered to gameObject: '" + _target->Name + "'", TutorialSequenceBehaviour::LogTag);
  Context()->InputManager->FilterInteraction(
      _target,
      ProceedAfterInteraction ? engine::Bind<&TutorialActionInteractionFilter::ProceedToNextStep>(this) : nullptr);
}

void TutorialActionInteractionFilter::Deactivate() {
  Log::Debug("Interaction filtered cleared", TutorialSequenceBehaviour::LogTag);
  InputManager& input = *Context()->InputManager;
  if (_target) return input.LiftFilter(*_target);
  // A target that has vanished filters nothing, but its reaction would still follow every click.
  if (!input.IsInteractionFilterActive()) input.FilterInteraction(nullptr);
}
