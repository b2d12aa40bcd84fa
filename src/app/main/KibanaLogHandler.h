#pragma once
#include <string>

#include "backend/facade/BackendFacade.h"
#include "framework/logging/Writer.h"

/// One log record as it is shipped.
struct KibanaLogData {
  std::string logType;
  std::string tag;
  std::string message;
  std::string stack;
  std::string clientStore;
  std::string clientVersion;
  std::string clientTime;
  std::string deviceId;
  std::string deviceInfo;
  std::string operatingSystem;
  std::string playerId;
};
BOOST_DESCRIBE_STRUCT(KibanaLogData, (),
                      (logType, tag, message, stack, clientStore, clientVersion, clientTime, deviceId, deviceInfo,
                       operatingSystem, playerId))

/// Ships the game's log to the server.
class KibanaLogHandler final : public Writer {
 public:
  KibanaLogHandler(LogLevel logLevel, BackendFacade& backend);
  ~KibanaLogHandler() override { Dispose(); }

 private:
  void WriteLogMessage(const std::string& tag, const std::string& description, const std::string& stacktrace,
                       engine::LogType type) override;

  BackendFacade& _backend;
  KibanaLogData _common;  ///< what is the same in every record
};
