#include <boost/json.hpp>

#include "RestlessPlayer.h"
#include "app/main/MainContext.h"
#include "backend/requests/JsonParser.h"
#include "engine/frame/Screen.h"
#include "engine/ui/Text.h"
#include "engine/window/WindowNotices.h"
#include "model/core/ModelTable.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/TestSeed.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "utils/text/FormatExtensions.h"

namespace {

namespace json = boost::json;

struct Character {
  const char* Name;
  int Level = 1;
  /// Members of the new player that are replaced.
  std::string State = {};
  bool IsNewcomer = false;
  /// In the city that grows plot by plot, from its beginning.
  bool IsSettler = false;
  /// In the middle of the lessons, with more or less than they count on.
  bool IsPupil = false;
  bool HasScrollingShop = false;
  bool HasBadLine = false;
  bool HasSlowLine = false;
  int Width = 1280;
  int Height = 720;
};
void PrintTo(const Character& character, std::ostream* out) { *out << character.Name; }

/// This much of every currency, part and tool, and that much of every cargo.
std::string Stock(int money, int cargo, int warehouseLevel) {
  std::vector<std::string> articles;
  const auto add = [&](int first, int last, int amount) {
    for (int id = first; id <= last; ++id) articles.push_back(fmt::format(R"({{"Id": {}, "Amount": {}}})", id, amount));
  };
  add(2, 12, money);
  add(15, 15, money);
  add(50, 58, money);
  add(100, 107, cargo);
  add(150, 160, cargo);
  return fmt::format(R"("warehouse": {{"Level": {}, "Articles": [{}]}})", warehouseLevel, fmt::join(articles, ","));
}

std::string Fleet() {
  std::vector<std::string> trains;
  for (int i = 0; i < 45; ++i) {
    const int kind = i % 15 < 8 ? 1 + i % 15 : 3 + i % 15;
    trains.push_back(fmt::format(R"({{"InstanceId": {}, "DefinitionId": {}, "Level": {}}})", i + 1, kind, 1 + i % 10));
  }
  return fmt::format(R"("dispatcher": {{"PermanentLevel": 4}}, "trains": [{}])", fmt::join(trains, ","));
}

std::string GrowingCity() {
  const std::string text = engine::ReadTextFile("server/growing-city.json");
  const std::size_t first = text.find('{') + 1;
  return text.substr(first, text.rfind('}') - first);
}

/// The lessons that are done, and what the next ones need, each of it by chance.
std::string Schooling(RestlessPlayer& chance) {
  constexpr std::pair<const char*, int> Lessons[] = {
      {"first_train", 1}, {"first_job", 1}, {"first_product", 2}, {"first_house", 2}, {"first_ship", 3}};
  const int done = chance.Draw(1 + std::ssize(Lessons));
  std::vector<std::string> groups;
  for (int i = 0; i < done; ++i) groups.push_back(fmt::format(R"("{}")", Lessons[i].first));
  const int level = done < std::ssize(Lessons) ? Lessons[done].second : 8;
  const auto amount = [&](int most) { return chance.Draw(3) == 0 ? 0 : chance.Draw(most); };
  std::string state = fmt::format(
      R"("player": {{"PlayerLevel": {}}}, "tutorial": {{"Groups": [{}]}}, "warehouse": {{"Articles": [
           {{"Id": 2, "Amount": {}}}, {{"Id": 100, "Amount": {}}}, {{"Id": 101, "Amount": {}}}]}})",
      level, fmt::join(groups, ","), amount(60), amount(45), chance.Draw(5) == 0 ? 5000 : amount(20));
  if (chance.Draw(2) == 0) {
    state += R"(, "factories": {"Factories": [{"DefinitionId": 1, "SlotCount": 1, "ProductOrders": [
        {"Product": {"Id": 150, "Amount": 5}, "CraftTime": "00:10:00", "FinishTime": "@00:10:00"}]}]})";
  }
  if (chance.Draw(3) == 0) {
    state += R"(, "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1, "Route": {
        "RouteType": 1, "DefinitionId": 1, "DepartureTime": "@00:00:00", "ArrivalTime": "@00:20:00"}}])";
  }
  if (chance.Draw(3) == 0) {
    state += R"(, "city_building_shop": {"Shops": [], "Buildings": [
        {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "PopulationCount": 10}]})";
  }
  return state;
}

