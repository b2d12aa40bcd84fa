#include "server/HttpServer.h"

#include <httplib.h>
#include <openssl/x509.h>

#include <condition_variable>
#include <filesystem>
#include <future>
#include <mutex>
#include <stdexcept>
#include <thread>

#include "server/LimitedServer.h"

namespace server {
namespace {

using Key = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;
using Certificate = std::unique_ptr<X509, decltype(&X509_free)>;

Certificate SelfSigned(EVP_PKEY* key) {
  Certificate certificate(X509_new(), &X509_free);
  ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 24 * 3600);
  X509_set_pubkey(certificate.get(), key);
  X509_NAME* name = X509_get_subject_name(certificate.get());
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("elsewhere"), -1, -1, 0);
  X509_set_issuer_name(certificate.get(), name);
  X509_sign(certificate.get(), key, EVP_sha256());
  return certificate;
}

Request FromWire(const httplib::Request& request) {
  Request made{.Method = request.method, .Path = request.path};
  for (const auto& [name, value] : request.params) made.Query.emplace_back(name, value);
  for (const auto& [name, value] : request.headers) made.Header.emplace_back(name, value);
  return made;
}

bool IsSameName(std::string_view left, std::string_view right) {
  return std::ranges::equal(left, right,
                            [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); });
}

/// Ends the connection behind the answer: what is left of this request must not be read as the next one.
void Refuse(httplib::Response& response, int status, const std::string& reason) {
  response.status = status;
  response.set_content_provider("text/plain", [reason](std::size_t, httplib::DataSink& sink) {
    sink.write(reason.data(), reason.size());
    return false;
  });
}

/// Reads no more of what others send to this port. Answers still go out.
void StopReading(int port) {
  std::error_code ignored;
  for (const auto& file : std::filesystem::directory_iterator("/proc/self/fd", ignored)) {
    const int handle = std::atoi(file.path().filename().c_str());
    sockaddr_in own{};
    sockaddr_in other{};
    socklen_t size = sizeof own;
    const bool isConnected = ::getsockname(handle, reinterpret_cast<sockaddr*>(&own), &size) == 0 &&
                             ::getpeername(handle, reinterpret_cast<sockaddr*>(&other), &size) == 0;
    if (isConnected && own.sin_family == AF_INET && ntohs(own.sin_port) == port) ::shutdown(handle, SHUT_RD);
  }
}

/// One for each connection: whoever sends slowly holds up nobody else.
class ConnectionThreads final : public httplib::TaskQueue {
 public:
  explicit ConnectionThreads(const int& port) : _port(port) {}

 private:
  /// Newer versions of the library ask whether there was room.
  using Answer = decltype(std::declval<httplib::TaskQueue&>().enqueue({}));

  Answer enqueue(std::function<void()> serve) override {
    constexpr std::size_t Most = 100;
    std::erase_if(_threads, [](const std::future<void>& thread) {
      return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    if (_threads.size() >= Most) StopReading(_port);
    _threads.push_back(std::async(std::launch::async, std::move(serve)));
    return Answer(true);
  }
  void shutdown() override {
    StopReading(_port);
    _threads.clear();
  }

  const int& _port;
  std::vector<std::future<void>> _threads;
};

}  // namespace

std::string Request::GetHeader(std::string_view name) const {
  for (const auto& [key, value] : Header) {
    if (IsSameName(key, name)) return value;
  }
  return {};
}

struct HttpServer::State {
  explicit State(bool isSecure) : IsSecure(isSecure) {
    if (!isSecure) {
      Server = MakeLimitedServer();
      return;
    }
    const Key key(EVP_RSA_gen(2048), &EVP_PKEY_free);
    const Certificate certificate = SelfSigned(key.get());
    Server = std::make_unique<httplib::SSLServer>(certificate.get(), key.get());
  }

  /// Web pages can reach this machine's ports too, also under a host name of their own.
  bool IsFromElsewhere(const httplib::Request& request) const {
    const std::string host = request.get_header_value("Host");
    const std::string_view name = std::string_view(host).substr(0, host.rfind(':'));
    if (name != "127.0.0.1" && !IsSameName(name, "localhost")) return true;
    return request.has_header("Origin") && request.get_header_value("Origin") != Scheme() + host;
  }

