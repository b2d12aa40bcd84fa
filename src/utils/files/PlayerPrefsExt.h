#pragma once
#include <string>

/// Switches in the device's preferences, stored as 1 and 0.
namespace PlayerPrefsExt {

bool GetBool(const std::string& key, bool defaultValue = false);
/// Leaves a line in the debug log.
void SetBool(const std::string& key, bool value);

}  // namespace PlayerPrefsExt
