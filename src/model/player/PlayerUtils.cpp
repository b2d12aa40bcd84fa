/*
 * Turns another player's stored profile document into PlayerData. The JSON is parsed once and
 * FieldOr reads each field with a default, so a partial profile still gives a complete object.
 */
#include "model/player/PlayerUtils.h"

#include <boost/json.hpp>

#include "reflect/Json.h"

namespace {

// The default stands in for a missing or null field, or a document that is not an object. A
// literal default needs T spelled out, as for the name, or T would be a char pointer.
template <class T>
T FieldOr(const boost::json::value& document, std::string_view name, T otherwise) {
  const boost::json::value* field = document.is_object() ? document.get_object().if_contains(name) : nullptr;
  return field == nullptr || field->is_null() ? otherwise : reflect::FromJson<T>(*field);
}

}  // namespace

std::optional<PlayerData> PlayerUtils::CreatePlayerFromSnapshot(
    const std::string& playerId, const std::optional<engine::DocumentStore::Document>& snapshot) {
  if (!snapshot) return std::nullopt;
  const boost::json::value profile = reflect::ParseJson(snapshot->Json);
  return PlayerData{.SessionData = MakeShared<PlayerSessionData>(PlayerSessionData{
                        .PlayerId = playerId,
                        .PlayerLevel = FieldOr(profile, LEVEL, 1),
                        .PlayerName = FieldOr<std::string>(profile, NAME, "N/A"),
                        .AvatarId = FieldOr(profile, AVATAR_ID, 1),
                        .Company = MakeShared<CompanySessionData>(CompanySessionData{
                            .Rank = FieldOr(profile, COMPANY_RANK, 1), .Value = FieldOr(profile, COMPANY_VALUE, 0)})})};
}
