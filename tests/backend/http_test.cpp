/*
 * Tests the HTTP client against small servers on this machine, each with a handler that picks its
 * answer by the path. A request starts as a task, the engine is stepped until the task is done,
 * and the outcome is read from the response: a status, or a kind of failure with its text. The
 * subjects are content, time limits, redirects, keys kept to one server, the end of a client,
 * downloads and lack of memory. Several tests use a second server, which shows what reaches a
 * stranger.
 */
#include <gmock/gmock.h>

#include <atomic>

#include "backend/Memory.h"
#include "backend/http/DownloadUtils.h"
#include "backend/http/Gzip.h"
#include "backend/http/HttpClient.h"
#include "backend/http/ServerKey.h"
#include "engine/frame/Engine.h"
#include "server/HttpServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using server::Answer;
using server::HttpServer;
using server::Request;
using testing::HasSubstr;

class HttpTest : public testing::Test {
 protected:
  // Turns a task into a plain call. The address is copied first, because the request is moved away
  // and a failed check still has to name it.
  HttpResponse Exchange(HttpClient& client, HttpRequest request, std::stop_token cancellation = {}) {
    const std::string url = request.Url;
    const engine::Task<HttpResponse> task = client.Send(std::move(request), std::move(cancellation));
    EXPECT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }, 5'000)) << url;
    return task.Get();
  }
  LogCapture _log;
  engine::Engine _engine;
};

TEST_F(HttpTest, CarriesMethodsHeadersBodiesAndLongAnswers) {
  const HttpServer server([](const Request& request) {
    if (request.Path == "/long") return Answer{.Body = std::string(5 << 20, 'x')};
    return Answer{.Status = request.Path == "/missing" ? 404 : 200,
                  .Body = request.Method + " " + request.GetHeader("X-Name") + " " + request.Body + " " +
                          request.GetHeader("Content-Type")};
  });
  HttpClient client;
  const std::string address = server.Address();
  EXPECT_EQ(Exchange(client, {.Url = address + "/"}).Body, "GET   ");
  // The line breaks are taken out of the header's value. Otherwise it would end the line and the
  // rest would count as a header of its own.
  EXPECT_EQ(
      Exchange(client, {.Method = "POST", .Url = address, .Headers = {{"X-Name", "a\r\nX-Name: b"}}, .Body = "{}"})
          .Body,
      "POST aX-Name: b {} application/json");
  // Compression changes only how the body travels: the handler reads the same text.
  const std::string packed =
      Exchange(client, {.Method = "PUT", .Url = address, .Body = "text", .CompressBody = true}).Body;
  EXPECT_EQ(packed, "PUT  text application/json");
  EXPECT_EQ(Exchange(client, {.Url = address + "/long"}).Body.size(), 5u << 20);
  const HttpResponse missing = Exchange(client, {.Url = address + "/missing"});
  EXPECT_FALSE(missing.IsSuccess());
  // An answer with an error status is still an answer, so status and reason are kept.
  EXPECT_EQ(missing.Status, 404);
  EXPECT_EQ(missing.Reason, "Not Found");
}

