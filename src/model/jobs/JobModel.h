#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/jobs/JobData.h"

struct JobsSessionData {
  std::vector<Shared<JobSessionData>> Jobs;
  DateTime NextReplaceAt;       ///< from here the player can replace a job for free
  DateTime NextVideoReplaceAt;  ///< from here for watching a video
};
BOOST_DESCRIBE_STRUCT(JobsSessionData, (), (Jobs, NextReplaceAt, NextVideoReplaceAt))

class IJobModel : public IReadOnlyModel {
 public:
  virtual DateTime NextVideoReplaceAt() const = 0;
  /// The first active job there, or none.
  virtual Shared<JobData> GetJobByJobLocationId(std::int32_t jobLocationId) const = 0;
  /// All of them, expired and locked ones too.
  virtual std::vector<Shared<JobData>> GetJobs() const = 0;
  /// Those that are visible and whose slot and location the player's level reaches.
  virtual std::vector<Shared<JobData>> GetActiveJobs() const = 0;
  /// The active ones in regions that the player has reached.
  virtual std::vector<Shared<JobData>> GetVisibleJobs() const = 0;
  virtual bool CanReplaceJob(DateTime serverTime) const = 0;
  virtual TimeSpan RemainingTimeToNextJobReplacement(DateTime serverTime) const = 0;
  /// How much experience the player can still gain; it may be negative.
  virtual std::int32_t GetMaxJobXp() const = 0;
};

/// The jobs that the server has offered. Only the server adds them; they go when the player collects or replaces them.
class JobModel : public ModelOf<JobsSessionData>, public IJobModel {
 public:
  struct OnJobAddedEvent : IEvent {
    Shared<JobData> Job;
  };
  struct OnJobReceivedEvent : IEvent {
    Shared<JobData> Job;
  };
  /// Comes with the next frame.
  struct OnJobUpdated : IEvent {
    Shared<JobData> Job;
  };
  /// Everything has been delivered.
  struct OnJobFinishedEvent : IEvent {
    Shared<JobData> Job;
  };
  struct OnJobRemovedEvent : IEvent {
    Shared<JobData> Job;
  };
  struct OnJobRewardCollectedEvent : IEvent {
    Shared<JobData> Job;
  };
  /// A reward will bring a job.
  struct OnJobRewardedEvent : IEvent {
    std::int32_t JobType = 0;
    std::int32_t JobLocationId = 0;
  };
  struct OnJobUnlockedEvent : IEvent {
    Shared<JobData> Job;
  };
  struct OnStoryJobUnlockedEvent : IEvent {
    Shared<JobData> Job;
  };

  void Init() override;

  Shared<JobData> AddJob(const Shared<JobSessionData>& session);
  /// The job of that id takes over the record; none when there is no such job.
  Shared<JobData> UpdateJob(const JobSessionData& session);
  void IncreaseJobProgress(const Shared<JobData>& job, std::int32_t amount);
  void CollectRewardAndRemoveJob(const Shared<JobData>& job);
  void RemoveJob(Shared<JobData> job);
  /// The next free replacement has to wait.
  void ReplaceJob(const Shared<JobData>& job, DateTime serverTime);
  /// After a video, the next one has to wait.
  void ReplaceJobInstantly(const Shared<JobData>& job, DateTime serverTime, std::int32_t replaceForArticles);

  DateTime NextVideoReplaceAt() const override { return Data->NextVideoReplaceAt; }
  Shared<JobData> GetJobByJobLocationId(std::int32_t jobLocationId) const override;
  std::vector<Shared<JobData>> GetJobs() const override { return _jobData; }
  std::vector<Shared<JobData>> GetActiveJobs() const override;
  std::vector<Shared<JobData>> GetVisibleJobs() const override;
  bool CanReplaceJob(DateTime serverTime) const override { return serverTime >= Data->NextReplaceAt; }
  TimeSpan RemainingTimeToNextJobReplacement(DateTime serverTime) const override;
  std::int32_t GetMaxJobXp() const override;

 private:
  std::vector<Shared<JobData>> _jobData;
};
