/*
 * Plans the notifications the device shows while the player is away. Schedule reads the device's
 * clock once, and each of the Set methods then asks a model when something will be ready and hands
 * that time to ScheduleNotification. There the row from the game data decides whether the
 * notification is shown at all, how early it may come and whether it repeats. Initialize has to
 * come first, as Schedule and CancelAll do nothing before it.
 */
#include "app/main/NotificationsService.h"

#include "backend/localization/LocalizationProvider.h"
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/NotificationDefinition.h"
#include "model/factories/FactoryModel.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/DailyRewardModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/ships/ShipModel.h"
#include "model/shop/ShopModel.h"
#include "model/trains/TrainModel.h"

namespace {

/// The first showing of a notification that repeats from a later time on.
constexpr std::int32_t OnceIdOffset = 1000;

void LogClick(const engine::LocalNotification& notification) {
  Log::Debug("Notification clicked! id=" + std::to_string(notification.Id) + " title=" + notification.Title);
}

}  // namespace

NotificationsService::NotificationsService(const IGameModelContext& gameModel)
    : _gameModel(gameModel), _scheduler(*engine::Engine::Get().GetPhone().Notifications) {}

void NotificationsService::Initialize() {
  if (_scheduler.IsInitialized()) return;
  _scheduler.Initialize();
  _scheduler.Clicked.Add(&LogClick);
  // Drops what an earlier run has left at the device.
  _scheduler.CancelAll();
}

void NotificationsService::CancelAll() {
  if (_scheduler.IsInitialized()) _scheduler.CancelAll();
}

void NotificationsService::Schedule() {
  if (!_scheduler.IsInitialized()) return;
  // Read before the calls below, since they all measure from it.
  _now = DateTime::UtcNow();
  SetFreeContainerNotification();
  SetDailyRewardNotification();
  SetStoryContractorNotification();
  SetIdleTrainsNotification();
  SetIdleFactoriesNotification();
  Set24HInactivityNotification();
  Set72HInactivityNotification();
  SetShipArrivedNotification();
}

DateTime NotificationsService::GetClientTime(DateTime serverTime) const {
  // Adds the difference between the two clocks. With the device at 12:05 and the server at 12:00,
  // a job that ends at 13:00 on the server ends at 13:05 here.
  return serverTime + (_now - _gameModel.ServerTime());
}

// Takes times of the device's clock; a server time has to go through GetClientTime first. A
// missing row is logged and a disabled one is passed over silently, and in both cases nothing is
// scheduled.
void NotificationsService::ScheduleNotification(NotificationId id, DateTime scheduledTime, DateTime repeatFromTime) {
  const auto definition = _gameModel.Definitions().Find<NotificationDefinition>(id);
  if (!definition) return Log::Warning("Missing notification definition! id=" + std::to_string(id));
  if (!definition->Enabled) return;
  // The delay is a lower limit, not an addition. With 60 minutes and _now at 12:00, a time of
  // 12:20 becomes 13:00, while 15:00 stays as it is.
  const DateTime earliest = _now.AddMinutes(definition->TimeFromPlayerLastAction);
  if (scheduledTime < earliest) {
    Log::Debug("Notification schedule time modified! scheduleTime=" + earliest.ToText());
    scheduledTime = earliest;
  }
  engine::LocalNotification notification{.Id = id,
                                         .Title = LocalizationProvider::Translate(definition->Title),
                                         .Text = LocalizationProvider::Translate(definition->Text),
                                         .Profile = definition->Profile,
                                         .Time = scheduledTime};
  // The device gets two entries: one for the first showing and one for the rhythm. A repeating
  // DailyReward that is due now goes out once with id 1002, and id 2 starts the next morning. If
  // the delay has already pushed the first showing to repeatFromTime or beyond, a single entry
  // does for both.
  if (definition->RepeatInterval != 0 && repeatFromTime > scheduledTime) {
    engine::LocalNotification once = notification;
    once.Id += OnceIdOffset;
    _scheduler.Schedule(std::move(once));
    notification.Time = repeatFromTime;
  }
  // The interval is in minutes: 1440 becomes 86400 seconds, and 0 means no repetition. The 64-bit
  // factor keeps a large interval from overflowing.
  notification.RepeatSeconds = std::int64_t{60} * definition->RepeatInterval;
  _scheduler.Schedule(std::move(notification));
}

