#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/shop/SpecialOffer.h"

class IPlayerMemory;
struct ContainerDefinition;
struct OfferContainerDefinition;
struct OfferGoldDefinition;

using OfferContainerList = std::vector<Row<OfferContainerDefinition>>;
using SpecialOfferGroupList = std::vector<Shared<ShopSpecialOfferGroupData>>;

class IShopModel : public IReadOnlyModel {
 public:
  virtual OfferContainerList GetAvailableOfferContainerDefinitions(DateTime serverTime) const = 0;
  virtual SpecialOfferGroupList GetAvailableSpecialOfferGroups(DateTime serverTime) const = 0;
  /// Neither sold out nor cooling down.
  virtual bool IsOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const = 0;
  virtual TimeSpan GetRemainingTimeToOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const = 0;
  virtual const Shared<ShopDailyOfferSessionData>& GetDailyOffer() const = 0;
  /// Until the next start; the server does not hear of it.
  virtual void MarkDailyOfferAsSeen() = 0;
  /// Later regions give more gold, train parts and city currency.
  virtual RewardVO ScaleRewardArticlesByPlayerRegion(const RewardVO& reward) const = 0;
  /// Offers of the same containers are versions of one: of each, the one that can be bought first.
  virtual OfferContainerList GetMostSuitableContainersPerOffer() const = 0;
  /// The same for one list of containers, as the game data writes it; none when nothing offers them.
  virtual Row<OfferContainerDefinition> GetMostSuitableContainerPerOffer(const std::string& contentOffer) const = 0;
  virtual std::int32_t CalculateGoldFromOffer(const OfferGoldDefinition& offer) const = 0;
  /// The most train parts of each rarity, Common first.
  virtual std::vector<std::int32_t> CalculateContainerPartsCount(const ContainerDefinition& container) const = 0;
  virtual bool HasOfferWallBeenClaimed(const std::string& id) const = 0;

  virtual std::int32_t CountPurchasableOffers(const IPlayerMemory& memory) const = 0;
  virtual std::int32_t CountDailyOfferItems(const IPlayerMemory& memory) const = 0;
  virtual std::int32_t CountSpecialOfferGroups() const = 0;
  virtual std::int32_t CountTemporaryDispatchers() const = 0;
  virtual std::int32_t CountOfferWallPromotions(const IPlayerMemory& memory) const = 0;
  virtual std::int32_t CountPermanentDispatchers() const = 0;
  /// All of them but the permanent dispatcher.
  virtual std::int32_t CountAllShopItems(const IPlayerMemory& memory) const = 0;

  /// When it stops cooling down; the smallest instant when it does not cool down.
  virtual DateTime GetOfferContainerAvailableFrom(const OfferContainerDefinition& definition) const = 0;
  virtual std::vector<std::string> GetPurchasableOffersId() const = 0;
  virtual Shared<ShopSpecialOfferGroupData> GetSpecialOfferById(std::int32_t offerId) const = 0;
  virtual bool IsSpecialOfferPurchased(std::int32_t offerId, std::int32_t packId) const = 0;
  /// The special offer that unlocks a destination at a location of the map, or none; tells which destination.
  virtual Shared<SpecialOffer> FindOfferForLocation(std::int32_t locationId, std::int32_t& destinationId) const = 0;
};

/// What the shop offers to this player, and what they have bought there.
class ShopModel : public ModelOf<ShopSessionData>, public IShopModel {
 public:
  struct OnDailyOfferReceivedEvent : IEvent {};
  struct OnDailyOfferPurchasedEvent : IEvent {
    std::int32_t Slot = 0;
  };
  struct OnSpecialOfferReceivedEvent : IEvent {
    Shared<ShopSpecialOfferGroupData> SpecialOffer;
  };
  struct OnSpecialOfferPurchasedEvent : IEvent {
    std::int32_t GroupId = 0;
    std::int32_t OfferId = 0;  ///< the pack
  };
  /// The shop's screens tell of it.
  struct OnShopCategoryVisitedEvent : IEvent {
    std::int32_t CategoryId = 0;
  };

