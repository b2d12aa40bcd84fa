#pragma once
#include "app/badges/NotificationHelper.h"

class ICityLoopModel;

/// What is new in the city's shop and in the inventory.
class CityShopNotificationHelper final : public NotificationHelper {
 public:
  explicit CityShopNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  void UpdateGrowingCity(const ICityLoopModel& city);
};
