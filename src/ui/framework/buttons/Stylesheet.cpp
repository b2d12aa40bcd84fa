/*
 * Resolves a style name by a backward search, then by a forward search for a default, and returns
 * a copy, so changing the result's own fields leaves the sheet as it was.
 */
#include "ui/framework/buttons/Stylesheet.h"

ButtonStyle Stylesheet::GetStyle(const std::string& name) const {
  if (_buttonStyles.empty()) {
    Log::Error("No style is available for type 'ButtonStyle' with name '" + name + "'.");
    return {};
  }
  const auto named = std::ranges::find(_buttonStyles.rbegin(), _buttonStyles.rend(), name, &ButtonStyle::Name);
  if (named != _buttonStyles.rend()) return *named;
  const auto usual = std::ranges::find_if(_buttonStyles, &ButtonStyle::IsDefault);
  return usual != _buttonStyles.end() ? *usual : _buttonStyles.front();
}
