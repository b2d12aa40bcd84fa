/*
 * Turns request data into an HTTP message, sends it and folds what comes back into a result.
 * SendAsync builds the message through the virtual CreateRequest, so it also serves the variant
 * that adds the attempt headers. The message handler sees the message last, just before the client
 * takes it. A broken exchange and a bad status both leave ToResult as failed results.
 */
#include "backend/requests/SendBehaviour.h"

#include <fmt/format.h>

#include "backend/requests/JsonParser.h"

namespace {

/// The date format of the JSON with milliseconds; no zone before the clock was ever set.
std::string SentAtText(DateTime time, bool hasZone) {
  const std::string seconds = WholeSeconds(time).ToText();
  // Ticks are 100 nanoseconds, 10,000 to the millisecond: a remainder of 1,234,567 gives 123, and
  // one of 50,000 gives 5, which is padded to 005.
  const std::int64_t milliseconds = time.Ticks() % TimeSpan::TicksPerSecond / 10'000;
  // The first 19 characters reach down to the seconds; what follows them is cut so that the
  // fraction and the zone can take its place.
  return fmt::format("{}.{:03}{}", seconds.substr(0, 19), milliseconds, hasZone ? "Z" : "");
}

// An exchange that failed on the way has no HTTP status, so one of the client's own codes stands
// in for it.
std::int32_t StatusCodeOf(HttpFailure failure) {
  switch (failure) {
    case HttpFailure::Timeout: return RequestSendErrorCodes::Timeout;
    case HttpFailure::Cancelled: return RequestSendErrorCodes::TaskCanceledException;
    case HttpFailure::Connection: return RequestSendErrorCodes::HttpRequestException;
    default: return RequestSendErrorCodes::UnknownException;
  }
}

}  // namespace

void HttpJsonContentBuilder::CreateHttpContent(const reflect::Value& content, HttpRequest& request) const {
  if (!content) return;
  if (const std::string* text = content.As<std::string>()) {
    // Returns before the compression flag is set, which therefore concerns serialized records
    // only.
    request.Body = *text;
    return;
  }
  request.Body = JsonParserPolymorph().SerializeObject(*content.GetType(), content.Data());
  request.CompressBody = RequestGzipCompression;
}

HttpRequest HttpClientSendBehaviour::CreateRequest(const RequestData& requestData) const {
  HttpRequest request;
  // The name of the enumerator is what goes out as the method, so renaming one changes the
  // request.
  request.Method = reflect::TypeOf<RequestMethod>().NameOf(static_cast<std::int64_t>(requestData.RequestMethod));
  request.Url = requestData.Url;
  request.Headers = requestData.Headers;
  // Copied into the message here: setting the flag later does not change a message already made.
  request.OutlivesClient = IsClosing;
  ContentBuilder.CreateHttpContent(requestData.Data, request);
  return request;
}

HttpRequest VornethHttpClientSendBehaviour::CreateRequest(const RequestData& requestData) const {
  HttpRequest request = HttpClientSendBehaviour::CreateRequest(requestData);
  AddAttemptHeaders(request, requestData, _backendTime->GetLastTime(), _backendTime->IsSynced());
  return request;
}

engine::Task<RequestResult> HttpClientSendBehaviour::SendAsync(RequestData requestData,
                                                               std::stop_token cancellationToken) {
  HttpRequest request = CreateRequest(requestData);
  if (_messageHandler) _messageHandler(request);
  const engine::Task<HttpResponse> waiting = _client.Send(std::move(request), std::move(cancellationToken));
  HttpResponse response = co_await waiting;
  // ToResult would otherwise pass the headers on to the caller.
  response.Headers.clear();
  co_return ToResult(std::move(response), requestData.IsBinary);
}

void AddAttemptHeaders(HttpRequest& request, const RequestData& requestData, DateTime sentAt, bool hasZone) {
  request.Headers.emplace_back(VornethHttpHeaders::RequestId, requestData.RequestId);
  request.Headers.emplace_back(VornethHttpHeaders::RetryNo, std::to_string(requestData.RetryNo));
  request.Headers.emplace_back(VornethHttpHeaders::SentAt, SentAtText(sentAt, hasZone));
}

RequestResult ToResult(HttpResponse response, bool isBinary) {
  // Has to come before the check of the status, which means nothing if no answer arrived.
  if (response.Failure != HttpFailure::None) {
    return RequestResult::Fail(std::move(response.Error), StatusCodeOf(response.Failure));
  }
  // The body of a refusal is dropped: a 503 gives its reason as the error and 503 as the code.
  if (!response.IsSuccess()) return RequestResult::Fail(std::move(response.Reason), response.Status);
  return isBinary ? RequestResult::OkBinary(std::move(response.Body), std::move(response.Headers))
                  : RequestResult::Ok(std::move(response.Body), std::move(response.Headers));
}
