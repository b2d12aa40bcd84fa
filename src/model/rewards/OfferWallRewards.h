/*
 * Describes an earned offer wall reward and the input of the command that claims it, with a
 * conversion from the first to the second.
 */
#pragma once
#include <string>

#include "model/core/GameModelContext.h"
#include "model/values/ArticleVO.h"

/// What the player has earned on an outside offer wall.
struct OfferWallRewardVO {
  std::string OfferId;
  std::int32_t ArticleId = 0;
  std::int32_t ArticleAmount = 0;

  /// "OfferWallRewardVo(offer;2;50)"
  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(OfferWallRewardVO, (), (OfferId, ArticleId, ArticleAmount))

struct ClaimOfferWallRewardInput {
  std::string EventId;  ///< the offer
  std::int32_t ArticleId = 0;
  std::int32_t ArticleAmount = 0;

  static ClaimOfferWallRewardInput Of(const OfferWallRewardVO& reward) {
    // Filled by position: the order of the fields above matters, and swapping the two numbers
    // would still compile.
    return {reward.OfferId, reward.ArticleId, reward.ArticleAmount};
  }
};
BOOST_DESCRIBE_STRUCT(ClaimOfferWallRewardInput, (), (EventId, ArticleId, ArticleAmount))
