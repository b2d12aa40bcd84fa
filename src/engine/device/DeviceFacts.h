#pragma once
#include <cstdint>
#include <string>

#include "reflect/Type.h"

namespace engine {

/// What the game's servers are told about the machine, in this order.
struct DeviceFacts {
  std::string Platform;
  std::string OperatingSystem;
  std::string DeviceName;
  std::string DeviceModel;
  std::string Language;  ///< in English: "German"

  std::string ProcessorType;
  std::int32_t ProcessorCount = 0;
  std::int32_t ProcessorFrequency = 0;  ///< in MHz
  std::int32_t SystemMemorySize = 0;    ///< in MB

  // Filled by the graphics device when it starts.
  std::string GraphicsDeviceName;
  std::string GraphicsDeviceVendor;
  std::string GraphicsDeviceType;
  std::string GraphicsDeviceVersion;
  std::int32_t GraphicsMemorySize = 0;  ///< in MB
  std::int32_t GraphicsShaderLevel = 0;
  std::int32_t RenderTargetCount = 0;
  std::int32_t MaxTextureSize = 0;
  bool SupportsInstancing = false;
  bool SupportsComputeShaders = false;

  // Filled by the window.
  std::int32_t ScreenWidth = 0;
  std::int32_t ScreenHeight = 0;
  std::int32_t ScreenRefreshRate = 0;
  std::int32_t ScreenDpi = 0;
};
BOOST_DESCRIBE_STRUCT(DeviceFacts, (),
                      (Platform, OperatingSystem, DeviceName, DeviceModel, Language, ProcessorType, ProcessorCount,
                       ProcessorFrequency, SystemMemorySize, GraphicsDeviceName, GraphicsDeviceVendor,
                       GraphicsDeviceType, GraphicsDeviceVersion, GraphicsMemorySize, GraphicsShaderLevel,
                       RenderTargetCount, MaxTextureSize, SupportsInstancing, SupportsComputeShaders, ScreenWidth,
                       ScreenHeight, ScreenRefreshRate, ScreenDpi))

/// What the player has set for all programs, as codes: "de" and "AT". Empty where nothing is set.
struct SystemLocale {
  std::string Language;
  std::string Country;
};
SystemLocale ReadSystemLocale();

/// Those that the system itself tells.
DeviceFacts ReadDeviceFacts();

enum class Reachability { None, Mobile, Local };
/// By what the machine could reach a server now; asks no server.
Reachability GetReachability();

}  // namespace engine
