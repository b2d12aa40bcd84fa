#pragma once
#include <memory>

#include "backend/requests/SendBehaviour.h"

/// Repeats a request until an attempt succeeds.
class RequestSender : public engine::Lived {
 public:
  static constexpr std::int32_t MAX_RETRY_COUNT = 5;
  static constexpr double MAX_WAIT_INTERVAL = 10;  ///< seconds

  RequestSender(std::unique_ptr<ISendBehaviour> sendBehaviour, bool writeToLog)
      : _sendBehaviour(std::move(sendBehaviour)), _writeToLog(writeToLog) {}

  /// Makes up to `maxRetryCount` further attempts, 5 at most, with longer and longer waits between. Status 403 ends
  /// them. Gives the last result; a cancelled token cancels the task.
  engine::Task<RequestResult> SendRetryAsync(RequestData requestData, std::int32_t maxRetryCount,
                                             std::stop_token token = {});

 private:
  void LogAttempt(const RequestData& requestData) const;
  void LogResult(const RequestData& requestData, const RequestResult& result) const;

  std::unique_ptr<ISendBehaviour> _sendBehaviour;
  bool _writeToLog;
};
