/*
 * Hashes the device's id with SHA-256 and spells the 32 bytes as 64 lowercase hex digits, two a
 * byte.
 */
#include "backend/tracking/Pseudonym.h"

#include <fmt/ranges.h>
#include <openssl/sha.h>

#include <array>

std::string PseudonymOf(const std::string& deviceId) {
  std::array<unsigned char, SHA256_DIGEST_LENGTH> digest{};
  SHA256(reinterpret_cast<const unsigned char*>(deviceId.data()), deviceId.size(), digest.data());
  return fmt::format("{:02x}", fmt::join(digest, ""));
}
