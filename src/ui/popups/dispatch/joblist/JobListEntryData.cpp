/*
 * Derives the number that ranks a list entry, from its job or else its divider.
 */
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

#include "model/definitions/JobListDividerDefinition.h"
#include "model/definitions/JobTypeDefinition.h"

std::int32_t JobListEntryData::GetPriority(DateTime time) const {
  // A type priority of 50 becomes 1,000,050 once the job is collectable, so rank depends on the
  // time given.
  if (Job) return Job->JobType->PriorityInJobList + (Job->IsCollectable(time) ? CompletedJobPriorityIncrement : 0);
  return Divider ? Divider->PriorityThreshold : 0;
}
