/*
 * Declares the contest variant of a team row. It plugs into the base class's `Init` through two
 * hooks: `ShowScore` writes score, bonus and claim for any team, and `StateOfOwnTeam` picks the
 * look for the player's team.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/communities/CommunityData.h"
#include "ui/popups/events/community/CommunityTeamRowBase.h"

struct EventData;

/// On the board of one round, or on that of the winners.
class CommunityTeamRoundRankBehaviour : public CommunityTeamRowBase {
 public:
  static constexpr const char* Contest = CommunityData::TEAM_CATEGORY;
  static constexpr const char* ContestWinner = CommunityData::TEAM_WINNER_CATEGORY;

  engine::Ref<engine::Text> BonusLabel;

 protected:
  void ShowScore(const ProgressData& entry, const CommunityData& community) override;
  const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                    const EventData& event) const override;

 private:
  void ExplainNoClaim(const ProgressData& entry, std::int32_t requiredProgress) const;
  // A first filter without the leaderboard: a round's reward needs a non-empty reward and an ended
  // round.
  static bool CanCollectClient(const ProgressData& entry, const CommunityData& community, const EventData& event);

  BOOST_DESCRIBE_CLASS(CommunityTeamRoundRankBehaviour, (CommunityTeamRowBase), (BonusLabel), (), ())
};
