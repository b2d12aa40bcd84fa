/*
 * Declares the helpers that keep the numbers on badges up to date, one class for each area such as
 * jobs, depot, shop or quest log. They share one shape: the constructor takes the presentation
 * context, and UpdateModel is the entry point for a refresh. In the prestige, quest log and shop
 * helpers the constructor chooses the events that trigger a refresh and ends with a first
 * UpdateModel, so their badges are filled before an event arrives.
 */
#pragma once
#include "app/badges/NotificationHelper.h"
#include "model/shop/ShopModel.h"

class JobNotificationHelper final : public NotificationHelper {
 public:
  explicit JobNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  std::int32_t CountNewJobs() const;
  std::int32_t CountFinishedJobs() const;
};

class DepotNotificationHelper final : public NotificationHelper {
 public:
  explicit DepotNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

/// Also counts once more when the competition of the start is over.
class CompetitionNotificationHelper final : public NotificationHelper {
 public:
  explicit CompetitionNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  void ScheduleAfterCompetitionEnds();
};

/// A visit clears the badges of a category until the next level.
class ShopNotificationHelper final : public NotificationHelper {
 public:
  explicit ShopNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  // Sets the badges whose identifiers are fixed, whatever offers the shop holds.
  void InitConstantIdentifiers(const IShopModel& shop) const;
  // Sets a badge for each purchasable offer; one that was seen before stays at 0.
  void SetPurchasableIdentifiers(const IShopModel& shop) const;
  // A visit has its own path beside UpdateModel, since it needs the category id from the event.
  void OnCategoryVisited(const ShopModel::OnShopCategoryVisitedEvent& event) {
    SeenSpecialIdentifier(event.CategoryId);
  }
  // Casts the id to ShopCategory, so it has to be a number of that enum.
  void SeenSpecialIdentifier(std::int32_t tabbedButtonId) const;
};

class AchievementNotificationHelper final : public NotificationHelper {
 public:
  explicit AchievementNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

class PrestigeNotificationHelper final : public NotificationHelper {
 public:
  explicit PrestigeNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

class MessageNotificationHelper final : public NotificationHelper {
 public:
  explicit MessageNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

class CityShopNotificationHelper final : public NotificationHelper {
 public:
  explicit CityShopNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

class LocalMapNotificationHelper final : public NotificationHelper {
 public:
  explicit LocalMapNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

/// Its badges are kept for each event, merged with the event's id.
class EventNotificationHelper final : public NotificationHelper {
 public:
  explicit EventNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};

/// For the region that is shown when a progression changes.
class QuestLogNotificationHelper final : public NotificationHelper {
 public:
  explicit QuestLogNotificationHelper(PresentationContext& context);
  void UpdateModel() override;

 private:
  // Gives 0 unless the local map is the active screen.
  std::int32_t CountClaimableProgressionRewards() const;
};
