#pragma once
#include <string>

#include "engine/time/DateTime.h"

/// What this device remembers of the player, for counts of what is new to them. The presentation keeps it.
class IPlayerMemory {
 public:
  // Stored values depend on their spelling.
  static constexpr const char* HAS_VISITED_CITY_BUILDIINGS_SHOP = "HAS_VISITED_CITY_BUILDIINGS_SHOP";
  static constexpr const char* HAS_OFFER_WALL_BEEN_PRESENTED = "HAS_OFFER_WALL_BEEN_PRESENTED";
  /// The notification of an offer in the shop, before the offer's id.
  static constexpr const char* PurchasableOfferElement = "purchasable_offer_element";

  virtual ~IPlayerMemory() = default;
  /// A switch of the player's own; `otherwise` before it was ever set.
  virtual bool GetBool(const std::string& key, bool otherwise = false) const = 0;
  virtual bool HasSeenDailyOfferExpireTime(DateTime expireAt) const = 0;
  virtual bool HasSeenNotification(const std::string& identifier) const = 0;

  /// Of either city, since the last level-up.
  bool HasVisitedCityShop() const { return GetBool(HAS_VISITED_CITY_BUILDIINGS_SHOP); }
};
