#pragma once
#include <functional>
#include <memory>

#include "backend/requests/SendBehaviour.h"

/// What an attempt has brought.
enum class Reply {
  None,    ///< nothing, or what was spoilt on its way
  NotYet,  ///< the server still works on an earlier attempt
  Answer,
};

/// Repeats a request until an attempt is answered.
class RequestSender : public engine::Lived {
 public:
  static constexpr std::int32_t MAX_RETRY_COUNT = 5;
  static constexpr double MAX_WAIT_INTERVAL = 10;  ///< seconds
  /// How long the server may work on a request, in seconds of game time.
  static constexpr double MAX_WORK_TIME = 60;

  /// Reads what came, on a worker thread: answers may be megabytes long.
  using Reader = std::function<Reply(const RequestResult& result)>;

  RequestSender(std::unique_ptr<ISendBehaviour> sendBehaviour, bool writeToLog)
      : _sendBehaviour(std::move(sendBehaviour)), _writeToLog(writeToLog) {}

  /// Makes up to `maxRetryCount` further attempts, 5 at most, with longer and longer waits between. Status 403 ends
  /// them. Gives the last result; a cancelled token cancels the task. Without a reader, any good status is an answer.
  engine::Task<RequestResult> SendRetryAsync(RequestData requestData, std::int32_t maxRetryCount,
                                             std::stop_token token = {}, Reader reader = {});

  /// For a player who leaves; only the first call counts. What waits for its next attempt goes out at once, an attempt
  /// that has waited for its answer for three seconds by then is given up, and from now on a second lies between two.
  void Hurry() { _hurry.request_stop(); }
  /// For a game that is ending: whoever awaits a request that does not need its answer gets TaskCancelled.
  void Close() { _isClosed = true; }

 private:
  void LogAttempt(const RequestData& requestData) const;
  void LogResult(const RequestData& requestData, const RequestResult& result) const;

  std::unique_ptr<ISendBehaviour> _sendBehaviour;
  bool _writeToLog;
  bool _isClosed = false;
  std::stop_source _hurry;
};
