#pragma once
#include <boost/mp11.hpp>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Delegate.h"

/// Marker of every event record. A record derives from IEvent or from a group, whose handlers then see it too:
///
///   struct ITrainEvent : IEvent { int TrainId = 0; using Groups = EventGroup<ITrainEvent, IEvent>; };
///   struct OnTrainUnloadEvent : ITrainEvent { ArticleVO ArticleVo; };
struct IEvent {
  using Groups = boost::mp11::mp_list<IEvent>;
};

/// The groups of a grouping event: itself, then those of the event it derives from.
template <class Group, class Parent>
using EventGroup = boost::mp11::mp_push_front<typename Parent::Groups, Group>;

template <class E>
concept Event = std::derived_from<E, IEvent>;

/// A handler takes the event; two handlers are the same when object and method are.
template <Event E>
using EventHandler = engine::Delegate<const E&>;

/// An event type as a value, for tables, authored data and the bus.
struct EventType {
  struct Group {
    const EventType* Type;
    std::ptrdiff_t Offset;  ///< of the group's part in the event
  };

  std::string Name;           ///< "TrainModel::OnTrainAdded"
  std::size_t Index;          ///< counts event types from 0
  std::vector<Group> Groups;  ///< nearest first, IEvent last; without the type itself
  const void* (*Empty)();     ///< an event with every field at its default; none for a group

  bool IsA(const EventType& other) const;
  /// The event as one of its groups (or as itself); none when it is no such thing.
  const void* As(const EventType& other, const void* event) const;
};

template <Event E>
const EventType& EventTypeOf();

namespace detail {
const EventType& MakeEventType(const std::type_info& id, std::initializer_list<EventType::Group> groups,
                               const void* (*empty)());

template <Event E, Event Group>
std::ptrdiff_t OffsetOfGroup() {
  alignas(E) static char place[sizeof(E)];
  return reinterpret_cast<char*>(static_cast<Group*>(reinterpret_cast<E*>(place))) - place;
}

template <Event E, Event First, Event... Group>
const EventType& MakeEventType(boost::mp11::mp_list<First, Group...>*) {
  if constexpr (std::same_as<First, E>) {
    return MakeEventType(typeid(E), {{&EventTypeOf<Group>(), OffsetOfGroup<E, Group>()}...}, nullptr);
  } else {
    const void* (*empty)() = nullptr;
    if constexpr (std::is_default_constructible_v<E>) {
      empty = []() -> const void* {
        static const E event{};
        return &event;
      };
    }
    return MakeEventType(
        typeid(E),
        {{&EventTypeOf<First>(), OffsetOfGroup<E, First>()}, {&EventTypeOf<Group>(), OffsetOfGroup<E, Group>()}...},
        empty);
  }
}
}  // namespace detail

template <Event E>
const EventType& EventTypeOf() {
  static const EventType& type = detail::MakeEventType<E>(static_cast<typename E::Groups*>(nullptr));
  return type;
}

/// Every event type that authored data may name. Each class that declares events has them listed by its room.
class EventCatalogue {
 public:
  template <Event... E>
  static void Register() {
    (Add(EventTypeOf<E>()), ...);
  }
  /// By full name, or by short name when only one type has it; none when nobody registered it.
  static const EventType* Find(std::string_view name);

 private:
  static void Add(const EventType& type);
};
