/*
 * Runs the game against a server in the same process and compares frames: many trains against few,
 * and shadows against none. The fixture writes a player's file with the wanted number of trains,
 * starts the game on it and lets it settle; each step then skips a sixtieth of a second in the
 * game and runs one engine step of that length. The trains are judged by the processor time of the
 * measuring thread, the shadows by that of the whole process.
 */
#include <boost/json.hpp>
#include <ctime>

#include "Compare.h"
#include "app/Pch.h"
#include "engine/files/Files.h"
#include "engine/graphics/RenderSettings.h"
#include "engine/log/Logger.h"
#include "engine/window/Display.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/TempFolder.h"
#include "support/game/Game.h"
#include "world/spawners/DecorativeVehicleSpawner.h"

// The running game in its station.
namespace {

/// Half of the trains are on their way.
std::string Player(int trains) {
  boost::json::value player = reflect::ParseJson(engine::ReadTextFile("server/new-player.json"));
  boost::json::object& sections = player.as_object();
  sections["gifts"] = boost::json::array();
  sections["tutorial"] = {
      {"Groups",
       {"first_train", "first_job", "first_product", "first_house", "first_ship", "trigger_region2_unlocked"}}};
  sections["player_feature"] = {{"Features", boost::json::array{"no_special_offer_popups"}}};
  boost::json::array& fleet = sections["trains"].emplace_array();
  for (int i = 1; i <= trains; ++i) {
    boost::json::object train{{"InstanceId", i}, {"DefinitionId", i % 3 + 1}};
    // Even numbers travel: one of 3 trains, five of 10.
    if (i % 2 == 0) {
      train["Route"] = {{"RouteType", "Destination"},
                        {"DefinitionId", 1},
                        {"DepartureTime", "@-00:05:00"},
                        {"ArrivalTime", "@1.00:00:00"}};
    }
    fleet.push_back(std::move(train));
  }
  return reflect::ToText(player);
}

class Station {
 public:
  explicit Station(int trains)
      : _server(
            {.NewPlayerFile = _folder.Write("new-player.json", Player(trains)), .DefinitionsFile = GAME_DATA_FILE}) {
    engine::Logger::SetOutput(false);
    if (!_game.Start()) throw std::runtime_error("The game did not start");
    // Which ships and trains pass by is a matter of chance.
    for (const auto& spawner : engine::Engine::Get().GetScenes().FindComponents<DecorativeVehicleSpawner>()) {
      // Switched off before the wait, so that they do not join in while the game settles.
      spawner->Object().SetActive(false);
    }
    _game.Wait(3);
  }
  void Step() {
    _game.Skip(1.0 / 60);
    engine::Engine::Get().Step(1.0 / 60);
  }

 private:
  // The order of these members matters. The server's initializer writes the player's file into the
  // folder, and the game is given both; they are destroyed in reverse, the game first.
  TempFolder _folder;
  server::GameServer _server;
  Game _game{_server, _folder.Path() / "client"};
};

template <int Trains>
void MeasureWork(benchmark::State& state) {
  Station station(Trains);
  for (auto _ : state) station.Step();
}

/// Of all threads: without a graphics card they paint.
template <engine::ShadowQuality Shadows>
void MeasurePicture(benchmark::State& state) {
  Station station(3);
  // Only this measure makes a display of its own; MeasureWork goes without.
  const engine::Display display({.Width = 1280, .Height = 720, .Hidden = true});
  engine::RenderSettings::Get().Shadows = Shadows;
  // Forty frames pass untimed, so what only the first ones do stays out of the result.
  for (int i = 0; i < 40; ++i) station.Step();
  for (auto _ : state) {
    // std::clock adds up the processor time of all threads: four that work 5 ms each count as 20
    // ms, even if the frame took only 5 ms.
    const std::clock_t start = std::clock();
    station.Step();
    state.SetIterationTime(static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC);
  }
}

// A hundred times the trains may cost at most 30 percent more.
const Comparison trains("A frame with 1,000 trains, without its picture, against 10", MeasureWork<1000>,
                        MeasureWork<10>, 1.3);
const Comparison shadows("A picture of the station, against one without shadows",
                         MeasurePicture<engine::ShadowQuality::All>, MeasurePicture<engine::ShadowQuality::Off>, 1.3,
                         Clock::Reported);

}  // namespace