  void ServeWithBody(const httplib::Request& request, httplib::Response& response, const httplib::ContentReader& read) {
    if (request.is_multipart_form_data()) return Refuse(response, 415, "No forms are read here");
    Request made = FromWire(request);
    bool isTooLong = false;
    // Unpacked, and read to its end in any case.
    const bool isWhole = read([&](const char* bytes, std::size_t count) {
      isTooLong = isTooLong || made.Body.size() + count > LongestBody;
      if (!isTooLong) made.Body.append(bytes, count);
      return true;
    });
    if (isTooLong) return Refuse(response, 413, "The body is too long");
    if (!isWhole) return Refuse(response, 400, "The body cannot be read");
    Serve(made, response);
  }

  void Serve(const Request& request, httplib::Response& response) {
    const Answer answer = Handle(request);
    Wait(answer.DelaySeconds);
    response.status = answer.Status;
    for (const auto& [name, value] : answer.Header) response.set_header(name, value);
    if (answer.IsDropped) {
      response.set_content_provider(answer.Body.size() + 1, answer.ContentType,
                                    [](std::size_t, std::size_t, httplib::DataSink&) { return false; });
    } else if (answer.NeverEnds) {
      // Of a type that is not packed: packing would hold the bytes back.
      response.set_chunked_content_provider("application/octet-stream", [this](std::size_t, httplib::DataSink& sink) {
        return sink.write(" ", 1) && Wait(0.01);
      });
    } else if (answer.Body.empty()) {
      response.set_content("", answer.ContentType);
    } else {
      // As a provider of known length, the library does not pack it: that takes longer than the way on this machine.
      response.set_content_provider(answer.Body.size(), answer.ContentType,
                                    [body = answer.Body](std::size_t from, std::size_t count, httplib::DataSink& sink) {
                                      return sink.write(body.data() + from, count);
                                    });
    }
  }

  /// False when the server ends meanwhile.
  bool Wait(double seconds) {
    if (seconds <= 0) return true;
    std::unique_lock lock(Mutex);
    return !Ending.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return IsEnding; });
  }

  std::string Scheme() const { return IsSecure ? "https://" : "http://"; }

  const bool IsSecure;
  Handler Handle;
  std::unique_ptr<httplib::Server> Server;
  int Port = 0;
  std::thread Listener;
  std::mutex Mutex;
  std::condition_variable Ending;
  bool IsEnding = false;
};

HttpServer::HttpServer(Handler handler, int port, bool isSecure) : _state(std::make_unique<State>(isSecure)) {
  _state->Handle = std::move(handler);
  httplib::Server& server = *_state->Server;
  State* const state = _state.get();
  server.set_pre_routing_handler([state](const httplib::Request& request, httplib::Response& response) {
    constexpr std::string_view Methods[]{"GET", "HEAD", "POST", "PUT", "DELETE"};
    const bool isKnown = std::ranges::find(Methods, request.method) != std::end(Methods);
    if (isKnown && !state->IsFromElsewhere(request)) return httplib::Server::HandlerResponse::Unhandled;
    Refuse(response, isKnown ? 403 : 405, "This server serves only the game on this machine");
    return httplib::Server::HandlerResponse::Handled;
  });
  server.Get(".*", [state](const httplib::Request& request, httplib::Response& response) {
    state->Serve(FromWire(request), response);
  });
  const httplib::Server::HandlerWithContentReader serveWithBody =
      [state](const httplib::Request& request, httplib::Response& response, const httplib::ContentReader& read) {
        state->ServeWithBody(request, response, read);
      };
  server.Post(".*", serveWithBody).Put(".*", serveWithBody).Delete(".*", serveWithBody);
  server.new_task_queue = [state] { return new ConnectionThreads(state->Port); };
  server.set_tcp_nodelay(true);
  server.set_socket_options([](int socket) {  // without the library's own, which lets two servers share a port
    const int yes = 1;
    ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  });
  server.set_keep_alive_max_count(1'000'000);
  server.set_keep_alive_timeout(1);
  _state->Port = port == 0 ? server.bind_to_any_port("127.0.0.1") : server.bind_to_port("127.0.0.1", port) ? port : -1;
  if (_state->Port <= 0) {
    throw std::runtime_error("Cannot listen on port " + std::to_string(port) + ". Choose another with --port.");
  }
  _state->Listener = std::thread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::yield();
}

HttpServer::~HttpServer() {
  {
    const std::lock_guard lock(_state->Mutex);
    _state->IsEnding = true;
  }
  _state->Ending.notify_all();
  _state->Server->stop();
  _state->Listener.join();
}

int HttpServer::Port() const { return _state->Port; }

std::string HttpServer::Address() const { return _state->Scheme() + "127.0.0.1:" + std::to_string(_state->Port); }

}  // namespace server
