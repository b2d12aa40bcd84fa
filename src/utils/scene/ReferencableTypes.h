#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "framework/events/IEvent.h"

/// A type that authored data names; none where it names nothing. A name without a type is an error of that data.
template <auto Find>
class TypeName {
 public:
  TypeName() = default;
  explicit TypeName(std::string name) : _name(std::move(name)) {}

  auto Get() const { return _name.empty() ? nullptr : Find(_name); }

  const std::string& ToText() const { return _name; }
  static bool FromText(std::string_view text, TypeName& type) {
    if (!text.empty() && Find(text) == nullptr) return false;
    type._name = text;
    return true;
  }
  friend bool operator==(const TypeName&, const TypeName&) = default;

 private:
  std::string _name;
};

// Named for the messages: "expected a KnownEvent, found a text".
struct KnownEvent : TypeName<&EventCatalogue::Find> {};
struct KnownPopup : TypeName<&engine::FindComponentClass> {};

struct ReferencableEvent {
  KnownEvent EventType;
  operator const ::EventType*() const { return EventType.Get(); }  // NOLINT: meant to convert
};
BOOST_DESCRIBE_STRUCT(ReferencableEvent, (), (EventType))

struct ReferencablePopup {
  KnownPopup PopupType;
  operator const engine::ComponentClass*() const { return PopupType.Get(); }  // NOLINT: meant to convert
};
BOOST_DESCRIBE_STRUCT(ReferencablePopup, (), (PopupType))
