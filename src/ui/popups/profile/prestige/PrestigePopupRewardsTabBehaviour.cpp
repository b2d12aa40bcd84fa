/*
 * Shows the reward track of a season and its help text. Init stores the track and the season and
 * listens for collected milestones until Close, so the notification can follow claims while the
 * tab is hidden. Without a track Show does nothing and the notification is zero.
 */
#include "ui/popups/profile/prestige/PrestigePopupRewardsTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/profile/prestige/PrestigeInfoButtonBehaviour.h"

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

void PrestigePopupRewardsTabBehaviour::SetDescription() const {
  DescriptionText->Value = LocalizationProvider::Translate(
      PrestigeInfoButtonBehaviour::DescriptionKey(*_prestigeData, AllClaimedDescriptionKey));
}

int PrestigePopupRewardsTabBehaviour::EvaluateNotification() const {
  // An event track reports nothing here, however many rewards are unclaimed.
  if (!_milestone || _milestone->Definition->Type() == MilestoneType::Event) return 0;
  return Context()->GetModel<IMilestoneModel>()->GetUnclaimedMilestonesCount(_milestone->Id());
}

void PrestigePopupRewardsTabBehaviour::OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent& event) {
  // Events without data or about another track are ignored.
  if (event.MilestoneData && IsMatchingMilestone(event.MilestoneData->Id())) DispatchNotification();
}
