#pragma once
#include <boost/json.hpp>
#include <string>

#include "backend/requests/JsonParser.h"

namespace server {

namespace json = boost::json;

/// A member of a record in the player's state; 0 and empty when it is missing.
std::int32_t NumberOf(const json::value& record, std::string_view member);
std::string TextOf(const json::value& record, std::string_view member);
/// A list in a section: ListOf(game.Section("jobs"), "Jobs"). Without a member the section is the list.
json::array ListOf(const json::value& section, std::string_view member = {});

template <class T>
json::value Json(const T& value) {
  return ToBackendJson(reflect::TypeOf<T>(), &value);
}

}  // namespace server
