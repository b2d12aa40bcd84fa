/*
 * Shows a track with a single row and claims its rewards under a further condition. Init keeps the
 * track, converts it into columns and leaves the drawing to ShowTrack of the base. OnClaim asks
 * the model first whether the player may collect, and only then goes on to ExecuteClaim.
 */
#include "ui/popups/events/track/GlobalRewardsScrollablePanelBehaviour.h"

#include "app/badges/NotificationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/track/EventPassDataConverter.h"

void GlobalRewardsScrollablePanelBehaviour::Init(Shared<MilestoneData> globalProgress,
                                                 engine::Delegate<> returnToPopupCallback) {
  _globalProgress = std::move(globalProgress);
  _returnToPopupCallback = std::move(returnToPopupCallback);
  const std::int32_t progress = DebugProgress >= 1 ? DebugProgress : _globalProgress->Progress();
  const GlobalRewardsDataConverter converter(*Context(), RewardClick());
  ShowTrack(converter.ConvertToGroupData(progress, *_globalProgress), progress, _globalProgress->Id(),
            _globalProgress->GetMilestoneArticle());
}

const char* GlobalRewardsScrollablePanelBehaviour::GetAssignedEventPopupTab() const {
  return EventPopupTabs::GlobalRewards;
}

void GlobalRewardsScrollablePanelBehaviour::OnClaim(const Row<MilestoneRewardDefinition>& reward) {
  const IMilestoneModel& milestones = *Context()->GetModel<IMilestoneModel>();
  std::int32_t requiredAmount = 0;
  // The call also fills requiredAmount, which only the refusal below needs for its text. A claim
  // from here is never doubled and carries no video time, hence MinValue and false.
  if (milestones.IsMilestoneCollectAllowed(*milestones.GetMilestoneById(reward->MilestoneId), requiredAmount))
    return ExecuteClaim(*reward, DateTime::MinValue(), false);
  Context()->NotificationManager->ShowFloatingText(LocalizationProvider::Translate("GUI627", requiredAmount), 2);
}
