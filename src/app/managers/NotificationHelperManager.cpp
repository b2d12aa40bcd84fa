/*
 * Creates the notification helpers in LateInit and owns them until Dispose, which disposes of each
 * one before the list destroys them.
 */
#include "app/managers/NotificationHelperManager.h"

#include "app/badges/NotificationHelpers.h"

NotificationHelperManager::NotificationHelperManager(PresentationContext& context) : Manager(context) {}
// Defined here, where the full helper class is included, because unique_ptr needs the complete
// type to delete it.
NotificationHelperManager::~NotificationHelperManager() = default;

// The fold over the comma operator runs from left to right, so helpers are created, and later
// disposed of, in the order of the template arguments.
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
  for (const std::unique_ptr<NotificationHelper>& helper : _helpers) helper->Dispose();
  _helpers.clear();
}
