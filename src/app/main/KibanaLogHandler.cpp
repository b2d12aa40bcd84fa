/*
 * Turns every log message it is handed into a record and sends it to the server through the
 * backend. The constructor fills a template once with what describes the device and the client;
 * each message then copies it and adds its own text, time and player.
 */
#include "app/main/KibanaLogHandler.h"

#include <fmt/chrono.h>

#include "backend/tracking/Pseudonym.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"

namespace {

const char* NameOf(engine::LogType type) {
  switch (type) {
    case engine::LogType::Error: return "Error";
    case engine::LogType::Assert: return "Assert";
    case engine::LogType::Warning: return "Warning";
    case engine::LogType::Log: return "Log";
    case engine::LogType::Exception: return "Exception";
  }
  return "Log";
}

/// The device's own time: "2030-01-01T12:00:00.250+01:00".
std::string GetClientTime() {
  const auto now = std::chrono::system_clock::now();
  const auto milliseconds =
      std::chrono::duration_cast<std::chrono::milliseconds>(now.time_since_epoch()).count() % 1000;
  const std::tm local = fmt::localtime(std::chrono::system_clock::to_time_t(now));
  // The offset comes in seconds east of UTC: -12600 gives -210 minutes and "-03:30". The sign is
  // written on its own, since for -30 minutes the hour part is 0 and could not carry it.
  const long minutes = local.tm_gmtoff / 60;
  return fmt::format("{:%Y-%m-%dT%H:%M:%S}.{:03}{}{:02}:{:02}", local, milliseconds, minutes < 0 ? '-' : '+',
                     std::abs(minutes) / 60, std::abs(minutes) % 60);
}

}  // namespace

KibanaLogHandler::KibanaLogHandler(LogLevel logLevel, BackendFacade& backend) : Writer(logLevel), _backend(backend) {
  const engine::Device& device = engine::Engine::Get().GetDevice();
  _common.clientStore = backend.ClientInformation.Store;
  _common.clientVersion = backend.ClientInformation.Version;
  _common.deviceId = PseudonymOf(backend.DeviceId());
  _common.deviceInfo = device.Facts.DeviceModel;
  _common.operatingSystem = device.Facts.OperatingSystem;
  // Comes last: a message copies _common, which has to be complete by then.
  Listen();
}

void KibanaLogHandler::WriteLogMessage(const std::string& tag, const std::string& description,
                                       const std::string& stacktrace, engine::LogType type) {
  KibanaLogData record = _common;
  record.logType = NameOf(type);
  record.tag = tag;
  record.message = description;
  record.stack = stacktrace;
  record.clientTime = GetClientTime();
  const auto session = _backend.GetSessionData();
  // Asked anew for each message, because the session only comes with the login.
  record.playerId = session == nullptr ? "As-yet-unknown" : session->PlayerId;
  _backend.SendLogAsync(reflect::Value::Of(std::move(record)));
}
