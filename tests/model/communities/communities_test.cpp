/*
 * Drives the community models through a GameWorld built from database rows and a JSON start state,
 * and checks when boards make a reward claimable and what it pays. Boards arrive as pushed
 * messages, as answers to requests or straight through a handler; claims mostly go through the
 * command processor. What came of them is read from the models, the recorded events, the saved
 * state and the warehouse, where the gems are article 2, as in the rewards that Board() writes.
 * Whether a contest round pays depends on the world's clock, so tests move it between claims.
 */
#include <gtest/gtest.h>

#include "model/communities/CommunityModel.h"
#include "model/events/EventRows.h"
#include "model/events/EventsModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

/// Community 6 has a contest: its first round ends at 11:00, its second at 13:00.
const std::string Rows = EventRows + R"(
  INSERT INTO community (id) VALUES (6);
  INSERT INTO community_contest_round (community_id, round, start_date, end_date) VALUES
    (6, 1, '2030-01-01 10:00:00', '2030-01-01 11:00:00'), (6, 2, '2030-01-01 11:00:00', '2030-01-01 13:00:00');
)";

// The start state of a player in team 1 of the community. The winners go into the array as raw
// JSON, so several need commas between them; an empty text leaves the array empty.
std::string Joined(std::int32_t communityId, const std::string& winners = "") {
  return R"({"warehouse": {"Level": 1}, "communities": {"ContestWinners": [)" + winners +
         R"(], "SelectedCommunityTeams": [{"CommunityId": )" + std::to_string(communityId) +
         R"(, "CommunityTeamId": 1}]}})";
}

/// Team 2 has more, but the server puts the player's team 1 first, for 50 gems; the second place pays 30.
std::string Board(std::int32_t communityId, std::int32_t round, const char* group = "1", const char* more = "") {
  // The round travels as "Bracket" and the community's id as text. What is passed as more lands
  // inside the first entry, right after the group's closing quote, so it must begin with a comma.
  return R"({"LeaderboardId": ")" + std::to_string(communityId) + R"(", "Bracket": )" + std::to_string(round) +
         R"(, "Progresses": [{"PlayerId": 1, "Progress": 5, "LeaderboardGroupId": ")" + group + "\"" + more + R"(},
    {"PlayerId": 2, "Progress": 9, "LeaderboardGroupId": "2", "RewardClaimed": true}],
    "Rewards": [{"Items": [{"Id": 8, "Value": 2, "Amount": 50}]}, {"Items": [{"Id": 8, "Value": 2, "Amount": 30}]}]})";
}

// The board is put in as a JSON object, not as quoted text. The category tells a round's board
// from the board of the overall winner.
void PushBoard(GameWorld& world, const std::string& category, const std::string& board) {
  world.Push("LeaderBoard:UpdatePlayerProgress", R"({"Category": ")" + category + R"(", "Data": )" + board + "}");
}

