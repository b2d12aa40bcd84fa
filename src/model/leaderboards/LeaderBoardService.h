#pragma once
#include <functional>
#include <queue>
#include <string>

#include "engine/tasks/Ongoing.h"
#include "model/leaderboards/ILeaderBoardSource.h"

/// Asks for boards of one category, one at a time, while the server takes commands.
class LeaderBoardService final : public engine::Lived {
 public:
  /// Runs once for every request: with the board, or with none when the request failed.
  using Callback = std::function<void(const Shared<LeaderboardData>&)>;

  LeaderBoardService(engine::Ref<ILeaderBoardSource> source, std::string category, std::int32_t bracket)
      : BoardType(std::move(category)), _source(source), _bracket(bracket) {}

  void SetBracket(std::int32_t bracket) { _bracket = bracket; }
  void RequestLeaderBoard(std::string leaderBoardId, Callback onComplete);

  const std::string BoardType;

 private:
  struct LeaderBoardIdResponsePair {
    std::string LeaderBoardId;
    Callback OnComplete;
  };
  engine::Task<> SendAll();

  engine::Ref<ILeaderBoardSource> _source;
  std::int32_t _bracket;
  engine::Ongoing _sending;
  std::queue<LeaderBoardIdResponsePair> _sendQueue;
};
