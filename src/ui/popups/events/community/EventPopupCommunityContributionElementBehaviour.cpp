/*
 * Fills one row of the contribution board, either a bracket or the player's own line, from a
 * progress entry. The entry's position leads to both the bracket name, looked up in the
 * definitions, and the reward, asked of the leaderboard. Init sets the texts, claim and reward
 * items first and picks the row's state last.
 */
#include "ui/popups/events/community/EventPopupCommunityContributionElementBehaviour.h"

#include <algorithm>

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CommunityContributionDefinition.h"
#include "model/events/EventsModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/Score.h"
#include "utils/scene/ObjectPool.h"

void EventPopupCommunityContributionElementBehaviour::Init(const Shared<ProgressData>& entry) {
  const std::string& groupId = entry->LeaderboardGroupId;
  // Two dashes or more in the group id mark a bracket: "a-b-c" counts as one, while "a-b" is shown
  // as the player.
  const bool isBracket = std::ranges::count(groupId, '-') >= 2;
  const std::optional<std::string> bracket = BracketName(entry->CommunityId, entry->Position);
  // A bracket without a definition at its position falls back to its raw group id.
  PlayerName->Value = isBracket ? bracket.value_or(groupId) : "You";
  const std::int32_t articleId =
      Context()->Definitions().Get<CommunityDefinition>(entry->CommunityId)->ArticleIdToCollect;
  ArticleRequirement.Set(Context()->AssetManager->GetArticleSprite(articleId), Score::Text(entry->Progress));

  // The player's line has taken a rank from those below it, and with the rank its reward.
  const RewardVO reward =
      Communities().ContributionLeaderBoard()->GetRewardForRank(entry->CommunityId, entry->Position);
  // The player's row gets the bracket name here too if its position has one; otherwise the plain
  // place is used.
  SetClaim(reward, bracket ? LocalizationProvider::Translate("GUI607", *bracket) : PlaceText(entry->Position),
           ClaimCommunityContributionRewardInput{entry->CommunityId});
  SetReward(reward);
  MainStateMachine->SetState(StateOf(*entry));
}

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
  // Init can run again on the same row, so the items of the last entry go back first. Otherwise
  // they would pile up beside the new ones.
  ObjectPool::ReturnAllChildrenInstancesToPool(*RewardsPanel, RewardItemPrefab);
  for (const ItemVO& item : reward) {
    const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
    ObjectPool::RetrieveInstanceFromPool(*RewardsPanel, RewardItemPrefab).Set(visuals.Sprite, visuals.Description);
  }
}

const std::string& EventPopupCommunityContributionElementBehaviour::StateOf(const ProgressData& entry) const {
  // An empty group id counts as the player as well.
  const bool isPlayer = entry.LeaderboardGroupId.empty() || entry.LeaderboardGroupId.find("you") != std::string::npos;
  // Only the player's row looks for an event. Brackets and a player without a valid event both end
  // in the default state.
  const Shared<EventData> event = isPlayer ? ValidEventOf(entry) : nullptr;
  if (!event) return StateDefault;
  // All three must hold: something brought in, an ended event and a reward that can be claimed.
  // With a progress of 0 the row stays in the local player state even after the end.
  const bool canClaim = entry.Progress > 0 && event->Availability().HasEnded(Context()->ServerTime()) &&
                        Communities().IsContributionRewardClaimable(entry.CommunityId);
  return canClaim ? StateCollectable : StateLocalPlayer;
}
