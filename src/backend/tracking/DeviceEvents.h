/*
 * Plain records that DwhEventTracking fills from the device's facts and sends as JSON. EventName
 * is the name under which Send(record) reports a record, and the describe lists tell reflection
 * which members there are. A new member therefore needs an entry in its list as well as a
 * declaration.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

// The analytics events about the device. The warehouse knows their members as they are spelled here.

struct AdvertisingIdEvent {
  static constexpr const char* EventName = "device_ad_id_obtained";
  std::string Platform;
  std::string Id;
  // As the platform's answer gives it; the event is sent whether this is true or false.
  bool TrackingEnabled = false;
};
BOOST_DESCRIBE_STRUCT(AdvertisingIdEvent, (), (Platform, Id, TrackingEnabled))

struct CapabilitiesEvent {
  static constexpr const char* EventName = "capabilities";
  // Filled from the facts' Platform, while OsVersion takes their OperatingSystem text.
  std::string Os;
  std::string OsVersion;
  std::int32_t ResolutionX = 0;
  std::int32_t ResolutionY = 0;
  std::int32_t Dpi = 0;
  // The device's own language; DeviceInfo::Language below is instead given by the caller of
  // SendDeviceInfo.
  std::string Language;
  std::string DeviceModel;
  std::int32_t SystemMemorySize = 0;  ///< megabytes, as all sizes here
  std::int32_t GraphicsMemorySize = 0;
};
// The members are filled by designated initializers, which must follow the order of declaration,
// so moving one means moving its initializer too.
BOOST_DESCRIBE_STRUCT(CapabilitiesEvent, (),
                      (Os, OsVersion, ResolutionX, ResolutionY, Dpi, Language, DeviceModel, SystemMemorySize,
                       GraphicsMemorySize))

struct DeviceInfoEvent {
  static constexpr const char* EventName = "device_info";

  // SendDeviceInfo fills the nested records by position. Swapping two members of the same type
  // would still compile and would exchange their values in the report.
  struct DeviceInfo {
    std::string Model;
    std::string OperatingSystem;
    std::string Language;
    // The empty lists stand for the bases and for the protected and private members.
    BOOST_DESCRIBE_CLASS(DeviceInfo, (), (Model, OperatingSystem, Language), (), ())
  };
  struct ScreenInfo {
    std::string Size;  ///< "1280x720"
    std::int32_t Dpi = 0;
    std::int32_t RefreshRate = 0;
    BOOST_DESCRIBE_CLASS(ScreenInfo, (), (Size, Dpi, RefreshRate), (), ())
  };
  struct CpuInfo {
    std::string ProcessorType;
    std::int32_t ProcessorCount = 0;
    std::int32_t ProcessorFrequency = 0;
    // The system's memory, the same value as SystemMemorySize in CapabilitiesEvent; the one in
    // GpuInfo is graphics memory.
    std::int32_t MemorySize = 0;
    BOOST_DESCRIBE_CLASS(CpuInfo, (), (ProcessorType, ProcessorCount, ProcessorFrequency, MemorySize), (), ())
  };
  struct GpuInfo {
    std::int32_t MemorySize = 0;
    std::string Name;
    std::string Version;
    std::int32_t ShaderLevel = 0;
    std::int32_t RenderTargetCount = 0;
    std::int32_t MaxTextureSize = 0;
    bool SupportsInstancing = false;
    BOOST_DESCRIBE_CLASS(GpuInfo, (),
                         (MemorySize, Name, Version, ShaderLevel, RenderTargetCount, MaxTextureSize,
                          SupportsInstancing),
                         (), ())
  };

  std::string DeviceName;
  std::string EngineVersion;
  std::string DefinitionVersion;
  // One of "none", "carrier", "wifi/lan" or "error".
  std::string ConnectionType;
  DeviceInfo Device;
  ScreenInfo Screen;
  CpuInfo Cpu;
  GpuInfo Gpu;
};
BOOST_DESCRIBE_STRUCT(DeviceInfoEvent, (),
                      (DeviceName, EngineVersion, DefinitionVersion, ConnectionType, Device, Screen, Cpu, Gpu))
