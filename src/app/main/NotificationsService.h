#pragma once
#include "engine/core/Ref.h"
#include "engine/time/DateTime.h"

namespace engine {
class LocalNotifications;
}
class IGameModelContext;

/// Calls the player back: what the device shows while the game is in the background. The game data tells the texts and
/// the delays, the models tell when there is something to do.
class NotificationsService : public engine::Lived {
 public:
  /// Also the key of the notification's row, and its id at the device.
  enum NotificationId : std::int32_t {
    FreeContainer = 1,
    DailyReward = 2,
    StoryContract = 3,
    IdleTrains = 4,
    IdleFactories = 5,
    Inactive24H = 6,
    Inactive72H = 7,
    ShipArrived = 8
  };
  static constexpr std::int32_t DailyFreeContainerId = 1;

  explicit NotificationsService(const IGameModelContext& gameModel);

  /// Nothing is scheduled before; later calls do nothing.
  void Initialize();
  void Schedule();
  void CancelAll();

 private:
  void SetFreeContainerNotification();
  void SetDailyRewardNotification();
  void ScheduleDailyReward(bool isClaimable, bool isClaimed, DateTime availableFrom);
  void SetStoryContractorNotification();
  void SetIdleTrainsNotification();
  void SetIdleFactoriesNotification();
  void Set24HInactivityNotification();
  void Set72HInactivityNotification();
  void SetShipArrivedNotification();

  /// From the server's clock to the device's.
  DateTime GetClientTime(DateTime serverTime) const;
  void ScheduleNotification(NotificationId id, DateTime scheduledTime) {
    ScheduleNotification(id, scheduledTime, scheduledTime);
  }
  /// One that repeats may start its rhythm later than it is shown first.
  void ScheduleNotification(NotificationId id, DateTime scheduledTime, DateTime repeatFromTime);

  const IGameModelContext& _gameModel;
  engine::LocalNotifications& _scheduler;
  DateTime _now;  ///< the device's clock, the same for all that are scheduled together
};
