/*
 * Shows how many vehicles can be upgraded, counted when made and again after an upgrade or a
 * change of any article in the warehouse.
 */
#include "app/badges/DepotNotificationHelper.h"

#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/badges/NotificationConstants.h"

DepotNotificationHelper::DepotNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<TrainModel::OnTrainUpgraded, WarehouseModel::OnArticleChanged>();
  UpdateModel();
}

void DepotNotificationHelper::UpdateModel() {
  Set(NotificationConstants::UpgradableShips, Model<ITrainModel>()->CountUpgradableShips());
}
