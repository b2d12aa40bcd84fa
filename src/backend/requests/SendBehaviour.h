#pragma once
#include "backend/requests/BackendTime.h"
#include "backend/requests/CommonRequestHeaders.h"
#include "backend/requests/RequestData.h"
#include "backend/requests/RequestResult.h"

/// One exchange with a server. Whatever happens on the way is a result.
class ISendBehaviour : public engine::Lived {
 public:
  virtual engine::Task<RequestResult> SendAsync(RequestData requestData, std::stop_token cancellationToken = {}) = 0;
};

/// Writes the body of a request.
struct HttpJsonContentBuilder {
  /// Of records; a text goes out as it stands.
  bool RequestGzipCompression = false;

  void CreateHttpContent(const reflect::Value& content, HttpRequest& request) const;
};

/// Over the HTTP client. Gives no response headers.
class HttpClientSendBehaviour : public ISendBehaviour {
 public:
  explicit HttpClientSendBehaviour(HttpMessageHandler messageHandler = {}, HttpLimits limits = {})
      : _messageHandler(std::move(messageHandler)), _client(limits) {}

  engine::Task<RequestResult> SendAsync(RequestData requestData, std::stop_token cancellationToken = {}) override;

  HttpJsonContentBuilder ContentBuilder;
  /// The next requests still go out when this object ends right after.
  bool IsClosing = false;

 protected:
  /// The message of one attempt.
  virtual HttpRequest CreateRequest(const RequestData& requestData) const;

 private:
  HttpMessageHandler _messageHandler;
  HttpClient _client;
};

/// Adds what the game server wants to know of every attempt.
class VornethHttpClientSendBehaviour : public HttpClientSendBehaviour {
 public:
  VornethHttpClientSendBehaviour(std::shared_ptr<const BackendTime> backendTime, HttpMessageHandler messageHandler,
                                 HttpLimits limits = {})
      : HttpClientSendBehaviour(std::move(messageHandler), limits), _backendTime(std::move(backendTime)) {}

 protected:
  HttpRequest CreateRequest(const RequestData& requestData) const override;

 private:
  std::shared_ptr<const BackendTime> _backendTime;
};

void AddAttemptHeaders(HttpRequest& request, const RequestData& requestData, DateTime sentAt, bool hasZone);

/// The result of an exchange; response headers only when they are asked for.
RequestResult ToResult(HttpResponse response, bool isBinary);
