#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

struct DailyRewardSessionData {
  DateTime AvailableFrom;
  DateTime ExpireAt;
  std::vector<RewardVO> Rewards;
  std::int32_t PoolId = 0;  ///< daily_reward tells how the train that brings the reward looks
  std::int32_t Day = 0;     ///< the place of today's reward, from 0
};
BOOST_DESCRIBE_STRUCT(DailyRewardSessionData, (), (AvailableFrom, ExpireAt, Rewards, PoolId, Day))

struct DailyRewardData {
  Shared<DailyRewardSessionData> SessionData;  ///< may be none

  /// The player can claim it now.
  bool IsValid(DateTime time) const {
    return SessionData && SessionData->AvailableFrom < time && time < SessionData->ExpireAt;
  }
  bool IsExpired(DateTime time) const {
    return !SessionData || SessionData->ExpireAt < time || WasClaimedInThisSession();
  }
  bool WasClaimedInThisSession() const { return SessionData && SessionData->ExpireAt == SessionData->AvailableFrom; }
  void SetExpired() { SessionData->ExpireAt = SessionData->AvailableFrom; }
};

class IDailyRewardModel : public IReadOnlyModel {
 public:
  virtual const DailyRewardData& GetData() const = 0;
};

/// One reward a day. The next one comes with the next start.
class DailyRewardModel : public ModelOf<DailyRewardSessionData>, public IDailyRewardModel {
 public:
  struct OnDailyRewardClaimed : IEvent {};

  void Init() override { _dailyReward.SessionData = Data; }
  void Claim();
  const DailyRewardData& GetData() const override { return _dailyReward; }

 private:
  DailyRewardData _dailyReward;
};

struct ClaimDailyRewardInput {};
BOOST_DESCRIBE_STRUCT(ClaimDailyRewardInput, (), ())

struct ClaimDailyRewardWithVideoInput {
  DateTime VideoStartedAt;
  std::string VideoReference = "TBA";
};
BOOST_DESCRIBE_STRUCT(ClaimDailyRewardWithVideoInput, (), (VideoStartedAt, VideoReference))
