/*
 * Loses or delays the server's answers and checks that both sides still agree, and that nothing is
 * given or linked twice. The table tests queue commands with Ask, let SendInVain or Send carry
 * them, and compare client and server with ExpectAgreement. The fixture tests talk to a GameServer
 * through whole GameClients, where a second client shows what the server has kept.
 */
#include <boost/json.hpp>

#include "backend/login/AccountRecords.h"
#include "model/rewards/GiftModel.h"
#include "server/support/DiligentPlayer.h"
#include "server/support/GameClient.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"
#include "support/TestSeed.h"

// Of a request that is sent alone the client repeats little. When every answer was lost, it asks anew, and is told what
// the server has done already.
namespace {

TEST(LostAnswers, OfCommandsAreMadeUpForWhenTheClientAsksAgain) {
  const struct {
    const char* Command;
    const char* Parameters;
    // The repeat may differ from what was lost: " gull" must count as the GULL already redeemed,
    // and asking for Terns must leave both sides agreed after Gulls went through.
    const char* Again;
    const char* Sections = "{}";
  } cases[]{
      {"Player:ChangeName", R"({"PlayerName": "Ada"})", R"({"PlayerName": "Ada"})"},
      {"Competition:StartPlaying", R"({"CompetitionId": "1"})", R"({"CompetitionId": "1"})"},
      {"GiftCode:Redeem", R"({"Code": "GULL"})", R"({"Code": " gull"})"},
      {"Guild:Create", R"({"Name": "Gulls"})", R"({"Name": "Terns"})"},
      {"Guild:Join", R"({"GuildId": "7"})", R"({"GuildId": "8"})"},
      {"Guild:Leave", R"({"GuildId": "7"})", R"({"GuildId": "7"})", R"({"guild": {"Id": "7", "Name": "Gulls"}})"},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.Command);
    const LogCapture log;
    Table table(test.Sections);
    table.Ask(test.Command, test.Parameters);
    table.SendInVain();
    table.Ask(test.Command, test.Again);
    table.Send();
    table.ExpectAgreement();
    EXPECT_EQ(log.Faults(), std::vector<std::string>());
  }
}

/// What the server states has always been overtaken by what the player did meanwhile.
TEST(LateAnswers, TakeNothingBackThroughDaysOfPlay) {
  for (const char* city : {"", "server/growing-city.json"}) {
    const LogCapture log;
    Table table("{}", TestSeed(), city);
    DiligentPlayer player(table);
    for (int day = 0; day < 10 && !HasFailure(); ++day) {
      SCOPED_TRACE(testing::Message() << city << " day " << day << " seed " << TestSeed());
      // The product is taken before the remainder, so the values stay within 1 to 20 and differ on
      // all ten days: 1, 8, 15, 2, 9 and so on.
      table.HearLate(1 + day * 7 % 20);
      for (int round = 0; round < 40; ++round) {
        table.Now = table.Now.AddMinutes(5);
        player.LookIn();
      }
      table.ExpectAgreement();
      // Forty rounds of five minutes make 200 minutes, so with these 20 hours each day of play
      // starts 40 minutes earlier by the clock.
      table.Now = table.Now.AddHours(20);
      table.Restart();
    }
    EXPECT_THAT(log.Faults(), testing::IsEmpty());
  }
}

class LostAnswersTest : public testing::Test {
 protected:
  // Members are destroyed in reverse order, so the log outlives the server and the folder outlives
  // the engine that keeps its data there.
  LogCapture _log;
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  server::GameServer _server{{.NewPlayerFile = "server/new-player.json", .DefinitionsFile = GAME_DATA_FILE}};
};

TEST_F(LostAnswersTest, AGiftIsGivenOnceHoweverOftenItsCodeIsSent) {
  GameClient client(_server);
  const std::size_t before = client.Models.Get<GiftModel>()->GetGifts().size();
  _server.Spoil([lost = 0](const server::Request& request) mutable {
    // The path is tested first, so requests to other paths neither use up the two losses nor lose
    // their own answer.
    return server::AnswerFault{.IsDropped = request.Path == "/command_processing" && ++lost <= 2};
  });
  const auto redeem = [](GameClient& who) {
    const CommandResponseData answer = who.Await(who.Backend.SendApiCommandAsync(GiftCodeRedeemInput{"GULL"}));
    if (answer.Success) who.HandleResponseData(answer);
    return answer.Success;
  };
  // The first sending and its one repetition use up both losses, so the next call gets through.
  EXPECT_FALSE(redeem(client));
  EXPECT_TRUE(redeem(client));
  EXPECT_TRUE(redeem(client)) << "it still waits";
  EXPECT_EQ(client.Models.Get<GiftModel>()->GetGifts().size(), before + 1);

  GameClient again(_server);
  EXPECT_FALSE(redeem(again)) << "it came with the player's state";
  EXPECT_EQ(again.Models.Get<GiftModel>()->GetGifts().size(), before + 1);
}

TEST_F(LostAnswersTest, AnAccountStaysLinkedHoweverOftenThePlayerIsChosen) {
  const LoginRequestData account{.LoginType = LoginType::GoogleAuthCode, .Identity = "ada"};
  const auto restore = [&](GameClient& who) {
    return who.Await(who.Backend.RestoreAccountAsync<RestorePlayerDataContainer>(account, false)).Data;
  };
  std::string earlier;
  {
    GameClient client(_server, "an-earlier-device");
    EXPECT_EQ(restore(client).Result, RestoreResult::Ok);
    EXPECT_EQ(restore(client).Result, RestoreResult::Ok);
    earlier = client.Backend.GetSessionData()->RememberMeToken;
  }
  GameClient client(_server);
  // The account already belongs to the earlier device's player, so this one must choose. Choosing
  // twice with the same token must give the same result.
  EXPECT_EQ(restore(client).Result, RestoreResult::Conflict);
  for (int i = 0; i < 2; ++i) {
    const RestoreActionResponse answer =
        client.Await(client.Backend.RestoreActionAsync(RestoreAction::Replace, earlier));
    EXPECT_EQ(answer.Data.LoginTypes, std::vector<std::string>{LoginTypeEnum::GooglePlay});
    EXPECT_EQ(answer.Data.RememberMeToken, client.Backend.GetSessionData()->RememberMeToken);
  }
}

}  // namespace
