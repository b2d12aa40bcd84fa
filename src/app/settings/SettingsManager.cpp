/*
 * Stores the player's settings on the device and applies them to the running game. LoadSavedValues
 * brings the stored values into effect at the start; after that the setters write the store and
 * apply the value in one go, which keeps the two in step. Music and sound are read back from their
 * managers, battery saver and gyroscope straight from the store.
 */
#include "app/settings/SettingsManager.h"

#include "app/audio/MusicManager.h"
#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationConfig.h"
#include "backend/tracking/EventTracking.h"
#include "engine/device/Device.h"
#include "engine/preferences/Preferences.h"
#include "model/definitions/Definitions.h"
#include "utils/files/PlayerPrefsExt.h"

namespace {

constexpr const char* MusicKey = "SETTING_MUSIC_ON";
constexpr const char* SoundKey = "SETTING_SOUND_ON";
constexpr const char* BatterySaverKey = "SETTING_BATTERY_SAVER";
constexpr const char* ConfirmationKey = "SETTING_PAYMANNT_CONFIRMATION_ON";
constexpr const char* LanguageKey = "SETTING_LANGUAGE_3.1";
constexpr const char* GyroscopeKey = "SETTING_GYROSCOPE_ON";

struct Language {
  std::string_view Name;
  std::string_view Code;
  std::string_view RealCode;
};
// Links the device's name for a language with the code in the game's paths and the code used
// outside. English needs no row: GetLanguageByDevice falls back to "EN", and GetRealLanguageCode
// turns a code without a row into lower case.
constexpr Language Languages[] = {{"Czech", "CZ", "cs"},    {"Danish", "DK", "da"},     {"Dutch", "NL", "nl"},
                                  {"French", "FR", "fr"},   {"German", "DE", "de"},     {"Italian", "IT", "it"},
                                  {"Japanese", "JP", "ja"}, {"Portuguese", "PT", "pt"}, {"Russian", "RU", "ru"},
                                  {"Slovak", "SK", "sk"},   {"Spanish", "ES", "es"},    {"Swedish", "SE", "sv"}};

engine::Preferences& Store() { return engine::Engine::Get().GetPreferences(); }

}  // namespace

SettingsManager::SettingsManager(PresentationContext& context)
    : Manager(context), LocalizationConfig(std::make_unique<::LocalizationConfig>()) {}
// Defined here because the header only declares LocalizationConfig, and unique_ptr needs the
// complete type to delete it.
SettingsManager::~SettingsManager() = default;

// On from the start in development. The getter asks for development mode again, so the flag alone
// opens nothing elsewhere.
void SettingsManager::Init() { _lockedRegionVisitMode = IsDevelopmentMode(); }

bool SettingsManager::IsDevelopmentMode() const {
  return GameApplication::Of(Context()).AppConfig.GetCurrentEnv().DevelopmentMode;
}

void SettingsManager::LoadSavedValues() {
  UpdateFramerate();
  Context().MusicManager->SetEnabled(PlayerPrefsExt::GetBool(MusicKey, true));
  Context().SoundManager->SetEnabled(PlayerPrefsExt::GetBool(SoundKey, true));
  _paymentGemConfirmation = PlayerPrefsExt::GetBool(ConfirmationKey, true);
  // An empty text, as before any language was stored, makes SetLanguage go by the device.
  SetLanguage(Store().GetText(LanguageKey));
}

bool SettingsManager::IsBatterySaverOn() const { return PlayerPrefsExt::GetBool(BatterySaverKey, true); }

void SettingsManager::SetBatterySaver(bool isOn) {
  PlayerPrefsExt::SetBool(BatterySaverKey, isOn);
  UpdateFramerate();
}

void SettingsManager::UpdateFramerate() { engine::Engine::Get().TargetFrameRate = IsBatterySaverOn() ? 30 : 60; }

bool SettingsManager::IsMusicOn() const { return Context().MusicManager->Enabled(); }

void SettingsManager::SetMusic(bool isOn) {
  PlayerPrefsExt::SetBool(MusicKey, isOn);
  Context().MusicManager->SetEnabled(isOn);
}

bool SettingsManager::IsSoundOn() const { return Context().SoundManager->Enabled(); }

void SettingsManager::SetSound(bool isOn) {
  PlayerPrefsExt::SetBool(SoundKey, isOn);
  Context().SoundManager->SetEnabled(isOn);
}

bool SettingsManager::IsGyroscopeOn() const { return PlayerPrefsExt::GetBool(GyroscopeKey, false); }

void SettingsManager::SetPaymentGemConfirmationOn(bool isOn) {
  PlayerPrefsExt::SetBool(ConfirmationKey, isOn);
  _paymentGemConfirmation = isOn;
}

// On a German device an empty path becomes "Localization/DE/game". If that file exists and the
// change succeeds, the path is stored, and from then on a later change of the device's language
// has no effect on LoadSavedValues.
void SettingsManager::SetLanguage(std::string path) {
  if (path.empty()) {
    path = GetPathByDeviceLanguage();
    // Not translated yet: the default language serves, and nothing is stored, so that the player gets it when it comes.
    if (!LocalizationConfig->GetLanguageFile(path)) {
      LocalizationConfig->TryChangeLanguage(LocalizationConfig->Localization->GetFallbackLanguageFilePath());
      return;
    }
  }
  // Stored only after the change has succeeded, so a path that cannot be used does not replace the
  // one stored before.
  if (LocalizationConfig->TryChangeLanguage(path)) Store().SetText(LanguageKey, path);
}

std::string SettingsManager::GetLanguageByDevice() {
  for (const Language& language : Languages) {
    if (language.Name == engine::Engine::Get().GetDevice().Facts.Language) return std::string(language.Code);
  }
  return "EN";
}

// "SE" has a row and gives "sv"; "EN" has none and becomes "en". The current language file is
// dereferenced, so a language must be in place before this is called.
std::string SettingsManager::GetRealLanguageCode() const {
  std::string code = LocalizationConfig->Localization->GetCurrentLanguageFile()->LanguageName();
  for (const Language& language : Languages) {
    if (language.Code == code) return std::string(language.RealCode);
  }
  // The cast matters where char is signed: std::tolower is undefined for negative values other
  // than EOF.
  for (char& letter : code) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  return code;
}

void SettingsManager::SendPlayerSettingsEvent() const {
  // From the store: the start may not have applied it yet.
  PlayerSettingsEvent event;
  // The defaults here must match those in LoadSavedValues, or a player who never touched a setting
  // would be reported with another value than the game uses.
  event.Music = PlayerPrefsExt::GetBool(MusicKey, true);
  event.Sound = PlayerPrefsExt::GetBool(SoundKey, true);
  event.Language = GetRealLanguageCode();
  event.GemsConfirm = PlayerPrefsExt::GetBool(ConfirmationKey, true);
  event.BatterySaver = IsBatterySaverOn();
  event.DefinitionVersion = Context().Definitions().Version;
  Context().EventTracking().SendPlayerSettings(event);
}
