/*
 * Turns records into JSON and hands them to DwhService, which queues and posts them. The templates
 * in the header and the device events here all end in the one Send that takes a reflected type and
 * a pointer. Facts are read from the engine at the moment of the call, so the engine must exist by
 * then. Only the advertising identifier has to wait for an answer before its event is sent.
 */
#include "backend/tracking/DwhEventTracking.h"

#include <fmt/format.h>

#include "backend/ads/AdvertisingIdentifierManager.h"
#include "backend/requests/JsonParser.h"
#include "backend/tracking/DeviceEvents.h"
#include "backend/tracking/DwhService.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "framework/logging/Log.h"

namespace {

const engine::DeviceFacts& Facts() { return engine::Engine::Get().GetDevice().Facts; }

const char* ConnectionType() {
  // There is no default label, so a compiler can warn when a new enumerator has no case; a value
  // outside the three falls through to "error".
  switch (engine::GetReachability()) {
    case engine::Reachability::None: return "none";
    case engine::Reachability::Mobile: return "carrier";
    case engine::Reachability::Local: return "wifi/lan";
  }
  return "error";
}

}  // namespace

// The type must be that of the object behind the pointer, which the header's template ensures by
// taking both from one record. The text is made before the event is queued, so a temporary record
// is enough.
void DwhEventTracking::Send(const std::string& eventName, const reflect::Type& type, const void* record) {
  _service.SendEvent(eventName, JsonParserPolymorph().SerializeObject(type, record));
}

// An empty object keeps the body valid JSON for an event without members.
void DwhEventTracking::SendWithoutValues(const std::string& eventName) { _service.SendEvent(eventName, "{}"); }

void DwhEventTracking::SendCapabilities() {
  const engine::DeviceFacts& facts = Facts();
  Send(CapabilitiesEvent{.Os = facts.Platform,
                         .OsVersion = facts.OperatingSystem,
                         .ResolutionX = facts.ScreenWidth,
                         .ResolutionY = facts.ScreenHeight,
                         .Dpi = facts.ScreenDpi,
                         .Language = facts.Language,
                         .DeviceModel = facts.DeviceModel,
                         .SystemMemorySize = facts.SystemMemorySize,
                         .GraphicsMemorySize = facts.GraphicsMemorySize});
}

// The facts go out as one record under a name given here, so a member newly described in
// DeviceFacts joins the event with no change in this method.
void DwhEventTracking::SendSystemInfo() { Send("system_info", Facts()); }

void DwhEventTracking::SendDeviceInfo(const std::string& language, const std::string& definitionVersion) {
  const engine::DeviceFacts& facts = Facts();
  // The inner braces fill their records by position and must match the member order in
  // DeviceEvents.h. The connection is looked up anew for each event, unlike the stored facts.
  Send(DeviceInfoEvent{
      .DeviceName = facts.DeviceName,
      .EngineVersion = engine::Engine::Get().Options().Version,
      .DefinitionVersion = definitionVersion,
      .ConnectionType = ConnectionType(),
      .Device = {facts.DeviceModel, facts.OperatingSystem, language},
      .Screen = {fmt::format("{}x{}", facts.ScreenWidth, facts.ScreenHeight), facts.ScreenDpi, facts.ScreenRefreshRate},
      .Cpu = {facts.ProcessorType, facts.ProcessorCount, facts.ProcessorFrequency, facts.SystemMemorySize},
      .Gpu = {facts.GraphicsMemorySize, facts.GraphicsDeviceName, facts.GraphicsDeviceVersion,
              facts.GraphicsShaderLevel, facts.RenderTargetCount, facts.MaxTextureSize, facts.SupportsInstancing}});
}

void DwhEventTracking::SendAdvertisingIdentifier() {
  // The lambda is first given the callback type, because OwnedBy is a member of that type. This
  // object is named as owner since the lambda holds a bare pointer to it and the answer may come
  // later.
  AdvertisingIdentifierManager::AdvertisingIdentifierCallback answered =
      [this](const std::string& id, bool isEnabled, TrackingAuthorizationStatus, const std::string& error) {
        // With an error nothing is sent. The authorization status is not looked at, and an empty
        // id without an error still goes out.
        if (!error.empty()) return Log::Warning("GetAdvertisingIdentifier failed! error=" + error);
        Send(AdvertisingIdEvent{Facts().Platform, id, isEnabled});
      };
  AdvertisingIdentifierManager::GetAdvertisingIdentifier(std::move(answered).OwnedBy(this));
}
