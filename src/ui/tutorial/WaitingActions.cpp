/*
 * Ends a step without asking for a press: when an event arrives, a span of server time has passed
 * or an object can be found. The event aggregator reports the first; the other two are polled
 * while the action is active.
 */
#include "ui/tutorial/WaitingActions.h"

#include "app/managers/TutorialManager.h"
#include "app/presentation/PresentationContext.h"
#include "ui/tutorial/TutorialOverlay.h"

void TutorialActionProceedOnEvent::Activate() {
  EventHandler<IEvent> proceed = [this](const IEvent&) { ProceedToNextStep(); };
  Context()->EventAggregator()->RegisterDynamic(std::move(proceed).OwnedBy(this), EventType, 0, true);
}

void TutorialActionProceedOnTime::Activate() {
  // The end is fixed once, at activation. Dividing by 1000.0 keeps the fraction: 2 seconds and 500
  // milliseconds give 2.5, where integer division would give 2.
  RepeatWhileActive([this, end = Context()->ServerTime() + TimeSpan::FromSeconds(Seconds + Milliseconds / 1000.0)] {
    if (Context()->ServerTime() >= end) ProceedToNextStep();
  });
  if (ShowTimer) Context()->TutorialManager->GetTutorialTimer()->StartTimer(static_cast<float>(Seconds));
}

void TutorialActionProceedOnTime::Deactivate() {
  if (ShowTimer) Context()->TutorialManager->GetTutorialTimer()->StopTimer();
}

void TutorialActionProceedWhenObjAvailable::Activate() {
  RepeatWhileActive([this] {
    if (IsAvailable()) ProceedToNextStep();
  });
}

bool TutorialActionProceedWhenObjAvailable::IsAvailable() const {
  try {
    return static_cast<bool>(ObjectReference.GetReferencedObject(*Context()));
  } catch (const engine::NullReference&) {
    return false;  // what holds it has not been loaded yet
  }
}
