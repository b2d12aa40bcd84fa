/*
 * Counts the new and the collectable jobs among those shown in the job list. Both counts go
 * through CountListedJobs, which applies the common condition and leaves the rest to a test from
 * the caller. Besides job, trip, level and preference events, a timer repeats the count.
 */
#include "app/badges/JobNotificationHelper.h"

#include "app/presentation/ActiveTrainManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/badges/NotificationConstants.h"

namespace {

template <class Test>
std::int32_t CountListedJobs(const IJobModel& jobs, Test test) {
  return static_cast<std::int32_t>(std::ranges::count_if(jobs.GetVisibleJobs(), [&](const Shared<JobData>& job) {
    // Job types kept out of the list are dropped before the test runs, so neither badge counts a
    // job the player cannot find there.
    return job->JobType->IsVisibleInJobList && test(*job);
  }));
}

}  // namespace

JobNotificationHelper::JobNotificationHelper(PresentationContext& context) : NotificationHelper(context) {
  RefreshOn<PlayerPrefsManager::OnPlayerPrefsChangedEvent, JobModel::OnJobAddedEvent, JobModel::OnJobRemovedEvent,
            ActiveTrainManager::OnTrainTripFinishedEvent, PlayerModel::OnPlayerLevelUpEvent>();
  // Locks and collectability are judged by server time, which can change the answer without an
  // event.
  RefreshEverySecond();
  UpdateModel();
}

void JobNotificationHelper::UpdateModel() {
  Set(NotificationConstants::NewJobs, CountNewJobs());
  Set(NotificationConstants::FinishedJobs, CountFinishedJobs());
}

std::int32_t JobNotificationHelper::CountNewJobs() const {
  return CountListedJobs(*Model<IJobModel>(), [this](const JobData& job) {
    // A new job that is still locked is not counted until its lock ends.
    return Context().PlayerPrefsManager->IsJobNew(job) && !job.IsLocked(Context().ServerTime());
  });
}

std::int32_t JobNotificationHelper::CountFinishedJobs() const {
  return CountListedJobs(*Model<IJobModel>(),
                         [this](const JobData& job) { return job.IsCollectable(Context().ServerTime()); });
}
