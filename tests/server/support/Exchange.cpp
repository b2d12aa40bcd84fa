/*
 * Opens a plain TCP connection to a port on the loopback address, sends the text at once and can
 * then collect the answer until the other side closes.
 */
#include "server/support/Exchange.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

Connection::Connection(int port, std::string_view text) : _line(socket(AF_INET, SOCK_STREAM, 0)) {
  sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(static_cast<std::uint16_t>(port))};
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  EXPECT_EQ(connect(_line, reinterpret_cast<const sockaddr*>(&address), sizeof(address)), 0);
  Send(text);
}

void Connection::Send(std::string_view text) {
  while (!text.empty()) {
    // May take only part of the text, hence the loop. MSG_NOSIGNAL turns a closed connection into
    // an error, where SIGPIPE would end the test program.
    const ssize_t sent = send(_line, text.data(), text.size(), MSG_NOSIGNAL);
    if (sent <= 0) break;
    text.remove_prefix(static_cast<std::size_t>(sent));
  }
}

Connection::~Connection() { close(_line); }

std::string Connection::ReadAll() {
  std::string answer;
  char bytes[4096];
  for (ssize_t count = 0; (count = recv(_line, bytes, sizeof(bytes), 0)) > 0;)
    answer.append(bytes, static_cast<std::size_t>(count));
  return answer;
}
