/*
 * Declares a queue that Send fills and Update empties, with one coroutine per command and no order
 * among the answers.
 */
#pragma once
#include <deque>

#include "backend/commands/CommandData.h"
#include "backend/commands/ResponseDataHandler.h"
#include "backend/requests/BackendTime.h"
#include "backend/requests/VornethRequestSender.h"

/// Sends commands one by one, outside the batches and without waiting for each other.
class AsyncCommandSender final : public engine::Lived {
 public:
  // Handed to the request sender with each command.
  static constexpr std::int32_t MaxRetryCount = 1;

  AsyncCommandSender(std::string url, std::shared_ptr<BackendTime> backendTime,
                     engine::Ref<ResponseDataHandler> responseDataHandler, engine::Ref<IRequestSender> requestSender)
      : _url(std::move(url)),
        _backendTime(std::move(backendTime)),
        _responseDataHandler(responseDataHandler),
        _requestSender(requestSender) {}

  // Only queues the command and sets its time, in whole seconds of backend time.
  void Send(CommandData command);
  /// Once a frame.
  void Update();

 private:
  engine::Task<> SendCommand(CommandData command);

  // While it is empty, Update sends nothing and the commands stay queued.
  std::string _url;
  std::shared_ptr<BackendTime> _backendTime;
  // May be empty; an answer is then dropped.
  engine::Ref<ResponseDataHandler> _responseDataHandler;
  engine::Ref<IRequestSender> _requestSender;
  std::deque<CommandData> _commands;
};
