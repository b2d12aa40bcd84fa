/*
 * Checks the way of a request from sender to answer: repeats and waits, failures turned into error
 * codes, common headers, the clock set from the server's time, and what may appear in the log.
 * Most tests spoil the next answers of a local server, send through the backend's sender, and then
 * count and compare the requests that arrived. Others replace the transport or the server with one
 * of their own. The last two tests need no server and cover the renaming of JSON properties.
 */
#include "backend/BackendTest.h"
#include "backend/requests/BackendTime.h"
#include "backend/requests/CustomPropertyNamesContractResolver.h"
#include "backend/requests/SequentialRequestSender.h"
#include "backend/requests/WebRequestSendBehaviour.h"

namespace {

using server::AnswerFault;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class RequestsTest : public BackendTest {
 protected:
  // Await runs the engine until the answer is there, so the tests read as if the call were
  // synchronous.
  ResponseData Get(const std::string& path, std::int32_t retries) {
    return Await(_backend->RequestSender().SendGetAsync<ResponseData>(_server.Address() + path, retries));
  }
};

/// Fails at once, and notes the attempts.
class FailingTransport : public ISendBehaviour {
 public:
  explicit FailingTransport(std::vector<std::pair<RequestData, double>>& attempts) : _attempts(attempts) {}
  engine::Task<RequestResult> SendAsync(RequestData requestData, std::stop_token) override {
    // Stores a copy of the request as it was sent, with the real time, so that the gaps between
    // attempts can be measured.
    _attempts.emplace_back(requestData, engine::Engine::Get().RealTime());
    co_return RequestResult::Fail("Internal Server Error", 500);
  }

