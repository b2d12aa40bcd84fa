/*
 * Tests the backend's single requests and the parsing of a player's state, mostly against a server
 * on this machine. The order is that of a real start: find the endpoints, log in, then load data,
 * start the senders or send single commands. Results are checked from both sides, in what the
 * calls return and in the requests the server recorded, while refusals gather in the error
 * handler. Two tests feed text straight into the collector or the parser and need no server.
 */
#include <boost/json.hpp>

#include "backend/BackendTest.h"
#include "backend/facade/LeaderBoardSource.h"
#include "backend/initial-data/InitialDataParser.h"
#include "backend/login/LoginContext.h"
#include "reflect/Json.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class FacadeTest : public BackendTest {
 protected:
  // Compares the whole path, so "/command_processing" does not also find the batches, and keeps
  // the order in which the requests came.
  std::vector<std::string> Bodies(std::string_view path) const {
    std::vector<std::string> bodies;
    for (const server::Request& request : _server.Requests()) {
      if (request.Path == path) bodies.push_back(request.Body);
    }
    return bodies;
  }
};

TEST_F(FacadeTest, FindsTheEndpointsAndStartsASession) {
  EXPECT_EQ(_backend->GetUrl(VornethEndpoints::Login), "");
  // Without endpoints there is no address to ask, which is an error of the caller and therefore
  // throws instead of returning a failed result.
  EXPECT_THROW(Await(_backend->StartGameAsync()), std::logic_error);
  FindEndpoints();
  EXPECT_EQ(_backend->GetUrl(VornethEndpoints::Login), _server.Address() + "/login");
  EXPECT_EQ(_backend->GetUrl("nowhere"), "");
  EXPECT_EQ(_backend->LogEndpointUrl, _server.Address() + "/applogs");

  LogIn();
  const std::string playerId = _backend->GetSessionData()->PlayerId;
  ASSERT_TRUE(Await(_backend->StartGameAsync()).Success);
  EXPECT_NE(_backend->GameStarted, DateTime::MinValue());
  // Starting the game was the last request, so it must already carry the player and the token that
  // the login brought.
  const server::Request last = _server.Requests().back();
  EXPECT_EQ(last.GetHeader("VRNT-Player-Id"), playerId);
  EXPECT_EQ(last.GetHeader("VRNT-Game-Access-Token"), _backend->GetSessionData()->GameAccessToken);
  EXPECT_EQ(Bodies("/login").front(), R"({"LoginType":"device_id","Identity":"device-0123456789abcdef"})");

  _server.SpoilNext({.ErrorCode = 10});
  EXPECT_FALSE(Await(_backend->StartGameAsync()).Success);
  // A refusal is told twice: in the result for the caller and by its code to the error handler.
  EXPECT_THAT(_errors.Codes, ElementsAre(10));
}

TEST_F(FacadeTest, LoadsThePlayersStateGroupByGroup) {
  LogIn();
  const auto collector = std::make_shared<InitialDataCollector>();
  ASSERT_TRUE(Await(_backend->LoadInitialData(collector)));
  EXPECT_TRUE(collector->Collected.Find("player"));
  EXPECT_FALSE(collector->Collected.Find("trains"));

  const std::size_t before = _server.Requests().size();
  _server.SpoilNext({.ErrorCode = 11});
  EXPECT_FALSE(Await(_backend->LoadInitialData(std::make_shared<InitialDataCollector>())));
  // The groups are asked for one after another, and the first refusal ends the loading. One
  // request more than before proves it.
  EXPECT_EQ(_server.Requests().size(), before + 1) << "the second group is never asked for";
  EXPECT_THAT(_errors.Codes, ElementsAre(11));
}

TEST_F(FacadeTest, ASectionReplacesAnEarlierOneAndUnknownNamesDisturbNothing) {
  // Holds "player" twice with an unknown name between them, whose data even stand before the type.
  // The reader must therefore not depend on the order of the keys.
  const auto response = reflect::FromJson<InitialDataResponse>(
      R"({"Success":true,"Data":[{"Type":"player","Data":{}},{"Data":{"a":[1]},"Type":"cargo_cults"},)"
      R"({"Data":{},"Type":"player"}]})");
  InitialDataCollector collector;
  collector.ParseData(response);
  EXPECT_NE(response.Data[2].InitialData.Data(), nullptr);
  // Equal pointers: the collector keeps the object of the last "player" section itself and makes
  // no copy.
  EXPECT_EQ(collector.Collected.Find("player").Data(), response.Data[2].InitialData.Data());
  EXPECT_FALSE(collector.Collected.Find("cargo_cults"));
  // A known section of the wrong shape, here a list for an object, is an error, unlike an unknown
  // name.
  EXPECT_THROW(reflect::FromJson<InitialDataResponse>(R"({"Data":[{"Type":"player","Data":[]}]})"), reflect::JsonError);
}

