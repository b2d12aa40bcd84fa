#include <gmock/gmock.h>

#include "backend/http/Gzip.h"
#include "server/HttpServer.h"
#include "server/support/Exchange.h"

namespace {

using testing::HasSubstr;
using testing::StartsWith;

std::string Post(const std::string& headers, const std::string& body) {
  return "POST /login HTTP/1.1\r\n" + headers + "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

TEST(HttpServer, ServesOnlyWhatComesFromThisMachine) {
  std::vector<std::string> served;
  const server::HttpServer server([&](const server::Request& request) {
    served.push_back(request.Body);
    return server::Answer{.Body = "{}"};
  });
  const std::string own = "127.0.0.1:" + std::to_string(server.Port());
  // Where the refused request ends, its body must not count as the next one.
  const std::string hidden = Post("Host: " + own + "\r\n", "hidden");
  const struct {
    std::string Request;
    const char* Status;
  } cases[]{
      {Post("Host: " + own + "\r\nConnection: close\r\n", "a"), "200"},
      {Post("Host: LocalHost\r\nConnection: close\r\n", "b"), "200"},
      {Post("Host: " + own + "\r\nOrigin: http://" + own + "\r\nConnection: close\r\n", "c"), "200"},
      {Post("Host: " + own + "\r\nOrigin: https://elsewhere.example\r\n", hidden), "403"},
      {Post("Host: " + own + "\r\nOrigin: null\r\n", hidden), "403"},
      {Post("Host: elsewhere.example:80\r\n", hidden), "403"},
      {Post("Host: 127.0.0.1.elsewhere.example\r\n", hidden), "403"},
      {Post("", hidden), "403"},
      {Post("Host: " + own + "\r\nContent-Type: multipart/form-data; boundary=x\r\n", hidden), "415"},
      {"PATCH" + Post("Host: " + own + "\r\n", hidden).substr(4), "405"},
  };
  for (const auto& item : cases)
    EXPECT_THAT(Exchange(server.Port(), item.Request), StartsWith(std::string("HTTP/1.1 ") + item.Status))
        << item.Request;
  EXPECT_THAT(served, testing::ElementsAre("a", "b", "c"));
}

TEST(HttpServer, ABodyIsMeasuredAfterItsUnpacking) {
  std::size_t longest = 0;
  const server::HttpServer server([&](const server::Request& request) {
    longest = std::max(longest, request.Body.size());
    return server::Answer{.Body = "{}"};
  });
  const auto send = [&](std::size_t size) {
    const std::string body = Gzip(std::string(size, ' '));
    return Exchange(server.Port(), Post("Host: localhost\r\nConnection: close\r\nContent-Encoding: gzip\r\n", body));
  };
  EXPECT_THAT(send(1 << 20), HasSubstr("200 OK"));
  EXPECT_THAT(send(100 << 20), HasSubstr("413"));
  EXPECT_EQ(longest, 1u << 20);
}

/// The rest is not awaited, and what came is not kept.
TEST(HttpServer, ARequestWithoutAnEndIsGivenUp) {
  const server::HttpServer server([](const server::Request&) { return server::Answer{.Body = "{}"}; });
  const std::string endless(20 << 20, 'x');
  std::string headers;
  while (headers.size() < endless.size()) headers += "Name: value\r\n";
  const std::string chunked = "POST / HTTP/1.1\r\nHost: localhost\r\nTransfer-Encoding: chunked\r\n\r\n";
  const std::pair<const char*, std::string> cases[]{{"request line", "GET /" + endless},
                                                    {"header", "GET / HTTP/1.1\r\nName: " + endless},
                                                    {"headers", "GET / HTTP/1.1\r\n" + headers},
                                                    {"length of a chunk", chunked + "1;" + endless}};
  for (const auto& [name, request] : cases) {
    const auto start = std::chrono::steady_clock::now();
    Exchange(server.Port(), request);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4)) << name;
  }
}

TEST(HttpServer, APortHasOneServer) {
  const auto serve = [](const server::Request&) { return server::Answer(); };
  const server::HttpServer first(serve);
  EXPECT_THROW(server::HttpServer(serve, first.Port()), std::runtime_error);
}

TEST(HttpServer, WhoeverSendsSlowlyHoldsUpNobodyElse) {
  using Clock = std::chrono::steady_clock;
  constexpr auto Silence = std::chrono::seconds(5);  // after which a connection is given up
  Clock::time_point start;
  {
    std::vector<std::unique_ptr<Connection>> slow;
    const server::HttpServer server([](const server::Request&) { return server::Answer{.Body = "{}"}; });
    for (int i = 0; i < 60; ++i) slow.push_back(std::make_unique<Connection>(server.Port(), "GET / HT"));
    start = Clock::now();
    EXPECT_THAT(Exchange(server.Port(), "GET / HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n"),
                HasSubstr("200 OK"));
  }
  EXPECT_LT(Clock::now() - start, Silence) << "nor does the server's end wait for them";
}

}  // namespace
