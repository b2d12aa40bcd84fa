#include "ui/tutorial/actions/TutorialActionProceedOnEvent.h"

#include "app/presentation/PresentationContext.h"

void TutorialActionProceedOnEvent::Activate() {
  EventHandler<IEvent> proceed = [this](const IEvent&) { ProceedToNextStep(); };
  Context()->EventAggregator()->RegisterDynamic(std::move(proceed).OwnedBy(this), EventType, 0, true);
}
