#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "backend/requests/DebugData.h"
#include "engine/time/DateTime.h"
#include "reflect/JsonTree.h"
#include "reflect/Type.h"

/// Failures that the client itself puts into `ErrorData::Code`.
namespace ClientErrorCodes {
constexpr std::int64_t RequestTimeout = 3001;  ///< no good answer after all attempts; `StatusCode` says more
constexpr std::int64_t JsonParseError = 3002;
}  // namespace ClientErrorCodes

/// Refusals of the server.
namespace BackendErrorCodes {
constexpr std::int64_t CommandInProgress = 1;
constexpr std::int64_t InvalidOrExpireLoginToken = 2;
constexpr std::int64_t InvalidOrExpireAccessToken = 3;
constexpr std::int64_t ClientVersionOutdated = 4;
constexpr std::int64_t DefinitionVersionOutdated = 5;
constexpr std::int64_t ServerMaintenance = 10;
constexpr std::int64_t GameMaintenance = 11;
constexpr std::int64_t PlayerMaintenance = 12;
constexpr std::int64_t PlayerAccountWasScheduledForDeletion = 13;
constexpr std::int64_t FilesNotKept = 101;  ///< the same request is answered once the server can write them again
}  // namespace BackendErrorCodes

struct ErrorData {
  std::string Message;
  std::string ErrorMessage;
  std::int64_t Code = 0;
  std::string Trace;
  std::int32_t StatusCode = 0;
  reflect::JsonTree Context;  ///< belongs to the code

  std::string ToString() const {
    return "Message: " + Message + ", ErrorMessage: " + ErrorMessage + ", Code: " + std::to_string(Code) +
           ", Trace: " + Trace;
  }
};
BOOST_DESCRIBE_STRUCT(ErrorData, (), (Message, ErrorMessage, Code, Trace, StatusCode, Context))

/// Base of every answer of the server. Each kind adds a member `Data`.
struct ResponseData {
  virtual ~ResponseData() = default;

  bool Success = false;
  DateTime Time;
  ErrorData Error;
  std::string RequestId;
  std::shared_ptr<::DebugData> DebugData;  ///< not on the wire
};
BOOST_DESCRIBE_STRUCT(ResponseData, (), (Success, Time, Error, RequestId))
