/*
 * Follows one competition, "c", through its dates, from joining by a pushed leaderboard entry to
 * claiming the reward for the final rank, and checks placements and guild messages in the same
 * world. The fixture holds the world, the model and a counting callback; tests push entries, move
 * the clock and answer board requests by hand, so each step happens exactly when the test says so.
 * The order matters: an entry must exist before enrolment ends to matter later, and a final board
 * must be in before the reward is claimed.
 */
#include <gtest/gtest.h>

#include "model/communities/GuildModel.h"
#include "model/competitions/CompetitionModel.h"
#include "model/competitions/PlacementsModel.h"
#include "model/support/GameWorld.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

// The rows hang together with the start state below: the competition names presentation 4, whose
// icon is article 3.
constexpr const char* Rows = R"(
  INSERT INTO article (id, type_id) VALUES (3, 1);
  INSERT INTO player_level (level, xp) VALUES (1, 100);
  INSERT INTO presentation_data (id, article_id_icon) VALUES (4, 3);
)";

// The player is 7. Enrolment ends on January 2, the competition finishes on the 3rd and expires on
// the 4th, each at midnight; the tests set the clock to exactly these moments.
constexpr const char* Player = R"({"player": {"PlayerId": "7"}, "competitions": [
  {"CompetitionId": "c", "PresentationDataId": 4, "LevelFrom": 1, "Type": 1, "StartsAt": "2030-01-01T00:00:00Z",
   "EnrolmentAvailableTo": "2030-01-02T00:00:00Z", "FinishesAt": "2030-01-03T00:00:00Z",
   "ExpiresAt": "2030-01-04T00:00:00Z", "Rewards": []}]})";

class Competitions : public testing::Test {
 protected:
  // Sends one entry of the board of "c". With id 7 it is the player's own, with another id a
  // rival's.
  void PushEntry(int playerId, int progress) {
    _world.Push("LeaderBoard:UpdatePlayerProgress",
                R"({"LeaderBoardId": "c", "ProgressData": {"LeaderboardGroupId": "g", "PlayerId": )" +
                    std::to_string(playerId) + R"(, "Progress": )" + std::to_string(progress) + "}}");
  }

  // The world has to be declared before the model, because members are built in this order and the
  // model is taken from the world.
  GameWorld _world{Rows, Player};
  engine::Ref<CompetitionModel> _competitions = _world.Get<CompetitionModel>();
  int _updates = 0;
  std::function<void()> _onUpdate = [this] { ++_updates; };
};

TEST_F(Competitions, ThePlayerJoinsOnce) {
  EventRecorder<CompetitionEvents::OnPlayerJoinedCompetitionEvent> joined(_world);
  EventRecorder<CompetitionEvents::OnLeaderBoardUpdatedEvent> updated(_world);
  EXPECT_FALSE(_competitions->HasPlayerJoinedCompetition("c"));
  PushEntry(8, 1);
  PushEntry(7, 2);
  PushEntry(7, 5);
  // The late 0 must not undo the 5. It still counts as an update, which makes four update events
  // for four entries, but only one for joining: the entry of player 8 does not join anyone, and
  // later ones of player 7 do not join again.
  PushEntry(7, 0);  // the answer to joining has come late
  EXPECT_EQ(joined.Events.size(), 1u);
  EXPECT_EQ(updated.Events.size(), 4u);
  EXPECT_EQ(_competitions->GetPlayerProgress("c"), 5);
  EXPECT_TRUE(_competitions->HasPlayerEnrolledToGroup("c"));
  EXPECT_TRUE(_competitions->IsCompetitionActive());
  EXPECT_NE(_world.Saved("competitions").find(R"("Progress":5)"), std::string::npos);
}

TEST_F(Competitions, OnlyWhoTookPartStaysAfterTheEnrolment) {
  // Enrolment is closed at the very moment it ends. Without an entry the competition is no longer
  // found; an entry brings it back until it expires on the 4th.
  _world.Now = {2030, 1, 2};
  EXPECT_FALSE(_competitions->FindActualCompetition(CompetitionType::Default));
  PushEntry(7, 1);
  EXPECT_TRUE(_competitions->FindActualCompetition(CompetitionType::Default));
  _world.Now = {2030, 1, 4};
  EXPECT_FALSE(_competitions->FindActualCompetition(CompetitionType::Default));
}

