/*
 * Answers from the service are merged into entries and rewards kept by board id, and the getters
 * place and rank those entries when asked. Callers that arrive while a request is running wait in
 * a queue and are called back together when it ends. Entries are shared objects, so positions and
 * rewards written by a getter show in lists handed out earlier.
 */
#include "model/leaderboards/LeaderBoardHandler.h"

#include <stdexcept>

#include "framework/logging/Log.h"
#include "utils/text/FormatExtensions.h"

LeaderBoardHandler::LeaderBoardHandler(const GameModelContext& context, std::string category,
                                       std::int32_t minUpdateInterval, std::int32_t bracket)
    : MinUpdateInterval(minUpdateInterval),
      _context(context),
      _service(context.Services()->LeaderBoards(), std::move(category), bracket) {}

void LeaderBoardHandler::RequestLeaderBoardUpdate(std::int32_t boardId, Callback onComplete) {
  // Queued before the checks, so that each path that ends in RunWaiting also serves this caller.
  _updateActionQueue.push_back(std::move(onComplete));
  if (_updateInProcess) return;
  const DateTime now = _context.ServerTime();
  // With an interval of 30, a request at 12:00:00 makes a call at 12:00:29 use the entries already
  // held, while one at 12:00:30 asks again. A failed request starts the interval too.
  if (_lastUpdate && now < _lastUpdate->AddSeconds(MinUpdateInterval)) return RunWaiting();
  _lastUpdate = now;
  _updateInProcess = true;
  // The board is dated by when it was asked for, not by when it arrived, so IsFinal does not count
  // the time under way.
  _service.RequestLeaderBoard(std::to_string(boardId), [this, now](const Shared<LeaderboardData>& board) {
    _updateInProcess = false;
    if (board) engine::Guard("Leader board " + BoardType(), [&] { Merge(*board, now); });
    RunWaiting();
  });
}

void LeaderBoardHandler::RunWaiting() {
  // The queue is emptied before the first callback runs. A callback that asks for another update
  // then adds to the new queue, not to the list being walked.
  for (const Callback& onComplete : std::exchange(_updateActionQueue, {})) {
    if (onComplete) engine::Guard("Leader board " + BoardType(), onComplete);
  }
}

void LeaderBoardHandler::OnLeaderBoardUpdateResponse(const LeaderboardData& data) {
  Merge(data, _context.ServerTime());
}

// A known team keeps its object, which takes the new values and moves to the end; teams that were
// not received stay in front. With A, B, C known and C, A received, the order becomes B, C, A.
// Rewards are replaced as a whole.
void LeaderBoardHandler::Merge(const LeaderboardData& data, DateTime asOf) {
  const std::optional<std::int32_t> boardId = FormatExtensions::TryParseInt(data.LeaderboardId);
  if (!boardId) return Log::Error("Failed to parse LeaderBoardId from string'" + data.LeaderboardId + "'");
  ProgressList& entries = _progresses[*boardId];
  for (const Shared<ProgressData>& received : data.Progresses) {
    Shared<ProgressData> entry = received;
    if (const Shared<ProgressData> known = GetPlayerTeam(*boardId, received->LeaderboardGroupId)) {
      std::erase(entries, known);
      known->UpdateValues(*received);
      entry = known;
    }
    entry->SourceBoardType = BoardType();
    entries.push_back(entry);
  }
  _rewards[*boardId] = data.Rewards;
  _asOf[*boardId] = asOf;
}

bool LeaderBoardHandler::IsFinal(std::int32_t boardId, DateTime end) const {
  const auto found = _asOf.find(boardId);
  // For an end at 12:00:00, a board dated 12:00:00 is not final yet, but one dated 12:00:01 is.
  return found != _asOf.end() && found->second >= end.AddSeconds(1);
}

ProgressList LeaderBoardHandler::GetActualPlayerProgressList(std::int32_t boardId) const {
  // The inner call numbers the entries by arrival; placing them again after ranking overwrites
  // those positions and the rewards that follow from them.
  return Placed(Ranked(GetActualPlayerProgressListUnsorted(boardId)), boardId);
}

ProgressList LeaderBoardHandler::GetActualPlayerProgressListUnsorted(std::int32_t boardId) const {
  const auto found = _progresses.find(boardId);
  return found == _progresses.end() ? ProgressList() : Placed(found->second, boardId);
}

ProgressList LeaderBoardHandler::Placed(ProgressList entries, std::int32_t boardId) const {
  std::int32_t position = 0;
  for (const Shared<ProgressData>& entry : entries) {
    entry->Position = ++position;
    entry->CommunityId = boardId;
    entry->Reward = GetRewardForRank(boardId, position);
  }
  return entries;
}

RewardVO LeaderBoardHandler::GetRewardForRank(std::int32_t boardId, std::int32_t rank) const {
  const auto found = _rewards.find(boardId);
  if (found == _rewards.end()) {
    throw std::invalid_argument("No rewards for board with id=" + std::to_string(boardId));
  }
  return RewardOfRank(found->second, rank);
}

Shared<ProgressData> LeaderBoardHandler::GetPlayerTeam(std::int32_t boardId, const std::string& groupId) const {
  const auto board = _progresses.find(boardId);
  return board == _progresses.end() ? nullptr : FindTeamEntry(board->second, groupId);
}

float LeaderBoardHandler::GetPlayerTeamProgress(std::int32_t boardId, const std::string& groupId) const {
  const Shared<ProgressData> team = GetPlayerTeam(boardId, groupId);
  return team ? team->Progress : 0;
}

bool LeaderBoardHandler::IsRewardClaimable(std::int32_t boardId, const std::string& groupId) const {
  const Shared<ProgressData> team = GetPlayerTeam(boardId, groupId);
  return team && team->IsRewardClaimable();
}
