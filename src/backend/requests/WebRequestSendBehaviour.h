#pragma once
#include "backend/requests/SendBehaviour.h"

/// Another transport: gives the response headers, never compresses a body and cannot be cancelled.
class WebRequestSendBehaviour : public ISendBehaviour {
 public:
  engine::Task<RequestResult> SendAsync(RequestData requestData, std::stop_token cancellationToken = {}) override;

 protected:
  virtual HttpRequest CreateRequest(const RequestData& requestData) const;

 private:
  HttpClient _client;
};

/// The same for the game server: with the common headers and those of the attempt.
class VornethWebRequestSendBehaviour final : public WebRequestSendBehaviour {
 public:
  VornethWebRequestSendBehaviour(std::shared_ptr<const CommonRequestHeaders> headers,
                                 std::shared_ptr<BackendTime> backendTime)
      : _headers(std::move(headers)), _backendTime(std::move(backendTime)) {}

 protected:
  HttpRequest CreateRequest(const RequestData& requestData) const override;

 private:
  std::shared_ptr<const CommonRequestHeaders> _headers;
  std::shared_ptr<BackendTime> _backendTime;
};
