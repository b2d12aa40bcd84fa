#pragma once
#include <deque>
#include <optional>
#include <string>

#include "backend/requests/CommonRequestHeaders.h"
#include "engine/tasks/Ongoing.h"

/// Posts analytics events to the data warehouse, one at a time and in their order. What fails is dropped.
class DwhService : public engine::Lived {
 public:
  explicit DwhService(HttpMessageHandler handler = {}) : _handler(std::move(handler)) {}

  /// ":event_name:" in it stands for the event's name. Until it is known, events wait.
  void SetEndpointUrl(std::string url);
  void SendEvent(std::string eventName, std::string json);

 private:
  struct EventRequestData {
    std::string EventName;
    std::string EventData;
    HttpRequest CreateRequest(std::string url) const;
  };
  engine::Task<> Drain();

  HttpMessageHandler _handler;
  std::optional<std::string> _baseUrl;
  engine::Ongoing _sending;
  std::deque<EventRequestData> _sendQueue;
  HttpClient _httpClient;
};

/// For a warehouse that asks for a name and a password.
class BasicAuthHandler {
 public:
  BasicAuthHandler(const std::string& userName, const std::string& password);
  void operator()(HttpRequest& request) const { request.Headers.emplace_back("Authorization", _authenticationHeader); }

 private:
  std::string _authenticationHeader;
};