 private:
  // A reference, so the vector has to outlive the sender that owns this transport.
  std::vector<std::pair<RequestData, double>>& _attempts;
};

TEST_F(RequestsTest, RepeatsWithOneIdAndLongerAndLongerWaits) {
  std::vector<std::pair<RequestData, double>> attempts;
  RequestSender sender(std::make_unique<FailingTransport>(attempts), true);
  // Nine repeats are asked for, but six attempts are made: the first and five repeats.
  const RequestResult result = Await(sender.SendRetryAsync(RequestData::Get("http://localhost"), 9));
  EXPECT_EQ(result.StatusCode, 500);
  ASSERT_EQ(attempts.size(), 6u);
  // The waits double from one second, and the last is held at 10 instead of 16.
  const std::vector<double> waits{1, 2, 4, 8, 10};
  for (std::size_t i = 0; i < waits.size(); ++i) {
    EXPECT_NEAR(attempts[i + 1].second - attempts[i].second, waits[i], 0.11);
    EXPECT_EQ(attempts[i + 1].first.RetryNo, static_cast<std::int32_t>(i) + 1);
    // The id stays the same while the repeat number counts up from 1, so the attempts can be
    // recognised as one request.
    EXPECT_EQ(attempts[i + 1].first.RequestId, attempts[0].first.RequestId);
  }
  std::stop_source source;
  const engine::Task<RequestResult> cancelled =
      sender.SendRetryAsync(RequestData::Get("http://localhost"), 5, source.get_token());
  // A stop ends the task with an exception, not with a failed result.
  source.request_stop();
  EXPECT_THROW(Await(cancelled), engine::TaskCancelled);
}

TEST_F(RequestsTest, EveryFailureIsAnAnswerWithItsCode) {
  // The limits are short so that the one-second delay and the answer without an end run into them
  // quickly.
  StartClient({.AnswerSeconds = 0.2, .TotalSeconds = 0.4});
  // Failures of the transport or the HTTP status give 3001 and carry the status or a sender code.
  // A body that is empty or no JSON gives 3002 with status 0. A refusal that the server worded
  // itself keeps its own code, here 12.
  const struct {
    AnswerFault Fault;
    std::int64_t Code;
    std::int32_t StatusCode;
    std::string Message;
  } cases[]{
      {{.Status = 403}, 3001, 403, "Forbidden"},
      {{.IsEmpty = true}, 3002, 0, "Empty response received!"},
      {{.IsBroken = true}, 3002, 0, "JSON"},
      {{.DelaySeconds = 1}, 3001, RequestSendErrorCodes::Timeout, "time"},
      {{.NeverEnds = true}, 3001, RequestSendErrorCodes::Timeout, "time"},
      {{.IsDropped = true}, 3001, RequestSendErrorCodes::HttpRequestException, ""},
      {{.ErrorCode = 12}, 12, 0, "told to refuse"},
  };
  for (const auto& item : cases) {
    // Spoils one answer. With no repeats allowed, that answer is the one the call returns.
    _server.SpoilNext(item.Fault);
    const ResponseData response = Get("/get-endpoints", 0);
    EXPECT_FALSE(response.Success);
    EXPECT_EQ(response.Error.Code, item.Code) << item.Message;
    EXPECT_EQ(response.Error.StatusCode, item.StatusCode) << item.Message;
    EXPECT_THAT(response.Error.Message, HasSubstr(item.Message));
  }
  // Three requests must follow: the 403, which is not repeated in spite of five repeats, then the
  // 500 and its successful repeat.
  const std::size_t before = _server.Requests().size();
  _server.SpoilNext({.Status = 403});
  EXPECT_FALSE(Get("/get-endpoints", 5).Success) << "403 is final";
  _server.SpoilNext({.Status = 500});
  EXPECT_TRUE(Get("/get-endpoints", 1).Success);
  const std::vector<server::Request> requests = _server.Requests();
  ASSERT_EQ(requests.size(), before + 3);
  EXPECT_EQ(requests[before + 1].GetHeader("VRNT-Retry-No"), "0");
  EXPECT_EQ(requests[before + 2].GetHeader("VRNT-Retry-No"), "1");
  EXPECT_EQ(requests[before + 1].GetHeader("VRNT-Request-Id"), requests[before + 2].GetHeader("VRNT-Request-Id"));
}

TEST_F(RequestsTest, AnAnswerThatIsNoneYetIsAskedForAgain) {
  const AnswerFault atWork{.ErrorCode = BackendErrorCodes::CommandInProgress};
  // One repeat is allowed in each case. In the third the dropped connection uses it up, and the
  // three answers "in progress" are still followed by further requests, five in all. In the fourth
  // the 502 after such an answer can still use its repeat. Waiting for a command therefore does
  // not count as a repeat.
  const std::vector<std::vector<AnswerFault>> cases{{{.IsBroken = true}},
                                                    {{.IsEmpty = true}},
                                                    {{.IsDropped = true}, atWork, atWork, atWork},
                                                    {atWork, {.Status = 502}}};
  for (const std::vector<AnswerFault>& faults : cases) {
    const std::size_t before = _server.Requests().size();
    for (const AnswerFault& fault : faults) _server.SpoilNext(fault);
    const ResponseData response = Get("/get-endpoints", 1);
    EXPECT_TRUE(response.Success);
    EXPECT_EQ(response.Error.Code, 0) << "it is of an earlier attempt";
    const std::vector<server::Request> requests = _server.Requests();
    EXPECT_EQ(requests.size(), before + faults.size() + 1);
    // The requests of one call share an id, also those that ask again for a command in progress.
    EXPECT_EQ(requests.back().GetHeader("VRNT-Request-Id"), requests[before].GetHeader("VRNT-Request-Id"));
  }
  // Captures by value, because the server belongs to the fixture and outlives this test's locals.
  _server.Spoil([=](const server::Request&) { return atWork; });
  // With an answer that stays "in progress" the call gives up in the end and returns that code.
  EXPECT_EQ(Get("/get-endpoints", 1).Error.Code, atWork.ErrorCode) << "nobody waits for ever";
}

TEST_F(RequestsTest, CarriesTheCommonHeadersAndTheTimeOfSending) {
  Get("/get-endpoints", 0);
  const server::Request first = _server.Requests().back();
  EXPECT_EQ(first.GetHeader("VRNT-Client-Information"), R"({"Store":"google_play","Version":"1.2.3","Language":"en"})");
  EXPECT_EQ(first.GetHeader("VRNT-Client-Version"), "1.2.3");
  EXPECT_EQ(first.GetHeader("VRNT-Device-Token"), "device-0123456789abcdef");
  // Before the first sync the header holds the lowest date, without the Z that marks UTC.
  EXPECT_EQ(first.GetHeader("VRNT-Sent-At"), "0001-01-01T00:00:00.000");

  _backend->GetBackendTime().SyncTime(DateTime(2030, 1, 1, 12));
  // The clock alone would not do: BackendTime keeps one value per frame, so a step has to follow.
  _clock += 0.25;
  _engine.Step(0.25);
  _backend->GetTime();
  Get("/get-endpoints", 0);
  EXPECT_EQ(_server.Requests().back().GetHeader("VRNT-Sent-At"), "2030-01-01T12:00:00.250Z");
}

TEST_F(RequestsTest, TheClockJumpsForwardButNeverBack) {
  BackendTime time;
  const DateTime noon(2030, 1, 1, 12);
  // Moves the real clock and starts a new frame of zero length. The time that is read must thus
  // come from the real clock and not from the frame.
  const auto after = [&](double seconds) {
    _clock += seconds;
    _engine.Step(0);
    return (time.GetTime() - noon).TotalSeconds();
  };
  time.SyncTime(noon);
  EXPECT_DOUBLE_EQ(after(5), 5);
  _clock += 1;
  // The clock moved but no frame began, so the value read before is returned; the next line takes
  // the second back.
  EXPECT_DOUBLE_EQ((time.GetTime() - noon).TotalSeconds(), 5) << "one value per frame";
  _clock -= 1;

  // The client is at 5 seconds and the server says 3. The time stays at 5, and the difference of 2
  // is kept as the correction.
  time.SyncTime(noon.AddSeconds(3));
  EXPECT_DOUBLE_EQ(time.CorrectionDelta, 2);
  EXPECT_DOUBLE_EQ(after(0), 5);
  EXPECT_DOUBLE_EQ(after(1), 6);
  // The client is now at 6. Taking the repeated 3 as new would raise the correction to 3.
  time.SyncTime(noon.AddSeconds(3));
  EXPECT_DOUBLE_EQ(time.CorrectionDelta, 2) << "the same time changes nothing";
  // The server is ahead this time, so the time jumps to 60.
  time.SyncTime(noon.AddSeconds(60));
  EXPECT_DOUBLE_EQ(after(0), 60);

  _clock += 3600;  // asleep, with an answer on its way
  // The answer is an hour old when it is handled. The clock stands at 60 + 3600 seconds and must
  // not fall back to 61.
  time.SyncTime(noon.AddSeconds(61));
  EXPECT_DOUBLE_EQ(after(0), 3660);
}

TEST_F(RequestsTest, NoSecretReachesTheLogWhateverTheServerAnswers) {
  const std::vector<std::string> secrets{"device-0123456789abcdef", "access-token-of-the-session",
                                         "remember-me-token-of-the-player", "pass\"word"};
  // Bodies that fail as a login answer in different ways: wrong types, a list for an object, JSON
  // cut off in the middle of a token, a refusal that quotes the device, and bare text.
  const std::vector<std::string> answers{
      R"({"Success":true,"Data":{"GameAccessToken":"access-token-of-the-session","RememberMeToken":)"
      R"("remember-me-token-of-the-player","LoginTypes":"device-0123456789abcdef"}})",
      R"({"Success":true,"Data":["access-token-of-the-session"]})",
      R"({"Success":true,"Data":{"RememberMeToken":"remember-me-token-of-the-pl)",
      R"({"Success":false,"Error":{"Message":"Unknown device-0123456789abcdef","Code":2}})",
      "access-token-of-the-session",
  };
  int status = 200;
  std::string body;
  // The handler reads status and body by reference, so both are declared before the server and
  // changed between awaited calls. It may name the server itself because it runs when a request
  // arrives, after construction.
  const server::HttpServer strange([&](const server::Request& request) {
    // Sends the client's next login to this same server.
    if (request.Path == "/start") {
      return server::Answer{
          .Body = R"({"Success":true,"Time":"2030-01-01T00:00:00Z","Data":{"Endpoints":[{"Name":"login","Url":")" +
                  strange.Address() + "/login\"}]}}"};
    }
    return server::Answer{.Status = status, .Body = body};
  });
  ASSERT_TRUE(Await(_backend->GetEndpointsAsync(strange.Address() + "/start")).Success);
  // The quote in the password makes its escaped form differ from the plain one, and both are
  // searched for below.
  const LoginRequestData login{LoginType::Email, "device-0123456789abcdef", "pass\"word"};
  for (const std::string& answer : answers) {
    body = answer;
    const LoginResponse response = Await(_backend->LoginAsync(login), 1);
    EXPECT_FALSE(response.Success) << answer;
  }
  status = 500;
  Await(_backend->LoginAsync(login), 1);
  // Proves that requests are logged at all; with an empty log the checks below would pass for
  // nothing.
  EXPECT_THAT(_log.Messages(), testing::Contains(HasSubstr("requestData=")));
  for (const std::string& secret : secrets) {
    for (const std::string& line : _log.Messages()) {
      // Twelve characters are enough for a match, so a secret that was cut short is found too.
      EXPECT_THAT(line, Not(HasSubstr(secret.substr(0, 12)))) << secret;
      EXPECT_THAT(line, Not(HasSubstr("pass\\\"word")));
    }
  }
}

