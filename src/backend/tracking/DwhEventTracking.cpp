#include "backend/tracking/DwhEventTracking.h"

#include <fmt/format.h>

#include <boost/json.hpp>

#include "backend/ads/AdvertisingIdentifierManager.h"
#include "backend/requests/JsonParser.h"
#include "backend/tracking/DwhService.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"

namespace {

const engine::DeviceFacts& Facts() { return engine::Engine::Get().GetDevice().Facts; }

const char* ConnectionType() {
  switch (engine::GetReachability()) {
    case engine::Reachability::None: return "none";
    case engine::Reachability::Mobile: return "carrier";
    case engine::Reachability::Local: return "wifi/lan";
  }
  return "error";
}

}  // namespace

void DwhEventTracking::Send(const std::string& eventName, const reflect::Type& type, const void* record) {
  _service.SendEvent(eventName, JsonParserPolymorph().SerializeObject(type, record));
}

void DwhEventTracking::SendWithoutValues(const std::string& eventName) { _service.SendEvent(eventName, "{}"); }

void DwhEventTracking::SendCapabilities() {
  const engine::DeviceFacts& facts = Facts();
  const boost::json::object event{{"Os", facts.Platform},
                                  {"OsVersion", facts.OperatingSystem},
                                  {"ResolutionX", facts.ScreenWidth},
                                  {"ResolutionY", facts.ScreenHeight},
                                  {"Dpi", facts.ScreenDpi},
                                  {"Language", facts.Language},
                                  {"DeviceModel", facts.DeviceModel},
                                  {"SystemMemorySize", facts.SystemMemorySize},
                                  {"GraphicsMemorySize", facts.GraphicsMemorySize}};
  _service.SendEvent("capabilities", reflect::ToText(event));
}

void DwhEventTracking::SendSystemInfo() { Send("system_info", Facts()); }

void DwhEventTracking::SendDeviceInfo(const std::string& language, const std::string& definitionVersion) {
  const engine::DeviceFacts& facts = Facts();
  const boost::json::object event{
      {"DeviceName", facts.DeviceName},
      {"EngineVersion", engine::Engine::Get().Options().Version},
      {"DefinitionVersion", definitionVersion},
      {"ConnectionType", ConnectionType()},
      {"Device", {{"Model", facts.DeviceModel}, {"OperatingSystem", facts.OperatingSystem}, {"Language", language}}},
      {"Screen",
       {{"Size", fmt::format("{}x{}", facts.ScreenWidth, facts.ScreenHeight)},
        {"Dpi", facts.ScreenDpi},
        {"RefreshRate", facts.ScreenRefreshRate}}},
      {"Cpu",
       {{"ProcessorType", facts.ProcessorType},
        {"ProcessorCount", facts.ProcessorCount},
        {"ProcessorFrequency", facts.ProcessorFrequency},
        {"MemorySize", facts.SystemMemorySize}}},
      {"Gpu",
       {{"MemorySize", facts.GraphicsMemorySize},
        {"Name", facts.GraphicsDeviceName},
        {"Version", facts.GraphicsDeviceVersion},
        {"ShaderLevel", facts.GraphicsShaderLevel},
        {"RenderTargetCount", facts.RenderTargetCount},
        {"MaxTextureSize", facts.MaxTextureSize},
        {"SupportsInstancing", facts.SupportsInstancing}}}};
  _service.SendEvent("device_info", reflect::ToText(event));
}

void DwhEventTracking::SendAdvertisingIdentifier() {
  AdvertisingIdentifierManager::AdvertisingIdentifierCallback answered =
      [this](const std::string& id, bool isEnabled, TrackingAuthorizationStatus, const std::string& error) {
        if (!error.empty()) return Log::Warning("GetAdvertisingIdentifier failed! error=" + error);
        const boost::json::object event{{"Platform", Facts().Platform}, {"Id", id}, {"TrackingEnabled", isEnabled}};
        _service.SendEvent("device_ad_id_obtained", reflect::ToText(event));
      };
  AdvertisingIdentifierManager::GetAdvertisingIdentifier(std::move(answered).OwnedBy(this));
}
