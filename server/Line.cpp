/*
 * Wraps one accepted socket, plain or with TLS, and bounds how long its steps may block. Sending
 * has a fixed limit, while Read takes its limit from the deadline that AllowReading sets; without
 * that call it gives 0 at once. The line owns the socket and closes it only in its destructor, so
 * StopReading and Cut can wake a blocked thread without taking the descriptor from it.
 */
#include "server/Line.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <sys/socket.h>
#include <unistd.h>

namespace server {
namespace {

using namespace std::chrono_literals;

void SetOption(int socket, int level, int name, auto value) { ::setsockopt(socket, level, name, &value, sizeof value); }

void LimitStep(int socket, int name, std::chrono::microseconds time) {
  // Splits the time as the system wants it: 2500000 µs become 2 s and 500000 µs.
  SetOption(socket, SOL_SOCKET, name, timeval{.tv_sec = time / 1s, .tv_usec = (time % 1s).count()});
}

}  // namespace

Encryption MakeUntrustedEncryption() {
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_RSA_gen(2048), &EVP_PKEY_free);
  const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), &X509_free);
  ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 24 * 3600);
  X509_set_pubkey(certificate.get(), key.get());
  X509_NAME* name = X509_get_subject_name(certificate.get());
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("elsewhere"), -1, -1, 0);
  // Issuer and subject are the same and the key signs itself, so no client finds an authority
  // behind it.
  X509_set_issuer_name(certificate.get(), name);
  X509_sign(certificate.get(), key.get(), EVP_sha256());
  Encryption encryption(SSL_CTX_new(TLS_server_method()), &SSL_CTX_free);
  // The context takes references of its own, so both pointers may free theirs on return.
  SSL_CTX_use_certificate(encryption.get(), certificate.get());
  SSL_CTX_use_PrivateKey(encryption.get(), key.get());
  return encryption;
}

Line::Line(int socket, const Encryption& encryption)
    : _socket(socket), _encrypted(encryption ? SSL_new(encryption.get()) : nullptr, &SSL_free) {
  // Head and body are written separately; without this the body could wait until the head is
  // acknowledged.
  SetOption(_socket, IPPROTO_TCP, TCP_NODELAY, 1);
  LimitStep(_socket, SO_SNDTIMEO, 5s);
  if (!_encrypted) return;
  SSL_set_fd(_encrypted.get(), _socket);
  // The handshake itself happens within the first read or write.
  SSL_set_accept_state(_encrypted.get());
}

Line::~Line() { ::close(_socket); }

void Line::AllowReading(std::chrono::milliseconds time) { _readUntil = std::chrono::steady_clock::now() + time; }

std::size_t Line::Read(void* target, std::size_t size) {
  const auto rest =
      std::chrono::duration_cast<std::chrono::microseconds>(_readUntil - std::chrono::steady_clock::now());
  // Must return here, since a receive timeout of zero means to wait forever.
  if (rest <= 0us) return 0;
  LimitStep(_socket, SO_RCVTIMEO, rest);
  const ssize_t count =
      _encrypted ? SSL_read(_encrypted.get(), target, static_cast<int>(size)) : ::recv(_socket, target, size, 0);
  return count > 0 ? static_cast<std::size_t>(count) : 0;
}

bool Line::Write(std::string_view bytes) {
  // One send may take only a part: of 10 bytes it may take 6, and the next round sends the other
  // 4.
  while (!bytes.empty()) {
    const ssize_t count = _encrypted ? SSL_write(_encrypted.get(), bytes.data(), static_cast<int>(bytes.size()))
                                     : ::send(_socket, bytes.data(), bytes.size(), 0);
    if (count <= 0) return false;
    bytes.remove_prefix(static_cast<std::size_t>(count));
  }
  return true;
}

void Line::Finish() {
  if (_encrypted) SSL_shutdown(_encrypted.get());
  ::shutdown(_socket, SHUT_WR);
  // One second for all that is unread together, not for each read. Closing with unread bytes would
  // make TCP reset the connection.
  AllowReading(1s);
  char unread[4096];
  while (Read(unread, sizeof unread) > 0) continue;
}

// The sending side stays open, so an answer can still go out.
void Line::StopReading() { ::shutdown(_socket, SHUT_RD); }

void Line::Cut() { ::shutdown(_socket, SHUT_RDWR); }

}  // namespace server
