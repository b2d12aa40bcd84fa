/*
 * Shows the reward tracks of a prestige season in a tab with one row or a tab with a pass, and
 * counts the unclaimed rewards for badges. Both tabs hand the season to InitFromPrestige, which
 * sorts its tracks into a free row and a pass row and builds the panel. Each tab listens for
 * collected rewards from Init to Close, so its badge stays right while another tab is open. The
 * tab with the pass listens for unlocks only from Show to Hide.
 */
#include "ui/popups/events/track/PrestigeRewardTabs.h"

#include <algorithm>

#include "app/managers/PopupManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"

Shared<MilestoneData> PrestigeRewardsScrollablePanelBehaviour::InitFromPrestige(Shared<PrestigeData> data) {
  _data = std::move(data);
  // Cleared first, or a season without a pass would keep the pass of the one before.
  _premiumProgress = _freeProgress = nullptr;
  for (const auto& track :
       Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(_data->Definition->MilestoneIds()))
    (track->Definition->UnlockedById < 1 ? _freeProgress : _premiumProgress) = track;
  if (!_freeProgress) {
    Log::Error("No progress found for prestige");
    return {};
  }
  ReInit();
  return _premiumProgress;
}

// Chooses the layout anew each time: two rows with a pass, otherwise the single row of the parent
// class. The callback is bound here as well, so a rebuilt panel still leads back to this season.
void PrestigeRewardsScrollablePanelBehaviour::ReInit() {
  const auto reopen = engine::Bind<&PrestigeRewardsScrollablePanelBehaviour::ReopenRewards>(this);
  if (_premiumProgress) return Init(_premiumProgress, _freeProgress, reopen);
  Init(_freeProgress, reopen);
}

// Returns to the station first and then fills a new popup with the season kept in _data.
void PrestigeRewardsScrollablePanelBehaviour::ReopenRewards() const {
  Context()->ScreenNavigatorManager->NavigateToStationWithoutTransition();
  Context()->PopupManager->Show<PrestigePopupBehaviour>()->Init(_data);
}

void PrestigePopupRewardsTabBehaviour::Init(Shared<MilestoneData> globalProgress, Shared<PrestigeData> prestigeData) {
  _milestone = std::move(globalProgress);
  _prestigeData = std::move(prestigeData);
  RegisterEvent<&PrestigePopupRewardsTabBehaviour::OnMilestoneCollected>();
  DispatchNotification();
}

void PrestigePopupRewardsTabBehaviour::Show() {
  if (!_milestone) return;
  ScrollPanel->InitFromPrestige(_prestigeData);
  SetDescription();
}

void PrestigePopupRewardsTabBehaviour::Close() {
  UnregisterEvent<&PrestigePopupRewardsTabBehaviour::OnMilestoneCollected>();
}

// Looks at all tracks of the season, not just the one of this tab. A season without tracks counts
// as all claimed, because all_of is true for an empty list.
void PrestigePopupRewardsTabBehaviour::SetDescription() const {
  const PrestigeDefinition& season = *_prestigeData->Definition;
  const bool isAllClaimed =
      std::ranges::all_of(Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(season.MilestoneIds()),
                          [](const Shared<MilestoneData>& track) { return track->IsAllRewardsClaimed(); });
  DescriptionText->Value = LocalizationProvider::Translate(
      isAllClaimed ? AllClaimedDescriptionKey : season.PresentationData()->HelpEventPassLocaKey);
}

int PrestigePopupRewardsTabBehaviour::EvaluateNotification() const {
  // A track of type Event adds nothing to this badge.
  if (!_milestone || _milestone->Definition->Type() == MilestoneType::Event) return 0;
  return Context()->GetModel<IMilestoneModel>()->GetUnclaimedMilestonesCount(_milestone->Id());
}

void PrestigePopupRewardsTabBehaviour::OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent& event) {
  // The event may come without a track, which has to be ruled out before its id is read.
  if (event.MilestoneData && IsMatchingMilestone(event.MilestoneData->Id())) DispatchNotification();
}

void PrestigePremiumPassTabBehaviour::Init(Shared<MilestoneData> premiumProgress, Shared<MilestoneData> freeProgress,
                                           Shared<PrestigeData> data) {
  // Has to come before the move below, which replaces the track it compares with.
  if (premiumProgress != _premiumProgress) Animator->Forget();
  _premiumProgress = std::move(premiumProgress);
  _freeProgress = std::move(freeProgress);
  _data = std::move(data);
  RegisterEvent<&PrestigePremiumPassTabBehaviour::OnMilestoneCollected>();
  DispatchNotification();
}

void PrestigePremiumPassTabBehaviour::Show() {
  if (!HasContent()) return;
  RegisterEvent<&PrestigePremiumPassTabBehaviour::OnContentUnlocked>();
  // The panel looks up the pass row itself, and the left panel gets that same row, so both sides
  // show one track.
  const Shared<MilestoneData> premium = ScrollPanel->InitFromPrestige(_data);
  Animator->TryPlayUnlockAnimationOnInit(LeftPanel->Init(_freeProgress, premium, false, true));
}

void PrestigePremiumPassTabBehaviour::Hide() { UnregisterEvent<&PrestigePremiumPassTabBehaviour::OnContentUnlocked>(); }

void PrestigePremiumPassTabBehaviour::Close() {
  UnregisterEvent<&PrestigePremiumPassTabBehaviour::OnMilestoneCollected>();
}

void PrestigePremiumPassTabBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (!EventPassAnimatorBehaviour::IsPass(event.UnlockId)) return;
  // Forget comes before Show, which already tells the animator about the new state.
  Animator->Forget();
  Show();
  if (Object().IsActive()) Animator->PlayUnlockAnimation();
}

// Adds up both rows, so 2 waiting in one and 3 in the other give 5. A missing row is passed over,
// and so is a community track.
int PrestigePremiumPassTabBehaviour::EvaluateNotification() const {
  int count = 0;
  for (const Shared<MilestoneData>& track : {_premiumProgress, _freeProgress}) {
    if (track && track->Definition->Type() != MilestoneType::Community)
      count += Context()->GetModel<IMilestoneModel>()->GetUnclaimedMilestonesCount(track->Id());
  }
  return count;
}

// Type is a set of bits: 1 counts milestones only, 2 the leader board only, and 3 the sum of both.
// A part that is not asked for adds 0.
void PrestigeRewardNotificationBadgeBehaviour::EvaluateBehaviour() {
  SetNumber(((Type & CompetitionRewards) != 0 ? CountClaimablePrestigeLeaderBoardRewards() : 0) +
            ((Type & MilestoneRewards) != 0 ? CountPrestigeMilestoneRewards() : 0));
}

int PrestigeRewardNotificationBadgeBehaviour::CountPrestigeMilestoneRewards() const {
  return Context()->GetModel<IPrestigeModel>()->CountPrestigeMilestoneRewards(PrestigeType);
}

int PrestigeRewardNotificationBadgeBehaviour::CountClaimablePrestigeLeaderBoardRewards() const {
  return Context()->GetModel<IPrestigeModel>()->CountClaimablePrestigeLeaderBoardRewards();
}

// Each collected milestone makes the badge count afresh instead of taking one off.
void PrestigeRewardNotificationBadgeBehaviour::OnRegisterEvents() {
  RegisterEvent<&PrestigeRewardNotificationBadgeBehaviour::OnMilestoneCollected>();
}

void PrestigeRewardNotificationBadgeBehaviour::OnUnregisterEvents() {
  UnregisterEvent<&PrestigeRewardNotificationBadgeBehaviour::OnMilestoneCollected>();
}
