#pragma once
#include "engine/device/DeviceFacts.h"

/// The device's own language and country, which need not be the game's: "de" and "AT", empty when unknown.
namespace Locale {

inline std::string LanguageCode() { return engine::ReadSystemLocale().Language; }
inline std::string CountryCode() { return engine::ReadSystemLocale().Country; }

}  // namespace Locale
