/*
 * Shows how many progression rewards can be claimed in the region of the open local map.
 * Progression events lead to UpdateModel, which takes the region from the active screen and the
 * count from the region model.
 */
#include "app/badges/QuestLogNotificationHelper.h"

#include "app/screens/ScreenManager.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/badges/NotificationConstants.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

QuestLogNotificationHelper::QuestLogNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  // A change of screen is not among these events, so the count follows it only with the next
  // refresh.
  RefreshOn<RegionModel::OnRegionProgressionCreated, RegionModel::OnRegionProgressionUpdated>();
  UpdateModel();
}

void QuestLogNotificationHelper::UpdateModel() {
  Set(NotificationConstants::QuestLogProgression, CountClaimableProgressionRewards());
}

std::int32_t QuestLogNotificationHelper::CountClaimableProgressionRewards() const {
  const ScreenManager& screens = *Context().ScreenManager;
  // The behaviour is tested first, so ActiveScreen is asked only while there is one.
  if (!screens.ActiveBehaviour || screens.ActiveScreen() != ScreenEnum::LocalMap) return 0;
  const engine::Ref<LocalMapWorldScreenBehaviour> map = screens.GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  return map ? Model<IRegionModel>()->GetClaimableProgressionRewards(map->ActiveRegionId()) : 0;
}
