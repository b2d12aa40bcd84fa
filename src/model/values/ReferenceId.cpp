/*
 * Writes an offer reference as five parts joined by "|" and reads it back, rejecting text with
 * another number of parts or a non-numeric id.
 */
#include "model/values/ReferenceId.h"

#include <fmt/format.h>

#include <vector>

#include "utils/text/FormatExtensions.h"
#include "utils/text/StringExtensions.h"

std::string ReferenceId::ToText() const {
  return fmt::format("v1|{}|{}|{}|{}", TableName, OfferId, PackId, InAppPurchaseId);
}

bool ReferenceId::FromText(std::string_view text, ReferenceId& result) {
  const std::vector<std::string> parts = StringExtensions::ParseStrings(text, '|');
  if (parts.size() != 5) return false;
  const auto offerId = FormatExtensions::TryParseInt(parts[2]);
  const auto packId = FormatExtensions::TryParseInt(parts[3]);
  const auto inAppPurchaseId = FormatExtensions::TryParseInt(parts[4]);
  if (!offerId || !packId || !inAppPurchaseId) return false;
  // The text puts the group before the row, the struct puts it last: "v1|gem|1|12|7" gives PackId
  // 12, InAppPurchaseId 7 and OfferId 1. A failed read leaves result untouched.
  result = {parts[1], *packId, *inAppPurchaseId, *offerId};
  return true;
}

std::optional<ReferenceId> ReferenceId::ToReferenceId(std::string_view text) {
  ReferenceId result;
  return FromText(text, result) ? std::optional(result) : std::nullopt;
}