void NotificationsService::SetFreeContainerNotification() {
  // A remaining time is a span and holds on either clock, so it is added to _now without
  // conversion.
  const DateTime time = _now + _gameModel.GetReadOnly<IShopModel>()->GetRemainingTimeToOfferContainerAvailable(
                                   DailyFreeContainerId, _gameModel.ServerTime());
  Log::Debug("SetFreeContainerNotification time=" + time.ToText());
  ScheduleNotification(FreeContainer, time);
}

void NotificationsService::SetDailyRewardNotification() {
  const auto monthly = _gameModel.GetReadOnly<IMonthlyRewardsModel>();
  if (monthly->AreEnabled()) {
    const MonthlyRewardsData reward = monthly->GetMonthlyRewardData();
    // Without session data there is nothing to count from, and no reminder is set.
    if (reward.SessionData)
      ScheduleDailyReward(reward.IsRewardWaiting(_gameModel.ServerTime()), reward.IsTodayClaimed,
                          reward.NextAvailableReward());
  } else {
    const DailyRewardData& reward = _gameModel.GetReadOnly<IDailyRewardModel>()->GetData();
    if (reward.SessionData)
      ScheduleDailyReward(reward.IsValid(_gameModel.ServerTime()), reward.WasClaimedInThisSession(),
                          reward.SessionData->AvailableFrom);
  }
}

void NotificationsService::ScheduleDailyReward(bool isClaimable, bool isClaimed, DateTime availableFrom) {
  // Today's is still there, or already taken: the next one comes tomorrow.
  const DateTime day = isClaimable ? _gameModel.ServerTime() : availableFrom;
  // Claimable on the 4th: shown as soon as the delay allows, then from 08:00 on the 5th. Neither
  // claimable nor claimed, with availableFrom on the 5th: first shown at 08:00 on the 5th.
  const DateTime morning = day.LocalDate(isClaimable || isClaimed ? 1 : 0).AddHours(8);
  if (isClaimable) {
    Log::Debug("SetDailyRewardNotification once time=" + _now.ToText() + " repeat=" + morning.ToText());
    ScheduleNotification(DailyReward, _now, morning);
  } else {
    Log::Debug("SetDailyRewardNotification repeat time=" + morning.ToText());
    ScheduleNotification(DailyReward, morning);
  }
}

void NotificationsService::SetStoryContractorNotification() {
  for (const Shared<JobData>& job : _gameModel.GetReadOnly<IJobModel>()->GetJobs()) {
    if (!job->JobType->HasLine || !job->IsFinished()) continue;
    const DateTime time = GetClientTime(job->CompleteTime());
    Log::Debug("SetStoryContractorNotification time=" + time.ToText());
    ScheduleNotification(StoryContract, time);
  }
}

void NotificationsService::SetIdleTrainsNotification() {
  const DateTime lastArrival = _gameModel.GetReadOnly<ITrainModel>()->GetLastTrainArrivalTime();
  // MinValue means that there is no arrival. Without this check ScheduleNotification would lift
  // that early time to the earliest one allowed, and the player would be called for nothing.
  if (lastArrival == DateTime::MinValue()) return;
  const DateTime time = GetClientTime(lastArrival);
  Log::Debug("SetIdleTrainsNotification time=" + time.ToText());
  ScheduleNotification(IdleTrains, time);
}

void NotificationsService::SetIdleFactoriesNotification() {
  const DateTime lastFinish = _gameModel.GetReadOnly<IFactoryModel>()->GetLastProductFinishedTime();
  // As with the trains, MinValue means that there is nothing to wait for.
  if (lastFinish == DateTime::MinValue()) return;
  const DateTime time = GetClientTime(lastFinish);
  Log::Debug("SetIdleFactoriesNotification time=" + time.ToText());
  ScheduleNotification(IdleFactories, time);
}

void NotificationsService::Set24HInactivityNotification() {
  Log::Debug("Set24HInactivityNotification");
  // The wait comes from the game data alone: _now is always lifted by the row's delay, so 1440
  // minutes there make the 24 hours.
  ScheduleNotification(Inactive24H, _now);
}

void NotificationsService::Set72HInactivityNotification() {
  Log::Debug("Set72HInactivityNotification");
  // Works in the same way, with 4320 minutes for 72 hours.
  ScheduleNotification(Inactive72H, _now);
}

void NotificationsService::SetShipArrivedNotification() {
  const Shared<ShipData> ship = _gameModel.GetReadOnly<IShipModel>()->GetShipWithEarliestArrival();
  if (!ship) return;
  // A span again, taken at the server's time and counted from the device's.
  const DateTime time = _now + ship->ArrivalInTime(_gameModel.ServerTime());
  Log::Debug("SetShipArrivedNotification time=" + time.ToText());
  ScheduleNotification(ShipArrived, time);
}
