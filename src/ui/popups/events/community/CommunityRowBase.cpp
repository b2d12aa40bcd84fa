#include "ui/popups/events/community/CommunityRowBase.h"

#include "model/events/EventsModel.h"

Shared<EventData> CommunityRowBase::ValidEventOf(const ProgressData& entry) {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(entry.CommunityId);
  return event && event->Availability().IsValid(Context()->ServerTime()) ? event : nullptr;
}
