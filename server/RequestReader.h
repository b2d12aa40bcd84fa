#pragma once
#include <string>

#include "server/HttpServer.h"
#include "server/Line.h"

namespace server {

/// Thrown for a request that the game has nothing to do with. What follows it on its line must not be read as the next.
struct BadRequest {
  int Status;
  std::string Reason;
};

/// Reads one request after the other from a line, each up to a limit.
class RequestReader {
 public:
  /// `scheme` is that of this server's own pages, such as "http://".
  RequestReader(Line& line, std::string scheme, const HttpServer::Doorman& admits)
      : _line(line), _scheme(std::move(scheme)), _admits(admits) {}

  /// False when no more comes, or nothing whole.
  bool Read(Request& request);
  /// Whether the last request leaves the line open for the next.
  bool IsLineKept() const { return _isLineKept; }

 private:
  template <class Fields>
  void RefuseStrangers(const Fields& head) const;
  bool ReceiveHead();
  template <class Parser>
  bool ReadBody(Parser& parser);
  bool Receive();

  Line& _line;
  const std::string _scheme;
  const HttpServer::Doorman& _admits;
  std::string _received;  ///< and not read yet
  bool _isLineKept = true;
};

}  // namespace server
