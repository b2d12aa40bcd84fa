/*
 * Plays short sessions of a game client against a game server in the same process and checks what
 * each side keeps. A client carries a command out on its own models first and the server judges it
 * afterwards, so the tests call `AwaitAnswers` before they look at refusals or open the next
 * client. A client in an inner block is gone when the next one starts, and the newcomer shows what
 * the server has stored. Changes made straight to a client's models stand for a client that has
 * drifted away from the server.
 */
#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "model/communities/GuildModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "reflect/Json.h"
#include "server/support/GameClient.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr std::int32_t Timber = 100;

// Members are built in this order and destroyed in reverse: the log is captured before engine and
// server start, and the folder outlives the server whose state file lies in it.
class WorldTest : public testing::Test {
 protected:
  template <class Input>
  static void Send(GameClient& client, Input input) {
    // The answer is handed to the backend before `Send` returns, so a test can read the changed
    // guild in the next line.
    client.Backend.HandleResponseData(client.Await(client.Backend.SendApiCommandAsync(std::move(input))));
  }

  LogCapture _log;
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  server::GameServer _server{{.StateFile = _folder.Path() / "players.json",
                              .NewPlayerFile = "server/new-player.json",
                              .DefinitionsFile = GAME_DATA_FILE}};
};

TEST_F(WorldTest, BothSidesRunTheSameRules) {
  std::int32_t gold = 0;
  {
    GameClient client(_server);
    EXPECT_THAT(_log.Faults(), IsEmpty()) << "every id of a new player is in the game data";
    const auto warehouse = client.Models.Get<WarehouseModel>();
    ASSERT_EQ(warehouse->GetAmount(Timber), 20);
    ASSERT_TRUE(client.Process(SellArticleInput{.ArticleId = Timber, .Amount = 4}));
    client.AwaitAnswers();
    EXPECT_THAT(client.Refusals, IsEmpty());
    gold = warehouse->GetAmount(SpecialArticles::Gold);
  }
  GameClient again(_server);
  // The 20 of a new player less the 4 sold, as a second client gets them from the server.
  EXPECT_EQ(again.Models.Get<WarehouseModel>()->GetAmount(Timber), 16);
  EXPECT_EQ(again.Models.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gold), gold);

  again.Models.Get<WarehouseModel>()->Add({Timber, 500});  // behind the server's back
  // The client counts 16 + 500 = 516 and lets a sale of 300 pass; the server still counts 16 and
  // refuses it.
  ASSERT_TRUE(again.Process(SellArticleInput{.ArticleId = Timber, .Amount = 300}));
  again.AwaitAnswers();
  EXPECT_THAT(again.Refusals, ElementsAre(HasSubstr("Warehouse:RemoveArticle")));
  // The refusal has also switched off the sending of commands.
  EXPECT_FALSE(again.Backend.IsCommandSenderActive());
}

TEST_F(WorldTest, OfARefusedBatchNothingStays) {
  {
    GameClient client(_server);
    ASSERT_TRUE(client.Process(SellArticleInput{.ArticleId = Timber, .Amount = 4}));
    client.Models.Get<WarehouseModel>()->Add({Timber, 500});  // behind the server's back
    // No answer is awaited between the two sales. The server could take 4 from 20, but not 300
    // from the 16 that remain, and the refusal must undo the first sale too.
    ASSERT_TRUE(client.Process(SellArticleInput{.ArticleId = Timber, .Amount = 300}));
    client.AwaitAnswers();
    EXPECT_THAT(client.Refusals, ElementsAre(HasSubstr("Warehouse:RemoveArticle")));
    // Another command makes the server save what it has.
    EXPECT_TRUE(client.Await(client.Backend.SendApiCommandAsync(GuildJoinAsyncInput{.GuildId = "gulls"})).Success);
  }
  GameClient again(_server);
  // 20 and not 16, although the guild command came after the refusal.
  EXPECT_EQ(again.Models.Get<WarehouseModel>()->GetAmount(Timber), 20);
}

