/*
 * Keeps the badge and the winner's logo of a board button current, recomputing the badge whenever
 * a community reward is claimed while the button is enabled.
 */
#include "ui/popups/events/community/CommunityBoardButtonBase.h"

#include "app/presentation/AssetManager.h"

void CommunityBoardButtonBase::OnEnable() { RegisterEvent<&CommunityBoardButtonBase::OnRewardClaimed>(); }

void CommunityBoardButtonBase::OnDisable() { UnregisterEvent<&CommunityBoardButtonBase::OnRewardClaimed>(); }

void CommunityBoardButtonBase::OnRewardClaimed(const CommunityModel::OnCommunityRewardClaimedEvent&) {
  // Board() may need the community, which is missing until a derived class has set it.
  if (_community) UpdateBadge();
}

void CommunityBoardButtonBase::ShowWinner(std::int32_t teamId) const {
  const auto team = Context()->Definitions().Find<CommunityTeamDefinition>([&](const CommunityTeamDefinition& row) {
    return row.CommunityId == _community->CommunityId() && row.Id == teamId;
  });
  // Id 0 means that nobody has won.
  WinnerLogo->Object().SetActive(teamId != 0 && team);
  if (team) WinnerLogo->Sprite = Context()->AssetManager->GetSprite(team->LogoSpriteId);
}
