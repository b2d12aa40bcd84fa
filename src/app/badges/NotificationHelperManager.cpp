/*
 * Makes the badge helpers, keeps them and takes them down. Each helper counts in its constructor,
 * so creating them in LateInit already fills the badges.
 */
#include "app/badges/NotificationHelperManager.h"

#include "app/badges/AchievementNotificationHelper.h"
#include "app/badges/CityShopNotificationHelper.h"
#include "app/badges/CompetitionNotificationHelper.h"
#include "app/badges/DepotNotificationHelper.h"
#include "app/badges/EventNotificationHelper.h"
#include "app/badges/JobNotificationHelper.h"
#include "app/badges/LocalMapNotificationHelper.h"
#include "app/badges/MessageNotificationHelper.h"
#include "app/badges/PrestigeNotificationHelper.h"
#include "app/badges/QuestLogNotificationHelper.h"
#include "app/badges/ShopNotificationHelper.h"

NotificationHelperManager::NotificationHelperManager(PresentationContext& context) : Manager(context) {}
// Defined here because deleting the helpers needs their complete type, which the header only
// declares.
NotificationHelperManager::~NotificationHelperManager() = default;

// Makes one helper for each type named, in the order given.
template <class... Helper>
void NotificationHelperManager::Add() {
  (_helpers.push_back(std::make_unique<Helper>(Context())), ...);
}

void NotificationHelperManager::LateInit() {
  Add<JobNotificationHelper, DepotNotificationHelper, CompetitionNotificationHelper, ShopNotificationHelper,
      AchievementNotificationHelper, PrestigeNotificationHelper, MessageNotificationHelper, CityShopNotificationHelper,
      LocalMapNotificationHelper, EventNotificationHelper, QuestLogNotificationHelper>();
}

void NotificationHelperManager::Dispose() {
  // Handlers and timers hold plain pointers to the helpers, so they must be removed before clear
  // destroys the objects.
  for (const std::unique_ptr<NotificationHelper>& helper : _helpers) helper->Dispose();
  _helpers.clear();
}
