/*
 * Plays the first minutes of a new player from a saved state to the first level-up and compares
 * the whole resulting state with an expected one. A fixed list of timed commands is run against a
 * world whose clock is set before each of them. The same list is run twice, once in one sitting
 * and once with the state saved and reloaded before every step, and both runs have to end alike.
 * That way a value that is kept in memory but not saved shows up as a difference.
 */
#include <gtest/gtest.h>

#include "model/factories/FactoryCommands.h"
#include "model/jobs/JobCommands.h"
#include "model/player/PlayerCommands.h"
#include "model/ships/ShipCommands.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainCommands.h"

namespace {

// The three ids of value 1 belong to different kinds of things, a destination, a job location and
// a factory, and aren't interchangeable.
constexpr std::int32_t Pinewood = 1, Lighthouse = 1, Sawmill = 1, Planks = 150, Sloop = 3;

/// A new player with 3 of the 20 experience for level 2. The lighthouse wants 25 herring, a sloop at the dock 8 planks.
constexpr const char* Noon = R"({
  "player": {"PlayerId": "7", "PlayerLevel": 1, "PlayerName": "Harbour master", "AvatarId": 1},
  "warehouse": {"Level": 1, "Articles": [{"Id": 1, "Amount": 3}, {"Id": 2, "Amount": 20}, {"Id": 3, "Amount": 100},
                                         {"Id": 100, "Amount": 15}, {"Id": 101, "Amount": 25}]},
  "trains": [{"InstanceId": 1, "DefinitionId": 1}, {"InstanceId": 2, "DefinitionId": 2}],
  "dispatcher": {"PermanentLevel": 1},
  "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 2}]},
  "jobs": {"Jobs": [{"Id": "supper", "JobLocationId": 1, "Slot": 1, "TravelTime": "00:02:00",
                     "RequiredArticle": {"Id": 101, "Amount": 25},
                     "Reward": {"Items": [{"Id": 8, "Value": 1, "Amount": 8}, {"Id": 8, "Value": 3, "Amount": 40}]}}]},
  "ship_offers": [{"DefinitionId": 3, "ArrivalAt": "2030-01-01T11:55:00Z", "Conditions": [{"Id": 150, "Amount": 8}],
                   "Reward": {"Items": [{"Id": 8, "Value": 1, "Amount": 9}, {"Id": 8, "Value": 3, "Amount": 60}]}}]
})";

/// What has changed three minutes later: 60 + 40 gold earned, 100 for the level, and 2 planks left.
constexpr const char* Later = R"({
  "player": {"PlayerId": "7", "PlayerLevel": 2, "PlayerName": "Harbour master", "AvatarId": 1,
             "Company": {"Rank": 1, "Value": 0, "Stats": []}},
  "warehouse": {"Level": 1, "Articles": [{"Id": 1, "Amount": 0}, {"Id": 2, "Amount": 25}, {"Id": 3, "Amount": 300},
                                         {"Id": 100, "Amount": 15}, {"Id": 101, "Amount": 0}, {"Id": 150, "Amount": 2},
                                         {"Id": 6, "Amount": 20}]},
  "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1, "TrainLoad": {"Id": 0, "Amount": 0},
              "Route": {"RouteType": 1, "DefinitionId": 1, "DepartureTime": "2030-01-01T12:00:30Z",
                        "ArrivalTime": "2030-01-01T12:02:30Z"}},
             {"InstanceId": 2, "DefinitionId": 2, "Level": 1, "TrainLoad": {"Id": 0, "Amount": 0},
              "Route": {"RouteType": 1, "DefinitionId": 1, "DepartureTime": "2030-01-01T12:00:00Z",
                        "ArrivalTime": "2030-01-01T12:02:00Z"}}],
  "jobs": {"Jobs": [], "NextReplaceAt": "0001-01-01T00:00:00Z", "NextVideoReplaceAt": "0001-01-01T00:00:00Z"},
  "ship_offers": []
})";

struct Step {
  double Seconds;  ///< after noon
  std::function<bool(GameWorld&)> Do;
};
// The input is copied into the function, since the steps are run long after the temporaries they
// were made from are gone.
template <class Input>
Step At(double seconds, const Input& input) {
  return {seconds, [input](GameWorld& world) { return world.Process(input); }};
}

// Times and amounts depend on each other. Train 1 is unloaded at 30 before it leaves again, and
// with the job's two minutes of travel it arrives at 150, when the reward is collected. The planks
// are collected at 91 so that the ship can take 8 of them at 95. Index 0 is collected twice
// because the second product moves up once the first is gone. Experience reaches 3 + 9 + 8 = 20
// only with the job's reward, so the level-up comes last.
std::vector<Step> Steps() {
  return {
      At(0, DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = Pinewood}),
      At(0, DispatchTrainsToJobInput{.TrainId = 2, .JobLocationId = Lighthouse}),
      At(0, OrderProductInput{.FactoryId = Sawmill, .ArticleId = Planks}),
      At(30, UnloadTrainInput{.TrainId = 1}),
      At(30, OrderProductInput{.FactoryId = Sawmill, .ArticleId = Planks}),
      At(30, DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = Lighthouse}),
      At(91, CollectProductInput{.FactoryId = Sawmill, .Index = 0}),
      At(91, CollectProductInput{.FactoryId = Sawmill, .Index = 0}),
      At(91, ShipActivateInput{.ShipId = Sloop}),
      At(95, ShipAcceptInput{.AcceptedAt = DateTime(2030, 1, 1, 12, 1, 35)}),
      At(150, CollectJobRewardInput{.JobLocationId = Lighthouse}),
      At(151, PlayerLevelUpInput{}),
  };
}

/// Plays it all and gives the state at the end; `restarts`: the game is closed and opened again before every step.
boost::json::object Play(bool restarts) {
  auto world = std::make_unique<GameWorld>(GameWorld::RealData(), Noon);
  for (const Step& step : Steps()) {
    if (restarts) {
      // The state must be written out before the old world is destroyed; the next one starts from
      // this text alone.
      const std::string state = reflect::ToText(world->State());
      world.reset();
      world = std::make_unique<GameWorld>(GameWorld::RealData(), state);
    }
    // Set after the restart, because a new world comes with a clock of its own.
    world->Now = DateTime(2030, 1, 1, 12).AddSeconds(step.Seconds);
    // An ASSERT can't be used here, as those macros return without a value and this function
    // returns the state.
    EXPECT_TRUE(step.Do(*world)) << "at " << step.Seconds;
    world->NextFrame();
    // Checked at every step, since a restart replaces the world and its log along with it.
    EXPECT_EQ(world->Log.Faults(), std::vector<std::string>());
  }
  return world->State();
}

TEST(HarbourDay, EndsWithANewLevel) {
  // The base is the state a world gives back after loading Noon. Sections that Later doesn't name,
  // such as the factories and the dispatcher, must therefore end as they began.
  boost::json::object expected = GameWorld(GameWorld::RealData(), Noon).State();
  const boost::json::value later = reflect::ParseJson(Later);
  for (const auto& [name, section] : later.as_object()) expected[name] = section;
  for (const bool restarts : {false, true}) {
    const boost::json::object state = Play(restarts);
    // The loop below visits only the sections that exist in the result, so the count is what
    // reveals a missing one.
    EXPECT_EQ(state.size(), expected.size());
    for (const auto& [name, section] : state) EXPECT_EQ(section, expected[name]) << name << ", restarts: " << restarts;
  }
}

}  // namespace
