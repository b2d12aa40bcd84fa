/*
 * Ties the packs of a special offer group to their definitions and answers whether they can be
 * bought. The group's constructor sorts the packs of the session record and wraps each in a
 * SpecialOffer, which holds the pack's record, the group and the definition row together. Purchase
 * counts are read from that shared record at each question, so the answers follow it.
 */
#include "model/shop/SpecialOffer.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/core/Records.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"

// Needs a Definition; with a limit of 5 and 2 purchases, 3 are left.
std::int32_t SpecialOffer::AvailableCount() const { return Definition->AvailableCount - PurchaseCount(); }

// A pack without its definition row is not available, and so cannot make its group available
// either.
bool SpecialOffer::IsAvailable() const { return Definition && Definition->IsAvailable(PurchaseCount()); }

::ReferenceId SpecialOffer::ReferenceId() const {
  return {std::string(OfferSpecialPackDefinition::ShopReferenceIdTableName), DefinitionId(),
          Definition->InAppPurchaseId, GroupData->Session->DefinitionId};
}

bool SpecialOfferExtensions::IsNullOrEmpty(const Shared<SpecialOffer>& offer) {
  return !offer || !offer->OfferVo || !offer->GroupData || !offer->Definition;
}

ShopSpecialOfferGroupData::ShopSpecialOfferGroupData(
    Shared<ShopSpecialOfferGroupSessionData> session, Row<OfferSpecialDefinition> definition,
    const std::vector<Row<OfferSpecialPackDefinition>>& packDefinitions)
    : Session(std::move(session)), Definition(std::move(definition)) {
  // The session record itself is emptied and refilled: sent packs 7, 5, 9 against listed ids 5, 7
  // leave 5, 7 in it.
  const std::vector<Shared<SpecialOfferVO>> sent = std::exchange(Session->SpecialOfferPacks, {});
  for (const std::int32_t packId : Definition->OfferSpecialPackIds()) {
    std::ranges::move(FindAll(sent, [&](const SpecialOfferVO& pack) { return pack.DefinitionId == packId; }),
                      std::back_inserter(Session->SpecialOfferPacks));
  }
  for (const Shared<SpecialOfferVO>& pack : Session->SpecialOfferPacks) {
    const auto row = FindFirst(packDefinitions, [&](const auto& item) { return item.Id == pack->DefinitionId; });
    // The pack still joins the list without its row, so users of SpecialOffers have to expect an
    // empty Definition.
    if (!row) Log::Error(fmt::format("Could not find {} for {}", "OfferSpecialPackDefinition", pack->DefinitionId));
    SpecialOffers.push_back(MakeShared<SpecialOffer>(SpecialOffer{pack, this, row}));
  }
}

const SpecialOfferMetadata& ShopSpecialOfferGroupData::Metadata() const { return Definition->Metadata(); }

bool ShopSpecialOfferGroupData::IsGroupAvailableForPurchase(DateTime serverTime) const {
  return Session->AvailableFrom < serverTime && serverTime < Session->ExpireAt &&
         std::ranges::any_of(SpecialOffers, [](const auto& pack) { return pack->IsAvailable(); });
}

Shared<SpecialOffer> ShopSpecialOfferGroupData::GetPack(std::int32_t packId) const {
  return FindFirst(SpecialOffers, [&](const SpecialOffer& pack) { return pack.DefinitionId() == packId; });
}

std::string ShopSpecialOfferGroupData::ToString() const {
  return fmt::format("SO group id={} pack_count={} expire_at={}", Session->DefinitionId,
                     Session->SpecialOfferPacks.size(), Session->ExpireAt.ToText());
}
