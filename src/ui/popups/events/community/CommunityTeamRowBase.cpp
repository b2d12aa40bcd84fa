/*
 * Fills a team's row from its leaderboard entry. `Init` looks up the team and its community, sets
 * name and images, lets the subclass show the score, then the reward, and finally selects the
 * state.
 */
#include "ui/popups/events/community/CommunityTeamRowBase.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/events/EventData.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/events/EventUtils.h"

void CommunityTeamRowBase::Init(const Shared<ProgressData>& entry) {
  const auto team = Context()->Definitions().Find<CommunityTeamDefinition>([&](const CommunityTeamDefinition& row) {
    // The group id is the team's id as text, so team 7 matches "7" but not "07". The community
    // must match too.
    return row.CommunityId == entry->CommunityId && std::to_string(row.Id) == entry->LeaderboardGroupId;
  });
  const Shared<CommunityData> community = Communities().FindCommunity(entry->CommunityId);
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
  // Another team, or an event that is not valid, leads to the default state, so `StateOfOwnTeam`
  // can rely on an event.
  const Shared<EventData> event = team->Id == community->TeamId() ? ValidEventOf(*entry) : nullptr;
  MainStateMachine->SetState(event ? StateOfOwnTeam(*entry, *community, *event) : StateDefault);
}

void CommunityTeamRowBase::SetReward(const RewardVO& reward) const {
  const std::optional<ArticleVO> article = EventUtils::FirstArticle(reward);
  ArticleReward.SetActive(article.has_value());
  // Both panels are switched every time, since a reused row may have shown the other kind of
  // reward.
  ItemRewardPanel->SetActive(!article && !reward.IsEmpty());
  if (!article) return SetItemRewards(ItemRewardPanel->GetComponentsInChildren<engine::Image>(true), reward);
  ArticleReward.Set(Context()->AssetManager->GetArticleSprite(*article), std::to_string(article->Amount));
}
