#pragma once
#include <algorithm>
#include <cctype>
#include <string>

/// For the names of assets, which are ASCII.
namespace Search {

inline std::string Folded(std::string text) {
  std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return text;
}

/// In any case of letters; an empty text matches all.
inline bool Matches(const std::string& name, const std::string& text) {
  return Folded(name).find(Folded(text)) != std::string::npos;
}

}  // namespace Search
