#pragma once
#include <string>
#include <string_view>

#include "engine/time/DateTime.h"
#include "reflect/JsonTree.h"

/// Base64 with "-" and "_" and without padding.
namespace Base64Url {
std::string Encode(std::string_view bytes);
/// Throws for a text that is no Base64.
std::string Decode(std::string_view text);
}  // namespace Base64Url

/// Reads a JSON web token. It checks no signature: nothing may be trusted on its word.
struct SimpleJwtToken {
  explicit SimpleJwtToken(std::string encoded);

  std::string JwtEncodedString;
  std::string RawHeader;
  std::string RawPayload;
  std::string RawSignature;
  reflect::JsonTree Payload;  ///< empty when it cannot be read
  DateTime ValidTo;           ///< the smallest instant when the payload names none
};
