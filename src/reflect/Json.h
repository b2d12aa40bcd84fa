#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

#include "reflect/Type.h"

/// JSON in and out of any described type.
/// In: an absent member and a null keep the default, an unknown member is ignored, a wrong type throws. Enumerations
/// come as numbers or names.
/// Out: members in declared order, empty optionals left out, enumerations as numbers.
namespace reflect {

/// Its message names the place: "Trains[3].Route.ArrivalTime: expected an instant, found a number".
class JsonError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Gives a value with a text form of its own (see Kind::Coded) another text.
using WriteCoded = FunctionRef<std::string(const Type& type, const void* value)>;

void ReadJson(std::string_view text, const Type& type, void* target);
void ReadJson(const boost::json::value& json, const Type& type, void* target);
void ReadJson(const boost::json::value& json, const Type& type, void* target, ReadReference readReference);
/// Parses a document; throws JsonError.
boost::json::value ParseJson(std::string_view text);
std::string WriteJson(const Type& type, const void* value);
boost::json::value ToJson(const Type& type, const void* value);
boost::json::value ToJson(const Type& type, const void* value, WriteCoded writeCoded);

/// The text of a document: short numbers, members as they stand.
std::string ToText(const boost::json::value& json);
/// For files that people read.
std::string ToIndentedText(const boost::json::value& json);

template <class T>
T FromJson(std::string_view text) {
  T result{};
  ReadJson(text, TypeOf<T>(), &result);
  return result;
}

template <class T, std::same_as<boost::json::value> Json>
T FromJson(const Json& json) {
  T result{};
  ReadJson(json, TypeOf<T>(), &result);
  return result;
}

template <class T>
std::string WriteJson(const T& value) {
  return WriteJson(TypeOf<T>(), &value);
}

}  // namespace reflect
