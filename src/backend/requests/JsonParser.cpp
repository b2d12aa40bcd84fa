/*
 * Converts between records and JSON text, guided by the reflected type. JsonParserPolymorph goes
 * through a JSON tree when it has a resolver: writing renames the members after the tree is built,
 * reading renames them back before the record is filled. ToBackendJson builds the tree for the
 * game server, and JsonParser passes straight through to the reflect library.
 */
#include "backend/requests/JsonParser.h"

#include <boost/json.hpp>

#include "reflect/Json.h"

namespace {

using Rename = reflect::FunctionRef<std::pair<std::string, std::string>(std::string_view field)>;

/// Gives the members of every record in the document another name: from the first to the second.
void RenameMembers(boost::json::value& document, const reflect::Type& type, Rename rename) {
  // Walks type and document together. Where their shapes differ, as with null for an optional
  // record, the value stays as it is.
  if (type.Kind == reflect::Kind::Optional) return RenameMembers(document, type.Optional.Element(), rename);
  if (type.Kind == reflect::Kind::List && document.is_array()) {
    for (boost::json::value& item : document.get_array()) RenameMembers(item, type.List.Element(), rename);
  } else if (type.Kind == reflect::Kind::Map && document.is_object()) {
    // The keys of a map are data, not field names, so only its values are visited.
    for (auto& [key, item] : document.get_object()) RenameMembers(item, type.Map.Mapped(), rename);
  } else if (type.Kind == reflect::Kind::Record && document.is_object()) {
    boost::json::object renamed;
    for (const reflect::Field& field : type.Fields) {
      const auto [from, to] = rename(field.Name);
      boost::json::value* member = document.get_object().if_contains(from);
      // The object is rebuilt from the fields of the type, so members that the type does not know
      // are dropped and absent ones stay absent.
      if (member == nullptr) continue;
      RenameMembers(*member, field.Type(), rename);
      renamed[to] = std::move(*member);
    }
    document = std::move(renamed);
  }
}

}  // namespace

void JsonParserPolymorph::DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const {
  if (!_names) return reflect::ReadJson(value, type, target);
  boost::json::value document = reflect::ParseJson(value);
  RenameMembers(document, type, [this](std::string_view field) {
    // Reading goes from the outside name to the field's: with underscores, "player_id" becomes
    // "PlayerId". SerializeObject passes the same pair the other way round.
    return std::pair(_names->ResolvePropertyName(field), std::string(field));
  });
  reflect::ReadJson(document, type, target);
}

std::string JsonParserPolymorph::SerializeObject(const reflect::Type& type, const void* value) const {
  boost::json::value document = ToBackendJson(type, value);
  if (_names) {
    RenameMembers(document, type, [this](std::string_view field) {
      return std::pair(std::string(field), _names->ResolvePropertyName(field));
    });
  }
  return reflect::ToText(document);
}

void JsonParser::DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const {
  reflect::ReadJson(value, type, target);
}

std::string JsonParser::SerializeObject(const reflect::Type& type, const void* value) const {
  return reflect::WriteJson(type, value);
}

boost::json::value ToBackendJson(const reflect::Type& type, const void* value) {
  return reflect::ToJson(type, value, [](const reflect::Type& coded, const void* item) {
    // Only DateTime is treated specially; other coded types keep their own text.
    if (coded.Id != typeid(DateTime)) return coded.Code.ToText(item);
    return WholeSeconds(*static_cast<const DateTime*>(item)).ToText();
  });
}

// Cuts the fraction off instead of rounding: 12.7 s becomes 12 s.
DateTime WholeSeconds(DateTime time) { return DateTime(time.Ticks() - time.Ticks() % TimeSpan::TicksPerSecond); }
