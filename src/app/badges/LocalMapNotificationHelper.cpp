/*
 * Shows whether there is a region the player has not visited, asked when made and again after a
 * level-up or a visit to a region.
 */
#include "app/badges/LocalMapNotificationHelper.h"

#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/badges/NotificationConstants.h"

LocalMapNotificationHelper::LocalMapNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerModel::OnPlayerLevelUpEvent, RegionModel::OnRegionVisited>();
  UpdateModel();
}

void LocalMapNotificationHelper::UpdateModel() {
  Set(NotificationConstants::NewRegion, Model<IRegionModel>()->IsThereAnyNotVisitedRegion());
}
