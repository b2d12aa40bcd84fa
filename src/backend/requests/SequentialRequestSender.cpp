#include "backend/requests/SequentialRequestSender.h"

void SequentialRequestSender::Send(RequestData requestData) {
  _queue.push_back(std::move(requestData));
  if (!_sending) SendAll().Forget();
}

engine::Task<> SequentialRequestSender::SendAll() {
  const auto mark = _sending.Begin();
  while (!_queue.empty()) {
    RequestData next = std::move(_queue.front());
    _queue.pop_front();
    const engine::Task<RequestResult> sending = _requestSender->SendRetryAsync(std::move(next), 0);
    try {
      co_await sending;
    } catch (const std::exception&) {
      // A request that cannot be made does not hold up the next one.
    }
  }
}
