/*
 * Gathers commands in an open batch, moves it to a queue when it closes and posts the queue from
 * the front, one request at a time. AddCommand fills the open batch; TryAutoSend closes what is
 * due and starts SendCollection, which goes on until the queue is empty or the sender stops. The
 * front batch stays in place until HandleResponse has its answer and either removes it or stops
 * the sender. CheckConnection measures the wait of that same batch.
 */
#include "backend/commands/CommandsSender.h"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/core/Identity.h"
#include "engine/frame/Time.h"
#include "framework/logging/Log.h"

namespace {

bool HoldsPlayerCommand(const CommandCollection& batch) {
  return std::ranges::any_of(batch.Commands, &CommandData::IsOfPlayer);
}

}  // namespace

CommandsSender::CommandsSender(std::string url, std::shared_ptr<BackendTime> backendTime,
                               engine::Ref<ResponseDataHandler> responseDataHandler,
                               engine::Ref<IRequestSender> requestSender, LostConnectionCallback lostConnectionCallback)
    : _url(std::move(url)),
      _backendTime(std::move(backendTime)),
      _responseDataHandler(responseDataHandler),
      _requestSender(requestSender),
      _lostConnectionCallback(std::move(lostConnectionCallback)) {}

void CommandsSender::AddCommand(CommandData command, bool sendAsap) {
  if (_isOutdated && command.Command == CommandData::Heartbeat) return;
  command.Time = WholeSeconds(_backendTime->GetTime());
  if (sendAsap) {
    // Taken before this command's own batch can close, so it describes only the batches ahead of
    // it.
    command.Debug = DescribeQueue();
    _open.AsapFlag = true;
  }
  _open.IncludeDebugData |= command.IncludeDebugData;
  _open.Commands.push_back(std::move(command));
  TryFinishCollection(false);
}

CommandDebugData CommandsSender::DescribeQueue() const {
  CommandDebugData debug{.CollectionsInQueue = static_cast<std::int32_t>(_closed.size())};
  for (const CommandCollection& collection : _closed) {
    if (!debug.CollectionsInQueueIds.empty()) debug.CollectionsInQueueIds += ',';
    debug.CollectionsInQueueIds += fmt::format("{}-{}", collection.Id, collection.Commands.size());
  }
  return debug;
}

void CommandsSender::BeginTransaction() {
  if (_open.Transactional) throw std::logic_error("Already in transaction!");
  // What was queued before goes into a batch of its own, ahead of the transaction.
  CreateNewCollection();
  _open.Transactional = true;
}

void CommandsSender::EndTransaction() {
  if (_open.Transactional && _open.Commands.empty()) throw std::logic_error("Trying to end empty transaction!");
  // Closing also ends the transaction, as the fresh open batch is not transactional.
  CreateNewCollection();
}

void CommandsSender::LeaveTransaction() {
  // CreateNewCollection ignores an empty batch, so the flag has to be cleared here.
  if (_open.Commands.empty()) _open.Transactional = false;
  if (_open.Transactional) CreateNewCollection();
}

void CommandsSender::SendSoon() {
  _open.AsapFlag |= !_open.Commands.empty();
  // Lifts the wait since the last send, so that TryAutoSend need not let the interval pass.
  _lastAutoSend = 0;
  TryFinishCollection(false);
}

void CommandsSender::ResumeAfterFullDisk() {
  if (!std::exchange(_isDiskFull, false)) return;
  _isStopped = false;
  // The refused batch is still at the front. Its wait starts anew with the next attempt; the old
  // time could set off the lost connection warning at once.
  _closed.front().SendTime.reset();
  StopListening();  // the player has read what is wrong
}

bool CommandsSender::HasCommandsOf(bool (CommandData::*kind)() const) const {
  const auto holds = [kind](const CommandCollection& batch) { return std::ranges::any_of(batch.Commands, kind); };
  return std::ranges::any_of(_closed, holds) || (!_open.Transactional && holds(_open));
}

void CommandsSender::TryFinishCollection(bool isTimer) {
  if (_open.Transactional) return;
  const bool isDue = _closed.empty() && (_open.AsapFlag || isTimer);
  // With the size 20 it is the 21st command that closes the batch, even while others wait. An
  // urgent command or the timer closes it only when the queue is empty.
  if (isDue || _open.Commands.size() > CommandsCollectionSize) CreateNewCollection();
}

