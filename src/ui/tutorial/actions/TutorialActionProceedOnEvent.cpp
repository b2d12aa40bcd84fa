/*
 * Advances the tutorial when an event of the configured type is raised.
 */
#include "ui/tutorial/actions/TutorialActionProceedOnEvent.h"

#include "app/presentation/PresentationContext.h"
#include "framework/logging/Log.h"

void TutorialActionProceedOnEvent::Activate() {
  const ::EventType* type = EventType;
  if (type == nullptr) return Log::Error("This step names no event to wait for: " + Describe());
  EventHandler<IEvent> proceed = [this](const IEvent&) { ProceedToNextStep(); };
  // The handler captures this action, so the registration is tied to it as owner.
  Context()->EventAggregator()->RegisterDynamic(std::move(proceed).OwnedBy(this), type, 0, true);
}
