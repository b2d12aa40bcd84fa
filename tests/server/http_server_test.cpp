/*
 * Sends raw requests to the HTTP server over local connections and checks the status, the bytes of
 * the answer and what reached the handler. Most tests use a Listener, whose record of bodies shows
 * whether a refused or broken request got through. Exchange covers a whole conversation, while a
 * Connection can send its request in parts or stay silent. The later tests are about limits:
 * sizes, idle connections, and slow ones.
 */
#include <gmock/gmock.h>

#include "backend/http/Gzip.h"
#include "server/HttpServer.h"
#include "server/support/Exchange.h"

namespace {

using testing::HasSubstr;
using testing::StartsWith;

// Adds a Content-Length that fits the body. The headers passed in must each end with their own
// line break.
std::string Post(const std::string& headers, const std::string& body) {
  return "POST /login HTTP/1.1\r\n" + headers + "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

/// Answers everything, and remembers the bodies.
class Listener {
 public:
  int Port() const { return _server.Port(); }
  // Returns a copy made under the lock, as the handler may be adding to the list at the same time.
  std::vector<std::string> Heard() const {
    const std::lock_guard lock(_mutex);
    return _heard;
  }

 private:
  mutable std::mutex _mutex;
  std::vector<std::string> _heard;
  // Declared last, so it starts after the mutex and the list exist and ends before they do; the
  // handler uses both.
  const server::HttpServer _server{[this](const server::Request& request) {
    const std::lock_guard lock(_mutex);
    // Noted before the fault below is thrown, so a failing request is remembered too.
    _heard.push_back(request.Body);
    if (request.Path == "/fault") throw std::runtime_error("secret");
    return server::Answer{.Body = "{\"It\":\"works\"}"};
  }};
};

TEST(HttpServer, ServesOnlyWhatComesFromThisMachine) {
  const Listener server;
  const std::string own = "127.0.0.1:" + std::to_string(server.Port());
  // Where the refused request ends, its body must not count as the next one.
  const std::string hidden = Post("Host: " + own + "\r\n", "hidden");
  const std::string longPath = "POST /" + std::string(9000, 'x') + " HTTP/1.1\r\n";
  // For the cases that write their own request line and so cannot use Post.
  const std::string body = "Content-Length: " + std::to_string(hidden.size()) + "\r\n\r\n" + hidden;
  // The first three are accepted, and the host's name may be in any case. The others are refused
  // for a foreign, missing or doubled Host or Origin, or for a request line, length or encoding
  // that is wrong or not supported. PATCH replaces the four letters of POST.
  const struct {
    std::string Request;
    const char* Status;
  } cases[]{
      {Post("Host: " + own + "\r\nConnection: close\r\n", "a"), "200"},
      {Post("Host: LocalHost\r\nConnection: close\r\n", "b"), "200"},
      {Post("Host: " + own + "\r\nOrigin: http://" + own + "\r\nConnection: close\r\n", "c"), "200"},
      {Post("Host: " + own + "\r\nOrigin: https://elsewhere.example\r\n", hidden), "403"},
      {Post("Host: " + own + "\r\nOrigin: null\r\n", hidden), "403"},
      {Post("Host: " + own + "\r\nOrigin: http://" + own + "\r\nOrigin: null\r\n", hidden), "403"},
      {Post("Host: elsewhere.example:80\r\n", hidden), "403"},
      {Post("Host: 127.0.0.1.elsewhere.example\r\n", hidden), "403"},
      {Post("Host: localhost:80@elsewhere.example\r\n", hidden), "403"},
      {Post("Host: " + own + "\r\nHost: elsewhere.example\r\n", hidden), "403"},
      {Post("", hidden), "403"},
      {"PATCH" + Post("Host: " + own + "\r\n", hidden).substr(4), "405"},
      {longPath + "Host: " + own + "\r\n" + body, "400"},
      {Post("Host: elsewhere.example\r\nRange: bytes=9-1,x\r\n", hidden), "403"},
      {"POST / HTTP/1.1\r\nHost: " + own + "\r\nNo head\r\n" + body, "400"},
      {"POST / HTTP/7.0\r\nHost: " + own + "\r\n" + body, "400"},
      {"POST nowhere HTTP/1.1\r\nHost: " + own + "\r\n" + body, "400"},
      {"POST /%00 HTTP/1.1\r\nHost: " + own + "\r\n" + body, "400"},
      {Post("Host: " + own + "\r\nContent-Length: 5\r\n", hidden), "400"},
      {Post("Host: " + own + "\r\nTransfer-Encoding: chunked\r\n", hidden), "400"},
      {"POST / HTTP/1.1\r\nHost: " + own + "\r\nTransfer-Encoding: gzip\r\n\r\n" + hidden, "501"},
      {"POST / HTTP/1.1\r\nHost: " + own + "\r\nTransfer-Encoding: chunked\r\n\r\nx\r\n" + hidden, "400"},
      {Post("Host: " + own + "\r\nContent-Encoding: gzip\r\n", hidden), "400"},
      {Post("Host: " + own + "\r\nContent-Encoding: br\r\n", hidden), "415"},
  };
  for (const auto& item : cases) {
    const std::string answer = Exchange(server.Port(), item.Request);
    EXPECT_THAT(answer, StartsWith(std::string("HTTP/1.1 ") + item.Status)) << item.Request;
    // The last place where a status line begins is also the first, so no second answer follows.
    EXPECT_EQ(answer.rfind("HTTP/1.1"), 0u) << "one answer only";
  }
  EXPECT_THAT(server.Heard(), testing::ElementsAre("a", "b", "c"));
}

TEST(HttpServer, AnAnswerHoldsWhatTheGameSaidAndNothingElse) {
  const Listener server;
  const std::string close = "Host: localhost\r\nConnection: close\r\n";
  const std::string whole = Exchange(server.Port(), "GET / HTTP/1.1\r\n" + close + "\r\n");
  EXPECT_THAT(whole, testing::EndsWith("\r\n\r\n{\"It\":\"works\"}"));
  // Good and bad ranges alike are ignored: the answer must equal the whole one, status and headers
  // included.
  for (const char* range : {"0-2000000", "5-", "-5", "90-99", "0-1,3-4", "9-1", "x"}) {
    const std::string asked = "GET / HTTP/1.1\r\nRange: bytes=" + std::string(range) + "\r\n" + close + "\r\n";
    EXPECT_EQ(Exchange(server.Port(), asked), whole) << range;
  }
  // HEAD gives the same headers as GET and stops where the body would begin, at the first brace.
  EXPECT_EQ(Exchange(server.Port(), "HEAD / HTTP/1.1\r\n" + close + "\r\n"), whole.substr(0, whole.find('{')));
  const std::string fault = Exchange(server.Port(), "GET /fault HTTP/1.1\r\n" + close + "\r\n");
  // The client learns that something failed, but not the text of the exception.
  EXPECT_THAT(fault, testing::AllOf(StartsWith("HTTP/1.1 500"), testing::Not(HasSubstr("secret"))));
}

TEST(HttpServer, RequestsFollowOneAnotherHoweverTheyAreCut) {
  const Listener server;
  // Chunks of 2 and 1 bytes make up the body bcd. The x=y after the first size is an extension and
  // not part of it. The Host after the last chunk is a trailer, which must not be judged like the
  // one in the headers.
  const std::string chunks =
      "POST / HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n"
      "2;x=y\r\nbc\r\n1\r\nd\r\n0\r\nHost: elsewhere.example\r\n\r\n";
  const std::string all = Post("Host: localhost\r\n", "a") + chunks +
                          Post("Host: localhost\r\nExpect: 100-continue\r\nConnection: close\r\n", "e");
  Exchange(server.Port(), all);
  // Splits the three requests at every seventh position, so the cut falls into request lines,
  // headers and bodies. ReadAll waits for one connection to finish before the next begins, which
  // keeps the bodies in order.
  for (std::size_t cut = 1; cut < all.size(); cut += 7) {
    Connection line(server.Port(), all.substr(0, cut));
    line.Send(all.substr(cut));
    line.ReadAll();
  }
  const std::vector<std::string> heard = server.Heard();
  ASSERT_EQ(heard.size() % 3, 0u);
  // Each connection adds the same three bodies, so the fifth one heard, at index 4, is bcd again.
  for (std::size_t i = 0; i < heard.size(); ++i)
    EXPECT_EQ(heard[i], (std::vector<std::string>{"a", "bcd", "e"})[i % 3]);
}

TEST(HttpServer, ABodyIsMeasuredAfterItsUnpacking) {
  // Declared before the server, whose handler writes to it.
  std::size_t longest = 0;
  const server::HttpServer server([&](const server::Request& request) {
    longest = std::max(longest, request.Body.size());
    return server::Answer{.Body = "{}"};
  });
  const auto send = [&](std::size_t size) {
    // Spaces pack into very little, so a limit on the bytes received would let the large body
    // through.
    const std::string body = Gzip(std::string(size, ' '));
    return Exchange(server.Port(), Post("Host: localhost\r\nConnection: close\r\nContent-Encoding: gzip\r\n", body));
  };
  EXPECT_THAT(send(1 << 20), HasSubstr("200 OK"));
  EXPECT_THAT(send(100 << 20), HasSubstr("413"));
  // The largest body the handler saw is the one of 1 MiB; the one of 100 MiB was refused before it
  // got there.
  EXPECT_EQ(longest, 1u << 20);
}

TEST(HttpServer, WhoeverHasSaidNothingForLongestGivesWay) {
  const Listener server;
  std::vector<std::unique_ptr<Connection>> silent;
  // Even numbers begin a request, odd ones send nothing. The last is number 149 and has sent
  // nothing, so it can still send a complete request below.
  for (int i = 0; i < 150; ++i) silent.push_back(std::make_unique<Connection>(server.Port(), i % 2 ? "" : "GET /"));
  EXPECT_THAT(Exchange(server.Port(), "GET / HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n"),
              HasSubstr("200 OK"));
  // The oldest connection was closed without an answer to make room for newer ones.
  EXPECT_EQ(silent.front()->ReadAll(), "");
  silent.back()->Send("GET / HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n");
  EXPECT_THAT(silent.back()->ReadAll(), HasSubstr("200 OK"));
}

/// Whoever waits for the rest of it answers nothing.
TEST(HttpServer, ARequestWithoutAnEndIsGivenUp) {
  const Listener server;
  // A mebibyte without a line break, used as a path, a header and a chunk extension. The fourth
  // case is made of many short headers instead, 80660 lines of 13 bytes.
  const std::string endless(1 << 20, 'x');
  std::string headers;
  while (headers.size() < endless.size()) headers += "Name: value\r\n";
  const std::string chunked = "POST / HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n";
  // The headers of the chunked request are complete and in order, so its endless chunk line counts
  // as a bad body and not as headers that are too large.
  const std::pair<const char*, std::string> cases[]{{"431", "GET /" + endless},
                                                    {"431", "GET / HTTP/1.1\r\nName: " + endless},
                                                    {"431", "GET / HTTP/1.1\r\n" + headers},
                                                    {"400", chunked + "1;" + endless}};
  for (const auto& [status, request] : cases)
    EXPECT_THAT(Exchange(server.Port(), request), StartsWith(std::string("HTTP/1.1 ") + status));
  EXPECT_THAT(server.Heard(), testing::IsEmpty());
}

TEST(HttpServer, APortHasOneServer) {
  const auto serve = [](const server::Request&) { return server::Answer(); };
  const server::HttpServer first(serve);
  // The first server has picked a port, and the second must fail while it is being built rather
  // than share it.
  EXPECT_THROW(server::HttpServer(serve, first.Port()), std::runtime_error);
}

TEST(HttpServer, WhoeverSendsSlowlyHoldsUpNobodyElse) {
  const std::string request = "GET / HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n";
  // Declared before the server, so these connections are still open when it ends, and it must not
  // wait for them.
  std::vector<std::unique_ptr<Connection>> slow;  // some are still there when the server ends
  const Listener server;
  // Sixty connections stop after the first 8 characters, "GET / HT".
  for (int i = 0; i < 60; ++i) slow.push_back(std::make_unique<Connection>(server.Port(), request.substr(0, 8)));
  EXPECT_THAT(Exchange(server.Port(), request), HasSubstr("200 OK"));
  slow.back()->Send(request.substr(8));
  EXPECT_THAT(slow.back()->ReadAll(), HasSubstr("200 OK")) << "nobody waits until it is given up";
}

}  // namespace
