/*
 * Starts a real server on a stopped clock with its state file in a temporary folder, and talks to
 * it only by raw HTTP. Ask builds each request and parses the JSON answer; LogIn and Command go
 * through it, and SessionOf turns a login's answer into the headers that later requests carry. A
 * test calls Start, or builds _server itself, before it asks anything. Several tests then stop the
 * server and read its file again, because a good answer alone does not show that the file stayed
 * readable.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "backend/facade/VornethEndpoints.h"
#include "model/core/GameModelContext.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "server/NewPlayer.h"
#include "server/Records.h"
#include "server/support/Exchange.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

// Whatever a program on this machine sends, the server goes on for everybody, and reads its file with the next start.
namespace {

namespace json = boost::json;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

const DateTime Noon(2030, 1, 1, 12);

class Strangers : public testing::Test {
 protected:
  // Each call names the same state file, so a test can write it before Start and read it after the
  // end. The stopped clock lets answers be compared with exact times.
  server::GameServerOptions Options() const {
    return {.StateFile = _folder.Path() / "players.json",
            .NewPlayerFile = "server/new-player.json",
            .DefinitionsFile = GAME_DATA_FILE,
            .StoppedClock = Noon};
  }
  void Start() { _server = std::make_unique<server::GameServer>(Options()); }
  // The server has to be gone before the file is read, so that nothing is still writing it. After
  // this _server is null and Ask needs another Start.
  server::State StateAfterAnEnd() {
    _server.reset();
    return server::StateFile(Options().StateFile).Read();
  }

  /// The whole answer, or null when there was none that can be read.
  json::value Ask(const std::string& path, const std::string& body, const std::string& headers = {}) const {
    // ReadAll waits until the server ends the connection, hence "Connection: close". Extra headers
    // stand directly before Content-Length, so each of them must bring its own line end.
    const std::string answer = Exchange(
        _server->Port(), fmt::format("POST /{} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n{}Content-Length: "
                                     "{}\r\n\r\n{}",
                                     path, headers, body.size(), body));
    // Without a blank line find gives npos, and npos + 4 wraps round to 3. On an empty answer
    // substr(3) then throws, which is caught here and reported like unreadable JSON.
    try {
      return reflect::ParseJson(std::string_view(answer).substr(answer.find("\r\n\r\n") + 4));
    } catch (const std::exception&) {
      ADD_FAILURE() << path << " got " << answer;
      return nullptr;
    }
  }
  json::value LogIn(const std::string& device, const std::string& headers = {}) const {
    return Ask(VornethEndpoints::Login, reflect::WriteJson(LoginRequestData{LoginType::DeviceId, device}), headers);
  }
  /// The headers of a session.
  static std::string SessionOf(const json::value& login) {
    const json::value& data = login.at("Data");
    return fmt::format("VRNT-Player-Id: {}\r\nVRNT-Game-Access-Token: {}\r\n", server::TextOf(data, "PlayerId"),
                       server::TextOf(data, "GameAccessToken"));
  }
  json::value Command(const std::string& name, const json::value& parameters, const std::string& session) const {
    return Ask(VornethEndpoints::CommandProcessing,
               reflect::ToText(json::object{{"Command", name}, {"Time", Noon.ToText()}, {"Parameters", parameters}}),
               session);
  }

  const LogCapture _log;
  const TempFolder _folder;
  // Declared last and so destroyed first, while the folder with its state file still exists.
  std::unique_ptr<server::GameServer> _server;
};

TEST_F(Strangers, ALoginIsAnsweredByItsOwnTimeWhoseverSessionItNames) {
  Start();
  const std::string session = SessionOf(LogIn("first"));
  // The logins below name the first session but must show eleven o'clock, the server's shifted
  // time. Twelve more devices log in before that session is used once more, and by then it too is
  // expected to show the shifted time.
  _server->ShiftClock(-3600);  // time runs on for the first one
  for (int i = 0; i < 12; ++i) {
    EXPECT_EQ(server::TextOf(LogIn("device-" + std::to_string(i), session), "Time"), Noon.AddHours(-1).ToText());
  }
  EXPECT_EQ(server::TextOf(Ask(VornethEndpoints::AppLogs, "", session), "Time"), Noon.AddHours(-1).ToText())
      << "it made room";
}

TEST_F(Strangers, AClockThatIsPutRightInTheMachinesSleepTakesNoTimeFromWhoPlays) {
  // Shared and atomic, because the options keep a copy of the lambda and the server may call it
  // from another thread while the test moves the hour on.
  const auto machineSeconds = std::make_shared<std::atomic<double>>(0);
  server::GameServerOptions options = Options();
  options.MachineClock = [machineSeconds] { return TimeSpan::FromSeconds(*machineSeconds); };
  _server = std::make_unique<server::GameServer>(options);
  const std::string session = SessionOf(LogIn("first"));
  double hours = 0;
  for (const double minutesAhead : {0, -10, 10, -50}) {
    *machineSeconds += 3600;
    _server->ShiftClock(3600 + minutesAhead * 60);
    // Each step expects the larger of the clock's move and the hour that the machine counted. The
    // four steps give 1 h, 2 h, 3 h 10 min and 4 h 10 min after noon: a clock put back by 10 or 50
    // minutes still costs the player nothing.
    hours += 1 + std::max(minutesAhead, 0.0) / 60;
    const DateTime now = Noon.AddHours(hours);
    const json::value answer =
        Ask(VornethEndpoints::CommandProcessing,
            reflect::ToText(json::object{
                {"Command", CommandData::Heartbeat}, {"Time", now.ToText()}, {"Parameters", json::object()}}),
            session);
    EXPECT_TRUE(answer.at("Success").as_bool()) << minutesAhead;
    EXPECT_EQ(server::TextOf(answer, "Time"), now.ToText()) << minutesAhead;
  }
}

TEST_F(Strangers, WhatTheyNameThingsDoesNotSpoilTheFile) {
  // Bytes that are not UTF-8, a lead byte without its follower, a quote, a written-out escape for
  // a null character, and a very long name. The first two cannot stand in JSON text as they are.
  const std::string odd[]{"\xff\xfe", "\xc3", "a\"b", "a\\u0000b", std::string(5000, 'a')};
  Start();
  const std::string session = SessionOf(LogIn("first"));
  for (const std::string& name : odd) {
    SCOPED_TRACE(name);
    EXPECT_TRUE(LogIn("first", "VRNT-Request-Id: " + name + "\r\n").at("Success").as_bool());
  }
  // A fresh login, so that the requests below use the newest session of this device.
  const std::string latest = SessionOf(LogIn("first"));
  for (const char* board : {"community-contribution/1%FF/0", "community-contribution/987/0", "community%FF/1/3"})
    Ask(std::string("leaderboard/") + board, "", latest);
  EXPECT_TRUE(Command(CommandData::Heartbeat, json::object(), latest).at("Success").as_bool());
  const server::State state = StateAfterAnEnd();
  ASSERT_THAT(state.Players, SizeIs(1));
  // All logins came from one device, so there is one player. A board that was merely asked for
  // must not leave its number in that player's memory.
  for (const auto& [name, number] : state.Players[0].Memory) EXPECT_THAT(name, Not(HasSubstr("987")));
}

TEST_F(Strangers, ABoardIsNamedByWholeNumbers) {
  Start();
  const std::string session = SessionOf(LogIn("first"));
  const auto ask = [&](const std::string& board) { return Ask("leaderboard/community/" + board, "", session); };
  const auto entries = [&](const std::string& board) { return ask(board).at_pointer("/Data/Progresses").as_array(); };
  EXPECT_THAT(entries("1/0"), Not(IsEmpty()));
  // 4294967297 is 2^32 + 1 and would pass for community 1 if it were cut to 32 bits; the last
  // number does not even fit into 64. Such a community has an empty board, while a bad round below
  // is refused. There 4294967296 would be cut to round 0.
  for (const char* community : {"1x", "4294967297", "99999999999999999999"})
    EXPECT_THAT(entries(std::string(community) + "/0"), IsEmpty()) << community;
  for (const char* round : {"", "x", "4294967296"})
    EXPECT_FALSE(ask(std::string("1/") + round).at("Success").as_bool()) << round;
}

/// Every list, once however many records of a list have it.
void ForEachList(json::value& here, const std::string& place, std::set<std::string>& seen,
                 const std::function<void(json::array& list, const std::string& place)>& visit) {
  if (json::object* record = here.if_object()) {
    for (auto& [name, member] : *record) ForEachList(member, place + "." + std::string(name), seen, visit);
  } else if (json::array* list = here.if_array(); list != nullptr && seen.insert(place).second) {
    // The list is visited before its items are walked, so a visitor that empties it has to put the
    // items back. Items share the place "[]", which is why the second record's list of the same
    // name is passed over.
    visit(*list, place);
    for (json::value& item : *list) ForEachList(item, place + "[]", seen, visit);
  }
}

TEST_F(Strangers, AStateThatLacksAListEndsTheServerForNobody) {
  json::value sections = json::object();
  // The sections are dated 40 days before the stopped clock, so these players come back after a
  // long absence.
  for (const auto& [name, section] : server::NewPlayerSections("server/new-player.json", "1", Noon.AddDays(-40)))
    sections.as_object()[name] = section.Get();
  server::State state;
  std::set<std::string> places;
  ForEachList(sections, "", places, [&](json::array& list, const std::string& place) {
    // list is a reference into sections, so the copy made below has this one list empty and all
    // others whole. It is filled again afterwards for the next place.
    const json::array before = std::exchange(list, {});
    server::Player& player = state.Players.emplace_back();
    player.PlayerId = place;
    // LogIn(place) sends the place as its device id, and this identity leads it to the player with
    // the matching gap.
    player.Identities = {"device_id:" + place};
    for (const auto& [name, section] : sections.as_object()) player.Sections[name] = reflect::JsonTree(section);
    list = before;
  });
  // Shows that the walk really reached nested lists; with no places the rest would pass without
  // testing anything.
  EXPECT_THAT(places, testing::Contains(".daily_reward.Rewards"));
  server::StateFile(Options().StateFile).Write(state);
  Start();
  for (const std::string& place : places) {
    SCOPED_TRACE(place);
    const json::value login = LogIn(place);
    // A refused login is allowed. What counts is that the server answers the next player and that,
    // at the end, no player was lost or added.
    if (login.at("Success").as_bool()) Command(CommandData::Heartbeat, json::object(), SessionOf(login));
  }
  EXPECT_THAT(StateAfterAnEnd().Players, SizeIs(places.size()));
}

/// A record of this type with numbers and texts that no client sends, and some that it might.
json::value AnyOf(const reflect::Type& type, std::mt19937& random) {
  // The two limits of 32 bits make sums and products overflow where a command does not check its
  // numbers first.
  constexpr std::int64_t Numbers[]{
      0, 1, 2, 100, -1, std::numeric_limits<std::int32_t>::max(), std::numeric_limits<std::int32_t>::min()};
  // The fifth text has characters of two, three and four bytes in UTF-8. The last is built by
  // length, since a literal would end at its null character.
  const std::string texts[]{"", "1", "harbour", std::string(300, 'x'), "\u00e4\u20ac\U0001f6a2", std::string(1, '\0')};
  switch (type.Kind) {
    case reflect::Kind::Bool: return random() % 2 == 0;
    case reflect::Kind::Integer:
    case reflect::Kind::Enum: return Numbers[random() % std::size(Numbers)];
    case reflect::Kind::Real: return random() % 2 == 0 ? 1e300 : -0.5;
    case reflect::Kind::Text: return json::value(texts[random() % std::size(texts)]);
    case reflect::Kind::Coded:
      return type.Id == typeid(DateTime)
                 ? json::value(random() % 2 == 0 ? "9999-12-31T23:59:59Z" : "2030-01-01T12:00:00Z")
                 : json::value(nullptr);
    case reflect::Kind::List:
      // Lists get two items and optionals are filled, so a type must not contain itself: the
      // recursion would not end.
      return json::array{AnyOf(type.List.Element(), random), AnyOf(type.List.Element(), random)};
    case reflect::Kind::Optional: return AnyOf(type.Optional.Element(), random);
    case reflect::Kind::Record: {
      json::object record;
      for (const reflect::Field& field : type.Fields) record[field.Name] = AnyOf(field.Type(), random);
      return record;
    }
    default: return nullptr;
  }
}

TEST_F(Strangers, NoCommandEndsTheServerOrSpoilsTheFileWhateverItAsks) {
  Start();
  // The default seed is the same in each run, so a failure comes back with the same parameters.
  std::mt19937 random;
  GameModelContext models;
  const std::string session = SessionOf(LogIn("first"));
  int accepted = 0;
  for (const CommandProcessor::Entry& entry : models.CommandProcessor().Entries()) {
    if (entry.Attribute.CommandName.empty()) continue;
    const json::value parameters = AnyOf(*entry.InputType, random);
    SCOPED_TRACE(entry.Attribute.CommandName + reflect::ToText(parameters));
    accepted += Command(entry.Attribute.CommandName, parameters, session).at("Success").as_bool() ? 1 : 0;
  }
  // Makes sure that a good part of the commands got past the first checks and really changed the
  // state.
  EXPECT_GT(accepted, 10);
  EXPECT_THAT(StateAfterAnEnd().Players, SizeIs(1));
}

}  // namespace
