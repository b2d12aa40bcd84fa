/*
 * Plays the server by hand: requests made through LeaderBoardHandler or LeaderBoardService stay
 * open in the world's Boards() until a test calls Answer, with text for a success or with nothing
 * for a failure. The callbacks append letters to _calls, so one string shows who was called and in
 * which order. Time moves when a test sets _world.Now. The later tests skip the line and hand
 * parsed boards straight to the handler, or rank a board by itself.
 */
#include <gtest/gtest.h>

#include "model/leaderboards/LeaderBoardHandler.h"
#include "model/support/GameWorld.h"

namespace {

// Position and name are joined without a gap, so one string checks the rank that was written into
// an entry as well as its place in the list. The two can differ, as after SortProgress below.
std::string Names(const ProgressList& entries) {
  std::string names;
  for (const auto& entry : entries) names += std::to_string(entry->Position) + entry->PlayerName + " ";
  return names;
}

/// A line that fails each time.
struct BrokenBoards final : ILeaderBoardSource {
  bool IsReady() const override { return true; }
  // There is no co_await or co_return here, so this is a plain function and the exception leaves
  // the call itself, before a task exists.
  engine::Task<Shared<LeaderboardData>> Load(std::string, std::string, std::int32_t) override {
    throw std::runtime_error("no line");
  }
};

class LeaderBoards : public testing::Test {
 protected:
  GameWorld _world{"INSERT INTO player_level (level, xp) VALUES (1, 100);"};
  // An answer counts as new for 30 seconds. The handler is built from the context of _world, so it
  // has to be declared after it.
  LeaderBoardHandler _handler{_world.Context, "community", 30};
  std::string _calls;
};

TEST_F(LeaderBoards, OneRequestServesEveryoneWhoWaits) {
  const auto request = [&](const std::string& name) {
    // The name is copied because the callback can run long after request has returned and its
    // argument is gone.
    _handler.RequestLeaderBoardUpdate(12, [&, name] { _calls += name; });
  };
  request("a");
  request("b");
  // The second call finds a request for board 12 on its way and joins it.
  EXPECT_EQ(_world.Boards().Requests, std::vector<std::string>{"community/12/0"});
  _world.Boards().Answer(R"({"LeaderboardId": "12", "Progresses": [{"PlayerId": 1}]})");
  EXPECT_EQ(_calls, "ab");
  _world.Now = _world.Now.AddSeconds(29);
  request("c");
  EXPECT_EQ(_calls, "abc") << "new enough";
  // Now 30 seconds have passed since the answer, which is the first instant at which it is too
  // old, so "d" has to wait for a second request.
  _world.Now = _world.Now.AddSeconds(1);
  request("d");
  EXPECT_EQ(_calls, "abc");
  _world.Boards().Answer();
  EXPECT_EQ(_calls, "abcd") << "on the old entries, since the request has failed";
  EXPECT_EQ(_handler.GetActualPlayerProgressList(12).size(), 1u);
  _world.Now = _world.Now.AddSeconds(30);
  request("e");
  EXPECT_EQ(_world.Boards().Requests.size(), 3u);
}

TEST_F(LeaderBoards, ACallbackThatThrowsHoldsNobodyUp) {
  LeaderBoardService service(_world.LeaderBoards(), "competition", 0);
  const auto fail = [] { throw std::runtime_error("late"); };
  // The callback that throws is registered first, so "a" is reached only if the handler goes on
  // after the exception.
  _handler.RequestLeaderBoardUpdate(12, fail);
  _handler.RequestLeaderBoardUpdate(12, [&] { _calls += "a"; });
  _world.Boards().Answer();
  service.RequestLeaderBoard("1", [&](const auto&) { fail(); });
  _world.Boards().Answer();
  // The same board is asked for again to show that the exception left no request hanging. With the
  // handler's one, this makes three requests.
  service.RequestLeaderBoard("1", [&](const auto&) { _calls += "b"; });
  _world.Boards().Answer();
  EXPECT_EQ(_calls, "ab");
  EXPECT_EQ(_world.Boards().Requests.size(), 3u);
  // Three answers without text but two faults: one for each callback that threw.
  EXPECT_EQ(_world.Log.Faults().size(), 2u);
}

TEST_F(LeaderBoards, ARequestThatFailsIsAnsweredWithNone) {
  BrokenBoards boards;
  LeaderBoardService service(&boards, "competition", 0);
  // Load throws for both ids, so each callback gets an empty board and adds its id. The second id
  // shows that the service still works after the first failure.
  for (const std::string id : {"1", "2"})
    service.RequestLeaderBoard(id, [&, id](const auto& board) { _calls += board ? "board" : id; });
  EXPECT_EQ(_calls, "12");
}

TEST_F(LeaderBoards, ABoardThatCannotBeReadHoldsNobodyUp) {
  _handler.RequestLeaderBoardUpdate(12, [&] { _calls += "a"; });
  // The null entry makes the answer unusable. That costs one fault, and the waiting callback still
  // runs.
  _world.Boards().Answer(R"({"LeaderboardId": "12", "Progresses": [null]})");
  EXPECT_EQ(_calls, "a");
  EXPECT_EQ(_world.Log.Faults().size(), 1u);
}

TEST_F(LeaderBoards, EntriesAreMergedByGroupAndRanked) {
  // Higher progress comes first, so 6 beats the three entries with 5. Among those the earlier
  // LastUpdate wins, which puts "late" last. "second" and "third" tie on both, and player 2 comes
  // before player 3 although it is listed after it.
  _handler.OnLeaderBoardUpdateResponse(reflect::FromJson<LeaderboardData>(R"({"LeaderboardId": "7", "Progresses": [
    {"PlayerId": 4, "PlayerName": "late", "Progress": 5, "LeaderboardGroupId": "1", "LastUpdate": "2030-01-01T00:00:02Z"},
    {"PlayerId": 3, "PlayerName": "third", "Progress": 5, "LeaderboardGroupId": "2", "LastUpdate": "2030-01-01T00:00:01Z"},
    {"PlayerId": 2, "PlayerName": "second", "Progress": 5, "LeaderboardGroupId": "3", "LastUpdate": "2030-01-01T00:00:01Z"},
    {"PlayerId": 9, "PlayerName": "first", "Progress": 6, "LeaderboardGroupId": "4", "RewardClaimed": true}],
    "Rewards": [{"Items": [{"Id": 8, "Value": 2, "Amount": 50}]}]})"));
  EXPECT_EQ(Names(_handler.GetActualPlayerProgressList(7)), "1first 2second 3third 4late ");
  EXPECT_EQ(_handler.GetActualPlayerProgressList(7)[0]->Reward.Count(), 1u);
  // Group 4 has claimed already, group 3 has not, and group 5 has no entry on this board.
  EXPECT_FALSE(_handler.IsRewardClaimable(7, "4"));
  EXPECT_TRUE(_handler.IsRewardClaimable(7, "3"));
  EXPECT_FALSE(_handler.IsRewardClaimable(7, "5"));

