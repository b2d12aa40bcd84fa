#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/events/EventsModel.h"

/// Watches the clock for the live events: activates those that begin, tells of an end, and puts the expired ones away.
class EventManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;

 private:
  void DeactivateExpired(const IEventsModel& events, DateTime now);
  static Shared<EventData> FindUntoldEnd(const IEventsModel& events, DateTime now);
  void ShowEnd();
  void ActivatePlayable(const IEventsModel& events, DateTime now);
  void OnEventActivated(const EventEvents::OnEventActivatedEvent& event);

  BOOST_DESCRIBE_CLASS(EventManagerBehaviour, (), (), (), ())
};
