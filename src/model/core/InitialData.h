#pragma once
#include <string>
#include <string_view>

#include "reflect/OrderedMap.h"
#include "reflect/Type.h"

/// The player's state as the server sends it: one section per data name.
class InitialData {
 public:
  /// The record type of a section, none for an unknown name.
  static const reflect::Type* SectionType(std::string_view dataName);

  /// Reads one section; throws reflect::JsonError naming it and the place. Unknown names are left out: false.
  bool Add(const std::string& dataName, const boost::json::value& json);
  void Add(const std::string& dataName, reflect::Value section) { _sections[dataName] = std::move(section); }
  /// Empty when there is no such section.
  reflect::Value Find(const std::string& dataName) const;

 private:
  reflect::OrderedMap<std::string, reflect::Value> _sections;
};
