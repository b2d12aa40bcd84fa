#pragma once
#include <chrono>
#include <cstddef>
#include <memory>
#include <string_view>

struct ssl_ctx_st;
struct ssl_st;

namespace server {

using Encryption = std::shared_ptr<ssl_ctx_st>;

/// With a certificate that nobody vouches for.
Encryption MakeUntrustedEncryption();

/// A connection that somebody made to this server. Every step ends in time, whatever the other side does.
class Line {
 public:
  Line(int socket, const Encryption& encryption);
  ~Line();
  Line(const Line&) = delete;
  Line& operator=(const Line&) = delete;

  /// Whoever has not sent everything by then is not read any more.
  void AllowReading(std::chrono::milliseconds time);
  /// What has come, as soon as there is something; 0 at the end of the line or of the time.
  std::size_t Read(void* target, std::size_t size);
  /// False when the other side takes no more.
  bool Write(std::string_view bytes);
  /// Says that nothing more follows, and takes what the other side is still sending: it would lose the answer else.
  void Finish();

  // From any thread:
  void StopReading();
  void Cut();

 private:
  const int _socket;
  std::chrono::steady_clock::time_point _readUntil;
  const std::unique_ptr<ssl_st, void (*)(ssl_st*)> _encrypted;  ///< none without encryption
};

}  // namespace server
