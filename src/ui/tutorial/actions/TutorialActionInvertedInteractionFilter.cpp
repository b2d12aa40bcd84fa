/*
 * Switches off the controls under a target for the length of a step, through a canvas group that
 * is added if there is none, and puts the earlier state back.
 */
#include "ui/tutorial/actions/TutorialActionInvertedInteractionFilter.h"

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Canvas.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialActionInvertedInteractionFilter::Activate() {
  const engine::Ref<engine::SceneObject> target = NonInteractableObject.GetReferencedObject(*Context());
  if (!target) return;
  _canvasGroup = &target->GetOrAddComponent<engine::CanvasGroup>();
  // Read before the change, or Deactivate would restore false.
  _originalInteractionState = _canvasGroup->Interactable;
  _canvasGroup->Interactable = false;
}

void TutorialActionInvertedInteractionFilter::Deactivate() {
  if (!_canvasGroup) return;
  Log::Debug("Inverted Interaction filtered cleared", TutorialSequenceBehaviour::LogTag);
  std::exchange(_canvasGroup, nullptr)->Interactable = _originalInteractionState;
}