TEST_F(HttpTest, EveryFailureEndsInTime) {
  const HttpServer server([](const Request& request) {
    return Answer{.DelaySeconds = request.Path == "/slow" ? 5.0 : 0,
                  .IsDropped = request.Path == "/dropped",
                  .NeverEnds = request.Path == "/endless"};
  });
  const HttpServer secure([](const Request&) { return Answer{}; }, 0, true);
  // The two limits catch different cases: "/slow" sends nothing for 5 seconds and "/endless" never
  // comes to an end.
  HttpClient client({.AnswerSeconds = 0.3, .TotalSeconds = 0.6});
  const auto failure = [&](const std::string& url) { return Exchange(client, {.Url = url}).Failure; };
  EXPECT_EQ(failure(server.Address() + "/slow"), HttpFailure::Timeout);
  EXPECT_EQ(failure(server.Address() + "/endless"), HttpFailure::Timeout);
  EXPECT_EQ(failure(server.Address() + "/dropped"), HttpFailure::Connection);
  EXPECT_EQ(failure("http://127.0.0.1:1"), HttpFailure::Connection);
  EXPECT_EQ(failure("file:///etc/passwd"), HttpFailure::Connection);
  // Uses the usual limits, so that the refused certificate is reported and not a timeout during
  // the handshake.
  HttpClient patient;
  const HttpResponse refused = Exchange(patient, {.Url = secure.Address()});
  EXPECT_EQ(refused.Failure, HttpFailure::Connection);
  EXPECT_THAT(refused.Error, HasSubstr("certificate"));

  // The same endless answer now fails by its size, since it is cut off once it exceeds 100 bytes.
  HttpClient small({.MostBytes = 100});
  EXPECT_EQ(Exchange(small, {.Url = server.Address() + "/endless"}).Error, "The answer is too large");

  std::stop_source source;
  const engine::Task<HttpResponse> cancelled = client.Send({.Url = server.Address() + "/slow"}, source.get_token());
  // Stops a request that is already under way. It ends with a response marked as cancelled and not
  // with an exception.
  source.request_stop();
  ASSERT_TRUE(_engine.StepUntil([&] { return cancelled.IsDone(); }));
  EXPECT_EQ(cancelled.Get().Failure, HttpFailure::Cancelled);
}

TEST_F(HttpTest, SessionHeadersStayWithTheirHost) {
  const auto tell = [](const Request& request) {
    return Answer{.Body = request.Method + " " + request.GetHeader("VRNT-Player-Id") + " " + request.Body};
  };
  // Declared before the server whose handler refers to it, so it lives longer.
  const HttpServer other(tell);
  const HttpServer server([&](const Request& request) {
    const std::string elsewhere = other.Address();
    if (request.Path == "/here") return Answer{.Status = 307, .Header = {{"Location", "/end"}}};
    if (request.Path == "/away") return Answer{.Status = 302, .Header = {{"Location", elsewhere}}};
    if (request.Path == "/away-with-body") return Answer{.Status = 307, .Header = {{"Location", elsewhere}}};
    if (request.Path == "/circle") return Answer{.Status = 302, .Header = {{"Location", "/circle"}}};
    return tell(request);
  });
  HttpClient client;
  const auto post = [&](const std::string& path) {
    return Exchange(
        client,
        {.Method = "POST", .Url = server.Address() + path, .Headers = {{"VRNT-Player-Id", "7"}}, .Body = "secret"});
  };
  // On the same host a 307 keeps method, header and body.
  EXPECT_EQ(post("/here").Body, "POST 7 secret");
  // A 302 to another host becomes a GET that carries neither the player's header nor the body.
  EXPECT_EQ(post("/away").Body, "GET  ");
  // A 307 would demand that the body go to the other host, so it is not followed and the caller
  // gets the redirect itself.
  EXPECT_EQ(post("/away-with-body").Status, 307);
  // A circle ends too: after some rounds the last redirect is returned.
  EXPECT_EQ(post("/circle").Status, 302);
}

TEST_F(HttpTest, AServersKeyIsShownThereAlone) {
  const auto tell = [](const Request& request) {
    return Answer{.Body = "key " + request.GetHeader(ServerKey::Header)};
  };
  const HttpServer other(tell);
  const HttpServer server([&](const Request& request) {
    if (request.Path == "/away") return Answer{.Status = 302, .Header = {{"Location", other.Address()}}};
    return tell(request);
  });
  // putenv keeps this very string and not a copy. Wiping the value in the environment therefore
  // wipes it here, which the check below relies on, and the string has to stay alive meanwhile.
  std::string setting = ServerKey::Setting(server.Address() + "/begin", "secret");
  ::putenv(setting.data());
  ServerKey::TakeFromEnvironment();
  EXPECT_EQ(setting.find("secret"), std::string::npos) << "it can be read in /proc";
  HttpClient client;
  // The key was set for "/begin" and is shown at "/end": the server counts, not the path.
  EXPECT_EQ(Exchange(client, {.Url = server.Address() + "/end"}).Body, "key secret");
  EXPECT_EQ(Exchange(client, {.Url = other.Address()}).Body, "key ");
  // The redirect starts at the key's own server, but the key does not follow it to the other one.
  EXPECT_EQ(Exchange(client, {.Url = server.Address() + "/away"}).Body, "key ");
}

