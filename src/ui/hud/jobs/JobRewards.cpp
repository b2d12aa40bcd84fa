/*
 * Opens the reward popup for a job and fills it in the same call; an empty reward opens nothing,
 * so the player gets no blank popup.
 */
#include "ui/hud/jobs/JobRewards.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/rewards/RewardReceivedPopup.h"

void JobRewards::ShowReceived(const JobData& job) {
  if (job.Reward().IsEmpty()) return;
  PopupManager& popups = *RewardReceivedPopup::Context()->PopupManager;
  popups.Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI377"), job.Reward());
}
