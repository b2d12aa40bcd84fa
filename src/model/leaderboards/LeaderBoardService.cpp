/*
 * Requests wait in a queue that one coroutine empties in order, so that the next is sent only
 * after the previous one has been answered. Without a source, each request is answered with no
 * board.
 */
#include "model/leaderboards/LeaderBoardService.h"

#include "framework/logging/Log.h"

void LeaderBoardService::RequestLeaderBoard(std::string leaderBoardId, Callback onComplete) {
  _sendQueue.push({std::move(leaderBoardId), std::move(onComplete)});
  // A run that is still going picks up the new request in its own loop.
  if (!_sending) SendAll().Forget();
}

engine::Task<> LeaderBoardService::SendAll() {
  const auto mark = _sending.Begin();
  while (!_sendQueue.empty()) {
    // Looks again every half second; the request stays in the queue meanwhile.
    while (_source && !_source->IsReady()) {
      const engine::Task<> waiting = engine::Delay(0.5f);
      co_await waiting;
    }
    const LeaderBoardIdResponsePair request = std::move(_sendQueue.front());
    _sendQueue.pop();
    Shared<LeaderboardData> board;
    if (_source) {
      Log::Debug("Sending leader board request for id: " + request.LeaderBoardId);
      std::string reason;
      try {
        // The bracket is read at this point, so a change also applies to requests that were queued
        // before it.
        const engine::Task<Shared<LeaderboardData>> loading = _source->Load(BoardType, request.LeaderBoardId, _bracket);
        board = co_await loading;
      } catch (const std::exception& failure) {
        // A failure only leaves the board empty, so the callback still runs and the loop goes on.
        reason = std::string(" ex=") + failure.what();
      }
      if (!board) Log::Warning("LeaderBoard send failed! id=" + request.LeaderBoardId + reason);
    }
    engine::Guard("Leader board " + request.LeaderBoardId, [&] { request.OnComplete(board); });
  }
}
