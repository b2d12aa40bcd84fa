/*
 * Runs an HTTP server on the loopback address, with one thread that accepts and another for each
 * connection. A connection goes from Welcome through AddVisitor to Serve; Converse then reads a
 * request, has Ask call the handler and lets Reply write the answer, until one of them ends the
 * line. The list of visitors and IsEnding are shared under one mutex, and one condition variable
 * wakes those who wait for room, for a delay or for the end. The handler is set before the
 * accepting thread starts. End stops that thread first and then lets the lines run out.
 */
#include "server/HttpServer.h"

#include <fmt/format.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <boost/beast/http/status.hpp>
#include <condition_variable>
#include <csignal>
#include <list>
#include <mutex>
#include <stdexcept>
#include <thread>

#include "server/RequestReader.h"

namespace server {
namespace {

using namespace std::chrono_literals;
using Clock = std::chrono::steady_clock;

constexpr int MostVisitors = 100;

/// Somebody who is connected, on a thread of their own.
struct Visitor {
  // Reset by the visitor's own thread under the mutex; other threads touch it only while they hold
  // the mutex.
  std::unique_ptr<Line> Connection;  ///< none when they have gone
  Clock::time_point Since;           ///< their last request was answered
  bool IsServed = false;             ///< the game is finding their answer
  // Stands last so that it is destroyed first: its destructor joins the thread while the members
  // above still exist.
  std::jthread Thread;
};

// `length` is a whole header line, either Content-Length or Transfer-Encoding.
std::string HeadOf(const Answer& answer, const std::string& length, bool isLineKept) {
  namespace http = boost::beast::http;
  const std::string_view reason = http::obsolete_reason(http::int_to_status(static_cast<unsigned>(answer.Status)));
  std::string head = fmt::format("HTTP/1.1 {} {}\r\nContent-Type: {}\r\n{}\r\nConnection: {}\r\n", answer.Status,
                                 reason, answer.ContentType, length, isLineKept ? "keep-alive" : "close");
  for (const auto& [name, value] : answer.Header) head += name + ": " + value + "\r\n";
  return head + "\r\n";
}

/// Takes the port for this server alone.
int Listen(int port) {
  const int listener = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const int yes = 1;  // also a port whose last server has just ended
  ::setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(static_cast<std::uint16_t>(port))};
  // Binds to loopback only, so other machines cannot connect.
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  if (::bind(listener, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 &&
      ::listen(listener, SOMAXCONN) == 0) {
    return listener;
  }
  ::close(listener);
  throw std::runtime_error(fmt::format("Cannot listen on port {}. Choose another with --port.", port));
}

}  // namespace

std::string Request::GetHeader(std::string_view name) const {
  // Unsigned, because std::tolower is undefined for negative characters.
  const auto isSameLetter = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  for (const auto& [key, value] : Header) {
    if (std::ranges::equal(key, name, isSameLetter)) return value;
  }
  return {};
}

struct HttpServer::State {
  // The port is taken first, so a port in use throws before a certificate is made.
  State(int port, bool isSecure) : Listener(Listen(port)), Secrecy(isSecure ? MakeUntrustedEncryption() : nullptr) {}
  ~State() { ::close(Listener); }

  std::string Scheme() const { return Secrecy ? "https://" : "http://"; }

  void Welcome();
  void AddVisitor(int socket);
  void Serve(Visitor& visitor);
  void Converse(Visitor& visitor);
  Answer Ask(Visitor& visitor, const Request& request);
  bool Reply(Line& line, const Request& request, const Answer& answer, bool isLineKept);
  bool Wait(double seconds);
  int CountVisitors() const;
  void End();

