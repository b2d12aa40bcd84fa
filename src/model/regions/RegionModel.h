#pragma once
#include <limits>
#include <optional>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/QuestId.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/RegionProgressionDefinition.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/definitions/RegionQuestMilestoneDefinition.h"
#include "model/events/EventsModel.h"

struct RegionQuestSessionData {
  ::RegionQuestType RegionQuestType = ::RegionQuestType::None;
  std::int32_t JobLocationId = 0;
  std::int32_t Milestone = 0;  ///< the last one collected
  std::int32_t Progress = 0;   ///< counted by the server; it may go beyond the last milestone
  DateTime CompleteTime;       ///< from here the last milestone can be collected
};
BOOST_DESCRIBE_STRUCT(RegionQuestSessionData, (), (RegionQuestType, JobLocationId, Milestone, Progress, CompleteTime))

struct RegionSessionData {
  std::int32_t RegionId = 0;
  std::optional<DateTime> ClaimedAt;  ///< none until its reward is collected
  std::vector<Shared<RegionQuestSessionData>> Quests;
};
BOOST_DESCRIBE_STRUCT(RegionSessionData, (), (RegionId, ClaimedAt, Quests))

struct RegionsSessionData {
  std::vector<Shared<RegionSessionData>> RegionProgressions;
  std::vector<std::int32_t> VisitedRegions;
};
BOOST_DESCRIBE_STRUCT(RegionsSessionData, (), (RegionProgressions, VisitedRegions))

/// A quest with its ladder of milestones.
class RegionQuestData {
 public:
  RegionQuestData(Shared<RegionQuestSessionData> session, Row<RegionQuestDefinition> definition,
                  std::vector<Row<RegionQuestMilestoneDefinition>> milestones);

  ::QuestId QuestId() const { return Definition->QuestId(); }
  /// None without milestones.
  Row<RegionQuestMilestoneDefinition> LastMilestone() const;
  std::int32_t MaxProgress() const;
  std::int32_t MilestoneCount() const;
  std::int32_t CurrentMilestone() const { return Session->Milestone; }
  std::int32_t CurrentProgress() const { return std::min(MaxProgress(), Session->Progress); }
  bool IsClaimed() const { return Session->Milestone >= MilestoneCount(); }
  bool IsFinished() const { return CurrentProgress() >= MaxProgress(); }
  bool IsClaimable(const RegionQuestMilestoneDefinition& milestone, DateTime serverTime) const;
  std::int32_t GetClaimableMilestoneCount(DateTime serverTime) const;

  const Shared<RegionQuestSessionData> Session;
  const Row<RegionQuestDefinition> Definition;
  const std::vector<Row<RegionQuestMilestoneDefinition>> MilestoneDefinitions;  ///< from the first on
};

/// A region that the server has opened for the player.
struct RegionProgressionData {
  Shared<RegionSessionData> Session;
  Row<RegionProgressionDefinition> Definition;
  std::vector<Shared<RegionQuestData>> Quests;

  std::int32_t RegionId() const { return Session->RegionId; }
  bool IsClaimed() const { return Session->ClaimedAt.has_value(); }
  /// Every milestone of every quest has been collected.
  bool IsFinished() const;
  /// From 0 to 1.
  float GetProgress() const;
  /// None when there is no such quest.
  Shared<RegionQuestData> GetQuestById(const QuestId& questId) const;
};

struct AvailableRegionsOptions {
  bool OnlyUnlocked = false;
  std::int32_t MaxLevel = std::numeric_limits<std::int32_t>::max();
  bool OnlyStartedEvent = false;
};

class IRegionModel : public IReadOnlyModel {
 public:
  /// None while it is not open.
  virtual Shared<RegionProgressionData> GetRegionById(std::int32_t regionId) const = 0;
  virtual Shared<RegionQuestData> GetQuestById(const QuestId& questId) const = 0;
  virtual std::int32_t GetClaimableMilestoneCount(std::int32_t regionId, DateTime serverTime) const = 0;
  virtual std::int32_t GetClaimableMilestoneCount(const QuestId& questId, DateTime serverTime) const = 0;
  virtual bool IsRewardClaimed(std::int32_t regionId) const = 0;
  virtual bool IsFinished(std::int32_t regionId) const = 0;
  /// As the screens list them.
  virtual const std::vector<std::int32_t>& GetRegionIdsForProgression() const = 0;
  /// The server does not hear of it.
  virtual void VisitRegion(std::int32_t regionId) = 0;
  virtual bool IsVisited(std::int32_t regionId) const = 0;
  virtual bool IsThereAnyNotVisitedRegion() const = 0;
  /// The regular regions up to a level, with those of live events behind the last one that the player has reached.
  virtual std::vector<Row<RegionDefinition>> GetAvailableRegions(const AvailableRegionsOptions& options) const = 0;
  /// Among the regular ones; none when there is no such.
  virtual Row<RegionDefinition> GetRegionByOrdering(std::int32_t ordering) const = 0;
  /// What can be collected in the region now.
  virtual std::int32_t GetClaimableProgressionRewards(std::int32_t activeRegionId) const = 0;
};

