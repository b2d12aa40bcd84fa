/*
 * Packs and unpacks whole gzip texts in memory with zlib, each in one call on a buffer sized
 * beforehand.
 */
#include "backend/http/Gzip.h"

#include <zlib.h>

#include <stdexcept>

namespace {

// 15 is zlib's largest window, and adding 16 selects the gzip format in place of zlib's own.
constexpr int GzipWindow = 15 + 16;

void Feed(z_stream& stream, std::string_view from, std::string& to) {
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(from.data()));
  stream.avail_in = static_cast<uInt>(from.size());
  stream.next_out = reinterpret_cast<Bytef*>(to.data());
  stream.avail_out = static_cast<uInt>(to.size());
}

}  // namespace

std::string Gzip(std::string_view text) {
  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK) {
    throw std::runtime_error("Cannot compress");
  }
  // The bound covers the worst case, so a single deflate with Z_FINISH is enough and no loop is
  // needed.
  std::string compressed(deflateBound(&stream, text.size()), '\0');
  Feed(stream, text, compressed);
  deflate(&stream, Z_FINISH);
  compressed.resize(stream.total_out);
  deflateEnd(&stream);
  return compressed;
}

std::optional<std::string> Gunzip(std::string_view packed, std::size_t most) {
  z_stream stream{};
  if (inflateInit2(&stream, GzipWindow) != Z_OK) throw std::runtime_error("Cannot unpack");
  std::string text(most, '\0');
  Feed(stream, packed, text);
  const int result = inflate(&stream, Z_FINISH);
  const bool isFull = stream.avail_out == 0;
  text.resize(stream.total_out);
  inflateEnd(&stream);
  // A full buffer counts as a result: with `most` 10, a text of 25 bytes gives its first 10.
  if (result != Z_STREAM_END && !isFull) return {};
  return text;
}