  const int Listener;
  const Encryption Secrecy;
  Handler Handle;
  Doorman Admits;
  std::thread Door;
  std::mutex Mutex;  ///< for all that follows
  std::condition_variable Changed;
  std::list<Visitor> Visitors;
  bool IsEnding = false;
};

// accept4 blocks until somebody connects or End shuts the listener. IsEnding is set by then, so
// Wait gives false and the loop ends.
void HttpServer::State::Welcome() {
  while (true) {
    const int socket = ::accept4(Listener, nullptr, nullptr, SOCK_CLOEXEC);
    if (socket >= 0) {
      AddVisitor(socket);
    } else if (!Wait(0.01)) {  // as long as there is no room for another open file
      return;
    }
  }
}

// The caller holds the mutex. Those who have gone stay in the list until AddVisitor or End removes
// them, so its size would count too many.
int HttpServer::State::CountVisitors() const {
  return static_cast<int>(std::ranges::count_if(Visitors, [](const Visitor& v) { return v.Connection != nullptr; }));
}

/// When the house is full, whoever has said nothing whole for longest has to go.
void HttpServer::State::AddVisitor(int socket) {
  // The line owns the socket from here on, so each way out below closes it.
  auto line = std::make_unique<Line>(socket, Secrecy);
  std::unique_lock lock(Mutex);
  while (!IsEnding && CountVisitors() >= MostVisitors) {
    Visitor* oldest = nullptr;
    for (Visitor& visitor : Visitors) {
      // Whoever waits for the handler is spared. If that is so for all of them, the newcomer waits
      // until one is done.
      if (visitor.Connection == nullptr || visitor.IsServed) continue;
      if (oldest == nullptr || visitor.Since < oldest->Since) oldest = &visitor;
    }
    // Cutting only shuts the socket. The visitor's thread then fails to read or write, resets its
    // Connection and wakes the wait below.
    if (oldest != nullptr) oldest->Connection->Cut();
    Changed.wait(lock);
  }
  // Erasing joins the threads with the mutex held. They cannot block on it: each has reset its
  // Connection under the mutex and needs it no more.
  std::erase_if(Visitors, [](const Visitor& visitor) { return visitor.Connection == nullptr; });
  if (IsEnding) return;
  // A std::list keeps the reference valid for the thread while others come and go.
  Visitor& visitor = Visitors.emplace_back(Visitor{.Connection = std::move(line), .Since = Clock::now()});
  try {
    visitor.Thread = std::jthread([this, &visitor] { Serve(visitor); });
  } catch (const std::system_error&) {  // the machine has no room for another thread
    Visitors.pop_back();
  }
}

void HttpServer::State::Serve(Visitor& visitor) {
  sigset_t broken;
  ::sigemptyset(&broken);
  ::sigaddset(&broken, SIGPIPE);
  ::pthread_sigmask(SIG_BLOCK, &broken, nullptr);  // whoever leaves before the answer ends nobody else
  Converse(visitor);
  const std::lock_guard lock(Mutex);
  visitor.Connection.reset();
  Changed.notify_all();
}

// Uses the line without the mutex, since no other thread resets it.
void HttpServer::State::Converse(Visitor& visitor) {
  Line& line = *visitor.Connection;
  RequestReader reader(line, Scheme(), Admits);
  Request request;
  try {
    while (reader.Read(request) && Reply(line, request, Ask(visitor, request), reader.IsLineKept())) continue;
  } catch (const BadRequest& bad) {
    // The empty request is not a HEAD, so the reason is sent as the body.
    Reply(line, {}, {.Status = bad.Status, .Body = bad.Reason, .ContentType = "text/plain"}, false);
  } catch (const std::exception&) {  // such as a lack of memory: it ends this line, and not the server
  }
  line.Finish();
}

// Marks the visitor as served around the handler and the delay, so that neither AddVisitor nor End
// cuts the line meanwhile.
Answer HttpServer::State::Ask(Visitor& visitor, const Request& request) {
  const auto serve = [&](bool isServed) {
    const std::lock_guard lock(Mutex);
    visitor.IsServed = isServed;
    visitor.Since = Clock::now();
    Changed.notify_all();
  };
  serve(true);
  Answer answer;
  try {
    answer = Handle(request);
  } catch (const std::exception& failure) {
    answer = {.Status = 500, .Body = "The request cannot be carried out", .ContentType = "text/plain"};
  }
  // The delay ends early when the server ends.
  Wait(answer.DelaySeconds);
  // The answer is written after this mark, so somebody who takes it too slowly can be cut.
  serve(false);
  return answer;
}

/// False when the line ends with it.
bool HttpServer::State::Reply(Line& line, const Request& request, const Answer& answer, bool isLineKept) {
  // Sends chunks of one space without the closing empty chunk, until the client leaves or the
  // server ends.
  if (answer.NeverEnds) {
    line.Write(HeadOf(answer, "Transfer-Encoding: chunked", isLineKept));
    while (line.Write("1\r\n \r\n") && Wait(0.01)) continue;
    return false;
  }
  // Promises one byte more than follows: a body of 10 bytes is announced as 11, and the client
  // sees the line end too early.
  const std::size_t length = answer.Body.size() + (answer.IsDropped ? 1 : 0);
  return line.Write(HeadOf(answer, fmt::format("Content-Length: {}", length), isLineKept)) &&
         (request.Method == "HEAD" || line.Write(answer.Body)) && !answer.IsDropped && isLineKept;
}

/// False when the server ends meanwhile.
bool HttpServer::State::Wait(double seconds) {
  std::unique_lock lock(Mutex);
  // The flag is looked at before any waiting, so even 0 seconds give false once the server is
  // ending.
  return !Changed.wait_for(lock, std::chrono::duration<double>(seconds), [this] { return IsEnding; });
}

/// Nothing more is heard. What was heard is answered, if anybody takes the answer.
void HttpServer::State::End() {
  std::unique_lock lock(Mutex);
  IsEnding = true;
  Changed.notify_all();
  lock.unlock();
  ::shutdown(Listener, SHUT_RDWR);
  // Joined without the mutex, which AddVisitor may need to finish. Afterwards no visitor is added.
  // Without Start there is no thread to join.
  if (Door.joinable()) Door.join();

  lock.lock();
  for (Visitor& visitor : Visitors) {
    if (visitor.Connection != nullptr) visitor.Connection->StopReading();
  }
  // Looks again after each second without success. There is no limit for a handler that is still
  // at work: End waits for it.
  while (!Changed.wait_for(lock, 1s, [this] { return CountVisitors() == 0; })) {
    for (Visitor& visitor : Visitors) {
      const bool isStuck = !visitor.IsServed && Clock::now() - visitor.Since > 1s;
      if (isStuck && visitor.Connection != nullptr) visitor.Connection->Cut();
    }
  }
  lock.unlock();
  Visitors.clear();
}

HttpServer::HttpServer(int port, bool isSecure) : _state(std::make_unique<State>(port, isSecure)) {}

HttpServer::HttpServer(Handler handler, int port, bool isSecure) : HttpServer(port, isSecure) {
  Start(std::move(handler));
}

// Has to come before the state is destroyed, as a std::thread that is still joinable would end the
// program.
HttpServer::~HttpServer() { _state->End(); }

void HttpServer::Start(Handler handler, Doorman doorman) {
  _state->Handle = std::move(handler);
  _state->Admits = std::move(doorman);
  _state->Door = std::thread([this] { _state->Welcome(); });
}

// Asks the socket, because for port 0 the system has chosen the number.
int HttpServer::Port() const {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  ::getsockname(_state->Listener, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}

std::string HttpServer::Address() const { return _state->Scheme() + "127.0.0.1:" + std::to_string(Port()); }

}  // namespace server
