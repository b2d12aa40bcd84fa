#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/values/ItemType.h"

class PresentationContext;
struct OfferContainerDefinition;
struct SpecialOffer;

namespace ShopOfferUtils {

/// The price, or the time until the offer is back. Nothing without a label.
void RefreshPriceText(const engine::Ref<engine::Text>& label, const OfferContainerDefinition& offer,
                      const PresentationContext& context);
bool IsFreeInTutorial(const OfferContainerDefinition& offer, const PresentationContext& context);
/// Shown while the offer can be bought for articles. Nothing without an icon.
void RefreshPriceArticleIcon(const engine::Ref<engine::Image>& icon, const OfferContainerDefinition& offer,
                             const PresentationContext& context);
/// Among the factory offers that are available now; may be none.
Shared<SpecialOffer> GetFirstSpecialOfferFor(ItemType type, std::int32_t value, const PresentationContext& context);

}  // namespace ShopOfferUtils
