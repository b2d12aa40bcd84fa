/*
 * Describes a gem pack that is bought with money: what it contains, when it is on sale and for
 * whom. IsValid checks the sale period, and PaymentReferenceId identifies the pack for a payment.
 */
#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ReferenceId.h"

/// A pack of gems for money.
struct OfferGemDefinition : DefinitionBase {
  static constexpr std::string_view Table = "offer_gem";
  static constexpr std::string_view ShopReferenceIdTableName = "gem";
  static constexpr ColumnName Columns[] = {{"Reward", "rewards"}};

  std::int32_t Id = 0;
  std::int32_t Priority = 0;
  std::string LocaKey;
  DateTime StartTime;
  DateTime EndTime;            ///< the smallest instant: never
  std::string AbTestCategory;  ///< empty: for everybody
  std::int32_t AbTestVersion = 0;
  std::int32_t OfferRarity = 0;
  std::int32_t InAppPurchaseId = 0;
  std::string SpriteId;
  RewardColumn Reward;

  std::int32_t Key() const { return Id; }
  // The start is included and the end is not: from 100 to 200 it holds at 100 and 199, but not at
  // 200.
  bool IsValid(DateTime time) const { return StartTime <= time && (EndTime == DateTime::MinValue() || EndTime > time); }
  // Pack 7 with purchase 3 gives {"gem", 7, 3, 1}.
  ReferenceId PaymentReferenceId() const { return {std::string(ShopReferenceIdTableName), Id, InAppPurchaseId, 1}; }
};
BOOST_DESCRIBE_STRUCT(OfferGemDefinition, (),
                      (Id, Priority, LocaKey, StartTime, EndTime, AbTestCategory, AbTestVersion, OfferRarity,
                       InAppPurchaseId, SpriteId, Reward))
