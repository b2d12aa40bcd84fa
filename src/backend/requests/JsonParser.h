#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "backend/requests/CustomPropertyNamesContractResolver.h"
#include "engine/time/DateTime.h"
#include "reflect/Type.h"

class IJsonParser {
 public:
  virtual ~IJsonParser() = default;
  /// Throws reflect::JsonError.
  virtual void DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const = 0;
  virtual std::string SerializeObject(const reflect::Type& type, const void* value) const = 0;

  template <class T>
  T DeserializeObject(std::string_view value) const {
    T result{};
    DeserializeObject(value, reflect::TypeOf<T>(), &result);
    return result;
  }
  template <class T>
  std::string SerializeObject(const T& value) const {
    return SerializeObject(reflect::TypeOf<T>(), &value);
  }
};

/// The JSON of the game server: instants in whole seconds. Members have the names of their fields, or those that a
/// resolver makes of them.
class JsonParserPolymorph final : public IJsonParser {
 public:
  JsonParserPolymorph() = default;
  explicit JsonParserPolymorph(CustomPropertyNamesContractResolver names) : _names(names) {}

  using IJsonParser::DeserializeObject;
  using IJsonParser::SerializeObject;
  void DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const override;
  std::string SerializeObject(const reflect::Type& type, const void* value) const override;

 private:
  std::optional<CustomPropertyNamesContractResolver> _names;
};

/// JSON as the rest of the program writes it: instants to 100 ns.
class JsonParser final : public IJsonParser {
 public:
  using IJsonParser::DeserializeObject;
  using IJsonParser::SerializeObject;
  void DeserializeObject(std::string_view value, const reflect::Type& type, void* target) const override;
  std::string SerializeObject(const reflect::Type& type, const void* value) const override;
};

/// The record as the game server reads it.
boost::json::value ToBackendJson(const reflect::Type& type, const void* value);

DateTime WholeSeconds(DateTime time);