/// The regions of the map, and the player's way through them. Progressions that no screen shows collect themselves.
class RegionModel final : public ModelOf<RegionsSessionData>, public IRegionModel {
 public:
  struct OnRegionProgressionCreated : IEvent {
    std::int32_t RegionId = 0;
  };
  struct OnRegionProgressionUpdated : IEvent {
    std::int32_t RegionId = 0;
  };
  struct IRegionQuestEvent : IEvent {
    using Groups = EventGroup<IRegionQuestEvent, IEvent>;
    ::QuestId QuestId;
    std::int32_t Milestone = 0;
    std::int32_t Progress = 0;
  };
  struct OnRegionQuestUpdated : IRegionQuestEvent {};
  /// A reward has been granted; that of the region itself comes without a quest type.
  struct OnRegionClaimed : IRegionQuestEvent {};
  struct OnRegionVisited : IEvent {
    std::int32_t RegionId = 0;
  };
  /// Nobody raises it; content may name it.
  struct OnRegionLoad : IEvent {
    std::int32_t RegionId = 0;
  };

  void Init() override;
  void PostInit() override;

  float GetRegionProgress(std::int32_t regionId) const;
  /// These two are false when there is nothing to collect. The commands grant the rewards.
  bool TryCollectMilestone(const QuestId& questId, DateTime serverTime);
  bool TryCollectRegion(std::int32_t regionId);
  /// The server's counts hold. Milestones that were collected since they were sent stay collected.
  void UpdateData(const RegionSessionData& changed);
  /// In place of an earlier one of its region.
  void CreateRegionProgression(const Shared<RegionSessionData>& session);

  Shared<RegionProgressionData> GetRegionById(std::int32_t regionId) const override;
  Shared<RegionQuestData> GetQuestById(const QuestId& questId) const override;
  std::int32_t GetClaimableMilestoneCount(std::int32_t regionId, DateTime serverTime) const override;
  std::int32_t GetClaimableMilestoneCount(const QuestId& questId, DateTime serverTime) const override;
  bool IsRewardClaimed(std::int32_t regionId) const override;
  bool IsFinished(std::int32_t regionId) const override;
  const std::vector<std::int32_t>& GetRegionIdsForProgression() const override { return _orderedRegions; }
  void VisitRegion(std::int32_t regionId) override;
  bool IsVisited(std::int32_t regionId) const override;
  bool IsThereAnyNotVisitedRegion() const override;
  std::vector<Row<RegionDefinition>> GetAvailableRegions(const AvailableRegionsOptions& options) const override;
  Row<RegionDefinition> GetRegionByOrdering(std::int32_t ordering) const override;
  std::int32_t GetClaimableProgressionRewards(std::int32_t activeRegionId) const override;

 private:
  /// None when the game data does not know it.
  Shared<RegionProgressionData> TryAddProgression(const Shared<RegionSessionData>& session);
  void Announce(const RegionProgressionData& region);
  Shared<RegionQuestData> MakeQuest(std::int32_t regionId, const Shared<RegionQuestSessionData>& session) const;
  void OnInitialized(const GameModelContext::OnInitialized& event);
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { AddEventRegions(); }
  void AddEventRegions();
  void AutoClaimAll(const RegionProgressionData& region);
  void AutoClaim(const RegionProgressionData& region, const RegionQuestData& quest);
  void AutoClaim(const RegionProgressionData& region);

  reflect::OrderedMap<std::int32_t, Row<RegionDefinition>> _regionsByOrdering;
  reflect::OrderedMap<std::int32_t, Shared<RegionProgressionData>> _regionProgressions;
  std::vector<std::int32_t> _orderedRegions;
};

struct CollectRegionQuestInput {
  std::int32_t RegionId = 0;
  std::int32_t RegionQuestType = 0;
  std::int32_t JobLocationId = 0;

  CollectRegionQuestInput() = default;
  explicit CollectRegionQuestInput(const ::QuestId& id)
      : RegionId(id.RegionId), RegionQuestType(std::int32_t(id.QuestType)), JobLocationId(id.JobLocationId) {}
  ::QuestId QuestId() const { return {RegionId, ::RegionQuestType(RegionQuestType), JobLocationId}; }
};
BOOST_DESCRIBE_STRUCT(CollectRegionQuestInput, (), (RegionId, RegionQuestType, JobLocationId))

struct CollectRegionProgressionInput {
  std::int32_t RegionId = 0;
};
BOOST_DESCRIBE_STRUCT(CollectRegionProgressionInput, (), (RegionId))

struct VisitRegionInput {
  std::int32_t RegionId = 0;
};
BOOST_DESCRIBE_STRUCT(VisitRegionInput, (), (RegionId))
