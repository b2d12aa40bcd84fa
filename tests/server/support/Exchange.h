#pragma once
#include <string>
#include <string_view>

/// To a port of this machine, with some bytes sent.
class Connection {
 public:
  Connection(int port, std::string_view text);
  ~Connection();
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  void Send(std::string_view text);
  /// All that comes back until the server ends the connection.
  std::string ReadAll();

 private:
  int _line;
};

inline std::string Exchange(int port, std::string_view text) { return Connection(port, text).ReadAll(); }
