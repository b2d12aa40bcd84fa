/*
 * Shows a team's standing in one contest round or among the contest's winners, and decides whether
 * the player's own team may collect. `SourceBoardType` separates the two cases throughout, and
 * `Bracket` carries the round number. `ShowScore` sets the texts and the claim, then
 * `StateOfOwnTeam` weighs the entry, the clock and the leaderboard to choose the look.
 */
#include "ui/popups/events/community/CommunityTeamRoundRankBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/events/EventsModel.h"
#include "ui/framework/texts/NumberExtensions.h"
#include "ui/framework/texts/Score.h"

void CommunityTeamRoundRankBehaviour::ShowScore(const ProgressData& entry, const CommunityData& community) {
  const bool isWinners = entry.SourceBoardType == ContestWinner;
  TeamScoreArticle->Object().SetActive(!isWinners);
  TeamScorePercent->Value =
      isWinners ? Score::Text(entry.Progress) : NumberExtensions::Humanize(entry.Progress, "0.00");
  // A bonus of 15 reads "15%"; 0 empties the label, which may still hold a former entry's bonus.
  BonusLabel->Value = entry.Bonus != 0 ? fmt::format("{}%", entry.Bonus) : "";
  if (isWinners) {
    SetClaim(entry.Reward, PlaceText(entry.Position), ClaimCommunityWinnerRewardInput{entry.CommunityId});
    // Winners have one threshold for the whole community, whereas each round brings its own.
    return ExplainNoClaim(entry, community.CommunityDefinition->MinRequiredProgressForReward);
  }

  SetClaim(entry.Reward, PlaceText(entry.Position),
           ClaimCommunityTeamRewardInput{entry.CommunityId, Contest, entry.Bracket});
  if (const auto round = community.FindRound(entry.Bracket))
    return ExplainNoClaim(entry, round->MinRequiredProgressForClaimReward);
  Log::Error(
      fmt::format("Can not find definition for round. CommunityId={}; Round={}", entry.CommunityId, entry.Bracket));
}

// Filled for each entry whose threshold is known, whether or not the state will show it. A claimed
// reward takes precedence over the required progress.
void CommunityTeamRoundRankBehaviour::ExplainNoClaim(const ProgressData& entry, std::int32_t requiredProgress) const {
  ClaimDisabledText->Value = entry.RewardClaimed ? LocalizationProvider::Translate("GUI880")
                                                 : LocalizationProvider::Translate("GUI699", requiredProgress);
}

const std::string& CommunityTeamRoundRankBehaviour::StateOfOwnTeam(const ProgressData& entry,
                                                                   const CommunityData& community,
                                                                   const EventData& event) const {
  // A claim noted on the entry settles it before any board is asked.
  if (entry.RewardClaimed) return StateCollectDisabled;
  if (entry.SourceBoardType == ContestWinner) {
    const TeamLeaderBoardHandler& winners = *community.TeamContestWinnerLeaderBoard;
    if (winners.IsRewardClaimable()) return StateCollectable;
    // The entry may lag behind the board, so the board's own record of the team is checked for a
    // claim as well.
    const Shared<ProgressData> own = winners.GetPlayerTeam();
    return own && own->RewardClaimed ? StateCollectDisabled : StateLocalPlayer;
  }
  // Before the round is over the row is merely marked as the player's.
  if (!CanCollectClient(entry, community, event)) return StateLocalPlayer;
  const TeamLeaderBoardHandler& board = *community.GetTeamContestLeaderBoardHandler(entry.Bracket);
  if (board.IsRewardClaimable()) return StateCollectable;
  // Only the final board knows that the player's share was too small.
  const auto round = community.FindRound(entry.Bracket);
  return round && !board.IsFinal(entry.CommunityId, round->EndsAt) ? StateLocalPlayer : StateCollectDisabled;
}

bool CommunityTeamRoundRankBehaviour::CanCollectClient(const ProgressData& entry, const CommunityData& community,
                                                       const EventData& event) {
  // Nothing to collect, however the round ended.
  if (entry.Reward.IsEmpty()) return false;
  const DateTime now = Context()->ServerTime();
  const auto round = community.FindRound(entry.Bracket);
  if (round && entry.SourceBoardType == Contest) return round->HasEnded(now);
  // Reached when the round is unknown or the entry is not from a round's board. An unset
  // `Claimable` counts as no.
  return event.Availability().HasEnded(now) && entry.Claimable.value_or(false);
}
