#pragma once
#include <string>
#include <string_view>

#include "engine/time/DateTime.h"
#include "reflect/JsonTree.h"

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