  // This answer holds group 1 alone. The other three groups stay as they were, and progress 7
  // lifts "late" from fourth to first.
  _handler.OnLeaderBoardUpdateResponse(reflect::FromJson<LeaderboardData>(R"({"LeaderboardId": "7", "Progresses": [
    {"PlayerId": 4, "PlayerName": "late", "Progress": 7, "LeaderboardGroupId": "1", "Claimable": false}]})"));
  EXPECT_EQ(Names(_handler.GetActualPlayerProgressList(7)), "1late 2first 3second 4third ");
  EXPECT_EQ(_handler.GetPlayerTeamProgress(7, "1"), 7);
  EXPECT_FALSE(_handler.IsRewardClaimable(7, "1"));
  EXPECT_TRUE(_handler.GetRewardForRank(7, 1).IsEmpty()) << "the last answer had none";
  // Ranks count from 1. Rank 0 gives an empty reward, while a board that was never received
  // throws.
  EXPECT_TRUE(_handler.GetRewardForRank(7, 0).IsEmpty());
  EXPECT_THROW(_handler.GetRewardForRank(8, 1), std::invalid_argument);
}

TEST_F(LeaderBoards, ABoardRanksItsOwnEntries) {
  auto board = reflect::FromJson<LeaderboardData>(R"({"LeaderboardId": "7", "Category": "community", "Progresses": [
    {"PlayerId": 1, "PlayerName": "slow", "Progress": 2}, {"PlayerId": 2, "PlayerName": "fast", "Progress": 5}]})");
  // Positions follow the list that is returned: "slow" is 2 in the sorted one and 1 in the order
  // of arrival.
  EXPECT_EQ(Names(board.GetSortedProgress()), "1fast 2slow ");
  EXPECT_EQ(Names(board.GetUnsortedProgress()), "1slow 2fast ");
  // The entries carry neither value. Both come from the board, from its LeaderboardId and its
  // Category.
  EXPECT_EQ(board.GetPlayer("2")->CommunityId, 7);
  EXPECT_EQ(board.GetPlayer("2")->SourceBoardType, "community");

  // Player 1 is known, so the entry takes the place of the old one. Player 3 is new and goes to
  // the end.
  for (const char* entry : {R"({"PlayerId": 1, "PlayerName": "woken", "Progress": 6})",
                            R"({"PlayerId": 3, "PlayerName": "new", "Progress": 9})"}) {
    board.UpdateProgress(reflect::FromJson<Shared<ProgressData>>(entry));
  }
  // Sorting writes positions but leaves the order of Progresses alone: 6, 5 and 9 points become
  // ranks 2, 3 and 1.
  board.SortProgress();
  EXPECT_EQ(Names(board.Progresses), "2woken 3fast 1new ");
  EXPECT_TRUE(board.GetRewardForRank(1).IsEmpty());
  // Asking a board without rewards for one gives an empty reward and logs a fault that names the
  // board by category and id.
  EXPECT_EQ(_world.Log.Faults(), std::vector<std::string>{"No rewards for board with id=community:7:0"});
}

}  // namespace
