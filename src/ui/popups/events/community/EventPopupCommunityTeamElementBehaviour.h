/*
 * Declares the team row for progress given in percent. It adds a fill image and a time label to
 * the shared team row, and overrides the two methods that write the score and choose the state of
 * the player's own team.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/communities/CommunityData.h"
#include "ui/popups/events/community/CommunityTeamRowBase.h"

struct EventData;

/// In a community without rounds, where the teams race to 100 percent.
class EventPopupCommunityTeamElementBehaviour : public CommunityTeamRowBase {
 public:
  engine::Ref<engine::Image> TeamScoreMask;
  engine::Ref<engine::Text> ReachedInLabel;

 protected:
  void ShowScore(const ProgressData& entry, const CommunityData& community) override;
  const std::string& StateOfOwnTeam(const ProgressData& entry, const CommunityData& community,
                                    const EventData& event) const override;

  BOOST_DESCRIBE_CLASS(EventPopupCommunityTeamElementBehaviour, (CommunityTeamRowBase), (TeamScoreMask, ReachedInLabel),
                       (), ())
};