  void Init() override;

  void SetDailyOffer(const Shared<ShopDailyOfferSessionData>& dailyOffer);
  bool IsDailyOfferExpired(DateTime serverTime) const { return Data->DailyOffer->IsExpired(serverTime); }
  /// In the place of an earlier group of the same id.
  void AddSpecialOfferGroup(const Shared<ShopSpecialOfferGroupSessionData>& session);
  void PurchaseSpecialOffer(std::int32_t groupId, std::int32_t packId);
  void OfferContainerBought(std::int32_t definitionId, DateTime serverTime);
  /// Throws when there is no such offer.
  Row<OfferContainerDefinition> GetOfferContainerDefinitionById(std::int32_t definitionId) const;
  /// None before the first purchase.
  Shared<ShopOfferContainerSessionData> GetOfferContainerDataById(std::int32_t definitionId) const;
  /// Those that the player can pay with keys now.
  OfferContainerList GetOfferContainers() const;

  OfferContainerList GetAvailableOfferContainerDefinitions(DateTime serverTime) const override;
  SpecialOfferGroupList GetAvailableSpecialOfferGroups(DateTime serverTime) const override;
  bool IsOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const override;
  TimeSpan GetRemainingTimeToOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const override;
  const Shared<ShopDailyOfferSessionData>& GetDailyOffer() const override { return Data->DailyOffer; }
  void MarkDailyOfferAsSeen() override { Data->DailyOffer->SeenByPlayer = true; }
  RewardVO ScaleRewardArticlesByPlayerRegion(const RewardVO& reward) const override;
  OfferContainerList GetMostSuitableContainersPerOffer() const override;
  Row<OfferContainerDefinition> GetMostSuitableContainerPerOffer(const std::string& contentOffer) const override;
  std::int32_t CalculateGoldFromOffer(const OfferGoldDefinition& offer) const override;
  std::vector<std::int32_t> CalculateContainerPartsCount(const ContainerDefinition& container) const override;
  bool HasOfferWallBeenClaimed(const std::string& id) const override;
  /// For the server: clients learn of it with their next start.
  void MarkOfferWallClaimed(const std::string& id) { Data->OfferWall.Claimed.push_back(id); }
  std::int32_t CountPurchasableOffers(const IPlayerMemory& memory) const override;
  std::int32_t CountDailyOfferItems(const IPlayerMemory& memory) const override;
  std::int32_t CountSpecialOfferGroups() const override;
  std::int32_t CountTemporaryDispatchers() const override;
  std::int32_t CountOfferWallPromotions(const IPlayerMemory& memory) const override;
  std::int32_t CountPermanentDispatchers() const override;
  std::int32_t CountAllShopItems(const IPlayerMemory& memory) const override;
  DateTime GetOfferContainerAvailableFrom(const OfferContainerDefinition& definition) const override;
  std::vector<std::string> GetPurchasableOffersId() const override;
  Shared<ShopSpecialOfferGroupData> GetSpecialOfferById(std::int32_t offerId) const override;
  bool IsSpecialOfferPurchased(std::int32_t offerId, std::int32_t packId) const override;
  Shared<SpecialOffer> FindOfferForLocation(std::int32_t locationId, std::int32_t& destinationId) const override;

 private:
  Shared<ShopSpecialOfferGroupData> MakeGroup(const Shared<ShopSpecialOfferGroupSessionData>& session) const;
  bool IsAvailable(const OfferContainerDefinition& offer, DateTime serverTime) const;
  TimeSpan GetRemainingCoolDown(const OfferContainerDefinition& offer, DateTime serverTime) const;
  /// The shortest cool-down; the first of equals.
  Row<OfferContainerDefinition> GetMostSuitableOffer(const OfferContainerList& offers) const;

  OfferContainerList _offerContainers;
  SpecialOfferGroupList _specialOfferGroups;
  SpecialOfferGroupList _replacedGroups;  ///< cards and windows may still show them
};
