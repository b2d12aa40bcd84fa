/*
 * Makes the job model's event types known to the event catalogue in one call. It raises no event
 * and touches no job.
 */
#include "framework/events/IEvent.h"
#include "model/jobs/JobModel.h"

void RegisterModelJobs() {
  EventCatalogue::Register<JobModel::OnJobAddedEvent, JobModel::OnJobFinishedEvent, JobModel::OnJobReceivedEvent,
                           JobModel::OnJobRemovedEvent, JobModel::OnJobRewardCollectedEvent,
                           JobModel::OnJobRewardedEvent, JobModel::OnJobUnlockedEvent, JobModel::OnJobUpdated,
                           JobModel::OnStoryJobUnlockedEvent>();
}
