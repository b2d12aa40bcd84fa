#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "backend/http/HttpClient.h"
#include "backend/requests/DebugData.h"
#include "reflect/Type.h"

enum class RequestMethod : std::int32_t { GET, HEAD, POST, PUT, DELETE };
BOOST_DESCRIBE_ENUM(RequestMethod, GET, HEAD, POST, PUT, DELETE)

/// One request with all its attempts.
struct RequestData {
  explicit RequestData(std::string url, RequestMethod requestMethod = RequestMethod::GET, bool isBinary = false);

  static RequestData Get(std::string url) { return RequestData(std::move(url)); }
  static RequestData GetBinary(std::string url) { return RequestData(std::move(url), RequestMethod::GET, true); }
  static RequestData Post(std::string url) { return RequestData(std::move(url), RequestMethod::POST); }
  template <class Record>
  static RequestData Post(std::string url, Record data) {
    RequestData request = Post(std::move(url));
    request.Data = reflect::Value::Of(std::move(data));
    return request;
  }

  /// Throws when the name is there already.
  void AddHeader(std::string name, std::string value);
  /// Only while debug timing is on.
  void LogElapsedTime(std::string_view action) const;

  std::string Url;
  ::RequestMethod RequestMethod;
  std::string RequestId;  ///< the same for every attempt: the server knows a repeated request by it
  bool IsBinary;
  std::int32_t RetryNo = 0;
  /// Repeated until an answer comes, whatever the number of retries, and also while the game is ending.
  bool NeedsAnswer = false;
  reflect::Value Data;  ///< the body: a record, or a text that is sent as it stands
  std::shared_ptr<::DebugData> DebugData;
  HttpHeaders Headers;
};
