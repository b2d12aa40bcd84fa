/*
 * Runs the common course of a board tab: PostInit finds the community, Show requests its board,
 * and the answer or a claimed reward leads to OnLeaderBoardUpdate.
 */
#include "ui/popups/events/community/CommunityBoardTab.h"

#include "ui/framework/texts/ScheduledActivity.h"

void CommunityBoardTab::PostInit() { _community = Communities().FindCommunity(_eventData->Definition->CommunityId); }

void CommunityBoardTab::OnEnable() {
  RegisterEvent<&CommunityBoardTab::OnTeamRewardClaimed>();
  RegisterEvent<&CommunityBoardTab::OnShareClaimed>();
}

void CommunityBoardTab::OnDisable() {
  UnregisterEvent<&CommunityBoardTab::OnTeamRewardClaimed>();
  UnregisterEvent<&CommunityBoardTab::OnShareClaimed>();
}

void CommunityBoardTab::OnRewardClaimed() {
  // Before the first Show there is no animator for Refresh to use.
  if (_community && _layoutAnimator) OnLeaderBoardUpdate();
}

void CommunityBoardTab::Show() {
  if (!_community) return;
  RemainingTimePanel->Init(_eventData);
  // Must precede the request, whose answer may come at once and need the animator.
  InitLayout();
  RequestBoard();
}

void CommunityBoardTab::InitLayout() {
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<Rows>(*Parent, RankElementPrefab, LayoutAnimatorOptions{.CullTolerance = 1});
}

LeaderBoardHandler::Callback CommunityBoardTab::Answer() {
  // Remembers the community asked for, to compare on arrival.
  const auto update = [this, asked = _community] {
    if (_community == asked) OnLeaderBoardUpdate();
  };
  return engine::Delegate<>(update).OwnedBy(this);
}
