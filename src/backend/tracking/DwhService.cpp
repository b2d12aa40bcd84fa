/*
 * A queue with a single sender: SendEvent appends, and Drain takes events from the front and posts
 * each before it turns to the next. _sending keeps a second Drain from starting beside the first,
 * which would break the order. Either a new event or a newly set address can start it.
 */
#include "backend/tracking/DwhService.h"

#include "framework/logging/Log.h"
#include "utils/text/Base64.h"

HttpRequest DwhService::EventRequestData::CreateRequest(std::string url) const {
  constexpr std::string_view Placeholder = ":event_name:";
  // The search goes on behind the inserted name, so a name that contains the placeholder cannot
  // loop for ever. In "/e/:event_name:" with "login" the match is at 3 and the next search starts
  // at 8.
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
  // A running Drain reads the address anew for each event, so it uses the new one from its next
  // event on.
  if (!_sending) Drain().Forget();
}

void DwhService::SendEvent(std::string eventName, std::string json) {
  _sendQueue.push_back({std::move(eventName), std::move(json)});
  if (_baseUrl && !_sending) Drain().Forget();
}

engine::Task<> DwhService::Drain() {
  const auto mark = _sending.Begin();
  while (!_sendQueue.empty()) {
    // Taken out before the wait, so the queue can grow meanwhile without touching this event.
    const EventRequestData event = std::move(_sendQueue.front());
    _sendQueue.pop_front();
    HttpResponse response;
    try {
      HttpRequest request = event.CreateRequest(*_baseUrl);
      // Runs on the finished request, so it can add headers as BasicAuthHandler does. If it
      // throws, only this event is lost.
      if (_handler) _handler(request);
      const engine::Task<HttpResponse> sending = _httpClient.Send(std::move(request));
      response = co_await sending;
    } catch (const std::exception& failure) {  // an event that cannot be made does not hold up the next one
      response = {.Failure = HttpFailure::Other, .Error = failure.what()};
    }
    if (response.IsSuccess()) continue;
    // An answer that arrived but was no success has no error text, so the warning then names just
    // the event.
    const std::string reason = response.Failure == HttpFailure::None ? "" : " ex=" + response.Error;
    Log::Warning("DWH SendEvent failed! eventName=" + event.EventName + reason);
  }
}

BasicAuthHandler::BasicAuthHandler(const std::string& userName, const std::string& password)
    : _authenticationHeader("Basic " + ToBase64(userName + ":" + password)) {}
