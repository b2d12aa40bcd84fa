#include "ui/framework/buttons/Stylesheet.h"

ButtonStyle Stylesheet::GetStyle(const std::string& name) const {
  if (ButtonStyles.empty()) {
    Log::Error("No style is available for type 'ButtonStyle' with name '" + name + "'.");
    return {};
  }
  const auto named = std::ranges::find(ButtonStyles.rbegin(), ButtonStyles.rend(), name, &ButtonStyle::Name);
  if (named != ButtonStyles.rend()) return *named;
  const auto usual = std::ranges::find_if(ButtonStyles, &ButtonStyle::IsDefault);
  return usual != ButtonStyles.end() ? *usual : ButtonStyles.front();
}