TEST_F(WorldTest, TrainsTravelAndJobsFollowEachOther) {
  GameClient client(_server);
  const auto jobs = client.Models.Get<JobModel>();
  // Answers are settled at the old hour before the server's clock moves; the heartbeat then gives
  // the client a reason to hear of the new one.
  const auto later = [&](double seconds) {
    client.AwaitAnswers();
    _server.ShiftClock(seconds);
    client.Backend.ForceHeartbeat();
    client.AwaitAnswers();
  };
  ASSERT_TRUE(client.Process(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1}));
  later(60);
  EXPECT_TRUE(client.Process(UnloadTrainInput{.TrainId = 1}));
  EXPECT_GT(client.Models.Get<WarehouseModel>()->GetAmount(Timber), 20);

  ASSERT_EQ(jobs->GetActiveJobs().size(), 1u);
  // Kept beyond the collection, so that the job that follows can be told from this one by
  // identity.
  const Shared<JobData> job = jobs->GetActiveJobs().front();
  // The limit of 20 trips keeps a job that gets nowhere from looping forever; the collection below
  // fails instead.
  for (int trip = 0; trip < 20 && !job->IsFinished(); ++trip) {
    ASSERT_TRUE(client.Process(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = job->JobLocationId()}));
    later(3600);
  }
  ASSERT_TRUE(client.Process(CollectJobRewardInput{.JobLocationId = job->JobLocationId()}));
  client.AwaitAnswers();
  EXPECT_THAT(client.Refusals, IsEmpty());
  ASSERT_EQ(jobs->GetActiveJobs().size(), 1u) << "the server sends the next one";
  EXPECT_NE(jobs->GetActiveJobs().front(), job);
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

TEST_F(WorldTest, AGuildThatThePlayerHasLeftStaysLeft) {
  {
    GameClient client(_server);
    Send(client, GuildJoinAsyncInput{.GuildId = "gulls"});
  }
  {
    GameClient client(_server);
    ASSERT_EQ(client.Models.Get<GuildModel>()->GuildId(), "gulls");
    Send(client, GuildLeaveAsyncInput{.GuildId = "gulls"});
  }
  GameClient client(_server);
  EXPECT_FALSE(client.Models.Get<GuildModel>()->IsPlayerInGuild());
  for (const char* id : {"North/South", "North\\South", "..", ""})
    EXPECT_FALSE(client.Await(client.Backend.SendApiCommandAsync(GuildJoinAsyncInput{.GuildId = id})).Success) << id;
}

TEST_F(WorldTest, WhoeverComesByItsIdFindsAGuildUnderItsName) {
  const server::GameServerOptions options{.StateFile = _folder.Path() / "guilds.json",
                                          .NewPlayerFile = "server/new-player.json",
                                          .DefinitionsFile = GAME_DATA_FILE};
  std::string id;
  {
    // Server and founder end with this block, so that no running server can write over the file
    // while it is edited.
    const server::GameServer server(options);
    GameClient founder(server);
    Send(founder, GuildCreateAsyncInput{.Name = "Gulls"});
    id = founder.Models.Get<GuildModel>()->GuildId();
  }
  // Earlier versions of the game remembered no names.
  boost::json::value state = reflect::ParseJson(engine::ReadTextFile(options.StateFile));
  // `erase` returns the number of keys removed: 1 proves that the section was there and that the
  // file has really changed.
  EXPECT_EQ(state.at_pointer("/Players/0").as_object().erase("Guilds"), 1u);
  engine::WriteFile(options.StateFile, reflect::ToText(state));

  const server::GameServer server(options);
  GameClient founder(server);
  Send(founder, GuildLeaveAsyncInput{.GuildId = id});
  // Another device id makes this a second player, who joins for the first time while the founder
  // comes back.
  GameClient friendOfTheirs(server, "test-device-0002");
  for (GameClient* client : {&founder, &friendOfTheirs}) {
    Send(*client, GuildJoinAsyncInput{.GuildId = id});
    EXPECT_EQ(client->Models.Get<GuildModel>()->GuildName(), "Gulls");
  }
}

}  // namespace