TEST_F(RequestsTest, OtherTransportsGiveHeadersAndKeepTheOrder) {
  WebRequestSendBehaviour transport;
  // This request reaches the server first and accounts for the empty body at the head of the list
  // below.
  const RequestResult result = Await(transport.SendAsync(RequestData::Get(_server.ApiUrl())));
  EXPECT_TRUE(result.Success);
  EXPECT_FALSE(result.Headers.empty());

  SequentialRequestSender sender(std::make_unique<RequestSender>(std::make_unique<HttpClientSendBehaviour>(), false));
  // The posts of "a" and "b" are answered with 500. Neither is sent again, and neither keeps the
  // next one from going out in order.
  _server.SpoilNext({.Status = 500}, 2);
  for (const std::string name : {"a", "b", "c"}) sender.Send(RequestData::Post(_server.Address() + "/applogs", name));
  ASSERT_TRUE(StepUntil([&] { return _server.Requests().size() == 4; }));
  std::vector<std::string> bodies;
  for (const server::Request& request : _server.Requests()) bodies.push_back(request.Body);
  EXPECT_THAT(bodies, ElementsAre("", "a", "b", "c"));
}

TEST(PropertyNames, ChangeTheirCase) {
  const auto name = [](IdentifierCase identifierCase, std::string_view text) {
    return CustomPropertyNamesContractResolver(identifierCase).ResolvePropertyName(text);
  };
  EXPECT_EQ(name(IdentifierCase::Camel, "PlayerId"), "playerId");
  // The two camel conversions differ on a leading run of capitals: this one lowers the whole word,
  // while ToCamelCase below keeps the capital that starts the next word.
  EXPECT_EQ(name(IdentifierCase::Camel, "HTTPCode"), "httpcode");
  EXPECT_EQ(name(IdentifierCase::Pascal, "PlayerId"), "PlayerId");
  EXPECT_EQ(name(IdentifierCase::Underscore, "GameAccessToken"), "game_access_token");
  // Capitals in a row get no underscores between them.
  EXPECT_EQ(name(IdentifierCase::Underscore, "ABC"), "abc");
  EXPECT_EQ(CustomPropertyNamesContractResolver::ToCamelCase("URLValue"), "urlValue");
  EXPECT_EQ(CustomPropertyNamesContractResolver::ToCamelCase("PlayerId"), "playerId");
}

