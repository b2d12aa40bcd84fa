/*
 * Builds a promotion's text from its placement, start, end and multiplier, separated by
 * semicolons.
 */
#include "model/definitions/OfferWallPromotionDefinition.h"

#include <fmt/format.h>

std::string OfferWallPromotionDefinition::GetRepresentationString() const {
  return fmt::format("{};{};{};{}", Placement, PromotionStart.ToText(), PromotionEnd.ToText(), PromotionMultiplier);
}
