#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/IScheduled.h"

/// A time in which the offer wall pays more.
struct OfferWallPromotionDefinition : DefinitionBase, IScheduled {
  static constexpr std::string_view Table = "offer_wall_promotion";
  static constexpr ColumnName Columns[] = {
      {"PromotionStart", "start_date"}, {"PromotionEnd", "end_date"}, {"PromotionMultiplier", "multiplier"}};

  std::string Placement;
  std::string Platform;  ///< empty: every store
  DateTime PromotionStart;
  DateTime PromotionEnd;
  float PromotionMultiplier = 0;

  ::Availability Availability() const override {
    return {DateTime::MinValue(), PromotionStart, PromotionEnd, PromotionEnd};
  }
  /// Names the promotion in the preferences that remember what was shown: it must never change.
  std::string GetRepresentationString() const;
};
BOOST_DESCRIBE_STRUCT(OfferWallPromotionDefinition, (),
                      (Placement, Platform, PromotionStart, PromotionEnd, PromotionMultiplier))