TEST(Communities, RoundsPayWhenTheyAreOver) {
  // The test relies on a clock that starts after 11:00 and before 13:00: round 1 is over from the
  // beginning, round 2 is still open.
  GameWorld world(Rows, Joined(6));
  const auto communities = world.Get<CommunityModel>();
  EXPECT_FALSE(communities->IsCommunityRewardClaimable(6));
  PushBoard(world, "community-contest", Board(6, 1));
  PushBoard(world, "community-contest", Board(6, 2));
  PushBoard(world, "community-contest", Board(77, 1));
  EXPECT_TRUE(world.Log.Faults().empty()) << "boards of other communities are left alone";
  EXPECT_TRUE(communities->IsCommunityRewardClaimable(6));
  // Team 2 wins with a progress of 9 against 5, although the server's list starts with team 1. The
  // winner of a round goes by progress, its reward by the server's order.
  EXPECT_EQ(communities->GetWinner(6, 1), 2) << "kept on the way";
  EXPECT_EQ(communities->GetWinner(6, 2), 0) << "not over";

  EventRecorder<CommunityModel::OnCommunityRewardClaimedEvent> claims(world);
  const auto claim = [&](std::int32_t community, std::int32_t round) {
    return world.Process(
        ClaimCommunityTeamRewardInput{.CommunityId = community, .Category = "community-contest", .Round = round});
  };
  // Called only for its effect on the board: once the list has been read, the claim must still see
  // the server's order. By progress team 1 would come second and get 30 instead of 50.
  communities->FindCommunity(6)->GetTeamContestLeaderBoardHandler(1)->GetActualPlayerProgressList();
  EXPECT_TRUE(claim(6, 1));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 50) << "by the server's order, however it was read last";
  EXPECT_FALSE(claim(6, 1)) << "it pays once";
  // The end of a round belongs to the time when it pays: at 12:59:59 the claim is refused, at
  // 13:00:00 it is accepted.
  world.Now = DateTime(2030, 1, 1, 13).AddSeconds(-1);
  EXPECT_FALSE(claim(6, 2));
  world.Now = DateTime(2030, 1, 1, 13);
  EXPECT_TRUE(claim(6, 2));
  // The contest has rows for rounds 1 and 2 only, so a claim for a third is refused without an
  // exception.
  EXPECT_FALSE(claim(6, 3));
  EXPECT_FALSE(claim(5, 1)) << "not joined";
  // One event for each of the two accepted claims; the refused ones must not raise any.
  EXPECT_EQ(claims.Events.size(), 2u);
  EXPECT_FALSE(communities->IsCommunityRewardClaimable(6));

  // Only the saved section goes into the second world and no board is pushed there, so the winner
  // of round 1 has to come from the save.
  GameWorld next(Rows, R"({"communities": )" + world.Saved("communities") + "}");
  EXPECT_EQ(next.Get<CommunityModel>()->GetWinner(6, 1), 2);
}

TEST(Communities, ABoardIsNamedByAWholeNumber) {
  GameWorld world(Rows, Joined(6));
  // Both ids would turn into 6 if read carelessly: "6x" by stopping at the first letter,
  // 4294967302 by keeping 32 bits, as it is 2^32 + 6.
  for (const std::string id : {"6x", "4294967302"}) {
    std::string board = Board(6, 1);
    // The first '6' in the text is the LeaderboardId, which Board() writes first, so nothing else
    // in the board changes.
    PushBoard(world, "community-contest", board.replace(board.find('6'), 1, id));
  }
  EXPECT_FALSE(world.Get<CommunityModel>()->IsCommunityRewardClaimable(6));
}

TEST(Communities, TheContestHasAnOverallWinner) {
  GameWorld world(Rows, Joined(6));
  const auto communities = world.Get<CommunityModel>();
  // Bound by reference before any board has come, so that the checks below see what the push puts
  // there.
  const auto& board = communities->FindCommunity(6)->TeamContestWinnerLeaderBoard;
  EXPECT_FALSE(world.Process(ClaimCommunityWinnerRewardInput{.CommunityId = 6}));
  PushBoard(world, "community-contest-winner", Board(6, 0));
  EXPECT_EQ(communities->GetOverallWinner(board), 0) << "a round is open";
  world.Now = DateTime(2030, 1, 1, 13);
  // At 13:00 the last round has ended. Unlike the winner of a round, the overall winner is the
  // first entry as sent: team 1 with 5, not team 2 with 9.
  EXPECT_EQ(communities->GetOverallWinner(board), 1) << "the first as the server sent them";
  EXPECT_EQ(communities->GetOverallWinner(nullptr), 0);
  EXPECT_TRUE(communities->IsCommunityRewardClaimable(6));
  EXPECT_TRUE(world.Process(ClaimCommunityWinnerRewardInput{.CommunityId = 6}));
  EXPECT_FALSE(world.Process(ClaimCommunityWinnerRewardInput{.CommunityId = 6}));
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 50);
}

