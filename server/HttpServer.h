#pragma once
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace server {

using Headers = std::vector<std::pair<std::string, std::string>>;

struct Request {
  std::string Method;
  std::string Path;
  Headers Query;
  Headers Header;
  std::string Body;  ///< unpacked

  /// Empty when there is no such header; names in any case.
  std::string GetHeader(std::string_view name) const;
};

struct Answer {
  int Status = 200;
  std::string Body;
  std::string ContentType = "application/json";
  Headers Header;
  double DelaySeconds = 0;
  bool IsDropped = false;  ///< the connection ends within the answer
  bool NeverEnds = false;
};

/// An HTTP server on this machine, with threads of its own. The handler runs on several of them at once.
class HttpServer {
 public:
  using Handler = std::function<Answer(const Request& request)>;

  /// On port 0 it takes a free one. With `isSecure` it speaks HTTPS with a certificate that nobody vouches for.
  explicit HttpServer(Handler handler, int port = 0, bool isSecure = false);
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  int Port() const;
  /// "http://127.0.0.1:8080"
  std::string Address() const;

 private:
  struct State;
  std::unique_ptr<State> _state;
};

}  // namespace server
