/*
 * Fills the named places of a text from a record, which is turned into a JSON object once and then
 * searched by name.
 */
#include "backend/localization/NamedPlaceholders.h"

#include <boost/json.hpp>

#include "reflect/Json.h"

std::string FillNames(std::string_view pattern, const reflect::Type& type, const void* record) {
  const boost::json::value fields = reflect::ToJson(type, record);
  std::string text;
  while (!pattern.empty()) {
    // Without a '{' open is the pattern's length, no '}' is found from there, and the rest is
    // added unchanged.
    const std::size_t open = std::min(pattern.find('{'), pattern.size());
    const std::size_t close = pattern.find('}', open);
    text += pattern.substr(0, open);
    pattern.remove_prefix(open);
    if (close == std::string_view::npos) return text += pattern;
    const std::string_view placeholder = pattern.substr(0, close - open + 1);
    // The braces are cut off: "{Count}" has 7 signs, its name the 5 from index 1.
    const boost::json::value* field = fields.as_object().if_contains(placeholder.substr(1, placeholder.size() - 2));
    if (field == nullptr) {
      text += placeholder;
    } else {
      text += field->is_string() ? std::string(field->get_string()) : reflect::ToText(*field);
    }
    pattern.remove_prefix(placeholder.size());
  }
  return text;
}
