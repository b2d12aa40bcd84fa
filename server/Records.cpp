/*
 * Reads members of JSON records so that a missing member, or one of another type, gives 0, an
 * empty text or an empty list instead of an error.
 */
#include "server/Records.h"

namespace server {

std::int32_t NumberOf(const json::value& record, std::string_view member) {
  const json::object* object = record.if_object();
  const json::value* value = object == nullptr ? nullptr : object->if_contains(member);
  // A number held as a double or as unsigned reads as 0 too.
  return value != nullptr && value->is_int64() ? static_cast<std::int32_t>(value->get_int64()) : 0;
}

std::string TextOf(const json::value& record, std::string_view member) {
  const json::object* object = record.if_object();
  const json::value* value = object == nullptr ? nullptr : object->if_contains(member);
  return value != nullptr && value->is_string() ? std::string(value->get_string()) : std::string();
}

// The list is a copy, so changing it does not change the section.
json::array ListOf(const json::value& section, std::string_view member) {
  if (member.empty()) return section.is_array() ? section.get_array() : json::array();
  const json::object* object = section.if_object();
  const json::value* list = object == nullptr ? nullptr : object->if_contains(member);
  return list != nullptr && list->is_array() ? list->get_array() : json::array();
}

}  // namespace server