TEST_F(FacadeTest, BoardsAreAskedForOnceTheirAddressIsKnown) {
  const server::HttpServer boardless([](const server::Request&) {
    return server::Answer{.Body = R"({"Success":true,"Time":"2030-01-01T00:00:00Z","Data":{"Endpoints":[]}})"};
  });
  LogIn();
  _backend->InitSenders();
  const LeaderBoardSource boards(*_backend);
  EXPECT_TRUE(boards.IsReady());
  // Asking again replaces the addresses known so far. This server names none, so the boards stop
  // being ready although they were before.
  ASSERT_TRUE(Await(_backend->GetEndpointsAsync(boardless.Address())).Success);
  EXPECT_FALSE(boards.IsReady());
}

TEST_F(FacadeTest, ABoardIsAskedForOnceTheServerKnowsWhatThePlayerHasDone) {
  LogIn();
  _backend->InitSenders();
  LeaderBoardSource boards(*_backend);
  // Drops the answer to the command, so it has to be sent a second time. Loading the board waits
  // for that, which gives two command requests and then the board's.
  _server.SpoilNext({.IsDropped = true});
  _backend->SendCommand({.Command = "Event:ActivateForTeam"}, false);
  Await(boards.Load("community-contest", "1", 1));
  std::vector<std::string> paths;
  for (const server::Request& request : _server.Requests()) paths.push_back(request.Path);
  ASSERT_GE(paths.size(), 3u);
  EXPECT_THAT(std::vector(paths.end() - 3, paths.end()),
              ElementsAre(HasSubstr("command"), HasSubstr("command"), HasSubstr("leaderboard")));

  // From here on no answer arrives. Loading must give up with a failure, and fewer than 8 further
  // requests show that the retries are spread out.
  _server.Spoil([](const server::Request&) { return server::AnswerFault{.IsDropped = true}; });
  _backend->SendCommand({.Command = "Event:ActivateForTeam"}, false);
  const std::size_t before = _server.Requests().size();
  EXPECT_FALSE(Await(boards.Load("community-contest", "1", 1))) << "a lost line is not waited for";
  EXPECT_LT(_server.Requests().size(), before + 8) << "nor is it asked each second";
}

struct Crew {
  std::vector<std::string> Names;
  BOOST_DESCRIBE_CLASS(Crew, (), (Names), (), ())
};
struct Boat {
  Crew Sailors;
  std::int32_t Masts = 1;
  // Ties each field to the name of the section that fills it: "test_crew" goes into Sailors and
  // "test_masts" into Masts.
  static constexpr InitialDataAttribute InitialDataFields[]{{"Sailors", "test_crew"}, {"Masts", "test_masts"}};
  BOOST_DESCRIBE_CLASS(Boat, (), (Sailors, Masts), (), ())
};

