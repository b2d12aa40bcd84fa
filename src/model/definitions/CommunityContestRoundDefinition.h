#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"

/// A round in which the teams of a community compete.
struct CommunityContestRoundDefinition : DefinitionBase {
  static constexpr std::string_view Table = "community_contest_round";
  static constexpr ColumnName Columns[] = {{"StartsAt", "start_date"}, {"EndsAt", "end_date"}};

  std::int32_t CommunityId = 0;
  std::int32_t Round = 0;
  DateTime StartsAt;
  DateTime EndsAt;
  std::int32_t MinRequiredProgressForClaimReward = 0;  ///< what a player must have collected in the round

  bool HasStarted(DateTime serverTime) const { return serverTime >= StartsAt; }
  bool HasEnded(DateTime serverTime) const { return serverTime >= EndsAt; }
  /// By community, then by round.
  friend bool operator<(const CommunityContestRoundDefinition& left, const CommunityContestRoundDefinition& right) {
    return std::tie(left.CommunityId, left.Round) < std::tie(right.CommunityId, right.Round);
  }
};
BOOST_DESCRIBE_STRUCT(CommunityContestRoundDefinition, (),
                      (CommunityId, Round, StartsAt, EndsAt, MinRequiredProgressForClaimReward))
