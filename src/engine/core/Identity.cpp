/*
 * Makes identifiers from the system's random bytes, written as hexadecimal digits. No state is
 * kept between calls, and a failure of the source throws.
 */
#include "engine/core/Identity.h"

#include <sys/random.h>

#include <array>
#include <cerrno>
#include <cstdint>
#include <system_error>

namespace engine {
namespace {

using Bytes = std::array<std::uint8_t, 16>;

Bytes RandomBytes() {
  Bytes bytes;
  if (::getentropy(bytes.data(), bytes.size()) != 0) {
    throw std::system_error(errno, std::generic_category(), "The system gives no random numbers");
  }
  return bytes;
}

std::string ToHex(const Bytes& bytes) {
  constexpr char Digits[] = "0123456789abcdef";
  std::string text;
  for (const std::uint8_t byte : bytes) {
    text += Digits[byte >> 4];
    text += Digits[byte & 15];
  }
  return text;
}

}  // namespace

std::string NewId() { return ToHex(RandomBytes()); }

std::string NewGuid() {
  Bytes bytes = RandomBytes();
  // The 13th digit becomes 4, and the 17th one of 8, 9, a or b.
  bytes[6] = (bytes[6] & 0x0f) | 0x40;  // "made at random"
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  std::string text = ToHex(bytes);
  // From back to front, so that a dash put in does not shift the places still to come.
  for (const std::size_t place : {20, 16, 12, 8}) text.insert(place, "-");
  return text;
}

}  // namespace engine