TEST_F(FacadeTest, ARecordTakesTheSectionsThatItsFieldsAreMarkedWith) {
  const auto read = [](const std::string& sections) {
    return reflect::FromJson<InitialDataResponse>(R"({"Success":true,"Data":[)" + sections + "]}");
  };
  InitialDataParser<Boat> parser;
  parser.ParseData(read(R"({"Type":"test_crew","Data":{"Names":["Ada"]}},{"Type":"cargo","Data":{}})"));
  EXPECT_THAT(parser.GetData().Sailors.Names, ElementsAre("Ada"));
  EXPECT_THAT(_log.Messages(), testing::Contains("Detected unknown envelope 'cargo'!"));
  // Registers a type for "test_masts" that does not fit the number it is meant for. Converting it
  // must fail with a logged fault, and the crew that follows must still be read.
  InitialDataConverter::Add("test_masts", reflect::TypeOf<Crew>());
  parser.ParseData(read(R"({"Type":"test_masts","Data":{}},{"Type":"test_crew","Data":{"Names":["Bram"]}})"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Cannot convert envelope 'test_masts' to field type int!")));
  EXPECT_THAT(parser.GetData().Sailors.Names, ElementsAre("Bram"));
}

// The name of the command belongs to the input type, so the caller passes only the data.
struct RenameInput {
  static constexpr const char* AsyncCommandName = "Player:ChangeName";
  std::string PlayerName;
  BOOST_DESCRIBE_CLASS(RenameInput, (), (PlayerName), (), ())
};
struct NamelessInput {
  BOOST_DESCRIBE_CLASS(NamelessInput, (), (), (), ())
};

TEST_F(FacadeTest, SendsSingleCommandsByTheNameOfTheirInput) {
  LogIn();
  ASSERT_TRUE(Await(_backend->SendApiCommandAsync(RenameInput{"Ada"})).Success);
  EXPECT_THAT(Bodies("/command_processing"),
              ElementsAre(testing::AllOf(HasSubstr(R"({"Command":"Player:ChangeName","Time":")"),
                                         HasSubstr(R"(Z","Parameters":{"PlayerName":"Ada"}})"))));
  // Without a name it throws before anything is sent, so the count of requests below stays at 1.
  EXPECT_THROW(Await(_backend->SendApiCommandAsync(NamelessInput{})), std::logic_error);
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Missing AsyncCommand attribute on 'NamelessInput'!")));
  EXPECT_EQ(Bodies("/command_processing").size(), 1u);
}

struct LogRecord {
  std::int32_t Number = 0;
  BOOST_DESCRIBE_CLASS(LogRecord, (), (Number), (), ())
};

// Brings its own writing, which throws, so the failure comes when the record is turned into text
// and not when it is handed over.
struct UnwritableRecord {
  void ReadJson(const boost::json::value&) {}
  void WriteJson(boost::json::value&) const { throw std::runtime_error("no text"); }
};

TEST_F(FacadeTest, ALogRecordThatCannotBeWrittenHoldsUpNoLaterOne) {
  LogIn();
  _backend->SendLogAsync(reflect::Value::Of(UnwritableRecord()));
  // Waits until the first record has failed, so that the second one meets a sender that has
  // already been through the fault.
  ASSERT_TRUE(StepUntil([&] { return !_log.Faults().empty(); }));
  _backend->SendLogAsync(reflect::Value::Of(LogRecord{7}));
  EXPECT_TRUE(StepUntil([&] { return !Bodies("/applogs").empty(); }));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("no text")));
}

TEST_F(FacadeTest, ShipsLogsInBatchesOfAHundredWithoutTheSession) {
  LogIn();
  for (int i = 0; i < 250; ++i) _backend->SendLogAsync(reflect::Value::Of(LogRecord{i}));
  const auto shipped = [&] { return Bodies("/applogs"); };
  // Refuses the logs alone. All other requests are still answered with 200.
  _server.Spoil([](const server::Request& request) {
    return server::AnswerFault{.Status = request.Path == "/applogs" ? 500 : 200};
  });
  ASSERT_TRUE(StepUntil([&] { return shipped().size() == 3; }));
  // Another 20 seconds, in which a repeated batch would show up as a fourth one.
  StepUntil([] { return false; }, 0.1, 200);
  std::vector<std::size_t> sizes;
  for (const std::string& body : shipped()) sizes.push_back(reflect::ParseJson(body).as_array().size());
  EXPECT_THAT(sizes, ElementsAre(100, 100, 50)) << "a failed batch is not repeated";
  // The player is logged in, yet the logs must go out without the token.
  EXPECT_EQ(_server.Requests().back().GetHeader("VRNT-Game-Access-Token"), "");
  EXPECT_THAT(_log.Messages(), testing::Contains(testing::StartsWith("nolog Send to ")));

  _backend->SendLogAsync(reflect::Value::Of(LogRecord{7}));
  // What was handed over before this is still sent, what comes after it is ignored. No frame runs
  // any more, so the record has to leave while the backend is taken down, and record 8 must not
  // follow it.
  _backend->Dispose();
  _backend->SendLogAsync(reflect::Value::Of(LogRecord{8}));
  _backend.reset();
  EXPECT_EQ(shipped().back(), R"([{"Number":7}])");
}

}  // namespace
