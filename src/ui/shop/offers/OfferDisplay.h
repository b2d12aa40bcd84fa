#pragma once
#include <vector>

#include "engine/time/DateTime.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/values/Availability.h"

class PresentationContext;
struct OfferSpecialPackDefinition;
struct SpecialOffer;

/// What the cards and popups of offers write alike. A text or image that a template leaves out is skipped.
namespace OfferDisplay {

using Label = engine::Ref<engine::Text>;

/// "Left: 2", or "Unlimited".
std::string Availability(std::int32_t remaining, bool isUnlimited);
std::string Availability(const SpecialOffer& offer);
/// The amount, and beside it, struck through, what was asked before it was reduced.
std::string Price(const OfferSpecialPackDefinition& pack);

void SetText(const Label& label, const std::string& text);
/// Developers see the id of the row behind it.
void SetTitle(const Label& label, const std::string& text, std::int32_t id, const PresentationContext& context);
/// Once the time is over, the text stays as it is.
void ShowTimeLeft(const Label& label, DateTime expiresAt, const PresentationContext& context);
void ShowTimeLeftOrExpired(const Label& label, DateTime expiresAt, const PresentationContext& context);
/// Hidden when no picture is named.
void ShowPicture(const engine::Ref<engine::Image>& image, const std::string& spriteId,
                 const PresentationContext& context);

template <class Graphic>
void Tint(const std::vector<engine::Ref<Graphic>>& graphics, const engine::Color& color) {
  for (const engine::Ref<Graphic>& graphic : graphics) {
    if (graphic) graphic->Color = color;
  }
}

}  // namespace OfferDisplay
