/*
 * Sorts the milestone tracks of a season into a free and a premium one and fills the panel with
 * one or both. InitFromPrestige has to run first, as ReInit and ReopenRewards work from the fields
 * it sets.
 */
#include "ui/popups/profile/prestige/PrestigeRewardsScrollablePanelBehaviour.h"

#include "app/screens/PopupManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"

Shared<MilestoneData> PrestigeRewardsScrollablePanelBehaviour::InitFromPrestige(Shared<PrestigeData> data) {
  _data = std::move(data);
  // Cleared first, or a season without a pass would keep the premium track of the season before
  // it.
  _premiumProgress = _freeProgress = nullptr;
  // An UnlockedById of 0 makes a track free, 1 or more makes it premium. If two tracks are of one
  // kind, the later one wins.
  for (const auto& track :
       Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(_data->Definition->MilestoneIds()))
    (track->Definition->UnlockedById < 1 ? _freeProgress : _premiumProgress) = track;
  // A premium track alone is not enough: without a free one nothing is built and the caller gets
  // null.
  if (!_freeProgress) {
    Log::Error("No progress found for prestige");
    return {};
  }
  ReInit();
  return _premiumProgress;
}

void PrestigeRewardsScrollablePanelBehaviour::ReInit() {
  const auto reopen = engine::Bind<&PrestigeRewardsScrollablePanelBehaviour::ReopenRewards>(this);
  if (_premiumProgress) return Init(_premiumProgress, _freeProgress, reopen);
  Init(_freeProgress, reopen);
}

void PrestigeRewardsScrollablePanelBehaviour::ReopenRewards() const {
  // WayBack returns a callable, which the second pair of brackets runs before the popup is shown
  // again with the same season.
  Context()->ScreenNavigatorManager->WayBack()();
  Context()->PopupManager->Show<PrestigePopupBehaviour>()->Init(_data);
}
