#pragma once
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "backend/requests/SendBehaviour.h"
#include "engine/tasks/Ongoing.h"

/// Ships log records in compressed batches, one request at a time and without any header of the session. A batch that
/// fails is lost.
class LogSender final : public engine::Lived {
 public:
  static constexpr std::size_t MaxLogsToSendInOneRequest = 100;

  explicit LogSender(std::string url);

  /// From any thread. Ignored after Dispose.
  void Send(reflect::Value record);
  /// Every 60th frame.
  void Update();
  void SetUrl(std::string url) { _url = std::move(url); }
  /// Ships everything that waits in one last request.
  void Dispose();

 private:
  void SendMultiple(bool ignoreLimit);
  engine::Task<> DoSend(std::vector<reflect::Value> records);

  std::string _url;
  std::unique_ptr<HttpClientSendBehaviour> _sendBehaviour;
  engine::Ongoing _sending;

  std::mutex _mutex;  ///< for what follows
  std::deque<reflect::Value> _queue;
  bool _isDisposed = false;
};
