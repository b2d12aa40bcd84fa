#pragma once
#include <string>
#include <string_view>

enum class IdentifierCase { Camel, Pascal, Underscore };

/// Gives members other names in the JSON.
class CustomPropertyNamesContractResolver {
 public:
  explicit CustomPropertyNamesContractResolver(IdentifierCase identifierCase) : Case(identifierCase) {}

  /// PlayerId: "playerId", "PlayerId" or "player_id".
  std::string ResolvePropertyName(std::string_view propertyName) const;
  /// URLValue: "urlValue".
  static std::string ToCamelCase(std::string_view text);

  IdentifierCase Case;
  bool PreserveUnderscores = true;

 private:
  static std::string ChangeToUnderScoreCase(std::string_view name);
  std::string ChangeCase(std::string_view name) const;
};
