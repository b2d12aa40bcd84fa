/*
 * Runs a real client against a real server and checks that purchases and rewards arrive, and that
 * they are kept. The first client buys and claims, waits for the answers and records its sections.
 * A second client then loads from the same server, and its sections must be equal, which shows up
 * anything the first client held that the server did not.
 */
#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/GiftModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/VoucherModel.h"
#include "model/trains/TrainModel.h"
#include "server/support/GameClient.h"
#include "support/LogCapture.h"
#include "support/RichPlayer.h"
#include "support/TempFolder.h"

namespace {

using testing::IsEmpty;

/// What a start would load, section by section, as the server writes it: in whole seconds.
std::map<std::string, boost::json::value> StateOf(const GameClient& client) {
  std::map<std::string, boost::json::value> state;
  const InitialData data = client.Models.SavePlayerData();
  // Only these sections are compared; a difference in another one goes unnoticed here.
  for (const char* name : {"shop", "containers", "markets", "vouchers", "daily_reward", "monthly_reward", "gifts",
                           "message_board", "warehouse", "trains"}) {
    const reflect::Value section = data.Find(name);
    state[name] = ToBackendJson(*section.GetType(), section.Data());
  }
  return state;
}

TEST(ShopOverTheWire, WhatIsBoughtArrivesAndStays) {
  const LogCapture log;
  // Declared before the engine and the server, which keep files in it, so it is destroyed after
  // them.
  const TempFolder folder;
  engine::Engine engine{{.DataFolder = folder.Path()}};
  const server::GameServer server{{.StateFile = folder.Path() / "players.json",
                                   .NewPlayerFile = folder.Write("new-player.json", reflect::ToText(RichPlayer())),
                                   .DefinitionsFile = GAME_DATA_FILE}};
  // Outlives the block below, so the first client is gone before the second one loads.
  std::map<std::string, boost::json::value> state;
  {
    GameClient client(server);
    std::vector<std::int32_t> opened;
    client.Events.Register<ContainerModel::OnContainerReceived>([&](const ContainerModel::OnContainerReceived& event) {
      for (const ContainerVO& container : event.Containers) opened.push_back(container.ContainerId);
    });
    const std::size_t trains = client.Models.Get<TrainModel>()->GetTrains().size();
    EXPECT_TRUE(client.Process(BuyContainerInput{.OfferId = 2, .Amount = 2}));
    EXPECT_TRUE(client.Process(GiftClaimInput{.Id = "welcome"}));
    client.AwaitAnswers();
    // Two containers come from the purchase and container 1000 from the gift, in the order of the
    // commands. Each holds a train, hence three more.
    EXPECT_EQ(opened, (std::vector{2, 2, 1000}));
    EXPECT_EQ(client.Models.Get<TrainModel>()->GetTrains().size(), trains + 3);

    EXPECT_TRUE(client.Process(BuySpecialOfferCommandInput{.OfferId = 1, .PackId = 1}));
    EXPECT_TRUE(client.Process(BuyGoldInput{.OfferId = 1}));
    EXPECT_TRUE(client.Process(ClaimDailyRewardInput{}));
    EXPECT_TRUE(client.Process(ClaimMonthlyRewardInput{}));
    EXPECT_TRUE(client.Process(ClaimMessageRewardInput{.MessageId = "welcome"}));
    client.AwaitAnswers();
    EXPECT_TRUE(client.Models.Get<ShopModel>()->GetDailyOffer()->IsValid());
    EXPECT_EQ(client.Models.Get<MonthlyRewardsModel>()->GetCurrentDay(), 1);
    EXPECT_THAT(client.Refusals, IsEmpty());
    // Taken after AwaitAnswers, so that the server's answers are part of it.
    state = StateOf(client);
  }
  // StateOf returns its own map, so the loop does not depend on the temporary client.
  for (const auto& [section, records] : StateOf(GameClient(server))) {
    EXPECT_EQ(records, state[section]) << "the server has another " << section;
  }
  EXPECT_THAT(log.Faults(), IsEmpty());
}

}  // namespace
