#include "backend/requests/JsonParser.h"

#include <boost/json.hpp>

#include "reflect/Json.h"

void JsonParserPolymorph::DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const {
  reflect::ReadJson(value, type, target);
}

std::string JsonParserPolymorph::SerializeObject(const reflect::Type& type, const void* value) const {
  return reflect::ToText(ToBackendJson(type, value));
}

void JsonParser::DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const {
  reflect::ReadJson(value, type, target);
}

std::string JsonParser::SerializeObject(const reflect::Type& type, const void* value) const {
  return reflect::WriteJson(type, value);
}

boost::json::value ToBackendJson(const reflect::Type& type, const void* value) {
  return reflect::ToJson(type, value, [](const reflect::Type& coded, const void* item) {
    if (coded.Id != typeid(DateTime)) return coded.Code.ToText(item);
    return WholeSeconds(*static_cast<const DateTime*>(item)).ToText();
  });
}

DateTime WholeSeconds(DateTime time) { return DateTime(time.Ticks() - time.Ticks() % TimeSpan::TicksPerSecond); }
