/*
 * Fills the rows of the contribution board, the team board and the contest boards. Each Init turns
 * a ProgressData entry into texts, sprites and rewards, binds the claim button, and picks the
 * state of the row last. CommunityTeamRowBase::Init holds the course that team rows share, and
 * calls ShowScore and StateOfOwnTeam for what differs between them. A claim runs from the button
 * through ClaimGiftPopupBehaviour to a command, and ends in RewardReceivedPopup if the command is
 * confirmed.
 */
#include "ui/popups/events/community/CommunityRows.h"

#include <algorithm>

#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/definitions/CommunityContributionDefinition.h"
#include "model/events/EventsModel.h"
#include "ui/framework/rewards/ItemExtensions.h"
#include "ui/framework/widgets/NumberExtensions.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"

// Gives null both for a missing and for an invalid event, so callers need a single check. They
// still ask HasEnded of the result, because a valid event need not be a running one.
Shared<EventData> CommunityRowBase::ValidEventOf(const ProgressData& entry) {
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(entry.CommunityId);
  return event && event->Availability().IsValid(Context()->ServerTime()) ? event : nullptr;
}

// Confirmation is the event that proves the claim went through, and has to be named by the caller;
// Input is the command to send and is deduced.
template <class Confirmation, class Input>
void CommunityRowBase::SetClaim(const ProgressData& entry, Input input) {
  // Copied out of the entry, because the delegates below run on a later click.
  const RewardVO reward = entry.Reward;
  const engine::Delegate<> claim = [reward, input] {
    // Read right after ProcessCommand, so only a confirmation raised during that call counts.
    // Without one, the popups stay as they are and no reward is shown.
    bool isClaimed = false;
    ModelContextUtils::ProcessCommand<Confirmation>(Context()->GameModel(), input,
                                                    [&](const Confirmation&) { isClaimed = true; });
    if (!isClaimed) return;
    // Has to come before Open, or it would close the new popup too.
    Context()->PopupManager->CloseAll();
    Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI182"), reward);
  };
  // The click does not claim yet: it opens the gift popup and hands it the claim to run.
  ClaimButton->OnClick.Set([reward, claim, position = entry.Position] {
    Context()->PopupManager->Open<ClaimGiftPopupBehaviour>()->Init(
        reward, LocalizationProvider::Translate("GUI406", position), claim);
  });
}

void EventPopupCommunityContributionElementBehaviour::Init(const Shared<ProgressData>& entry) {
  const std::string& groupId = entry->LeaderboardGroupId;
  // Two or more hyphens mark a bracket line: "a-b-c" has two and gets the bracket's name, while
  // "a-b" has one and is shown as the player. A bracket that the game data lacks shows its raw
  // group id.
  const bool isBracket = std::ranges::count(groupId, '-') >= 2;
  PlayerName->Value = isBracket ? BracketName(entry->CommunityId, entry->Position).value_or(groupId) : "You";
  const std::int32_t articleId =
      Context()->Definitions().Get<CommunityDefinition>(entry->CommunityId)->ArticleIdToCollect;
  ArticleRequirement.Set(Context()->AssetManager->GetArticleSprite(articleId), fmt::to_string(entry->Progress));

  // The player's line has taken a rank from those below it, and with the rank its reward.
  ProgressData ranked = *entry;
  // Set on a copy, since the entry itself is shared. The claim and the reward panel below both use
  // this reward, so that they agree.
  ranked.Reward = Communities().ContributionLeaderBoard()->GetRewardForRank(entry->CommunityId, entry->Position);
  SetClaim<CommunityModel::OnContributionRewardClaimedEvent>(ranked,
                                                             ClaimCommunityContributionRewardInput{entry->CommunityId});
  SetReward(ranked.Reward);
  MainStateMachine->SetState(StateOf(*entry));
}

// Looks the name up by community and position together, and gives nothing when no row has both.
std::optional<std::string> EventPopupCommunityContributionElementBehaviour::BracketName(std::int32_t communityId,
                                                                                        std::int32_t position) {
  const auto bracket =
      Context()->Definitions().Find<CommunityContributionDefinition>([&](const CommunityContributionDefinition& row) {
        return row.CommunityId == communityId && row.Position == position;
      });
  if (!bracket) return std::nullopt;
  return LocalizationProvider::Translate(bracket->LocaKey, bracket->TopNumber);
}

