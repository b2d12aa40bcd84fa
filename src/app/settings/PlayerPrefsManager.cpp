/*
 * Keeps values for each player in the preferences that the whole device shares. Reads and writes
 * pass through SaltWithPid, which adds the current player's id to the key, so players do not see
 * each other's values. Times are stored as text. For jobs the mere presence of a key is the
 * information, and opening a job also clears out the keys of jobs that are gone.
 */
#include "app/settings/PlayerPrefsManager.h"

#include "app/presentation/PresentationContext.h"
#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "model/jobs/JobData.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "utils/files/PlayerPrefsExt.h"

namespace {

constexpr const char* TemporaryDispatcherKey = "TEMPORARY_DISPATCHER_NOTIFICATION_KEY";
constexpr const char* DisclaimerKey = "DISCLAIMER_KEY";
constexpr const char* ChatKey = "LAST_SEEN_GUILD_CHAT_MESSAGE_";
constexpr const char* DailyOfferKey = "DAILY_OFFER_SEEN_EXPIRED_TIME";
constexpr std::string_view ReadMark = "_read";

engine::Preferences& Stored() { return engine::Engine::Get().GetPreferences(); }

}  // namespace

// For player "42" the key "EVENT_END_SEEN" becomes "EVENT_END_SEEN, Pid: 42". A different format
// would lose sight of stored values, and ForgetGoneJobs relies on the id standing at the end.
std::string PlayerPrefsManager::SaltWithPid(const std::string& key) const {
  return key + ", Pid: " + Context().GetModel<IPlayerModel>()->Id();
}

bool PlayerPrefsManager::GetBool(const std::string& key, bool otherwise) const {
  return PlayerPrefsExt::GetBool(SaltWithPid(key), otherwise);
}

void PlayerPrefsManager::SetBool(const std::string& key, bool value) {
  PlayerPrefsExt::SetBool(SaltWithPid(key), value);
}

std::string PlayerPrefsManager::GetString(const std::string& key) const { return Stored().GetText(SaltWithPid(key)); }

void PlayerPrefsManager::SetString(const std::string& key, const std::string& value) {
  Stored().SetText(SaltWithPid(key), value);
}

DateTime PlayerPrefsManager::GetTime(const std::string& key) const {
  DateTime time;
  DateTime::FromText(GetString(key), time);
  return time;
}

bool PlayerPrefsManager::IsDisclaimerAccepted() const { return GetBool(DisclaimerKey); }
void PlayerPrefsManager::AcceptDisclaimer() { SetBool(DisclaimerKey, true); }

bool PlayerPrefsManager::IsTemporaryDispatcherNotificationVisible() const { return GetBool(TemporaryDispatcherKey); }

void PlayerPrefsManager::SetTemporaryDispatcherNotificationVisibility(bool isVisible) {
  SetBool(TemporaryDispatcherKey, isVisible);
}

void PlayerPrefsManager::SetSeenDailyOfferExpireTime(DateTime expireAt) { SetString(DailyOfferKey, expireAt.ToText()); }

// One stored time covers all earlier offers: once an offer ending at 18:00 is seen, one ending at
// 17:00 counts as seen too, one ending at 19:00 does not.
bool PlayerPrefsManager::HasSeenDailyOfferExpireTime(DateTime expireAt) const {
  return expireAt <= GetTime(DailyOfferKey);
}

void PlayerPrefsManager::SetLastSeenMessageKeyInGuildChatRoom(const std::string& roomId,
                                                              const std::string& messageKey) {
  SetString(ChatKey + roomId, messageKey);
}

std::string PlayerPrefsManager::GetLastSeenMessageKeyInGuildChatRoom(const std::string& roomId) const {
  return GetString(ChatKey + roomId);
}

// Only the presence of a key counts, so the 0 that SetJobOpened stores is enough. Progress above 0
// ends the newness even without a key.
bool PlayerPrefsManager::IsJobNew(const JobData& job) const {
  return !HasJobStoryRead(job) && !Stored().HasKey(SaltWithPid(job.UniqueId()));
}

bool PlayerPrefsManager::HasJobStoryRead(const JobData& job) const {
  return job.CurrentProgress() > 0 || Stored().HasKey(ReadKey(job));
}

std::string PlayerPrefsManager::ReadKey(const JobData& job) const {
  return SaltWithPid(job.UniqueId()).append(ReadMark);
}

void PlayerPrefsManager::ForgetGoneJobs() {
  std::unordered_set<std::string> present;
  for (const Shared<JobData>& job : Context().GetModel<IJobModel>()->GetJobs()) {
    present.insert({SaltWithPid(job->UniqueId()), ReadKey(*job)});
  }
  // Salting an empty key leaves just the ending, such as ", Pid: 42". Its separator keeps players
  // apart: a key ending in ", Pid: 142" does not match.
  Stored().DeleteWhere([&, ownEnd = SaltWithPid({})](std::string_view key) {
    if (!key.starts_with(JobData::UniqueIdStart) || present.contains(std::string(key))) return false;
    // The read mark stands behind the player's id, so it must come off before the ending is
    // compared.
    if (key.ends_with(ReadMark)) key.remove_suffix(ReadMark.size());
    return key.ends_with(ownEnd);
  });
}

void PlayerPrefsManager::SetJobOpened(const JobData& job) {
  ForgetGoneJobs();
  Stored().SetInteger(SaltWithPid(job.UniqueId()), 0);
  // Sent after the write, so that listeners already find the new state. The event carries the
  // job's plain id, not the salted key.
  DispatchPlayerPrefsChangedEvent(job.UniqueId());
}

void PlayerPrefsManager::SetJobOpenedAndRead(const JobData& job) {
  // Written before SetJobOpened, whose event then finds both keys in place.
  Stored().SetInteger(ReadKey(job), 0);
  SetJobOpened(job);
}

// SetString and GetTime salt this key once more, so location 7 of player 42 is stored under "7,
// Pid: 42_job_collect_time, Pid: 42".
std::string PlayerPrefsManager::CollectTimeKey(std::int32_t locationId) const {
  return SaltWithPid(std::to_string(locationId)) + "_job_collect_time";
}

void PlayerPrefsManager::SetJobRewardCollectedTimeOnLocation(std::int32_t locationId, DateTime time) {
  SetString(CollectTimeKey(locationId), time.ToText());
}

DateTime PlayerPrefsManager::GetJobRewardCollectedTimeOnLocation(std::int32_t locationId) const {
  return GetTime(CollectTimeKey(locationId));
}

void PlayerPrefsManager::DispatchPlayerPrefsChangedEvent(const std::string& key) {
  Context().EventAggregator()->Trigger(OnPlayerPrefsChangedEvent{{}, key});
}
