#pragma once
#include <string>

#include "engine/time/DateTime.h"

/// What this device remembers of the player, for counts of what is new to them. The presentation keeps it.
class IPlayerMemory {
 public:
  virtual ~IPlayerMemory() = default;
  /// A switch of the player's own; `otherwise` before it was ever set.
  virtual bool GetBool(const std::string& key, bool otherwise = false) const = 0;
  virtual bool HasSeenDailyOfferExpireTime(DateTime expireAt) const = 0;
  virtual bool HasSeenNotification(const std::string& identifier) const = 0;
};
