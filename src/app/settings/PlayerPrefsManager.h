#pragma once
#include <string>

#include "app/presentation/Manager.h"
#include "engine/time/DateTime.h"
#include "framework/events/IEvent.h"
#include "model/core/IPlayerMemory.h"

class JobData;

/// What the game remembers for each player on this device. It needs the player's id, so the models must be there.
class PlayerPrefsManager : public Manager {
 public:
  struct OnPlayerPrefsChangedEvent : IEvent {
    std::string Key;
  };

  // Keys that others read and write; stored values depend on their spelling.
  static constexpr const char* SPECIAL_OFFER_SEEN_AFTER_STARTUP = "SPECIAL_OFFER_SEEN_AFTER_STARTUP";
  static constexpr const char* HAS_VISITED_CITY_BUILDIINGS_SHOP = IPlayerMemory::HAS_VISITED_CITY_BUILDIINGS_SHOP;
  static constexpr const char* HAS_OFFER_WALL_BEEN_PRESENTED = IPlayerMemory::HAS_OFFER_WALL_BEEN_PRESENTED;
  static constexpr const char* EVENT_END_SEEN = "EVENT_END_SEEN";
  static constexpr const char* ADHOC_PRESTIGE_SEEN = "ADHOC_PRESTIGE_SEEN";
  static constexpr const char* COMPLETED_DEMOGRAPHIC_SURVEY = "COMPLETED_DEMOGRAPHIC_SURVEY";
  static constexpr const char* LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY = "LAST_TIME_SEEN_DEMOGRAPHIC_SURVEY";

  using Manager::Manager;

  /// The key of the current player's own value.
  std::string SaltWithPid(const std::string& key) const;
  bool GetBool(const std::string& key, bool otherwise = false) const;
  void SetBool(const std::string& key, bool value);
  std::string GetString(const std::string& key) const;
  void SetString(const std::string& key, const std::string& value);

  bool IsDisclaimerAccepted() const;
  void AcceptDisclaimer();

  bool IsTemporaryDispatcherNotificationVisible() const;
  void SetTemporaryDispatcherNotificationVisibility(bool isVisible);

  /// The last daily offer that the player has seen, by its end.
  void SetSeenDailyOfferExpireTime(DateTime expireAt);
  bool HasSeenDailyOfferExpireTime(DateTime expireAt) const;

  void SetLastSeenMessageKeyInGuildChatRoom(const std::string& roomId, const std::string& messageKey);
  std::string GetLastSeenMessageKeyInGuildChatRoom(const std::string& roomId) const;

  /// Neither opened nor begun.
  bool IsJobNew(const JobData& job) const;
  bool HasJobStoryRead(const JobData& job) const;
  void SetJobOpened(const JobData& job);
  void SetJobOpenedAndRead(const JobData& job);
  void SetJobRewardCollectedTimeOnLocation(std::int32_t locationId, DateTime time);
  DateTime GetJobRewardCollectedTimeOnLocation(std::int32_t locationId) const;

  void DispatchPlayerPrefsChangedEvent(const std::string& key);

 private:
  /// Long ago, as long as none is stored.
  DateTime GetTime(const std::string& key) const;
  std::string ReadKey(const JobData& job) const;
  /// They would pile up with the years.
  void ForgetGoneJobs();
  std::string CollectTimeKey(std::int32_t locationId) const;
};
