/*
 * Stamps and queues commands, then starts a request of its own for each at the next Update; the
 * answers go to the response handler if there is one.
 */
#include "backend/commands/AsyncCommandSender.h"

void AsyncCommandSender::Send(CommandData command) {
  command.Time = WholeSeconds(_backendTime->GetTime());
  _commands.push_back(std::move(command));
}

void AsyncCommandSender::Update() {
  if (_url.empty()) return;
  // The queue is emptied before the first request starts, so a command that is added meanwhile
  // waits for the next Update.
  for (CommandData& command : std::exchange(_commands, {})) SendCommand(std::move(command)).Forget();
}

engine::Task<> AsyncCommandSender::SendCommand(CommandData command) {
  const bool includeDebugData = command.IncludeDebugData;
  const engine::Task<CommandResponseData> sending =
      _requestSender->SendDataAsync<CommandResponseData>(_url, std::move(command), MaxRetryCount, includeDebugData);
  const CommandResponseData response = co_await sending;
  if (_responseDataHandler) _responseDataHandler->HandleResponseData(response);
}
