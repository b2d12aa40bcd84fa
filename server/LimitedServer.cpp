/*
 * Makes an httplib server that reads a bounded number of bytes for a request. When the library has
 * the macro tested below, its own server is enough. Otherwise LimitedServer handles the connection
 * itself and puts a RequestStream between socket and library, with a small allowance for the head
 * and a larger one once the head is read.
 */
#include "server/LimitedServer.h"

#include <httplib.h>
#include <poll.h>

namespace server {

#ifdef CPPHTTPLIB_HEADER_MAX_COUNT  // such a library has limits of its own

std::unique_ptr<httplib::Server> MakeLimitedServer() { return std::make_unique<httplib::Server>(); }

#else

namespace {

/// The bytes of one request, up to a limit, and its answer.
class RequestStream final : public httplib::Stream {
 public:
  RequestStream(int line, std::size_t most) : _line(line), _rest(most) {}

  // Replaces what is left instead of adding to it. Bytes that are already in the block were paid
  // for by the old allowance.
  void Allow(std::size_t most) { _rest = most; }
  bool IsSpent() const { return _rest == 0; }

  bool is_readable() const override { return _next < _count || IsReady(POLLIN); }
  bool is_writable() const override { return IsReady(POLLOUT); }
  ssize_t read(char* target, std::size_t size) override {
    if (_next == _count) {
      // With nothing left this asks for 0 bytes and gets 0, which the library takes for the end of
      // the input.
      const ssize_t received = ::recv(_line, _block, std::min(sizeof _block, _rest), 0);
      if (received <= 0) return received;
      _next = 0;
      _count = static_cast<std::size_t>(received);
      _rest -= _count;
    }
    const std::size_t given = std::min(size, _count - _next);
    std::copy_n(_block + _next, given, target);
    _next += given;
    return static_cast<ssize_t>(given);
  }
  ssize_t write(const char* bytes, std::size_t size) override { return ::send(_line, bytes, size, MSG_NOSIGNAL); }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  int socket() const override { return _line; }

 private:
  bool IsReady(short event) const {
    constexpr int Patience = 5000;
    pollfd waiting{.fd = _line, .events = event, .revents = 0};
    return ::poll(&waiting, 1, Patience) == 1;
  }

  const int _line;
  std::size_t _rest;
  char _block[4096];
  std::size_t _next = 0;
  std::size_t _count = 0;
};

class LimitedServer final : public httplib::Server {
  bool process_and_close_socket(int line) override {
    constexpr std::size_t LongestHead = 16 << 10;
    const int pause = static_cast<int>(keep_alive_timeout_sec_) * 1000;
    pollfd next{.fd = line, .events = POLLIN, .revents = 0};
    bool isClosed = false;
    while (!isClosed && ::poll(&next, 1, pause) == 1) {
      RequestStream stream(line, LongestHead);
      // The library calls this after the head. The allowance is then 2097152 + 16384 = 2113536
      // bytes.
      const auto beginBody = [&](httplib::Request&) { stream.Allow(LongestBody + LongestHead); };
      // After a spent allowance the rest of the request may still be in the socket and would be
      // read as the next one, so the line ends.
      if (!process_request(stream, false, isClosed, beginBody) || stream.IsSpent()) break;
    }
    ::shutdown(line, SHUT_RDWR);
    ::close(line);
    return true;
  }
};

}  // namespace

std::unique_ptr<httplib::Server> MakeLimitedServer() { return std::make_unique<LimitedServer>(); }

#endif

}  // namespace server
