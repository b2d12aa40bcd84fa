#pragma once
#include <memory>
#include <optional>
#include <stop_token>
#include <string>
#include <utility>
#include <vector>

#include "engine/tasks/Task.h"

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
  std::string Method = "GET";
  std::string Url;
  /// For this host only: a redirect to another one goes without them.
  HttpHeaders Headers;
  std::optional<std::string> Body;
  std::string ContentType = "application/json";
  bool CompressBody = false;
  /// Still goes out when the client ends right after: the last words of a run.
  bool OutlivesClient = false;
};

enum class HttpFailure { None, Timeout, Cancelled, Connection, Other };

struct HttpResponse {
  HttpFailure Failure = HttpFailure::None;
  std::string Error;  ///< what failed, in words
  int Status = 0;     ///< 0 when there was no answer
  std::string Reason;
  HttpHeaders Headers;
  std::string Body;

  bool IsSuccess() const { return Failure == HttpFailure::None && Status >= 200 && Status < 300; }
};

struct HttpLimits {
  double AnswerSeconds = 30;  ///< until the answer begins, and for any standstill after it has begun
  double TotalSeconds = 300;
  std::size_t MostBytes = 256u << 20;
};

/// Sends any number of requests at once from a thread of its own, over connections that it keeps open. Answers come on
/// the main thread. Only http and https, through the system's proxy; certificates are checked.
/// With its end all requests end, and whoever awaits one gets TaskCancelled.
class HttpClient {
 public:
  explicit HttpClient(HttpLimits limits = {});
  ~HttpClient();
  HttpClient(const HttpClient&) = delete;
  HttpClient& operator=(const HttpClient&) = delete;

  /// Never fails: every outcome is a response.
  engine::Task<HttpResponse> Send(HttpRequest request, std::stop_token cancellation = {});
  /// The answers that any client waits for: tests let no game time pass before they have come.
  static int CountOpenRequests();

 private:
  class Loop;
  std::unique_ptr<Loop> _loop;
};
