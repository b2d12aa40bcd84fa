#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Names one shop offer across the game.
struct ReferenceId {
  std::string TableName;             ///< "gem" or "special"
  std::int32_t PackId = 0;           ///< the offer's row
  std::int32_t InAppPurchaseId = 0;  ///< the purchase of that row
  std::int32_t OfferId = 1;          ///< the offer's group; 1 for every gem offer

  /// "v1|gem|1|12|7": table name, group, row, purchase.
  std::string ToText() const;
  /// Any version is read.
  static bool FromText(std::string_view text, ReferenceId& result);
  static std::optional<ReferenceId> ToReferenceId(std::string_view text);

  friend bool operator==(const ReferenceId&, const ReferenceId&) = default;
};
BOOST_DESCRIBE_STRUCT(ReferenceId, (), (TableName, PackId, InAppPurchaseId, OfferId))
