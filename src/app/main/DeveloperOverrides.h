#pragma once
#include <filesystem>
#include <optional>
#include <string>

/// What a developer has put into "config.xml" in the data folder:
///
///   <config><apiUrl>…</apiUrl><deviceId>…</deviceId><forceDeviceIdLogin>true</forceDeviceIdLogin></config>
struct DeveloperOverrides {
  static constexpr const char* FileName = "config.xml";

  std::string ApiUrl;
  std::string DeviceId;
  bool ForceDeviceIdLogin = false;

  /// None without a readable file.
  static std::optional<DeveloperOverrides> Read(const std::filesystem::path& file);
};
