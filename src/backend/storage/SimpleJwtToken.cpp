/*
 * Cuts a token at its dots into raw parts, decodes the middle one from Base64Url to JSON and takes
 * the expiry from "exp". A payload that cannot be read raises no error for the caller: the members
 * not yet set keep their defaults.
 */
#include "backend/storage/SimpleJwtToken.h"

#include <boost/json.hpp>
#include <cmath>

#include "reflect/Json.h"
#include "reflect/ParseNumber.h"
#include "utils/text/Base64.h"

namespace {

std::int64_t WholeNumber(const boost::json::value& json) {
  // Casting a double outside the 64-bit range is undefined, so the bound stays below the limit of
  // about 9.2e18. NaN fails the comparison too and gives 0.
  if (json.is_double()) return std::abs(json.get_double()) < 1e18 ? static_cast<std::int64_t>(json.get_double()) : 0;
  if (json.is_number()) return json.to_number<std::int64_t>();
  return json.is_string() ? reflect::ParseNumber<std::int64_t>(json.get_string()).value_or(0) : 0;
}

}  // namespace

SimpleJwtToken::SimpleJwtToken(std::string encoded) : JwtEncodedString(std::move(encoded)) {
  const std::size_t first = JwtEncodedString.find('.');
  const std::size_t second = first == std::string::npos ? first : JwtEncodedString.find('.', first + 1);
  if (second == std::string::npos) return;
  RawHeader = JwtEncodedString.substr(0, first);
  RawPayload = JwtEncodedString.substr(first + 1, second - first - 1);
  // A third dot ends the signature. Without one the count wraps to a huge number, which substr
  // cuts at the end of the text.
  RawSignature = JwtEncodedString.substr(second + 1, JwtEncodedString.find('.', second + 1) - second - 1);
  try {
    const boost::json::value payload = reflect::ParseJson(Base64Url::Decode(RawPayload));
    // Throws for JSON that is no object, before Payload is set.
    payload.as_object();
    Payload = reflect::JsonTree(payload);
    // at() throws when "exp" is missing; Payload is already set by then and stays.
    ValidTo = DateTime(1970, 1, 1).AddSeconds(static_cast<double>(WholeNumber(payload.as_object().at("exp"))));
  } catch (const std::exception&) {
    // What was read so far stands.
  }
}
