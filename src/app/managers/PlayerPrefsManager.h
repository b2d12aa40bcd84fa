#pragma once
#include <string>

#include "app/managers/Manager.h"
#include "engine/time/DateTime.h"

/// What the game remembers for each player on this device. It needs the player's id, so the models must be there.
class PlayerPrefsManager : public Manager {
 public:
  using Manager::Manager;

  /// The key of the current player's own value.
  std::string SaltWithPid(const std::string& key) const;
  bool GetBool(const std::string& key, bool otherwise = false) const;
  void SetBool(const std::string& key, bool value);

  bool IsTemporaryDispatcherNotificationVisible() const;
  void SetTemporaryDispatcherNotificationVisibility(bool isVisible);

  /// The last daily offer that the player has seen, by its end.
  void SetSeenDailyOfferExpireTime(DateTime expireAt);
  bool HasSeenDailyOfferExpireTime(DateTime expireAt) const;
};
