/*
 * Rewrites identifiers letter by letter into the chosen case. Only ASCII letters change, whatever
 * the locale.
 */
#include "backend/requests/CustomPropertyNamesContractResolver.h"

namespace {
bool IsLower(char letter) { return letter >= 'a' && letter <= 'z'; }
bool IsUpper(char letter) { return letter >= 'A' && letter <= 'Z'; }
char Lower(char letter) { return IsUpper(letter) ? static_cast<char>(letter + ('a' - 'A')) : letter; }
char Upper(char letter) { return IsLower(letter) ? static_cast<char>(letter - ('a' - 'A')) : letter; }
}  // namespace

std::string CustomPropertyNamesContractResolver::ResolvePropertyName(std::string_view propertyName) const {
  return Case == IdentifierCase::Underscore ? ChangeToUnderScoreCase(propertyName) : ChangeCase(propertyName);
}

std::string CustomPropertyNamesContractResolver::ChangeToUnderScoreCase(std::string_view name) {
  std::string text;
  bool hasSeenLower = false;
  for (const char letter : name) {
    if (IsLower(letter)) {
      hasSeenLower = true;
    } else if (hasSeenLower) {
      // Once a lower-case letter has passed, each character that is not one gets an underscore:
      // "PlayerId" gives "player_id", but "PlayerID" gives "player_i_d".
      text += '_';
    }
    text += Lower(letter);
  }
  return text;
}

std::string CustomPropertyNamesContractResolver::ChangeCase(std::string_view name) const {
  std::string text;
  bool isNextUpper = Case == IdentifierCase::Pascal;
  char previous = '\0';
  for (const char letter : name) {
    if (letter == '_') {
      if (PreserveUnderscores) text += letter;
      // The next letter becomes a capital even if the underscore is kept: in camel case
      // "player_id" gives "player_Id", or "playerId" without PreserveUnderscores.
      isNextUpper = true;
    } else {
      // A capital survives only after a lower-case letter, so "PlayerID" becomes "playerId" in
      // camel case.
      text += isNextUpper ? Upper(letter) : IsLower(previous) ? letter : Lower(letter);
      isNextUpper = false;
    }
    previous = letter;
  }
  return text;
}

std::string CustomPropertyNamesContractResolver::ToCamelCase(std::string_view text) {
  std::string result(text);
  if (text.empty() || !IsUpper(text.front())) return result;
  for (std::size_t i = 0; i < text.size(); ++i) {
    // Stops at the capital that begins the next word: in "URLValue" the V is followed by "a", so
    // only "URL" is lowered. A name all in capitals is lowered to its end.
    if (i > 0 && i + 1 < text.size() && !IsUpper(text[i + 1])) break;
    result[i] = Lower(text[i]);
  }
  return result;
}
