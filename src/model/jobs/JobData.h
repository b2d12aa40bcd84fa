#pragma once
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/JobRequirementData.h"
#include "model/trains/ITripTarget.h"
#include "model/values/RewardVO.h"

class Definitions;
struct ArticleDefinition;
struct JobLocationDefinition;
struct JobSlotDefinition;
struct JobTypeDefinition;

struct JobSessionData {
  std::string Id;
  std::int32_t JobLocationId = 0;
  std::int32_t Difficulty = 0;
  TimeSpan TravelTime;
  ArticleVO RequiredArticle;
  DateTime UnlockTime;
  DateTime ExpirationTime;  ///< the smallest value: never
  std::vector<JobRequirementData> Requirements;
  RewardVO Reward;
  std::int32_t Slot = 0;
  std::int32_t JobLevel = 0;  ///< the place in the line of its location
  std::int32_t Sequence = 0;  ///< the place in a story
  std::int32_t CurrentArticleAmount = 0;
  DateTime CompleteTime;  ///< from here the reward of a finished job can be collected
  std::int32_t Multiplier = 0;

  std::string ToString() const { return "id=" + Id + " jobLocation=" + std::to_string(JobLocationId); }
};
BOOST_DESCRIBE_STRUCT(JobSessionData, (),
                      (Id, JobLocationId, Difficulty, TravelTime, RequiredArticle, UnlockTime, ExpirationTime,
                       Requirements, Reward, Slot, JobLevel, Sequence, CurrentArticleAmount, CompleteTime, Multiplier))

/// A job that the server has offered: trains bring an amount of one article, the player collects the reward.
class JobData final : public ITripTarget {
 public:
  /// Looks its rows up; throws when one is missing.
  JobData(Shared<JobSessionData> session, const Definitions& definitions);

  const Row<JobLocationDefinition> JobLocation;
  const Row<JobSlotDefinition> Slot;
  const Row<JobTypeDefinition> JobType;
  const Row<ArticleDefinition> Article;

  const Shared<JobSessionData>& Session() const { return _session; }
  std::int32_t JobLocationId() const;
  std::int32_t RequiredLevel() const;
  std::int32_t CurrentProgress() const { return _session->CurrentArticleAmount; }
  DateTime CompleteTime() const { return _session->CompleteTime; }
  const ArticleVO& RequiredArticle() const { return _session->RequiredArticle; }
  const RewardVO& Reward() const { return _session->Reward; }
  const std::vector<JobRequirementData>& Requirements() const { return _session->Requirements; }
  /// The key of what this device remembers about the job.
  static constexpr std::string_view UniqueIdStart = "Job id=";
  std::string UniqueId() const { return std::string(UniqueIdStart) + _session->Id; }
  std::string ToString() const;

  ::RouteType RouteType() const override { return ::RouteType::Job; }
  std::int32_t DefinitionId() const override { return JobLocationId(); }
  TimeSpan TravelTime() const override { return _session->TravelTime; }
  std::int32_t LocationId() const override;
  std::int32_t RegionId() const override;
  const std::string& LocaKey() const override;
  std::int32_t PowerMultiplier() const override { return _session->Multiplier; }
  DateTime UnlockTime() const override { return _session->UnlockTime; }
  DateTime ExpirationTime() const override { return _session->ExpirationTime; }
  std::int32_t AssociatedArticleId() const override { return _session->RequiredArticle.Id; }
  bool IsVisible(const IGameModelContext& context) const override;
  TrainPurposeEnum GetTrainPurpose() const override { return TrainPurposeEnum::Job; }
  /// None before the job is unlocked.
  bool IsTrainSuitable(const TrainData& train, const IGameModelContext& context) const override;
  bool HasEnoughTrains(DateTime) const override { return IsFinished(); }
  /// Finished, and the last train has arrived.
  bool IsCollectable(DateTime time) const override { return IsFinished() && time >= _session->CompleteTime; }

  /// Everything has been delivered.
  bool IsFinished() const { return _session->CurrentArticleAmount >= _session->RequiredArticle.Amount; }
  bool IsLocked(DateTime time) const { return time < _session->UnlockTime; }
  bool HasExpired(const IGameModelContext& context) const;
  /// Nothing has been delivered yet.
  bool IsReplaceable() const { return _session->CurrentArticleAmount == 0; }
  std::int32_t GetRemainingAmount() const;

  void SetCompleteTimeFromNow(DateTime time) { _session->CompleteTime = time + _session->TravelTime; }
  void ForceCompletion(DateTime time) { _session->CompleteTime = time; }
  /// A single expedition brings what it can: that much was asked for then, and that much is the reward.
  void AddProgress(std::int32_t amount);
  /// Takes over what the server says. What trains have set off with since then is still delivered.
  void Update(const JobSessionData& session);

 private:
  /// Fills in what the server leaves to its clients.
  void CompleteSession();

  const Shared<JobSessionData> _session;
};
