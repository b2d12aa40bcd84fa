#pragma once
#include <string>
#include <string_view>

/// The standard alphabet, padded, on one line.
std::string ToBase64(std::string_view bytes);

/// Base64 with "-" and "_" and without padding.
namespace Base64Url {
std::string Encode(std::string_view bytes);
/// Throws for a text that is no Base64.
std::string Decode(std::string_view text);
}  // namespace Base64Url
