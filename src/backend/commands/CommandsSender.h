#pragma once
#include <deque>
#include <functional>
#include <memory>

#include "backend/commands/CommandData.h"
#include "backend/commands/ResponseDataHandler.h"
#include "backend/requests/BackendTime.h"
#include "backend/requests/VornethRequestSender.h"
#include "engine/tasks/Ongoing.h"

/// Called with the server's time when a batch has stayed without an answer for too long.
using LostConnectionCallback = std::function<void(DateTime warningTime)>;

/// Carries the player's commands to the server in numbered batches, one at a time, oldest first. The open batch closes
/// with its 21st command; while none waits also with an urgent command or every 3 seconds. A refused batch stops the
/// sender: the state of the two sides has parted, and only a restart joins it again. One that is not answered is sent
/// again until it is. When the server only has new game data, it still gets what the player does before the restart.
class CommandsSender final : public engine::Lived {
 public:
  static constexpr double LostConnectionWarningTime = 15;
  static constexpr double MaxCorrectionDelta = 5;

  CommandsSender(std::string url, std::shared_ptr<BackendTime> backendTime,
                 engine::Ref<ResponseDataHandler> responseDataHandler, engine::Ref<IRequestSender> requestSender,
                 LostConnectionCallback lostConnectionCallback);

  void AddCommand(CommandData command, bool sendAsap);
  /// The commands up to EndTransaction travel in one batch of their own, however many they are.
  void BeginTransaction();
  void EndTransaction();
  /// Ends one that is open, also when it holds nothing.
  void LeaveTransaction();

  /// What waits goes out with the next frame: the player is leaving. A transaction stays open.
  void SendSoon();
  /// For a player who leaves after the server could not keep its files: by now it may have saved all the same.
  void ResumeAfterFullDisk();

  /// Both once a frame.
  void TryAutoSend();
  void CheckConnection();

  void Stop() { _isStopped = true; }
  /// Batches still go out, but nobody hears what the server says to them.
  void StopListening() { _responseDataHandler = {}; }
  bool IsStopped() const { return _isStopped; }
  /// Whether a command waits here or for its answer; those of an open transaction wait for its end.
  bool HasCommands() const { return !_closed.empty() || (!_open.Transactional && !_open.Commands.empty()); }
  /// The batch that holds the latest command; those of an open transaction wait for its end.
  std::int32_t LatestBatch() const { return _open.Id - (_open.Transactional || _open.Commands.empty() ? 1 : 0); }
  bool IsAnswered(std::int32_t batch) const { return (_closed.empty() ? _open.Id : _closed.front().Id) > batch; }
  /// HasCommands for one kind of them, such as &CommandData::IsDeed; also after a refusal.
  bool HasCommandsOf(bool (CommandData::*kind)() const) const;
  bool IsLostConnectionWarningSet() const { return _lostConnectionWarning != DateTime::MinValue(); }

  std::size_t CommandsCollectionSize = 20;
  double CommandsAutoSendSeconds = 3;

 private:
  void TryFinishCollection(bool isTimer);
  void CreateNewCollection();
  CommandDebugData DescribeQueue() const;
  engine::Task<> SendCollection();
  void HandleResponse(const CommandResponseData& response);
  void UpdateTime(DateTime answerTime);

  std::string _url;
  std::shared_ptr<BackendTime> _backendTime;
  engine::Ref<ResponseDataHandler> _responseDataHandler;
  engine::Ref<IRequestSender> _requestSender;
  LostConnectionCallback _lostConnectionCallback;
  bool _isStopped = false;
  bool _isOutdated = false;  ///< the server has asked for a restart, and need not do so again
  bool _isDiskFull = false;  ///< the server's, which is why it has refused the oldest batch
  engine::Ongoing _sending;
  double _lastAutoSend = 0;  ///< in seconds of game time
  std::deque<CommandCollection> _closed;
  CommandCollection _open{.Id = 1};
  DateTime _lostConnectionWarning;
};
