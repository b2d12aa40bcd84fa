#include "backend/tracking/DwhService.h"

#include "framework/logging/Log.h"
#include "utils/text/Base64.h"

HttpRequest DwhService::EventRequestData::CreateRequest(std::string url) const {
  constexpr std::string_view Placeholder = ":event_name:";
  for (auto at = url.find(Placeholder); at != std::string::npos; at = url.find(Placeholder, at + EventName.size())) {
    url.replace(at, Placeholder.size(), EventName);
  }
  HttpRequest request;
  request.Method = "POST";
  request.Url = std::move(url);
  request.Body = EventData;
  request.ContentType = "application/json; charset=utf-8";
  return request;
}

void DwhService::SetEndpointUrl(std::string url) {
  _baseUrl = std::move(url);
  if (!_sendInProgress) Drain().Forget();
}

void DwhService::SendEvent(std::string eventName, std::string json) {
  _sendQueue.push_back({std::move(eventName), std::move(json)});
  if (_baseUrl && !_sendInProgress) Drain().Forget();
}

engine::Task<> DwhService::Drain() {
  _sendInProgress = true;
  while (!_sendQueue.empty()) {
    const EventRequestData event = std::move(_sendQueue.front());
    _sendQueue.pop_front();
    HttpRequest request = event.CreateRequest(*_baseUrl);
    if (_handler) _handler(request);
    const engine::Task<HttpResponse> sending = _httpClient.Send(request);
    const HttpResponse response = co_await sending;
    if (response.IsSuccess()) continue;
    const std::string reason = response.Failure == HttpFailure::None ? "" : " ex=" + response.Error;
    Log::Warning("DWH SendEvent failed! eventName=" + event.EventName + reason);
  }
  _sendInProgress = false;
}

BasicAuthHandler::BasicAuthHandler(const std::string& userName, const std::string& password)
    : _authenticationHeader("Basic " + ToBase64(userName + ":" + password)) {}
