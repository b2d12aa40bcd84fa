#include "ui/tutorial/actions/TutorialActionInteractionFilter.h"

#include "app/managers/InputManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionInteractionFilter::Activate() {
  engine::Ref<engine::SceneObject> target = InteractableObject.GetReferencedObject(*Context());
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
