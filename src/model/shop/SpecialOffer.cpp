#include "model/shop/SpecialOffer.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"

std::int32_t SpecialOffer::AvailableCount() const { return Definition->AvailableCount - PurchaseCount(); }

bool SpecialOffer::IsAvailable() const { return Definition && Definition->IsAvailable(PurchaseCount()); }

::ReferenceId SpecialOffer::ReferenceId() const {
  return {std::string(OfferSpecialPackDefinition::ShopReferenceIdTableName), DefinitionId(),
          Definition->InAppPurchaseId, GroupData->Session->DefinitionId};
}

bool SpecialOfferExtensions::IsNullOrEmpty(const Shared<SpecialOffer>& offer) {
  return !offer || !offer->OfferVo || !offer->GroupData || !offer->Definition;
}

ShopSpecialOfferGroupData::ShopSpecialOfferGroupData(Shared<ShopSpecialOfferGroupSessionData> session,
                                                     Row<OfferSpecialDefinition> definition,
                                                     std::span<const Row<OfferSpecialPackDefinition>> packDefinitions)
    : Session(std::move(session)), Definition(std::move(definition)) {
  const std::vector<Shared<SpecialOfferVO>> sent = std::exchange(Session->SpecialOfferPacks, {});
  for (const std::int32_t packId : Definition->OfferSpecialPackIds()) {
    std::ranges::copy_if(sent, std::back_inserter(Session->SpecialOfferPacks),
                         [&](const auto& pack) { return pack->DefinitionId == packId; });
  }
  for (const Shared<SpecialOfferVO>& pack : Session->SpecialOfferPacks) {
    const auto row =
        std::ranges::find_if(packDefinitions, [&](const auto& item) { return item->Id == pack->DefinitionId; });
    const bool isKnown = row != packDefinitions.end();
    if (!isKnown) Log::Error(fmt::format("Could not find {} for {}", "OfferSpecialPackDefinition", pack->DefinitionId));
    SpecialOffers.push_back(
        MakeShared<SpecialOffer>(SpecialOffer{pack, this, isKnown ? *row : Row<OfferSpecialPackDefinition>()}));
  }
}

const SpecialOfferMetadata& ShopSpecialOfferGroupData::Metadata() const { return Definition->Metadata(); }

bool ShopSpecialOfferGroupData::IsGroupAvailableForPurchase(DateTime serverTime) const {
  return Session->AvailableFrom < serverTime && serverTime < Session->ExpireAt &&
         std::ranges::any_of(SpecialOffers, [](const auto& pack) { return pack->IsAvailable(); });
}

Shared<SpecialOffer> ShopSpecialOfferGroupData::GetPack(std::int32_t packId) const {
  const auto found =
      std::ranges::find_if(SpecialOffers, [&](const auto& pack) { return pack->DefinitionId() == packId; });
  return found == SpecialOffers.end() ? nullptr : *found;
}

std::string ShopSpecialOfferGroupData::ToString() const {
  return fmt::format("SO group id={} pack_count={} expire_at={}", Session->DefinitionId,
                     Session->SpecialOfferPacks.size(), Session->ExpireAt.ToText());
}