const std::string CityLoop = R"("city_loop": {"Parcels": [1, 2, 3], "Buildings": [
    {"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 1}]})";
const std::string OffersPopUp = R"("player_feature": {"Features": []})";

const Character Characters[] = {
    {.Name = "Newcomer", .Level = 1, .IsNewcomer = true},
    {.Name = "Settler", .Level = 1, .IsNewcomer = true, .IsSettler = true},
    {.Name = "Pupil", .IsNewcomer = true, .IsPupil = true},
    {.Name = "Beginner", .Level = 1, .State = OffersPopUp, .Width = 1024, .Height = 768},
    {.Name = "Penniless", .Level = 6, .State = Stock(0, 0, 1)},
    {.Name = "Hoarder", .Level = 8, .State = Stock(300, 400, 1), .HasScrollingShop = true},
    {.Name = "Mayor", .Level = 10, .State = Stock(50'000, 60, 12) + "," + CityLoop},
    {.Name = "Tycoon", .Level = 15, .State = Stock(900'000, 150, 15) + "," + Fleet(), .Width = 1680},
    {.Name = "Commuter", .Level = 15, .State = OffersPopUp, .HasBadLine = true},
    {.Name = "Islander", .Level = 12, .State = Stock(20'000, 80, 10), .HasSlowLine = true},
    {.Name = "Veteran", .Level = 40, .State = Stock(5'000, 40, 10)}};

/// "GUI12", "STORY_INN" or a place for a value that nobody filled.
bool IsRaw(const std::string& text) {
  const bool isKey = text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_") == std::string::npos &&
                     (text.starts_with("GUI") || text.find('_') != std::string::npos) && !text.starts_with('_');
  return (isKey && text != "GUILD") || text.find("{0") != std::string::npos || text.find("{1") != std::string::npos;
}

std::vector<std::string> RawTexts() {
  std::vector<std::string> raw;
  for (const auto& text : engine::Engine::Get().GetScenes().FindComponents<engine::Text>()) {
    const std::string& value = text->Value;
    if (IsRaw(value)) raw.push_back(text->Object().Path() + ": " + value);
  }
  return raw;
}

/// Records that only one side needs to have: blank ones, made when somebody first asked, and those whose time is over.
void DropIdleRecords(json::value& state, const std::string& now) {
  const auto isIdle = [&](const json::value& item) {
    const json::object* record = item.if_object();
    if (record == nullptr) return false;
    const auto isZero = [&](const char* name) { return record->contains(name) && record->at(name) == 0; };
    const bool isOver = record->contains("Conditions") && record->contains("AvailableTo") &&
                        std::string(record->at("AvailableTo").as_string()) < now;
    return isZero("MilestoneProgress") || isZero("Count") || isOver;
  };
  if (json::array* list = state.if_array()) {
    list->erase(std::remove_if(list->begin(), list->end(), isIdle), list->end());
    // Tracks are listed in the order in which they were first asked for.
    if (!list->empty() && list->front().is_object() && list->front().get_object().contains("MilestoneId")) {
      std::ranges::sort(*list, {}, [](const json::value& track) { return track.at("MilestoneId").as_int64(); });
    }
    for (json::value& item : *list) DropIdleRecords(item, now);
  } else if (json::object* record = state.if_object()) {
    for (auto& member : *record) DropIdleRecords(member.value(), now);
  }
}

/// The client alone knows what was looked at, ranks boards and notes winners when it reads them, and learns of claims
/// at its next start.
bool IsOneSided(const std::string& place) {
  constexpr std::string_view Ends[] = {"/SeenByPlayer", "/Progress/EventId", "/Progress/Position", "/OfferWall/Claimed",
                                       "/ContestWinners"};
  return std::ranges::any_of(Ends, [&](std::string_view end) { return place.ends_with(end); });
}

void Compare(const json::value& client, const json::value& server, const std::string& place,
             std::vector<std::string>& differences) {
  if (client == server || IsOneSided(place)) return;
  if (client.is_object() && server.is_object() && client.get_object().size() == server.get_object().size()) {
    for (const auto& member : client.get_object()) {
      const json::value* other = server.get_object().if_contains(member.key());
      Compare(member.value(), other ? *other : json::value(), place + "/" + member.key_c_str(), differences);
    }
  } else if (client.is_array() && server.is_array() && client.get_array().size() == server.get_array().size()) {
    for (std::size_t i = 0; i < client.get_array().size(); ++i) {
      Compare(client.at(i), server.at(i), fmt::format("{}/{}", place, i), differences);
    }
  } else {
    differences.push_back(
        fmt::format("{} is {} here and {} there", place, reflect::ToText(client), reflect::ToText(server)));
  }
}

/// Whatever the player does, nothing may end in an error, no text may be raw, there is always a way back to the HUD,
/// and the server agrees with every command and with the result. KELMOOR_TURNS makes the games longer.
class RestlessPlayerTest : public GameTest, public testing::WithParamInterface<Character> {
 protected:
  static int Turns() {
    const char* const turns = std::getenv("KELMOOR_TURNS");
    return turns != nullptr ? FormatExtensions::TryParseInt(turns).value() : 200;
  }

  void Begin() {
    const Character& who = GetParam();
    _eventsFollowTheClock = true;
    _isNewcomer = who.IsNewcomer;
    if (_state.empty()) {
      _state = who.IsPupil ? Schooling(_player)
                           : fmt::format(R"("player": {{"PlayerLevel": {}}}{}{})", who.Level,
                                         who.State.empty() ? "" : ",", who.State);
      if (who.IsSettler) _state += "," + GrowingCity();
    }
    _game = &Play("{" + _state + "}");
    engine::Screen::SetSize(who.Width, who.Height);
  }

  void TakeTurn() {
    if (engine::WindowNotices::Get().HasQuit || _player.Draw(120) == 0) return CloseAndStartAgain();
    _player.TakeTurn(*_game);
    ASSERT_TRUE(_game->Start()) << "the game's own restart failed";
  }

  void CloseAndStartAgain() {
    const bool isOrderly = _player.Draw(2) == 0;
    _player.Remember(isOrderly ? "close the game" : "pull the plug");
    if (isOrderly) SentCommands();
    Begin();
  }

  /// Every third answer to a batch is lost or spoilt. It is asked for again, and so comes seconds late.
  void SpoilTheLine() {
    Server().Spoil([count = 0](const server::Request& request) mutable {
      static const server::AnswerFault Faults[] = {{.IsDropped = true}, {.IsBroken = true}, {.Status = 503}};
      if (request.Path.find(VornethEndpoints::CommandProcessingCollection) == std::string::npos || ++count % 3 != 0) {
        return server::AnswerFault();
      }
      return Faults[count / 3 % std::size(Faults)];
    });
  }

  /// Answers to batches take up to twelve seconds. What they bring is missing until then.
  void SlowTheLineDown() {
    Server().Spoil([count = 0](const server::Request& request) mutable {
      const bool isBatch = request.Path.find(VornethEndpoints::CommandProcessingCollection) != std::string::npos;
      return server::AnswerFault{.DelaySeconds = isBatch ? 1.0 + ++count * 5 % 12 : 0};
    });
  }

  /// Most of the time the line is good. Now and then answers to commands take up to three seconds, and some are lost.
  void RoughenTheLineNowAndThen() {
    Server().Spoil([random = std::mt19937(TestSeed()), isRough = false](const server::Request& request) mutable {
      if (request.Path.find(VornethEndpoints::CommandProcessing) == std::string::npos) return server::AnswerFault();
      if (random() % 12 == 0) isRough = !isRough;
      if (!isRough) return server::AnswerFault();
      const bool isBatch = request.Path.find(VornethEndpoints::CommandProcessingCollection) != std::string::npos;
      return server::AnswerFault{.DelaySeconds = static_cast<double>(random() % 31) / 10,
                                 .IsDropped = isBatch && random() % 6 == 0};
    });
  }

  /// What is logged and is no fault: the refusal of any text that was typed as a guild's id, an offer wall that has
  /// nothing more for today, and the answer to heartbeats that asks for a restart when something new has begun.
  std::vector<std::string> TakeFaults() {
    constexpr std::string_view Heartbeat = "Game:Heartbeat,";
    std::vector<std::string> faults = _log.Faults();
    _log.Clear();
    std::erase_if(faults, [&](std::string fault) {
      while (fault.ends_with(Heartbeat)) fault.resize(fault.size() - Heartbeat.size());
      return fault.ends_with("Commands:") || fault.find("GuildJoinAsyncInput") != fault.npos ||
             fault.find("No offers are left for today") != fault.npos;
    });
    return faults;
  }

  std::vector<std::string> DifferencesFromServer() {
    SentCommands();
    const json::value saved = reflect::ParseJson(engine::ReadTextFile(_folder.Path() / "players.json"));
    const InitialData client = VornethBehavior<GameModelContext>::Context()->SavePlayerData();
    const json::object& sections = saved.at_pointer("/Players/0/Sections").get_object();
    std::vector<std::string> differences;
    for (const ModelEntry& entry : AllModels()) {
      const reflect::Value own = client.Find(std::string(entry.DataName));
      const json::value* kept = sections.if_contains(entry.DataName);
      json::value asSent =
          own ? reflect::ParseJson(reflect::ToText(ToBackendJson(*own.GetType(), own.Data()))) : nullptr;
      json::value asKept = kept ? *kept : nullptr;
      for (json::value* state : {&asSent, &asKept})
        DropIdleRecords(*state, _game->Presentation().ServerTime().ToText());
      Compare(asSent, asKept, std::string(entry.DataName), differences);
    }
    return differences;
  }

  Game* _game = nullptr;
  std::string _state;
  RestlessPlayer _player{GetParam().Name};
};

TEST_P(RestlessPlayerTest, BreaksNothing) {
  if (GetParam().HasScrollingShop) {
    ChangeGameData(_folder, "UPDATE game_settings SET value = '1' WHERE name = 'shop_version'");
  }
  Begin();
  RoughenTheLineNowAndThen();
  if (GetParam().HasBadLine) SpoilTheLine();
  if (GetParam().HasSlowLine) SlowTheLineDown();
  for (int turn = 0; turn < Turns(); ++turn) {
    ASSERT_NO_FATAL_FAILURE(TakeTurn()) << _player.Story();
    ASSERT_THAT(TakeFaults(), testing::IsEmpty()) << _player.Story();
    ASSERT_THAT(RawTexts(), testing::IsEmpty()) << _player.Story();
  }
  const bool isBack = _player.FindWayBack(*_game);
  if (!isBack) _game->Shot(fmt::format("stuck-{}-{}", GetParam().Name, TestSeed()));
  ASSERT_THAT(TakeFaults(), testing::IsEmpty()) << _player.Story();
  ASSERT_TRUE(isBack) << RestlessPlayer::WhatHolds(*_game) << _player.Story();
  EXPECT_THAT(DifferencesFromServer(), testing::IsEmpty()) << _player.Story();
  EXPECT_THAT(SentCommands(), testing::Not(testing::IsEmpty()));
  EXPECT_THAT(TakeFaults(), testing::IsEmpty()) << _player.Story();
}

INSTANTIATE_TEST_SUITE_P(As, RestlessPlayerTest, testing::ValuesIn(Characters), testing::PrintToStringParamName());

}  // namespace
