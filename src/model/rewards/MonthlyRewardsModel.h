#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

struct MonthlyRewardSessionData {
  bool Claimable = false;  ///< not once days were missed: then the player goes on, after a video, or begins again
  DateTime LastClaimedAt;
  DateTime ExpireAt;       ///< of the current day
  DateTime AvailableFrom;  ///< likewise
  DateTime WillRestartAt;  ///< the end of the month
  std::int32_t Day = 0;    ///< the place of its reward, from 0
  std::vector<RewardVO> Rewards;
};
BOOST_DESCRIBE_STRUCT(MonthlyRewardSessionData, (),
                      (Claimable, LastClaimedAt, ExpireAt, AvailableFrom, WillRestartAt, Day, Rewards))

struct MonthlyRewardsData {
  Shared<MonthlyRewardSessionData> SessionData;

  std::int32_t CurrentDayProgress() const { return SessionData->Day; }
  DateTime NextAvailableReward() const { return SessionData->AvailableFrom; }
  const std::vector<RewardVO>& Reward() const { return SessionData->Rewards; }
  DateTime ExpireAt() const { return SessionData->ExpireAt; }
  bool IsAvailable(DateTime time) const { return time > SessionData->AvailableFrom; }
  TimeSpan GetTimeUntilEndOfMonth(DateTime time) const { return SessionData->WillRestartAt - time; }
  bool IsTodayRewardExpired(DateTime time) const { return ShouldResetProgress() && time >= SessionData->ExpireAt; }
  const RewardVO& GetTodayReward() const { return Reward().at(static_cast<std::size_t>(SessionData->Day)); }
  std::int32_t GetAllDaysInMonth() const { return static_cast<std::int32_t>(Reward().size()); }
  bool ShouldResetProgress() const { return !SessionData->Claimable; }
};

class IMonthlyRewardsModel : public IReadOnlyModel {
 public:
  virtual MonthlyRewardsData GetMonthlyRewardData() const = 0;
  virtual std::int32_t GetCurrentDay() const = 0;
};

/// A reward for each day of the month. Only the server moves the track on; until then a claimed day looks as before.
class MonthlyRewardsModel : public ModelOf<MonthlyRewardSessionData>, public IMonthlyRewardsModel {
 public:
  struct OnMonthlyRewardClaimed : IEvent {};
  struct OnMonthlyRewardsChanged : IEvent {};

  void Init() override {}
  void ClaimReward() { Context().Trigger(OnMonthlyRewardClaimed{}); }
  void Update(const Shared<MonthlyRewardSessionData>& session);

  MonthlyRewardsData GetMonthlyRewardData() const override { return {Data}; }
  std::int32_t GetCurrentDay() const override { return Data->Day; }
};

struct ClaimMonthlyRewardInput {};
BOOST_DESCRIBE_STRUCT(ClaimMonthlyRewardInput, (), ())

struct ClaimMonthlyRewardWithVideoInput {
  DateTime VideoStartedAt;  ///< for the server
};
BOOST_DESCRIBE_STRUCT(ClaimMonthlyRewardWithVideoInput, (), (VideoStartedAt))

struct ContinueMonthlyRewardInput {};
BOOST_DESCRIBE_STRUCT(ContinueMonthlyRewardInput, (), ())

struct ResetMonthlyRewardInput {};
BOOST_DESCRIBE_STRUCT(ResetMonthlyRewardInput, (), ())
