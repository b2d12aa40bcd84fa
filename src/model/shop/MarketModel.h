#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/RewardVO.h"
#include "reflect/OrderedMap.h"

struct MarketDefinition;
struct MarketOfferPresentationDefinition;

struct MarketOfferSessionData {
  std::int32_t Slot = 0;
  std::int32_t PresentationId = 0;
  ArticleVO Price;
  RewardVO Reward;
  DateTime AvailableFrom;
  std::int32_t AvailabilityCount = 0;  ///< -1: without limit
  std::int32_t PurchasedCount = 0;
};
BOOST_DESCRIBE_STRUCT(MarketOfferSessionData, (),
                      (Slot, PresentationId, Price, Reward, AvailableFrom, AvailabilityCount, PurchasedCount))

struct MarketSessionData {
  std::string Id;
  std::int32_t DefinitionId = 0;
  DateTime AvailableFrom;
  DateTime AvailableTo;  ///< the smallest instant: no end
  DateTime ExpiresAt;    ///< likewise
  std::vector<Shared<MarketOfferSessionData>> Offers;
};
BOOST_DESCRIBE_STRUCT(MarketSessionData, (), (Id, DefinitionId, AvailableFrom, AvailableTo, ExpiresAt, Offers))

struct MarketsSessionData {
  std::vector<Shared<MarketSessionData>> Markets;
};
BOOST_DESCRIBE_STRUCT(MarketsSessionData, (), (Markets))

class MarketData;

/// One slot of a market.
class MarketOfferData {
 public:
  engine::Ref<MarketData> Market;
  Row<MarketOfferPresentationDefinition> PresentationDefinition;  ///< none when the game data lacks it
  Shared<MarketOfferSessionData> Session;

  std::int32_t Slot() const { return Session->Slot; }
  const ArticleVO& Price() const { return Session->Price; }
  const RewardVO& Reward() const { return Session->Reward; }
  DateTime AvailableFrom() const { return Session->AvailableFrom; }
  std::int32_t AvailabilityCount() const { return Session->AvailabilityCount; }
  std::int32_t PurchasedCount() const { return Session->PurchasedCount; }
  std::int32_t CurrentlyAvailableCount() const { return AvailabilityCount() - PurchasedCount(); }
  bool IsLimited() const { return AvailabilityCount() != -1; }
  bool IsPurchasable() const { return !IsLimited() || PurchasedCount() < AvailabilityCount(); }
  /// Purchases without limit are not counted.
  void Purchase() {
    if (PurchasedCount() < AvailabilityCount()) ++Session->PurchasedCount;
  }
};

/// Offers that the server has made for a while, with a limit on all purchases together.
class MarketData : public engine::Lived {
 public:
  /// Throws when the market has no definition.
  MarketData(Shared<MarketSessionData> session, const Definitions& definitions);

  const Shared<MarketSessionData> Session;
  const Row<MarketDefinition> Definition;
  std::vector<Shared<MarketOfferData>> Offers;

  const std::string& Id() const { return Session->Id; }
  DateTime AvailableFrom() const { return Session->AvailableFrom; }
  /// The largest instant when there is no end.
  DateTime AvailableTo() const { return EndOf(Session->AvailableTo); }
  DateTime ExpiresAt() const { return EndOf(Session->ExpiresAt); }
  bool IsAvailable(DateTime time) const { return AvailableFrom() <= time && time < AvailableTo(); }
  bool HasExpired(DateTime time) const { return ExpiresAt() <= time; }
  bool IsSoldOut() const;
  /// The first with this slot, or none.
  Shared<MarketOfferData> GetOffer(std::int32_t slot) const;
  /// The server has been asked for the next one.
  bool RefreshRequested() const { return _refreshRequested; }
  void RequestRefresh() { _refreshRequested = true; }

 private:
  static DateTime EndOf(DateTime sent) { return sent == DateTime::MinValue() ? DateTime::MaxValue() : sent; }

  bool _refreshRequested = false;
};

class IMarketModel : public IReadOnlyModel {
 public:
  virtual Shared<MarketData> GetById(const std::string& id) const = 0;
};

class MarketModel : public ModelOf<MarketsSessionData>, public IMarketModel {
 public:
  /// All of them come with the next frame.
  struct OnMarketChanged : IEvent {
    std::string MarketId;
  };
  struct OnMarketOfferPurchased : IEvent {
    std::string MarketId;
    std::int32_t Slot = 0;
  };
  struct OnMarketSoldOut : IEvent {
    std::string MarketId;
  };

  void Init() override;
  /// Counts the purchase; the command pays for it.
  void PurchaseOffer(const std::string& marketId, std::int32_t slot);
  /// Adds the market, or puts it in the place of the one with its id.
  void Update(const Shared<MarketSessionData>& session);

  Shared<MarketData> GetById(const std::string& id) const override;

 private:
  void StoreData() override;

  reflect::OrderedMap<std::string, Shared<MarketData>> _markets;
};

struct PurchaseMarketOfferData {
  std::string MarketId;
  std::int32_t Slot = 0;
};
BOOST_DESCRIBE_STRUCT(PurchaseMarketOfferData, (), (MarketId, Slot))

struct PurchaseMarketOfferWithVideoData {
  std::string MarketId;
  std::int32_t Slot = 0;
  DateTime PurchasedAt;  ///< for the server
};
BOOST_DESCRIBE_STRUCT(PurchaseMarketOfferWithVideoData, (), (MarketId, Slot, PurchasedAt))

struct RefreshMarketData {
  std::string MarketId;
};
BOOST_DESCRIBE_STRUCT(RefreshMarketData, (), (MarketId))
