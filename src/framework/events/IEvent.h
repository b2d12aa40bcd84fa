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

class EventAggregator;

/// An event type as a value, for tables, authored data and the bus.
struct EventType {
  struct Group {
    const EventType* Type;
    const void* (*Cast)(const void* event);  ///< from the event to the group's part of it
  };

  std::string Name;   ///< "TrainModel::OnTrainAdded"
  std::size_t Index;  ///< counts event types from 0
  bool IsGroup;
  std::vector<Group> Groups;  ///< nearest first, IEvent last; without the type itself
  /// Dispatches an event with every field at its default; none for a group.
  void (*TriggerEmpty)(EventAggregator& aggregator);
  void (*RegisterOnce)(EventAggregator& aggregator, std::function<void()> action);

  std::string_view ShortName() const;
  bool IsA(const EventType& other) const;
  /// The event as one of its groups (or as itself); none when it is no such thing.
  const void* As(const EventType& other, const void* event) const;
};

namespace detail {
std::size_t NextEventIndex();
template <Event E>
EventType MakeEventType();  // in EventAggregator.h
}  // namespace detail

template <Event E>
const EventType& EventTypeOf() {
  static const EventType type = detail::MakeEventType<E>();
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
  static const std::vector<const EventType*>& All();

 private:
  static void Add(const EventType& type);
};