TEST(Communities, ContributionsPayTheirPlayer) {
  GameWorld world(Rows, Joined(5));
  const auto communities = world.Get<CommunityModel>();
  // Hands the board straight to the contribution handler, without a pushed message. The player's
  // entry carries the contribution group, and the extra text sets its Claimable flag.
  const auto receive = [&](const char* more) {
    communities->ContributionLeaderBoard()->OnLeaderBoardUpdateResponse(
        reflect::FromJson<LeaderboardData>(Board(5, 0, CommunityModel::PlayerContributionId, more)));
  };
  // The two boards differ in nothing but the flag, so it is the flag that opens the reward.
  receive(R"(, "Claimable": false)");
  EXPECT_FALSE(communities->IsContributionRewardClaimable(5));
  receive(R"(, "Claimable": true)");
  EXPECT_TRUE(communities->IsContributionRewardClaimable(5));
  EventRecorder<CommunityModel::OnContributionRewardClaimedEvent> claims(world);
  EXPECT_TRUE(world.Process(ClaimCommunityContributionRewardInput{.CommunityId = 5}));
  EXPECT_FALSE(world.Process(ClaimCommunityContributionRewardInput{.CommunityId = 5}));
  // Here the player is paid by progress: 5 against 9 is second place and brings 30, although the
  // entry was sent first.
  EXPECT_EQ(world.Get<WarehouseModel>()->GetAmount(2), 30);
  EXPECT_FALSE(communities->IsContributionRewardClaimable(5));
  EXPECT_EQ(claims.Events.size(), 1u);
  // The player has joined only community 5. For another one this command throws, where the claim
  // for a contest round returns false.
  EXPECT_THROW(world.Process(ClaimCommunityContributionRewardInput{.CommunityId = 6}), std::invalid_argument);
}

TEST(Communities, TeamsWithoutAContestHaveOneBoard) {
  GameWorld world(Rows, Joined(5));
  const auto communities = world.Get<CommunityModel>();
  EventRecorder<CommunityModel::OnLeaderBoardInitialUpdateCompleted> completed(world);
  EXPECT_THAT(world.Boards().Requests, ElementsAre("community/5/0"));
  // Until the board is answered there is no entry for the player's team: the progress reads as 0
  // and a fault names team and community.
  EXPECT_EQ(communities->TryGetPlayerTeamProgress(5), 0);
  EXPECT_THAT(world.Log.Faults(), Contains(HasSubstr("Team 1 could not be found in community 5")));
  world.Boards().Answer(Board(5, 0));
  EXPECT_EQ(completed.Events.size(), 1u);
  EXPECT_EQ(communities->TryGetPlayerTeamProgress(5), 5);
  EXPECT_TRUE(communities->IsCommunityRewardClaimable(5));
  EXPECT_EQ(communities->GetPlayerRewardForCommunityTeamBoard(5)[0].Amount, 30);
  communities->ClaimCommunityReward(5);
  EXPECT_FALSE(communities->IsCommunityRewardClaimable(5));
  // The message is about team 9, not the player's team 1, and its progress still becomes that of
  // the community.
  world.Push("CommunityTeam:Progress:Update", R"({"Team": {"CommunityId": 5, "CommunityTeamId": 9, "Progress": 44}})");
  EXPECT_EQ(communities->FindCommunity(5)->Progress(), 44);
}

TEST(Communities, BoardsOfPastRoundsComeFirstOneByOne) {
  const auto winner = [](std::int32_t round) {
    return R"({"CommunityId": 6, "CommunityTeamId": 2, "Round": )" + std::to_string(round) + "}";
  };
  // Winners of rounds 1 and 2 are in the start state, so the boards of both are fetched. The
  // second request goes out only when the first has its answer.
  GameWorld world(Rows, Joined(6, winner(1) + "," + winner(2)));
  EventRecorder<CommunityModel::OnLeaderBoardInitialUpdateCompleted> completed(world);
  EXPECT_THAT(world.Boards().Requests, ElementsAre("community-contest/6/1"));
  world.Boards().Answer(Board(6, 1));
  EXPECT_THAT(world.Boards().Requests, ElementsAre("community-contest/6/1", "community-contest/6/2"));
  EXPECT_TRUE(completed.Events.empty());
  // An answer without a board stands for a failed request. It was the last one outstanding, so the
  // completion event follows, and just once.
  world.Boards().Answer();
  EXPECT_EQ(completed.Events.size(), 1u) << "a failed request does not hold it up";
}

}  // namespace
