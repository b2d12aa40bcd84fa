/*
 * Makes up the session data that a special offer needs, so that its card can be shown from
 * definitions alone.
 */
#include "debug/offers/ShopOfferCreator.h"

Shared<ShopSpecialOfferGroupData> ShopOfferCreator::CreateShopOffer(
    const Row<OfferSpecialDefinition>& definition, const std::vector<Row<OfferSpecialPackDefinition>>& packs,
    DateTime time) {
  const auto session = MakeShared<ShopSpecialOfferGroupSessionData>();
  session->DefinitionId = definition->Id;
  session->AvailableFrom = time;
  session->ExpireAt = time + TimeSpan::FromDays(1);
  // One entry for each pack of the offer, in the definition's order, with nothing but its id
  // filled in.
  for (const std::int32_t id : definition->OfferSpecialPackIds()) {
    session->SpecialOfferPacks.push_back(MakeShared<SpecialOfferVO>(SpecialOfferVO{.DefinitionId = id}));
  }
  return MakeShared<ShopSpecialOfferGroupData>(session, definition, packs);
}
