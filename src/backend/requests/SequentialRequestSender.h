#pragma once
#include <deque>

#include "backend/requests/RequestSender.h"
#include "engine/tasks/Ongoing.h"

/// Sends each request once, one after the other. Nobody learns of the results.
class SequentialRequestSender final : public engine::Lived {
 public:
  explicit SequentialRequestSender(std::unique_ptr<RequestSender> requestSender)
      : _requestSender(std::move(requestSender)) {}

  void Send(RequestData requestData);

 private:
  engine::Task<> SendAll();

  std::unique_ptr<RequestSender> _requestSender;
  std::deque<RequestData> _queue;
  engine::Ongoing _sending;
};