void EventPopupCommunityContributionElementBehaviour::SetReward(const RewardVO& reward) const {
  // The holders of the entry shown before go back first, or rewards would pile up in a reused row.
  ObjectPool::ReturnInstancesToPool(
      RewardsPanel->Object().GetComponentsInChildren<EventPopupCommunityContributionItemHolder>(true),
      RewardItemPrefab);
  for (const ItemVO& item : reward) {
    const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
    ObjectPool::RetrieveInstanceFromPool(*RewardsPanel, RewardItemPrefab).Set(visuals.Sprite, visuals.Description);
  }
}

const std::string& EventPopupCommunityContributionElementBehaviour::StateOf(const ProgressData& entry) const {
  // The player's line has an empty group id or one containing "you" in lower case. For other lines
  // no event is looked up, which leaves them in the default state.
  const bool isPlayer = entry.LeaderboardGroupId.empty() || entry.LeaderboardGroupId.find("you") != std::string::npos;
  const Shared<EventData> event = isPlayer ? ValidEventOf(entry) : nullptr;
  if (!event) return StateDefault;
  // Contributions can be collected only after the event's end, with some progress made and the
  // model's consent. Until then the line is merely marked as the player's.
  const bool canClaim = entry.Progress > 0 && event->Availability().HasEnded(Context()->ServerTime()) &&
                        Communities().IsContributionRewardClaimable(entry.CommunityId);
  return canClaim ? StateCollectable : StateLocalPlayer;
}

void CommunityTeamRowBase::Init(const Shared<ProgressData>& entry) {
  // The group id holds the team id as text, so team 7 matches "7". The community is compared as
  // well, so that a team of another community cannot match.
  const auto team = Context()->Definitions().Find<CommunityTeamDefinition>([&](const CommunityTeamDefinition& row) {
    return row.CommunityId == entry->CommunityId && std::to_string(row.Id) == entry->LeaderboardGroupId;
  });
  const Shared<CommunityData> community = Communities().FindCommunity(entry->CommunityId);
  // Everything below needs both the team and the community, so the row falls back to the raw id.
  if (!team || !community) {
    Log::Error(fmt::format("No community data with ID={}; teamID={}", entry->CommunityId, entry->LeaderboardGroupId));
    PlayerName->Value = entry->LeaderboardGroupId;
    // The claim of the team that the row showed before must not stay.
    return MainStateMachine->SetState(StateDefault);
  }

  PlayerName->Value = LocalizationProvider::Translate(team->TitleLocaKey);
  RankImage->Sprite = Context()->AssetManager->GetSprite(team->HudSpriteId);
  TeamScoreArticle->Sprite =
      Context()->AssetManager->GetArticleSprite(community->CommunityDefinition->ArticleIdToCollect);
  ShowScore(*entry, *community);
  SetReward(entry->Reward);
  // Only the player's own team can reach a claim state. Rows of other teams, and all rows without
  // a valid event, stay in the default one.
  const Shared<EventData> event = team->Id == community->TeamId() ? ValidEventOf(*entry) : nullptr;
  MainStateMachine->SetState(event ? StateOfOwnTeam(*entry, *community, *event) : StateDefault);
}

void CommunityTeamRowBase::SetReward(const RewardVO& reward) const {
  const std::optional<ArticleVO> article = EventUtils::FirstArticle(reward);
  ArticleReward.SetActive(article.has_value());
  // An article takes precedence: a reward with one shows just the article, a reward of items alone
  // shows the item panel, and an empty reward hides both.
  ItemRewardPanel->SetActive(!article && !reward.IsEmpty());
  if (article)
    return ArticleReward.Set(Context()->AssetManager->GetArticleSprite(*article), std::to_string(article->Amount));
  ItemExtensions::SetRewardVisuals(ItemRewardPanel->GetComponentsInChildren<engine::Image>(true), reward, false,
                                   *Context());
}

void EventPopupCommunityTeamElementBehaviour::ShowScore(const ProgressData& entry, const CommunityData& community) {
  // Progress is a percentage on this board, so 100 fills the mask completely.
  TeamScoreMask->FillAmount = entry.Progress / 100;
  TeamScorePercent->Value = fmt::format("{}%", entry.Progress);
  ReachedInLabel->Value = entry.ReachedIn ? FormatExtensions::FormatTime(TimeSpan::FromSeconds(*entry.ReachedIn)) : "";
  // Set in advance, whatever the state turns out to be; it names the progress that a reward
  // requires.
  ClaimDisabledText->Value =
      LocalizationProvider::Translate("GUI699", community.CommunityDefinition->MinRequiredProgressForReward);
  SetClaim<CommunityModel::OnCommunityRewardClaimedEvent>(
      entry, ClaimCommunityTeamRewardInput{entry.CommunityId, entry.SourceBoardType, entry.Bracket});
}

