/*
 * Polls for a referenced object and advances the tutorial once it resolves.
 */
#include "ui/tutorial/actions/TutorialActionProceedWhenObjAvailable.h"

#include "app/presentation/PresentationContext.h"

void TutorialActionProceedWhenObjAvailable::Activate() {
  RepeatWhileActive([this] {
    if (IsAvailable()) ProceedToNextStep();
  });
}

bool TutorialActionProceedWhenObjAvailable::IsAvailable() const {
  try {
    // Only a NullReference counts as "not yet"; any other exception passes to the caller.
    return static_cast<bool>(ObjectReference.GetReferencedObject(*Context()));
  } catch (const engine::NullReference&) {
    return false;  // what holds it has not been loaded yet
  }
}
