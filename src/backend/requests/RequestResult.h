#pragma once
#include <cstdint>
#include <string>

#include "backend/http/HttpClient.h"

/// Stand in `RequestResult::StatusCode` where no HTTP status came.
namespace RequestSendErrorCodes {
constexpr std::int32_t Timeout = 5000;
constexpr std::int32_t TaskCanceledException = 5001;
constexpr std::int32_t HttpRequestException = 5002;
constexpr std::int32_t UnknownException = 5003;
}  // namespace RequestSendErrorCodes

/// The outcome of one exchange, before anyone reads the body.
struct RequestResult {
  static RequestResult Ok(std::string data, HttpHeaders headers = {}) {
    return {.Success = true, .Headers = std::move(headers), .Data = std::move(data)};
  }
  static RequestResult OkBinary(std::string bytes, HttpHeaders headers = {}) {
    return {.Success = true, .Headers = std::move(headers), .Bytes = std::move(bytes), .IsBinary = true};
  }
  static RequestResult Fail(std::string error, std::int32_t statusCode) {
    return {.Error = std::move(error), .StatusCode = statusCode};
  }

  bool Success = false;
  HttpHeaders Headers;
  std::string Data;   ///< of a text request
  std::string Bytes;  ///< of a binary request
  bool IsBinary = false;
  std::string Error;
  std::int32_t StatusCode = 0;
};