TEST_F(Competitions, TheRankOfTheFinalBoardIsPaidOnce) {
  PushEntry(7, 5);
  _competitions->RequestLeaderBoardUpdate("c", _onUpdate);
  // Asking again while a request is on its way sends no second one, and the callback runs once
  // when the answer comes.
  _competitions->RequestLeaderBoardUpdate("c", _onUpdate);
  EXPECT_EQ(_world.Boards().Requests, std::vector<std::string>{"competition/c/0"});
  _world.Boards().Answer();
  EXPECT_FALSE(_competitions->IsWaitingForResponse()) << "a failed request must not block the next one";
  EXPECT_EQ(_updates, 1) << "who waits goes on with the old entries";

  // From the finishing time on an answer is final, which is what stops further requests.
  _world.Now = {2030, 1, 3};
  _competitions->RequestLeaderBoardUpdate("c", _onUpdate);
  // Only player 8 is in the answer, with 9. Player 7's earlier 5 ranks second behind it, so the
  // second reward, 30 of article 3, is the one paid; the first is empty to tell them apart.
  _world.Boards().Answer(R"({"LeaderboardId": "c", "Progresses": [{"PlayerId": 8, "Progress": 9}],
    "Rewards": [{"Items": []}, {"Items": [{"Id": 8, "Value": 3, "Amount": 30}]}]})");
  EXPECT_EQ(_updates, 2);
  EXPECT_TRUE(_competitions->FindCompetition("c")->HasFinalData);
  _competitions->RequestLeaderBoardUpdate("c", _onUpdate);
  EXPECT_EQ(_world.Boards().Requests.size(), 2u) << "nothing changes any more";

  EXPECT_TRUE(_world.Process(ClaimCompetitionRewardInput{.CompetitionId = "c"}));
  EXPECT_FALSE(_world.Process(ClaimCompetitionRewardInput{.CompetitionId = "c"}));
  // An unknown competition is refused like a second claim, with false and not with an exception.
  EXPECT_FALSE(_world.Process(ClaimCompetitionRewardInput{.CompetitionId = "unknown"}));
  EXPECT_EQ(_world.Get<WarehouseModel>()->GetAmount(3), 30);
}

TEST_F(Competitions, PlacementsReplaceEachOther) {
  // Both messages carry the same DefinitionId, so the second takes the place of the first: one
  // placement is left, with a progress of 5.
  _world.Push("Placement:Competition:Change", R"({"Competition": {"DefinitionId": -1, "Progress": 3, "Count": 1}})");
  _world.Push("Placement:Competition:Change", R"({"Competition": {"DefinitionId": -1, "Progress": 5, "Count": 2}})");
  const auto placements = _world.Get<PlacementsModel>()->GetCompetitionPlacements();
  ASSERT_EQ(placements.size(), 1u);
  EXPECT_EQ(placements[0].Progress, 5);
}

TEST_F(Competitions, AGuildIsLeftBeforeTheNextIsJoined) {
  const auto guild = _world.Get<GuildModel>();
  EventRecorder<GuildModel::GuildDataChangedEvent> changes(_world);
  // Leaving with no guild, joining "b" while in "a" and leaving "b" are each refused with a fault,
  // which gives the three faults at the end. Only opening "a" has changed anything by then, hence
  // one event.
  _world.Push("Guild:Member:Leave", R"({"Guild": {"Id": "a"}})");
  _world.Push("Guild:Open", R"({"Guild": {"Id": "a", "Name": "Anchors"}})");
  _world.Push("Guild:Member:Join", R"({"Guild": {"Id": "b", "Name": "Buoys"}})");
  _world.Push("Guild:Member:Leave", R"({"Guild": {"Id": "b"}})");
  EXPECT_EQ(guild->GuildId(), "a");
  EXPECT_EQ(changes.Events.size(), 1u);
  _world.Push("Guild:Member:Leave", R"({"Guild": {"Id": "a"}})");
  EXPECT_FALSE(guild->IsPlayerInGuild());
  EXPECT_EQ(_world.Log.Faults().size(), 3u);
}

}  // namespace
