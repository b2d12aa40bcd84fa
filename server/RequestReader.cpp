/*
 * Reads one HTTP request from a connection, in stages: the whole head, the checks on who asks and
 * for what, then the body, unpacked if need be. _received holds the bytes that have come but are
 * not yet parsed, and keeps what belongs to the next request for the next call of Read. False
 * means that the line gave no more bytes; a request that is turned down ends in a BadRequest with
 * its HTTP status.
 */
#include "server/RequestReader.h"

#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/string_body.hpp>
#include <charconv>

#include "backend/http/Gzip.h"

namespace server {
namespace {

namespace http = boost::beast::http;
using namespace std::chrono_literals;

constexpr const char* OnlyForTheGame = "This server serves only the game on this machine";
constexpr std::size_t LongestHead = 16 << 10;
constexpr std::size_t LongestBody = 2 << 20;

bool IsThisMachine(std::string_view host) {
  // The name must match as a whole, and only digits may follow the colon: "localhost" and
  // "LOCALHOST:80" pass, "localhost:80a" does not.
  const std::size_t colon = std::min(host.find(':'), host.size());
  const std::string_view port = host.substr(colon);
  return (host.substr(0, colon) == "127.0.0.1" || boost::beast::iequals(host.substr(0, colon), "localhost")) &&
         port.find_first_not_of("0123456789", 1) == std::string_view::npos;
}

/// "/a%20b?c" is "/a b".
std::string PathOf(std::string_view target) {
  target = target.substr(0, target.find('?'));
  std::string path;
  for (std::size_t i = 0; i < target.size(); ++i) {
    unsigned char letter = 0;
    const char* const digits = target.data() + i + 1;
    // Only a percent sign with two hex digits is decoded; "%4g" or a "%4" at the end stays as
    // written.
    if (target[i] == '%' && i + 2 < target.size() &&
        std::from_chars(digits, digits + 2, letter, 16).ptr == digits + 2) {
      path += static_cast<char>(letter);
      i += 2;
    } else {
      path += target[i];
    }
  }
  // Tested after decoding, so that a "%00" is found as well.
  if (!path.starts_with('/') || path.find('\0') != std::string::npos) throw BadRequest{400, "There is no such path"};
  return path;
}

std::string Unpacked(std::string body, std::string_view encoding) {
  if (encoding.empty()) return body;
  if (encoding != "gzip") throw BadRequest{415, "A body may be packed by gzip only"};
  // The extra byte serves the test of the size below: a text cut off at the limit itself would
  // look as if it fitted.
  std::optional<std::string> text = Gunzip(body, LongestBody + 1);
  if (!text) throw BadRequest{400, "The body cannot be unpacked"};
  if (text->size() > LongestBody) throw BadRequest{413, "The body is too long"};
  return *std::move(text);
}

}  // namespace

bool RequestReader::Read(Request& request) {
  _line.AllowReading(60s);
  // Bytes left from the request before may already begin this one; then there is nothing to wait
  // for.
  if (_received.empty() && !Receive()) return false;
  _line.AllowReading(10s);
  if (!ReceiveHead()) return false;

  http::request_parser<http::string_body> parser;
  parser.body_limit(boost::none);  // a stranger is refused first, whatever the body
  boost::system::error_code error;
  // The parser tells how many bytes it used; what remains is the beginning of the body.
  _received.erase(0, parser.put(boost::asio::buffer(_received), error));
  if (error || !parser.is_header_done()) throw BadRequest{400, "The head cannot be read"};
  const auto& head = parser.get();
  RefuseStrangers(head);
  request = {.Method = head.method_string(), .Path = PathOf(head.target())};
  for (const auto& field : head) request.Header.emplace_back(field.name_string(), field.value());
  // The request has no body yet when it is put to _admits.
  if (_admits && !_admits(request)) throw BadRequest{403, OnlyForTheGame};
  _isLineKept = head.keep_alive();

  if (!ReadBody(parser)) return false;
  request.Body = Unpacked(std::move(parser.get().body()), request.GetHeader("Content-Encoding"));
  return true;
}

template <class Fields>
void RequestReader::RefuseStrangers(const Fields& head) const {
  const std::string_view host = head[http::field::host];
  if (head.count(http::field::host) != 1 || !IsThisMachine(host)) throw BadRequest{403, OnlyForTheGame};
  const auto [first, end] = head.equal_range(http::field::origin);
  for (auto origin = first; origin != end; ++origin) {
    // A request without an Origin passes. One that has it must come from a page of this same host
    // and port.
    if (origin->value() != _scheme + std::string(host)) throw BadRequest{403, OnlyForTheGame};
  }
  constexpr http::verb Methods[]{http::verb::get, http::verb::head, http::verb::post, http::verb::put,
                                 http::verb::delete_};
  if (std::ranges::find(Methods, head.method()) == std::end(Methods)) throw BadRequest{405, OnlyForTheGame};
}

/// A head comes to the parser as a whole.
bool RequestReader::ReceiveHead() {
  while (_received.find("\r\n\r\n") == std::string::npos) {
    if (_received.size() >= LongestHead) throw BadRequest{431, "The head is too long"};
    if (!Receive()) return false;
  }
  return true;
}

template <class Parser>
bool RequestReader::ReadBody(Parser& parser) {
  const auto& head = parser.get();
  const bool isEncoded = head.count(http::field::transfer_encoding) != 0;
  if (isEncoded && !boost::beast::iequals(head[http::field::transfer_encoding], "chunked")) {
    throw BadRequest{501, "A body may come in chunks, and in no other encoding"};
  }
  if (parser.content_length().value_or(0) > LongestBody) throw BadRequest{413, "The body is too long"};
  // The length was tested above if it was given; this limit also holds for chunks, which do not
  // announce their total.
  parser.body_limit(LongestBody);
  parser.eager(true);
  // Such a client holds its body back until it is told to go on. Asked only now, it need not send
  // one that is refused by its length.
  if (!parser.is_done() && _received.empty() && boost::beast::iequals(head[http::field::expect], "100-continue")) {
    _line.Write("HTTP/1.1 100 Continue\r\n\r\n");
  }
  boost::system::error_code error;
  while (!parser.is_done()) {
    // An error left from the last round is need_more: the bytes at hand are too few to go on, and
    // parsing them again without new ones would never end.
    if ((_received.empty() || error) && !Receive()) return false;
    _received.erase(0, parser.put(boost::asio::buffer(_received), error));
    if (error == http::error::body_limit) throw BadRequest{413, "The body is too long"};
    if (error && error != http::error::need_more) throw BadRequest{400, "The body cannot be read"};
  }
  return true;
}

bool RequestReader::Receive() {
  constexpr std::size_t MostAtOnce = 64 << 10;
  if (_received.size() >= MostAtOnce) throw BadRequest{400, "The request cannot be read"};
  const std::size_t before = _received.size();
  // The buffer is stretched to its full size, filled behind what it holds, and cut back to what
  // really came. If nothing came, the result is false.
  _received.resize(MostAtOnce);
  _received.resize(before + _line.Read(_received.data() + before, MostAtOnce - before));
  return _received.size() > before;
}

}  // namespace server
