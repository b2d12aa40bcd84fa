/*
 * Sends requests through a client of its own and notes the elapsed time before and after the
 * exchange. SendAsync builds the message through the virtual CreateRequest, so the variant for the
 * game server only adds headers.
 */
#include "backend/requests/WebRequestSendBehaviour.h"

HttpRequest WebRequestSendBehaviour::CreateRequest(const RequestData& requestData) const {
  HttpRequest request;
  request.Method = reflect::TypeOf<RequestMethod>().NameOf(static_cast<std::int64_t>(requestData.RequestMethod));
  request.Url = requestData.Url;
  request.Headers = requestData.Headers;
  HttpJsonContentBuilder().CreateHttpContent(requestData.Data, request);
  return request;
}

HttpRequest VornethWebRequestSendBehaviour::CreateRequest(const RequestData& requestData) const {
  HttpRequest request = WebRequestSendBehaviour::CreateRequest(requestData);
  // This transport has no message handler, so the common headers are added by hand.
  CommonHeadersHandler{_headers}(request);
  AddAttemptHeaders(request, requestData, _backendTime->GetTime(), _backendTime->IsSynced());
  return request;
}

// The token has no name because it is not used: a stop request does not shorten the wait.
engine::Task<RequestResult> WebRequestSendBehaviour::SendAsync(RequestData requestData, std::stop_token) {
  requestData.LogElapsedTime("BeforeSendWebRequest");
  const engine::Task<HttpResponse> waiting = _client.Send(CreateRequest(requestData));
  HttpResponse response = co_await waiting;
  requestData.LogElapsedTime("OnComplete");
  co_return ToResult(std::move(response), requestData.IsBinary);
}
