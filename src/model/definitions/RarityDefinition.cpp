/*
 * Turns the stored hex strings into colours. A lighter or darker shade that the row does not give
 * is derived from the background colour, with 0.4 as the amount.
 */
#include "model/definitions/RarityDefinition.h"

#include "utils/colors/ColorExtensions.h"
#include "utils/colors/ColorUtils.h"

engine::Color RarityDefinition::UiBackgroundColor() const {
  return ColorUtils::FromHexStringOrWhite(UiBackgroundColorString);
}

engine::Color RarityDefinition::UiLighterColor() const {
  return ColorUtils::FromHexString(UiLighterColorString, ColorExtensions::Lighten(UiBackgroundColor(), 0.4f));
}

engine::Color RarityDefinition::UiDarkerColor() const {
  return ColorUtils::FromHexString(UiDarkerColorString, ColorExtensions::Darken(UiBackgroundColor(), 0.4f));
}
