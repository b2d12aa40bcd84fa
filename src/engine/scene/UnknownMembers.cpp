/*
 * Walks a JSON document and its reflected type side by side and lists the members for which a
 * record has no field. Collect carries the place along as text, adding an index or a member name
 * at each step down.
 */
#include "engine/scene/UnknownMembers.h"

#include <boost/json.hpp>

namespace engine {
namespace {

using Unknown = std::vector<std::string>;

void Collect(const boost::json::value& document, const reflect::Type& type, const std::string& place,
             Unknown& unknown) {
  if (type.Kind == reflect::Kind::Optional) return Collect(document, type.Optional.Element(), place, unknown);
  if (type.Kind == reflect::Kind::List && document.is_array()) {
    std::size_t index = 0;
    for (const boost::json::value& item : document.get_array())
      Collect(item, type.List.Element(), place + "[" + std::to_string(index++) + "]", unknown);
  }
  if (!document.is_object()) return;
  for (const boost::json::key_value_pair& member : document.get_object()) {
    const std::string name = (place.empty() ? "" : place + ".") + std::string(member.key());
    // A map's keys are data, so none of them is unknown; only the values are checked.
    if (type.Kind == reflect::Kind::Map) Collect(member.value(), type.Map.Mapped(), name, unknown);
    if (type.Kind != reflect::Kind::Record) continue;
    const reflect::Field* field = type.FindField(member.key());
    if (field == nullptr) {
      // The search stops here: what lies inside an unknown member is not listed as well.
      unknown.push_back(name);
    } else {
      Collect(member.value(), field->Type(), name, unknown);
    }
  }
}

}  // namespace

std::vector<std::string> UnknownMembers(const boost::json::value& document, const reflect::Type& type,
                                        const std::string& place) {
  std::vector<std::string> unknown;
  Collect(document, type, place, unknown);
  return unknown;
}

}  // namespace engine
