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
  bool IsTodayClaimed = false;  ///< only the server moves the track on, and has not done so yet

  std::int32_t CurrentDayProgress() const { return SessionData->Day; }
  DateTime NextAvailableReward() const { return SessionData->AvailableFrom; }
  const std::vector<RewardVO>& Reward() const { return SessionData->Rewards; }
  DateTime ExpireAt() const { return SessionData->ExpireAt; }
  bool IsAvailable(DateTime time) const { return time > SessionData->AvailableFrom; }
  /// Also after missed days, when the player decides first how the month goes on.
  bool IsRewardWaiting(DateTime time) const {
    return SessionData && !IsTodayClaimed && IsAvailable(time) && CurrentDayProgress() < GetAllDaysInMonth() &&
           time < SessionData->WillRestartAt;
  }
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
  /// From a level on they come in place of the daily ones.
  virtual bool AreEnabled() const = 0;
};

/// A reward for each day of the month. Only the server moves the track on.
class MonthlyRewardsModel : public ModelOf<MonthlyRewardSessionData>, public IMonthlyRewardsModel {
 public:
  static constexpr std::int32_t MonthlyRewardsFeatureId = 24;

  struct OnMonthlyRewardClaimed : IEvent {};
  struct OnMonthlyRewardsChanged : IEvent {};

  void Init() override {}
  void ClaimReward();
  void Update(const Shared<MonthlyRewardSessionData>& session);

  MonthlyRewardsData GetMonthlyRewardData() const override { return {Data, Data && Data == _claimedTrack}; }
  std::int32_t GetCurrentDay() const override { return Data->Day; }
  bool AreEnabled() const override;

 private:
  Shared<MonthlyRewardSessionData> _claimedTrack;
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
