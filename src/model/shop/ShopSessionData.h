/*
 * Holds the shop's session state as plain records, gathered in ShopSessionData: container
 * purchases, special offer groups, the daily offer and the claimed offer wall ids. List elements
 * other than those ids are shared pointers, so a lookup hands out the stored record and a change
 * to it is a change to the state. Each record names its members for Boost.Describe; a new member
 * must be added there too, or generic code will not see it.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/time/DateTime.h"
#include "model/core/Records.h"
#include "model/values/RewardVO.h"

/// How often, and when last, the player bought an offer of containers.
struct ShopOfferContainerSessionData {
  std::int32_t DefinitionId = 0;
  DateTime LastBoughtAt;
  std::int32_t Count = 0;
};
BOOST_DESCRIBE_STRUCT(ShopOfferContainerSessionData, (), (DefinitionId, LastBoughtAt, Count))

struct ShopDailyOfferItemSessionData {
  std::int32_t Slot = 0;
  ArticleVO Price;
  RewardVO Reward;
  std::int32_t PurchaseCount = 0;
  std::int32_t DefinitionId = 0;  ///< offer_daily
};
BOOST_DESCRIBE_STRUCT(ShopDailyOfferItemSessionData, (), (Slot, Price, Reward, PurchaseCount, DefinitionId))

struct ShopDailyOfferSessionData {
  DateTime ExpireAt;
  /// The screen that asks for the next offer takes the list away, and so asks only once.
  std::optional<std::vector<Shared<ShopDailyOfferItemSessionData>>> OfferItems;
  bool SeenByPlayer = false;

  // The moment of expiry itself already counts as expired.
  bool IsExpired(DateTime serverTime) const { return ExpireAt <= serverTime; }
  // An empty list is still valid; a missing list or an unset expiry time is not.
  bool IsValid() const { return OfferItems && ExpireAt != DateTime::MinValue(); }
  Shared<ShopDailyOfferItemSessionData> GetDailyOfferItemBySlot(std::int32_t slot) const {
    if (!OfferItems) return nullptr;
    return FindFirst(*OfferItems, [&](const ShopDailyOfferItemSessionData& item) { return item.Slot == slot; });
  }
};
BOOST_DESCRIBE_STRUCT(ShopDailyOfferSessionData, (), (ExpireAt, OfferItems, SeenByPlayer))

/// A pack of a special offer.
struct SpecialOfferVO {
  std::int32_t DefinitionId = 0;
  std::int32_t PurchaseCount = 0;
};
BOOST_DESCRIBE_STRUCT(SpecialOfferVO, (), (DefinitionId, PurchaseCount))

struct ShopSpecialOfferGroupSessionData {
  std::int32_t DefinitionId = 0;
  DateTime AvailableFrom;
  DateTime ExpireAt;
  bool Presented = false;  ///< the player has seen it
  std::vector<Shared<SpecialOfferVO>> SpecialOfferPacks;
};
BOOST_DESCRIBE_STRUCT(ShopSpecialOfferGroupSessionData, (),
                      (DefinitionId, AvailableFrom, ExpireAt, Presented, SpecialOfferPacks))

struct ShopOfferWallData {
  std::vector<std::string> Claimed;
};
BOOST_DESCRIBE_STRUCT(ShopOfferWallData, (), (Claimed))

struct ShopSessionData {
  std::vector<Shared<ShopOfferContainerSessionData>> OfferContainers;
  std::vector<Shared<ShopSpecialOfferGroupSessionData>> SpecialOffers;
  // May be null until ShopModel::Init puts an empty offer here.
  Shared<ShopDailyOfferSessionData> DailyOffer;
  ShopOfferWallData OfferWall;
};
BOOST_DESCRIBE_STRUCT(ShopSessionData, (), (OfferContainers, SpecialOffers, DailyOffer, OfferWall))
