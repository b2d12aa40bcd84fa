/*
 * Keeps small values in the device's preferences, separately for each player. Reads and writes all
 * build their key with SaltWithPid, so players who share a device do not see each other's values.
 */
#include "app/managers/PlayerPrefsManager.h"

#include "app/presentation/PresentationContext.h"
#include "engine/frame/Engine.h"
#include "engine/preferences/Preferences.h"
#include "model/player/PlayerModel.h"

namespace {

constexpr const char* TemporaryDispatcherKey = "TEMPORARY_DISPATCHER_NOTIFICATION_KEY";
constexpr const char* DailyOfferKey = "DAILY_OFFER_SEEN_EXPIRED_TIME";

engine::Preferences& Stored() { return engine::Engine::Get().GetPreferences(); }

}  // namespace

std::string PlayerPrefsManager::SaltWithPid(const std::string& key) const {
  // Key "K" for player 7 becomes "K, Pid: 7". Values already on devices lie under this exact form,
  // so a change to it would make them unreachable.
  return key + ", Pid: " + Context().GetModel<IPlayerModel>()->Id();
}

bool PlayerPrefsManager::GetBool(const std::string& key, bool otherwise) const {
  return Stored().GetBool(SaltWithPid(key), otherwise);
}

void PlayerPrefsManager::SetBool(const std::string& key, bool value) { Stored().SetBool(SaltWithPid(key), value); }

bool PlayerPrefsManager::IsTemporaryDispatcherNotificationVisible() const { return GetBool(TemporaryDispatcherKey); }

void PlayerPrefsManager::SetTemporaryDispatcherNotificationVisibility(bool isVisible) {
  SetBool(TemporaryDispatcherKey, isVisible);
}

void PlayerPrefsManager::SetSeenDailyOfferExpireTime(DateTime expireAt) {
  Stored().SetText(SaltWithPid(DailyOfferKey), expireAt.ToText());
}

bool PlayerPrefsManager::HasSeenDailyOfferExpireTime(DateTime expireAt) const {
  DateTime seen;  // long ago, as long as none is stored
  DateTime::FromText(Stored().GetText(SaltWithPid(DailyOfferKey)), seen);
  // Only the latest stored end is kept, and offers are compared by time. If 12:00 was stored, an
  // offer ending at 12:00 or earlier counts as seen, and one ending at 13:00 is new.
  return expireAt <= seen;
}
