#pragma once
#include <vector>

#include "model/definitions/DefinitionBase.h"
#include "model/shop/ShopSessionData.h"
#include "model/values/IScheduled.h"
#include "model/values/ReferenceId.h"

class ShopSpecialOfferGroupData;
struct OfferSpecialDefinition;
struct OfferSpecialPackDefinition;
struct SpecialOfferMetadata;

/// A pack that the player can buy while its group is on offer.
struct SpecialOffer {
  Shared<SpecialOfferVO> OfferVo;  ///< the one in the group's session record
  engine::Ref<ShopSpecialOfferGroupData> GroupData;
  Row<OfferSpecialPackDefinition> Definition;

  std::int32_t DefinitionId() const { return OfferVo->DefinitionId; }
  std::int32_t PurchaseCount() const { return OfferVo->PurchaseCount; }
  /// Without meaning for a pack without limit.
  std::int32_t AvailableCount() const;
  bool IsAvailable() const;
  ::ReferenceId ReferenceId() const;
  std::string TrackingReferenceId() const { return ReferenceId().ToText(); }
};

namespace SpecialOfferExtensions {
/// Whether there is no such offer, or a part of it is missing.
bool IsNullOrEmpty(const Shared<SpecialOffer>& offer);
}  // namespace SpecialOfferExtensions

/// Packs that the server offers together for a while.
class ShopSpecialOfferGroupData : public engine::Lived,
                                  public IScheduled,
                                  public std::enable_shared_from_this<ShopSpecialOfferGroupData> {
 public:
  /// Brings the record's packs into the order of the definition; packs that it does not list go.
  ShopSpecialOfferGroupData(Shared<ShopSpecialOfferGroupSessionData> session, Row<OfferSpecialDefinition> definition,
                            const std::vector<Row<OfferSpecialPackDefinition>>& packDefinitions);

  const Shared<ShopSpecialOfferGroupSessionData> Session;
  const Row<OfferSpecialDefinition> Definition;
  std::vector<Shared<SpecialOffer>> SpecialOffers;

  ::Availability Availability() const override {
    return {DateTime::MinValue(), Session->AvailableFrom, Session->ExpireAt, Session->ExpireAt};
  }
  const SpecialOfferMetadata& Metadata() const;
  bool HaveBeenPresented() const { return Session->Presented; }
  void SetPresented() { Session->Presented = true; }
  /// Within its time, both ends excluded, and with a pack that is not sold out.
  bool IsGroupAvailableForPurchase(DateTime serverTime) const;
  /// None when the group has no such pack.
  Shared<SpecialOffer> GetPack(std::int32_t packId) const;
  std::string ToString() const;
};
