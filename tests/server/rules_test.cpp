/*
 * Checks the server's rules: which pushes answer a command, which claims are refused, and what the
 * saved sections and boards hold afterwards. Some tests build a World from a new player and hand
 * it commands directly, so no models take part. The others use a Table, where models and server
 * run together. In both, commands carry their own time, which lets a test claim something years
 * ahead.
 */
#include <gmock/gmock.h>

#include "model/city/CityBuildingCommands.h"
#include "model/events/EventCommands.h"
#include "model/player/PlayerCommands.h"
#include "reflect/Json.h"
#include "server/NewPlayer.h"
#include "server/rules/Boards.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"
#include "support/TestSeed.h"

namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

const DateTime Noon(2030, 1, 1, 12);

// Gives the sections of a fresh player as of Noon. Tests change them before they build a World,
// which takes the player in its constructor.
server::Player NewPlayer() {
  server::Player player{.PlayerId = "7"};
  player.Sections = server::NewPlayerSections("server/new-player.json", "7", Noon);
  return player;
}

/// What the server sends for each command, in the form that the models read.
TEST(ServerRules, AnswerWhatPlayersDo) {
  const LogCapture log;
  server::Player player = NewPlayer();
  // Parcel 1 and the market called night are added because commands in the list below refer to
  // them.
  player.Sections["city_loop"] = reflect::JsonTree(reflect::ParseJson(R"({"Parcels": [1]})"));
  player.Sections["markets"] =
      reflect::JsonTree(reflect::ParseJson(R"({"Markets": [{"Id": "night", "DefinitionId": 1, "Offers": []}]})"));
  server::World world(player, GAME_DATA_FILE, Noon, TestSeed());
  EventAggregator bus;
  server::Rules rules(world, bus);
  // The commands run in this order against the same world, so an earlier one can affect a later
  // one. Pushes are compared as an exact, ordered list, and an empty list means that nothing may
  // be sent.
  const struct {
    std::string Command;
    std::string Parameters;
    std::vector<std::string> Pushes;
  } cases[]{
      {"Shop:BuyContainer", R"({"OfferId": 2, "Amount": 3})", {"Container:ShowContent"}},
      {"Shop:BuyContainer", R"({"OfferId": 4, "Amount": 1})", {"Container:ShowContent"}},
      {"CityBuilding:Purchase",
       R"({"BuildingDefinitionId": 1, "Parcel": 2})",
       {"CityBuilding:Spawn", "CityBuilding:UpgradeTask"}},
      {"CityLoop:BuildingOffer:Purchase",
       R"({"OfferId": 1, "Parcel": 1})",
       {"CityLoop:Building:Spawn", "CityLoop:Building:UpgradeTask"}},
      {"Shop:DailyOffer:Refresh", "{}", {"Shop:DailyOffer:Refresh"}},
      {"Market:Refresh", R"({"MarketId": "night"})", {"Market:New"}},
      {"Voucher:Purchase", R"({"DefinitionId": 1})", {"Market:New", "Voucher:New"}},
      {"MonthlyReward:Claim", "{}", {"MonthlyReward:Change"}},
      {"Ship:Reject", R"({"ShipId": 1})", {}},
      {"Ticket:Use", R"({"Category": "harbour", "Count": 1})", {"Ship:Offer", "Ticket:Change"}},
      {"Ticket:Purchase", R"({"Category": "harbour"})", {"Ticket:Change"}},
      {"ShipContract:Purchase", R"({"ContractListId": 2, "Slot": 1})", {"ShipContract:NewContract"}},
      {"Task:Collect", R"({"TaskListId": "1", "Id": "first-jobs"})", {"TaskList:NewTask"}},
      {"Contract:Collect", R"({"ContractListId": 1, "ContractId": 1})", {"ContractList:NewTask"}},
      {"RateBox:Accept", "{}", {"RateBox:GoToStore"}},
      {"GiftCode:Redeem", R"({"Code": "GULL"})", {"Gift:Add"}},
      {"Guild:Create", R"({"Name": "Gulls"})", {"Guild:Open"}},
      {"Competition:StartPlaying", R"({"CompetitionId": "1"})", {"LeaderBoard:UpdatePlayerProgress"}},
  };
  for (const auto& item : cases) {
    CommandData command;
    command.Command = item.Command;
    command.Parameters = reflect::JsonTree(reflect::ParseJson(item.Parameters));
    rules.Answer(command);
    std::vector<std::string> names;
    // Taking the pushes also empties them, so each command is compared with its own answer alone.
    for (const CommandDataEnvelope& push : world.TakePushes()) names.push_back(push.Command);
    EXPECT_EQ(names, item.Pushes) << item.Command;
  }
  // A record that cannot be read names the place: "Ship.Conditions[0]: expected ..."
  EXPECT_THAT(log.Faults(), Not(Contains(HasSubstr(": expected "))));
}

TEST(ServerRules, APushThatNoClassTakesIsAnError) {
  const LogCapture log;
  server::World world(NewPlayer(), GAME_DATA_FILE, Noon, TestSeed());
  world.Push("Nobody:Knows", boost::json::object());
  // Exactly one fault is expected, and it has to be logged by Push itself, as nothing runs in
  // between.
  EXPECT_THAT(log.Faults(), testing::ElementsAre(HasSubstr("Nobody:Knows")));
}

