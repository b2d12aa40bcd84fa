/*
 * Fetches one leaderboard in two steps: it first waits until the player's commands have reached
 * the server, then fills the announced address pattern and requests it. A null result stands for
 * undelivered commands as well as for a refused request.
 */
#include "backend/facade/LeaderBoardSource.h"

#include <boost/algorithm/string/replace.hpp>

#include "framework/logging/Log.h"

struct LeaderBoardResponseData : ResponseData {
  Shared<LeaderboardData> Data;
};
BOOST_DESCRIBE_STRUCT(LeaderBoardResponseData, (ResponseData), (Data))

engine::Task<Shared<LeaderboardData>> LeaderBoardSource::Load(std::string category, std::string leaderBoardId,
                                                              std::int32_t bracket) {
  // Else the board would lack what the player has just done, such as to join a team.
  const engine::Task<bool> delivering = _backend.DeliverCommands();
  const bool isDelivered = co_await delivering;
  if (!isDelivered) co_return nullptr;
  std::string url = _backend.GetUrl(VornethEndpoints::Leaderboard);
  // Each placeholder is replaced wherever it occurs, and one that the address lacks is passed
  // over. With bracket 3, ":bracket:" becomes "3".
  boost::replace_all(url, ":id:", leaderBoardId);
  boost::replace_all(url, ":category:", category);
  boost::replace_all(url, ":bracket:", std::to_string(bracket));
  Log::Debug("LeaderBoard URL: " + url);
  const engine::Task<LeaderBoardResponseData> sending =
      _backend.RequestSender().SendGetAsync<LeaderBoardResponseData>(url, VornethRequestSender::MAX_RETRY_COUNT);
  const LeaderBoardResponseData answer = co_await sending;
  co_return answer.Success ? answer.Data : Shared<LeaderboardData>();
}
