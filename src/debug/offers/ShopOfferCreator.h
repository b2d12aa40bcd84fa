#pragma once
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"

namespace ShopOfferCreator {

/// A group of which the server knows nothing, on offer for a day from that time.
Shared<ShopSpecialOfferGroupData> CreateShopOffer(const Row<OfferSpecialDefinition>& definition,
                                                  const std::vector<Row<OfferSpecialPackDefinition>>& packs,
                                                  DateTime time);

}  // namespace ShopOfferCreator