void CommandsSender::CreateNewCollection() {
  if (_open.Commands.empty()) return;
  _open.Time = WholeSeconds(_backendTime->GetTime());
  _open.RequestId = engine::NewGuid();
  if (_open.AsapFlag) _lastAutoSend = 0;
  // Empty batches have returned above and use up no number, so the ids run on without gaps.
  // LatestBatch and IsAnswered count on that.
  const std::int32_t next = _open.Id + 1;
  _closed.push_back(std::move(_open));
  _open = {.Id = next};
}

void CommandsSender::TryAutoSend() {
  const double now = engine::Time::Now();
  if (_url.empty() || _isStopped || _sending || now < _lastAutoSend + CommandsAutoSendSeconds) return;
  _lastAutoSend = now;
  TryFinishCollection(true);
  SendCollection().Forget();
}

engine::Task<> CommandsSender::SendCollection() {
  if (_sending || _isStopped || _closed.empty()) co_return;
  const auto mark = _sending.Begin();
  while (!_closed.empty() && !_isStopped) {
    CommandCollection& oldest = _closed.front();
    // Set on the first attempt only, so that CheckConnection counts the whole wait over repeated
    // attempts.
    if (!oldest.SendTime) oldest.SendTime = engine::Time::Now();
    RequestData request = RequestData::Post(_url, oldest);
    request.RequestId = oldest.RequestId;  // after a failure here, the server may have had the batch already
    // That nothing has come back is no refusal: the server may have it, and may be there again in a moment.
    request.NeedsAnswer = true;
    const engine::Task<CommandResponseData> sending =
        _requestSender->SendAsync<CommandResponseData>(std::move(request), 0, oldest.IncludeDebugData);
    const CommandResponseData response = co_await sending;
    HandleResponse(response);
  }
  // An urgent command that came during the last request could not close its batch while another
  // was queued. The reset lets the next TryAutoSend take it without the usual wait.
  if (_open.AsapFlag) _lastAutoSend = 0;
}

void CommandsSender::HandleResponse(const CommandResponseData& response) {
  _lostConnectionWarning = DateTime::MinValue();
  // Needs the answered batch still in the queue, so it comes before any removal.
  UpdateTime(response.Time);
  // Whatever an answer does to the game, the next batch has to go out.
  engine::Guard("Answer to a batch of commands", [&] {
    if (_responseDataHandler) _responseDataHandler->HandleResponseData(response);
  });
  if (response.Success) return _closed.pop_front();
  // A batch of heartbeats alone is dropped here and sending goes on. With a player's command in
  // it, the same error stops the sender below.
  if (response.Error.Code == BackendErrorCodes::DefinitionVersionOutdated && !HoldsPlayerCommand(_closed.front())) {
    _isOutdated = true;
    return _closed.pop_front();
  }

  // The batch is kept: HasCommandsOf still finds its commands, and ResumeAfterFullDisk can send it
  // again.
  _isStopped = true;
  _isDiskFull = response.Error.Code == BackendErrorCodes::FilesNotKept;
  std::string names;
  for (const CommandData& command : _closed.front().Commands) names += command.Command + ",";
  Log::Error("Command collection failed! Commands:" + names);
}

void CommandsSender::UpdateTime(DateTime answerTime) {
  // The clock is not synced to a time before the latest closed batch: an answer of 12:00:05 after
  // a batch of 12:00:07 counts as 12:00:07.
  _backendTime->SyncTime(std::max(answerTime, _closed.back().Time));
  if (_backendTime->CorrectionDelta > MaxCorrectionDelta) {
    Log::Warning(fmt::format("MaxCorrectionDelta exceeded! correctionDelta={}", _backendTime->CorrectionDelta));
  }
}

void CommandsSender::CheckConnection() {
  // Warns once per wait: the warning time stays set until HandleResponse clears it with the next
  // answer.
  if (_isStopped || _closed.empty() || !_closed.front().SendTime || IsLostConnectionWarningSet()) return;
  if (engine::Time::Now() - *_closed.front().SendTime <= LostConnectionWarningTime) return;
  _lostConnectionWarning = _backendTime->GetTime();
  if (_lostConnectionCallback) _lostConnectionCallback(_lostConnectionWarning);
}