TEST_F(HttpTest, LastWordsGoOutAndTheRestEndsWithTheClient) {
  std::atomic<int> received = 0;
  const HttpServer server([&](const Request& request) {
    if (request.Path == "/last") ++received;
    return Answer{.DelaySeconds = request.Path == "/slow" ? 5.0 : 0};
  });
  // Declared outside the block, so that the task can still be asked after its client is gone.
  engine::Task<HttpResponse> slow;
  {
    HttpClient client;
    slow = client.Send({.Url = server.Address() + "/slow"});
    client.Send({.Url = server.Address() + "/last", .OutlivesClient = true}).Forget();
  }
  // No frame has run since the request was sent. The client's destructor must have waited for it,
  // while "/slow" was broken off.
  EXPECT_EQ(received, 1);
  ASSERT_TRUE(_engine.StepUntil([&] { return slow.IsDone(); }));
  EXPECT_THROW(slow.Get(), engine::TaskCancelled);
}

TEST_F(HttpTest, AFailedDownloadLeavesTheFileAlone) {
  // The error page also has the body "new", so a download that wrote it without looking at the
  // status would be noticed.
  const HttpServer server(
      [](const Request& request) { return Answer{.Status = request.Path == "/timetable" ? 200 : 404, .Body = "new"}; });
  const TempFolder folder;
  const std::filesystem::path file = folder.Write("timetable", "old");
  const auto download = [&](const char* name) {
    const engine::Task<> task = DownloadUtils::DownloadFile(server.Address() + name, file);
    _engine.StepUntil([&] { return task.IsDone(); }, 5'000);
    return engine::ReadTextFile(file);
  };
  EXPECT_EQ(download("/missing"), "old");
  EXPECT_THAT(_log.Faults(), testing::ElementsAre(HasSubstr("Error downloading file! url=")));
  EXPECT_EQ(download("/timetable"), "new");
}

#if !defined(__SANITIZE_ADDRESS__)
TEST_F(HttpTest, ALackOfMemoryEndsOneRequestAndNoOther) {
  const std::string text(4 << 20, 'x');
  // Packs the text before any limit is set. Packed, 4 MiB of one letter are far smaller than 1
  // MiB, so only unpacking the answer needs a large piece.
  const HttpServer server([packed = Gzip(text)](const Request& request) {
    if (request.Path == "/long") return Answer{.Body = packed, .Header = {{"Content-Encoding", "gzip"}}};
    return Answer{.Body = "short"};
  });
  HttpClient client;
  const HttpRequest longAnswer{.Url = server.Address() + "/long"};
  const HttpRequest longQuestion{.Method = "POST", .Url = server.Address(), .Body = text, .CompressBody = true};
  // The request is copied here, before the limit applies, and only moved afterwards. Otherwise the
  // test itself would run out of memory.
  for (HttpRequest request : {longAnswer, longQuestion}) {
    LargestPiece = 1 << 20;
    const HttpResponse response = Exchange(client, std::move(request));
    // The limit holds for the whole process, so it is lifted before anything else is checked.
    LargestPiece = SIZE_MAX;
    EXPECT_EQ(response.Failure, HttpFailure::Other);
    EXPECT_EQ(response.Error, "std::bad_alloc");
    // The same client must go on working after each failure.
    EXPECT_EQ(Exchange(client, {.Url = server.Address()}).Body, "short");
  }
}
#endif

}  // namespace
