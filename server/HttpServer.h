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
  std::string Path;  ///< decoded, without what follows a "?"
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

/// An HTTP server for the programs on this machine, with a thread for each connection: whoever sends slowly holds up
/// nobody else. Web pages reach this machine's ports too; they are refused, also under a host name of their own.
class HttpServer {
 public:
  /// Runs on several threads at once.
  using Handler = std::function<Answer(const Request& request)>;
  /// Judges a request by all but its body, which has not been read yet.
  using Doorman = std::function<bool(const Request& head)>;

  /// Takes a port, on 0 a free one. Who connects waits for Start. With `isSecure` it speaks HTTPS with a certificate
  /// that nobody vouches for.
  explicit HttpServer(int port = 0, bool isSecure = false);
  /// Starts at once.
  explicit HttpServer(Handler handler, int port = 0, bool isSecure = false);
  ~HttpServer();
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  /// Whom the doorman does not admit hears nothing more. Without one everybody is.
  void Start(Handler handler, Doorman doorman = {});

  int Port() const;
  /// "http://127.0.0.1:8080"
  std::string Address() const;

 private:
  struct State;
  std::unique_ptr<State> _state;
};

}  // namespace server