// Holds a date, a list of its own type and a map, so renaming is tested at more than one depth.
struct Cargo {
  std::int32_t ArticleId = 0;
  DateTime LoadedAt;
  std::vector<Cargo> SpareParts;
  std::map<std::string, std::int32_t> PerHold;
  BOOST_DESCRIBE_CLASS(Cargo, (), (ArticleId, LoadedAt, SpareParts, PerHold), (), ())
};

TEST(PropertyNames, AParserWritesAndReadsThem) {
  const JsonParserPolymorph parser{CustomPropertyNamesContractResolver(IdentifierCase::Underscore)};
  // Property names are changed at both levels, but the map key "AftHold" is data and keeps its
  // case.
  const std::string text =
      R"({"article_id":5,"loaded_at":"2030-01-01T00:00:00Z","spare_parts":[{"article_id":6,"loaded_at":)"
      R"("0001-01-01T00:00:00Z","spare_parts":[],"per_hold":{}}],"per_hold":{"AftHold":2}})";
  const auto cargo = parser.DeserializeObject<Cargo>(text);
  EXPECT_EQ(cargo.SpareParts.at(0).ArticleId, 6);
  // An exact match also fixes the order of the members and the writing of empty lists and maps.
  EXPECT_EQ(parser.SerializeObject(cargo), text);
}

}  // namespace
