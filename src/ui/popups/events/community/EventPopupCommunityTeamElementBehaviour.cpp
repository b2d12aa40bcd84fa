/*
 * Writes the score of a team's row and chooses the state of the player's own team. That state
 * depends on whether the race is over for the team, whether its reward has been claimed and
 * whether the model lets it be claimed now.
 */
#include "ui/popups/events/community/EventPopupCommunityTeamElementBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/events/EventsModel.h"
#include "utils/text/FormatExtensions.h"

void EventPopupCommunityTeamElementBehaviour::ShowScore(const ProgressData& entry, const CommunityData& community) {
  TeamScoreMask->FillAmount = entry.Progress / 100;
  TeamScorePercent->Value = fmt::format("{}%", entry.Progress);
  // The time is optional, and a team without one gets an empty label rather than a zero.
  ReachedInLabel->Value = entry.ReachedIn ? FormatExtensions::FormatTime(TimeSpan::FromSeconds(*entry.ReachedIn)) : "";
  ClaimDisabledText->Value =
      LocalizationProvider::Translate("GUI699", community.CommunityDefinition->MinRequiredProgressForReward);
  SetClaim(entry.Reward, PlaceText(entry.Position),
           ClaimCommunityTeamRewardInput{entry.CommunityId, entry.SourceBoardType, entry.Bracket});
}

const std::string& EventPopupCommunityTeamElementBehaviour::StateOfOwnTeam(const ProgressData& entry,
                                                                           const CommunityData&,
                                                                           const EventData& event) const {
  // A team at 100 percent is finished while the event still runs; at 99 it has to wait for the
  // end.
  const bool isFinished = event.Availability().HasEnded(Context()->ServerTime()) || entry.Progress >= 100;
  if (entry.RewardClaimed || !isFinished) return StateLocalPlayer;
  return Communities().IsCommunityRewardClaimable(entry.CommunityId) ? StateCollectable : StateCollectDisabled;
}