const std::string& EventPopupCommunityTeamElementBehaviour::StateOfOwnTeam(const ProgressData& entry,
                                                                           const CommunityData&,
                                                                           const EventData& event) const {
  // A team at 100 percent is finished even while the event is still running.
  const bool isFinished = event.Availability().HasEnded(Context()->ServerTime()) || entry.Progress >= 100;
  if (entry.RewardClaimed || !isFinished) return StateLocalPlayer;
  // A finished team that may not claim gets the disabled state rather than the plain one.
  return Communities().IsCommunityRewardClaimable(entry.CommunityId) ? StateCollectable : StateCollectDisabled;
}

void CommunityTeamRoundRankBehaviour::ShowScore(const ProgressData& entry, const CommunityData& community) {
  using Claimed = CommunityModel::OnCommunityRewardClaimedEvent;
  // One row class serves both the winners' board and the boards of single rounds. The winners'
  // board shows its progress as a plain number without the article, a round shortens it and shows
  // the article.
  const bool isWinners = entry.SourceBoardType == ContestWinner;
  TeamScoreArticle->Object().SetActive(!isWinners);
  TeamScorePercent->Value =
      isWinners ? fmt::to_string(entry.Progress) : NumberExtensions::Humanize(entry.Progress, "0.00");
  BonusLabel->Value = entry.Bonus != 0 ? fmt::format("{}%", entry.Bonus) : "";
  if (isWinners) {
    // The winners' reward belongs to the whole contest, so its command carries no round.
    SetClaim<Claimed>(entry, ClaimCommunityWinnerRewardInput{entry.CommunityId});
    return ExplainNoClaim(entry, community.CommunityDefinition->MinRequiredProgressForReward);
  }

  SetClaim<Claimed>(entry, ClaimCommunityTeamRewardInput{entry.CommunityId, Contest, entry.Bracket});
  // Here the bracket is the number of the round, and each round has its own threshold. With no
  // round found there is no threshold to name, so the error is logged instead.
  if (const auto round = community.FindRound(entry.Bracket))
    return ExplainNoClaim(entry, round->MinRequiredProgressForClaimReward);
  Log::Error(
      fmt::format("Can not find definition for round. CommunityId={}; Round={}", entry.CommunityId, entry.Bracket));
}

// An already claimed reward is named as the reason first; otherwise the text gives the progress
// required.
void CommunityTeamRoundRankBehaviour::ExplainNoClaim(const ProgressData& entry, std::int32_t requiredProgress) const {
  ClaimDisabledText->Value = entry.RewardClaimed ? LocalizationProvider::Translate("GUI880")
                                                 : LocalizationProvider::Translate("GUI699", requiredProgress);
}

const std::string& CommunityTeamRoundRankBehaviour::StateOfOwnTeam(const ProgressData& entry,
                                                                   const CommunityData& community,
                                                                   const EventData& event) const {
  // Checked before all else, so a claimed reward cannot become collectable again through the
  // checks below.
  if (entry.RewardClaimed) return StateCollectDisabled;
  if (entry.SourceBoardType == ContestWinner) {
    const TeamLeaderBoardHandler& winners = *community.TeamContestWinnerLeaderBoard;
    if (winners.IsRewardClaimable()) return StateCollectable;
    const Shared<ProgressData> own = winners.GetPlayerTeam();
    // The board's own record of the player's team is consulted too, as it may be marked as claimed
    // when this entry is not.
    return own && own->RewardClaimed ? StateCollectDisabled : StateLocalPlayer;
  }
  // Too early for a claim leaves the plain state of the player's team. Once the time has come, the
  // round's board decides between collectable and disabled, and ExplainNoClaim has set the text
  // for the latter.
  if (!CanCollectClient(entry, community, event)) return StateLocalPlayer;
  return community.GetTeamContestLeaderBoardHandler(entry.Bracket)->IsRewardClaimable() ? StateCollectable
                                                                                        : StateCollectDisabled;
}

bool CommunityTeamRoundRankBehaviour::CanCollectClient(const ProgressData& entry, const CommunityData& community,
                                                       const EventData& event) {
  // Without a reward there is nothing to collect, whatever the time.
  if (entry.Reward.IsEmpty()) return false;
  const DateTime now = Context()->ServerTime();
  const auto round = community.FindRound(entry.Bracket);
  // On a round's board the end of that round is enough: round 1 can be collected while round 2 is
  // running and the event goes on.
  if (round && entry.SourceBoardType == Contest) return round->HasEnded(now);
  // Without a round, or on another board, the event must be over and the entry marked as
  // claimable; a missing mark counts as no.
  return event.Availability().HasEnded(now) && entry.Claimable.value_or(false);
}
