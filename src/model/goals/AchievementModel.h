#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/AchievementDefinition.h"
#include "model/values/RewardVO.h"
#include "utils/maths/Wrapping.h"

struct AchievementSessionData {
  std::string AchievementId;
  std::int32_t Level = 0;     ///< levels collected
  std::int32_t Progress = 0;  ///< counted by the server, over all levels
};
BOOST_DESCRIBE_STRUCT(AchievementSessionData, (), (AchievementId, Level, Progress))

struct AchievementData {
  Shared<AchievementSessionData> SessionData;
  Row<AchievementDefinition> Definition;

  const std::string& Id() const { return Definition->Id; }
  std::int32_t Level() const { return SessionData->Level; }
  std::int32_t Progress() const { return SessionData->Progress; }
  std::int32_t MaxLevel() const { return Definition->MaxLevel(); }
  /// Of the level to collect next.
  std::int32_t NextLevelProgress() const { return Definition->GetProgressForLevel(WrappingAdd(SessionData->Level, 1)); }
  RewardVO Reward() const { return Definition->GetRewardForLevel(SessionData->Level); }
  float GetProgressPercentage() const;
  bool IsCompleted() const { return SessionData->Level == Definition->MaxLevel(); }
  bool IsCollectable() const { return !IsCompleted() && SessionData->Progress >= NextLevelProgress(); }
};

class IAchievementModel : public IReadOnlyModel {
 public:
  using List = std::vector<Shared<AchievementData>>;
  virtual bool IsActive() const = 0;
  /// The open ones that this level shows, the furthest first; then the completed ones.
  virtual List GetSortedAchievements(std::int32_t playerLevel) const = 0;
  virtual std::int32_t GetCollectableAchievementsCount(std::int32_t playerLevel) const = 0;
  virtual std::int32_t CountFinishedAchievements() const = 0;
};

/// Achievements with their ladders of levels; the player collects one level at a time.
class AchievementModel final : public ModelOf<std::vector<Shared<AchievementSessionData>>>, public IAchievementModel {
 public:
  struct IAchievementChangeEvent : IEvent {
    std::string AchievementId;
    using Groups = EventGroup<IAchievementChangeEvent, IEvent>;
  };
  struct OnAchievementRewardCollectedEvent : IAchievementChangeEvent {
    Shared<AchievementData> Achievement;
    RewardVO Reward;
  };
  struct OnAchievementUpdatedEvent : IAchievementChangeEvent {};

  void Init() override;
  Shared<AchievementData> GetAchievementById(const std::string& id) const;
  /// Goes up a level; the commands grant the reward.
  void CollectReward(const std::string& id, bool isVideoReward);
  /// The server's count holds. Levels that were collected since it was sent stay collected.
  void UpdateAchievement(const Shared<AchievementSessionData>& session);

  bool IsActive() const override { return true; }
  List GetSortedAchievements(std::int32_t playerLevel) const override;
  std::int32_t GetCollectableAchievementsCount(std::int32_t playerLevel) const override;
  std::int32_t CountFinishedAchievements() const override;

 private:
  List _achievements;
};

struct CollectAchievementRewardInput {
  std::string AchievementId;
};
BOOST_DESCRIBE_STRUCT(CollectAchievementRewardInput, (), (AchievementId))

struct CollectAchievementRewardWithVideoInput {
  std::string AchievementId;
};
BOOST_DESCRIBE_STRUCT(CollectAchievementRewardWithVideoInput, (), (AchievementId))
