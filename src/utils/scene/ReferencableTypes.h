#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "framework/events/IEvent.h"

/// A type that authored data names. It is looked up at each use and may be none.
template <auto Find>
class TypeName {
 public:
  TypeName() = default;
  explicit TypeName(std::string name) : _name(std::move(name)) {}

  auto Get() const { return _name.empty() ? nullptr : Find(_name); }

  const std::string& ToText() const { return _name; }
  static bool FromText(std::string_view text, TypeName& type) {
    type._name = text;
    return true;
  }
  friend bool operator==(const TypeName&, const TypeName&) = default;

 private:
  std::string _name;
};

struct ReferencableEvent {
  TypeName<&EventCatalogue::Find> EventType;
  operator const ::EventType*() const { return EventType.Get(); }  // NOLINT: meant to convert
};
BOOST_DESCRIBE_STRUCT(ReferencableEvent, (), (EventType))

struct ReferencablePopup {
  TypeName<&engine::FindComponentClass> PopupType;
  operator const engine::ComponentClass*() const { return PopupType.Get(); }  // NOLINT: meant to convert
};
BOOST_DESCRIBE_STRUCT(ReferencablePopup, (), (PopupType))
