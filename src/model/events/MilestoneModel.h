#pragma once
#include <span>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/MilestoneRewardDefinition.h"
#include "model/values/ArticleVO.h"
#include "model/values/RewardVO.h"

class IShopModel;

struct MilestoneSessionData {
  std::int32_t MilestoneId = 0;
  std::int32_t MilestoneProgress = 0;     ///< of the article that the track collects; counted by the server
  std::int32_t LastClaimedMilestone = 0;  ///< levels collected
  DateTime NextFreeVideoReward;
  bool isFreeVideoRewardAvailable = false;
};
BOOST_DESCRIBE_STRUCT(MilestoneSessionData, (),
                      (MilestoneId, MilestoneProgress, LastClaimedMilestone, NextFreeVideoReward,
                       isFreeVideoRewardAvailable))

struct MilestonesSessionData {
  std::vector<Shared<MilestoneSessionData>> Milestones;
};
BOOST_DESCRIBE_STRUCT(MilestonesSessionData, (), (Milestones))

/// A track of rewards, each at a mark of the progress.
struct MilestoneData {
  Shared<MilestoneSessionData> SessionData;
  Row<MilestoneDefinition> Definition;
  std::vector<Row<MilestoneRewardDefinition>> RewardDefinitions;
  bool IsNextFreeVideoUnknown = false;  ///< until the server has answered the last one

  std::int32_t Id() const { return SessionData->MilestoneId; }
  std::int32_t Progress() const { return SessionData->MilestoneProgress; }
  std::int32_t RemainingProgress() const { return Definition->MaxProgress - Progress(); }
  /// Places in the rewards; -1 before the first.
  std::int32_t LastMilestoneClaimIndex() const { return SessionData->LastClaimedMilestone - 1; }
  std::int32_t NextMilestoneClaimIndex() const { return SessionData->LastClaimedMilestone; }
  DateTime NextFreeVideoAd() const { return SessionData->NextFreeVideoReward; }
  bool IsFreeVideoRewardAvailable() const { return SessionData->isFreeVideoRewardAvailable; }
  ArticleVO GetMilestoneArticle() const { return {Definition->ArticleIdToCollect, Progress()}; }
  bool IsAllRewardsClaimed() const {
    return std::cmp_greater_equal(NextMilestoneClaimIndex(), RewardDefinitions.size());
  }

  void IncrementMilestone() { ++SessionData->LastClaimedMilestone; }
  void SetMilestoneProgress(std::int32_t progress) { SessionData->MilestoneProgress = progress; }
  void SetMilestoneFreeVideoRewardTime(DateTime time) {
    SessionData->NextFreeVideoReward = time;
    IsNextFreeVideoUnknown = false;
  }

  /// By mark; of two with the same mark, the later one.
  reflect::OrderedMap<std::int32_t, Row<MilestoneRewardDefinition>> GetMilestoneRewardDefinitionDictionary() const;
  /// The marks with the empty places between them, and the place of the last one collected.
  std::vector<std::int32_t> GetMilestonesArray(std::int32_t& lastClaimIndex) const;
  /// The rewards at the same places.
  std::vector<RewardVO> GetMilestoneRewardsArray(const IShopModel& shop) const;
};

/// A track that the player has not begun is made when it is first asked for.
class IMilestoneModel : public IReadOnlyModel {
 public:
  virtual std::vector<Shared<MilestoneData>> GetMilestonesByIds(std::span<const std::int32_t> ids) const = 0;
  virtual Shared<MilestoneData> GetMilestoneById(std::int32_t id) const = 0;
  /// Behind content that the player has not unlocked.
  virtual bool IsMilestoneLocked(std::int32_t id) const = 0;
  virtual bool IsMilestoneLocked(const MilestoneData& milestone) const = 0;
  virtual bool HasLockableMilestones(std::span<const std::int32_t> ids) const = 0;
  virtual bool HasMilestones(std::span<const std::int32_t> ids) const = 0;
  /// Whether the track that this one refers to has come far enough for the next reward, and how far that is.
  virtual bool IsMilestoneCollectAllowed(const MilestoneData& milestone, std::int32_t& requiredAmount) const = 0;
  /// The rewards that can be collected now.
  virtual std::int32_t GetUnclaimedMilestonesCount(std::int32_t id) const = 0;
  virtual DateTime GetFreeRewardAvailableTime(std::int32_t id) const = 0;
  virtual bool HasMilestoneFreeVideoReward(std::int32_t id) const = 0;
};

/// The reward tracks of live events and of prestige. The server counts; the player collects level by level.
class MilestoneModel final : public ModelOf<MilestonesSessionData>, public IMilestoneModel {
 public:
  struct OnMilestoneCollectedEvent : IEvent {
    Shared<::MilestoneData> MilestoneData;
    Row<MilestoneRewardDefinition> RewardDef;
    bool DoubleReward = false;
  };
  /// These two come with the next frame.
  struct OnMilestoneProgressChangedEvent : IEvent {
    Shared<::MilestoneData> MilestoneData;
  };
  struct OnMilestoneNewAvailableFromTimeReceivedEvent : IEvent {
    std::int32_t MilestoneId = 0;
    DateTime AvailableFrom;
  };

  void Init() override;
  Shared<MilestoneData> GetOrCreateMilestone(std::int32_t id) const;
  void UpdateMilestoneProgress(std::int32_t id, std::int32_t progress);

  std::vector<Shared<MilestoneData>> GetMilestonesByIds(std::span<const std::int32_t> ids) const override;
  Shared<MilestoneData> GetMilestoneById(std::int32_t id) const override { return GetOrCreateMilestone(id); }
  bool IsMilestoneLocked(std::int32_t id) const override { return IsMilestoneLocked(*GetOrCreateMilestone(id)); }
  bool IsMilestoneLocked(const MilestoneData& milestone) const override;
  bool HasLockableMilestones(std::span<const std::int32_t> ids) const override;
  bool HasMilestones(std::span<const std::int32_t> ids) const override { return !ids.empty(); }
  bool IsMilestoneCollectAllowed(const MilestoneData& milestone, std::int32_t& requiredAmount) const override;
  std::int32_t GetUnclaimedMilestonesCount(std::int32_t id) const override;
  DateTime GetFreeRewardAvailableTime(std::int32_t id) const override;
  bool HasMilestoneFreeVideoReward(std::int32_t id) const override;

 private:
  void StoreData() override;
  Shared<MilestoneData> AddMilestoneCollection(const Shared<MilestoneSessionData>& session) const;
  Shared<MilestoneData> Find(std::int32_t id) const;

  mutable std::vector<Shared<MilestoneData>> _milestones;
};

struct CollectMilestoneCommandInput {
  std::int32_t MilestoneId = 0;
};
BOOST_DESCRIBE_STRUCT(CollectMilestoneCommandInput, (), (MilestoneId))

struct CollectMilestoneDoubleCommandInput : CollectMilestoneCommandInput {};
BOOST_DESCRIBE_STRUCT(CollectMilestoneDoubleCommandInput, (CollectMilestoneCommandInput), ())

struct CollectMilestoneViaVideoCommandInput : CollectMilestoneCommandInput {};
BOOST_DESCRIBE_STRUCT(CollectMilestoneViaVideoCommandInput, (CollectMilestoneCommandInput), ())

struct CollectMilestoneFreeVideoRewardCommandInput : CollectMilestoneCommandInput {};
BOOST_DESCRIBE_STRUCT(CollectMilestoneFreeVideoRewardCommandInput, (CollectMilestoneCommandInput), ())
