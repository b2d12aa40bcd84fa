/*
 * Shows a badge of 1 or 0 from one static check, which code without a badge instance can ask as
 * well. Events run the check again, and nothing is cached.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "model/city/PopulationModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/badges/NotificationCountBehaviourBase.h"

/// Says that the player can afford the warehouse's next level.
class WarehouseUpgradeNotificationBehaviour : public NotificationCountBehaviourBase {
 public:
  static bool ShouldShow(const PresentationContext& context);
  void EvaluateBehaviour() override { SetNumber(ShouldShow(*Context()) ? 1 : 0); }

 private:
  // Keep the handler list equal to that of OnUnregisterEvents; a handler missing there would stay
  // subscribed.
  void OnRegisterEvents() override;
  void OnUnregisterEvents() override;
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&) { EvaluateBehaviour(); }
  void OnWarehouseChanged(const WarehouseModel::OnWarehouseChanged&) { EvaluateBehaviour(); }
  void OnPopulationChanged(const PopulationModel::OnPopulationIncreaseChanged&) { EvaluateBehaviour(); }

  BOOST_DESCRIBE_CLASS(WarehouseUpgradeNotificationBehaviour, (NotificationCountBehaviourBase), (), (), ())
};
