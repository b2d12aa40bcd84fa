/*
 * Shows the premium and free tracks of a season and plays the unlock animation of the pass.
 * Milestone events are followed from Init to Close for the notification, unlock events from Show
 * to Hide for the redraw.
 */
#include "ui/popups/profile/prestige/PrestigePremiumPassTabBehaviour.h"

#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassLeftPanelBehaviour.h"

void PrestigePremiumPassTabBehaviour::Init(Shared<MilestoneData> premiumProgress, Shared<MilestoneData> freeProgress,
                                           Shared<PrestigeData> data) {
  // Compared before the move below replaces the old track; the same track again does not reset the
  // animator.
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
  // Has to run before the left panel is set up, which takes the premium track it returns.
  const Shared<MilestoneData> premium = ScrollPanel->InitFromPrestige(_data);
  Animator->TryPlayUnlockAnimationOnInit(LeftPanel->Init(_freeProgress, premium, {.IsPrestige = true}));
}

void PrestigePremiumPassTabBehaviour::Hide() { UnregisterEvent<&PrestigePremiumPassTabBehaviour::OnContentUnlocked>(); }

void PrestigePremiumPassTabBehaviour::Close() {
  UnregisterEvent<&PrestigePremiumPassTabBehaviour::OnMilestoneCollected>();
}

void PrestigePremiumPassTabBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (!EventPassAnimatorBehaviour::IsPass(event.UnlockId)) return;
  Animator->Forget();
  // The panels are refreshed first, so the animation plays over the new state.
  Show();
  if (Object().IsActive()) Animator->PlayUnlockAnimation();
}

int PrestigePremiumPassTabBehaviour::EvaluateNotification() const {
  int count = 0;
  // With 2 unclaimed on the premium track and 3 on the free one this gives 5; a missing or
  // community track adds nothing.
  for (const Shared<MilestoneData>& track : {_premiumProgress, _freeProgress}) {
    if (track && track->Definition->Type() != MilestoneType::Community)
      count += Context()->GetModel<IMilestoneModel>()->GetUnclaimedMilestonesCount(track->Id());
  }
  return count;
}