TEST(ServerRules, AFinishedMonthlyTrackRestsUntilItBeginsAgain) {
  const LogCapture log;
  server::Player player = NewPlayer();
  // Returns a copy, so a change to it has to be put back into the section, as is done with the day
  // below.
  const auto track = [&] { return player.Sections["monthly_reward"].Get(); };
  boost::json::value lastDay = track();
  lastDay.at("Day") = 29;
  player.Sections["monthly_reward"] = reflect::JsonTree(lastDay);
  server::World world(player, GAME_DATA_FILE, Noon, TestSeed());
  CommandData claim;
  claim.Command = "MonthlyReward:Claim";
  claim.Time = Noon;
  claim.Parameters = reflect::JsonTree(reflect::ParseJson("{}"));
  world.Execute(claim);
  EXPECT_THAT(world.TakeRefused(), testing::IsEmpty());
  // The same claim at the same time: the first took the track from day 29 to 30, so nothing is
  // left to claim.
  world.Execute(claim);
  EXPECT_THAT(world.TakeRefused(), testing::SizeIs(1));
  // Renew works on the player and not on the world, so the claim has to be written back first.
  world.Save(player);

  const server::Periods periods("server/new-player.json", GAME_DATA_FILE);
  // Five days later the finished track must still stand at 30 and open only when it restarts.
  // After 31 days it is back at 0.
  periods.Renew(player, Noon.AddDays(5));
  EXPECT_EQ(track().at("Day"), 30);
  EXPECT_EQ(track().at("AvailableFrom"), track().at("WillRestartAt"));
  EXPECT_EQ(track().at("Claimable"), true) << "no day was missed";
  periods.Renew(player, Noon.AddDays(31));
  EXPECT_EQ(track().at("Day"), 0);
}

TEST(ServerRules, PeopleWhoCameBeforeTheAnswerCountOnBothSides) {
  Table table(R"({"city_loop": {"Parcels": [1, 2, 3], "Buildings": [
      {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1}]}})");
  // Parcel 1 is taken, so the purchases go to 2 and 3. The server's answer arrives 3 + 6 = 9 hours
  // after each purchase, with another command given in between, and both sides must still count
  // the same people.
  for (const std::int32_t parcel : {2, 3}) {
    ASSERT_TRUE(table.Do(PurchaseBuildingForGemsData{{.OfferId = 1, .Parcel = parcel}}));
    table.Now = table.Now.AddHours(3);
    table.Do(ChangeBuildingRotationData{{.BuildingId = 1, .Rotation = 90}});
    table.Now = table.Now.AddHours(6);
    table.Send();
    table.ExpectAgreement();
    table.Now = table.Now.AddHours(1);
  }
}

TEST(ServerRules, RankingsShowThePlayerAsTheyAreNow) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 5, "PlayerName": "Gull"}})");
  // The player joins as Gull and changes name and avatar afterwards. A board that kept what it saw
  // on joining would fail.
  table.Ask("Competition:StartPlaying", R"({"CompetitionId": "1"})");
  table.Ask("Player:ChangeName", R"({"PlayerName": "Captain Gull"})");
  ASSERT_TRUE(table.Do(PlayerChangeAvatarInput{3}));
  table.Send();
  const Shared<ProgressData> own = server::Board(*table.Server, "competition", "1", 0).GetPlayer("1001");
  EXPECT_EQ(own->PlayerName, "Captain Gull");
  EXPECT_EQ(own->AvatarId, 3);
}

TEST(ServerRules, ACommunityPaysOnceAndOnlyWhoHasDoneTheirShare) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 5}, "warehouse": {"Level": 9, "Articles": []},
    "events": {"Events": [{"EventId": 2, "EndsAt": "2034-01-01T00:00:00Z", "ExpiresAt": "2035-01-01T00:00:00Z"}]}})");
  ASSERT_TRUE(table.Do(ActivateEventForTeamCommandInput{.EventId = 2, .CommunityId = 1, .CommunityTeamId = 2}));
  table.Send();
  // Claims on the server at the given time and tells whether it went through. Taking the refusals
  // empties them, so one claim does not spoil the next.
  const auto isPaid = [&](const char* time) {
    CommandData claim{.Command = "CommunityContribution:ClaimReward"};
    DateTime::FromText(time, claim.Time);
    claim.Parameters = reflect::JsonTree(reflect::ParseJson(R"({"CommunityId": 1})"));
    table.Server->Execute(claim);
    return table.Server->TakeRefused().empty();
  };
  EXPECT_FALSE(isPaid("2034-01-02")) << "nothing was brought in";
  constexpr std::int32_t Herring = 101;
  // The claim above was dated after the event's end. This beat makes table.Now the time of the
  // latest command again before the herring are counted.
  CommandData beat{.Command = "Game:Heartbeat", .Time = table.Now};
  table.Server->Execute(beat);
  // The event ends on the first day of 2034, so the same 50 herring are claimed a day too early,
  // then in time, then once too often.
  server::CountForCommunities(*table.Server, Herring, 50);
  EXPECT_FALSE(isPaid("2033-12-31")) << "the event still runs";
  EXPECT_TRUE(isPaid("2034-01-02"));
  EXPECT_FALSE(isPaid("2034-01-02"));
}

}  // namespace
