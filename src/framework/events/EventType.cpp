/*
 * Builds the run-time descriptions of event types and answers which groups an event belongs to.
 * Types are compared by address, so there must be one description per type; EventTypeOf sees to
 * that with its static reference.
 */
#include <atomic>

#include "framework/events/IEvent.h"
#include "reflect/Catalogue.h"

namespace {

reflect::Catalogue<EventType>& EventTypes() {
  static reflect::Catalogue<EventType> types;
  return types;
}

}  // namespace

const EventType& detail::MakeEventType(const std::type_info& id, std::initializer_list<EventType::Group> groups,
                                       const void* (*empty)()) {
  static std::atomic<std::size_t> next = 0;
  // Never freed, so pointers to it stay valid until the program ends.
  return *new EventType{reflect::NameOf(id), next++, groups, empty};
}

bool EventType::IsA(const EventType& other) const {
  return this == &other ||
         std::any_of(Groups.begin(), Groups.end(), [&](const Group& group) { return group.Type == &other; });
}

const void* EventType::As(const EventType& other, const void* event) const {
  if (this == &other) return event;
  for (const Group& group : Groups) {
    // A group part at offset 8 of an event at 1000 gives 1008.
    if (group.Type == &other) return static_cast<const char*>(event) + group.Offset;
  }
  return nullptr;
}

void EventCatalogue::Add(const EventType& type) { EventTypes().Add(type.Name, type); }

const EventType* EventCatalogue::Find(std::string_view name) { return EventTypes().Find(name); }
