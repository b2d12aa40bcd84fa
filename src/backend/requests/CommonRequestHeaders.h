#pragma once
#include <memory>
#include <string>

#include "backend/http/HttpClient.h"
#include "reflect/OrderedMap.h"

namespace VornethHttpHeaders {
constexpr const char* ClientInformation = "VRNT-Client-Information";
constexpr const char* ClientVersion = "VRNT-Client-Version";
constexpr const char* DeviceToken = "VRNT-Device-Token";
constexpr const char* GameAccessToken = "VRNT-Game-Access-Token";
constexpr const char* PlayerId = "VRNT-Player-Id";
constexpr const char* RequestId = "VRNT-Request-Id";
constexpr const char* RetryNo = "VRNT-Retry-No";
constexpr const char* SentAt = "VRNT-Sent-At";
constexpr const char* Silent = "VRNT-Silent";
}  // namespace VornethHttpHeaders

/// What every request to the game server carries: client, device and, after login, the session.
class CommonRequestHeaders {
 public:
  void Add(const std::string& name, std::string value) { _headers[name] = std::move(value); }
  bool Contains(const std::string& name) const { return _headers.contains(name); }
  const std::string& operator[](const std::string& name) const { return _headers.at(name); }
  std::size_t Count() const { return _headers.size(); }
  auto begin() const { return _headers.begin(); }
  auto end() const { return _headers.end(); }

 private:
  reflect::OrderedMap<std::string, std::string> _headers;
};

/// Stands in front of the HTTP client and changes what leaves.
using HttpMessageHandler = std::function<void(HttpRequest& request)>;

/// Adds the common headers with their values at that moment.
struct CommonHeadersHandler {
  std::shared_ptr<const CommonRequestHeaders> Headers;

  void operator()(HttpRequest& request) const {
    request.Headers.insert(request.Headers.end(), Headers->begin(), Headers->end());
  }
};
