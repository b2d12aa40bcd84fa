/*
 * Declares the helper for the shop's badges, with one path that refreshes the counts and another
 * that reacts to a visited category.
 */
#pragma once
#include "app/badges/NotificationHelper.h"
#include "model/shop/ShopModel.h"

/// A visit clears the badges of a category.
class ShopNotificationHelper final : public NotificationHelper {
 public:
  explicit ShopNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  void InitConstantIdentifiers(const IShopModel& shop) const;
  void SetPurchasableIdentifiers(const IShopModel& shop) const;
  void OnCategoryVisited(const ShopModel::OnShopCategoryVisitedEvent& event) {
    SeenSpecialIdentifier(event.CategoryId);
  }
  // The id is cast to ShopCategory, so it has to be a number of that enum.
  void SeenSpecialIdentifier(std::int32_t tabbedButtonId) const;
};
