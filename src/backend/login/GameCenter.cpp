/*
 * Turns messages joined by ";" into an error's code and text, or into an identity as JSON in
 * Base64. Pack fills the identity's fields by position, so their described order must be that of
 * the parts.
 */
#include "backend/login/GameCenter.h"

#include <boost/algorithm/string/split.hpp>

#include "reflect/Json.h"
#include "utils/text/Base64.h"
#include "utils/text/FormatExtensions.h"

namespace GameCenter {
namespace {

std::vector<std::string> PartsOf(const std::string& message) {
  std::vector<std::string> parts;
  // Neighbouring separators give an empty part, which keeps the positions, and an empty message
  // gives one empty part, so front() has something to return.
  boost::split(parts, message, [](char sign) { return sign == ';'; });
  return parts;
}

template <class Identity>
std::string Pack(const std::string& message) {
  const std::vector<std::string> parts = PartsOf(message);
  const std::vector<reflect::Field>& fields = reflect::TypeOf<Identity>().Fields;
  // GameCenterIdentity needs six parts and the old one five; further parts are ignored.
  if (parts.size() < fields.size()) throw std::invalid_argument("The identity is not complete");
  Identity identity;
  // The cast holds only while every described field is a std::string.
  for (std::size_t i = 0; i < fields.size(); ++i) *static_cast<std::string*>(fields[i].Address(&identity)) = parts[i];
  return ToBase64(reflect::WriteJson(identity));
}

}  // namespace

GKError::GKError(const std::string& message) {
  const std::vector<std::string> parts = PartsOf(message);
  const std::optional<std::int32_t> code = FormatExtensions::TryParseInt(parts.front());
  if (!code) throw std::invalid_argument("Can't create GKError!");
  Code = *code;
  if (parts.size() > 1) Error = parts[1];
}

std::string GenerateHash(const std::string& message) { return Pack<GameCenterIdentity>(message); }
std::string GenerateOldHash(const std::string& message) { return Pack<GameCenterOldIdentity>(message); }

}  // namespace GameCenter
