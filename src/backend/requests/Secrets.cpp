/*
 * Finds secret texts by the name of the member that holds them. One path walks the typed record
 * and hands such texts to the logger to hide; the other turns the record into JSON and masks the
 * values there. Both use the same list of names, so a new kind of secret has to be added to it.
 */
#include "backend/requests/Secrets.h"

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "engine/log/Logger.h"
#include "reflect/Json.h"

namespace {

bool IsSecret(std::string_view member) {
  return member == "Identity" || member == "Credentials" || member == "Token" || member == "GameAccessToken" ||
         member.ends_with("RememberMeToken");
}

void Mask(boost::json::value& json) {
  if (boost::json::array* array = json.if_array()) {
    for (boost::json::value& item : *array) Mask(item);
  } else if (boost::json::object* object = json.if_object()) {
    for (auto& [name, value] : *object) {
      if (IsSecret(name)) {
        // The whole value goes, even an object or a list, and nothing below it is visited.
        value = "***";
      } else {
        Mask(value);
      }
    }
  }
}

}  // namespace

bool HideSecrets(const reflect::Type& type, const void* value) {
  if (type.Kind == reflect::Kind::Optional) {
    const void* held = type.Optional.Get(value);
    return held != nullptr && HideSecrets(type.Optional.Element(), held);
  }
  bool found = false;
  for (const reflect::Field& field : type.Fields) {
    const reflect::Type& fieldType = field.Type();
    const void* address = field.AddressIn(value);
    if (!IsSecret(field.Name)) {
      // With |= the call is made even after a first find, so the texts of later fields are hidden
      // too.
      found |= HideSecrets(fieldType, address);
      continue;
    }
    // Set before the text is looked at: a secret field that holds nothing still counts as a place
    // for one.
    found = true;
    const bool mayBeNone = fieldType.Kind == reflect::Kind::Optional;
    const reflect::Type& textType = mayBeNone ? fieldType.Optional.Element() : fieldType;
    const void* text = mayBeNone ? fieldType.Optional.Get(address) : address;
    if (textType.Kind == reflect::Kind::Text && text != nullptr) {
      engine::Logger::Hide(*static_cast<const std::string*>(text));
    }
  }
  return found;
}

std::string MaskedJson(const reflect::Type& type, const void* value) {
  // A text is taken to be JSON already and is parsed instead of being written as one JSON string.
  boost::json::value json = type.Kind == reflect::Kind::Text
                                ? reflect::ParseJson(*static_cast<const std::string*>(value))
                                : ToBackendJson(type, value);
  Mask(json);
  return reflect::ToText(json);
}
