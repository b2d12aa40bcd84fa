#pragma once
#include "model/jobs/JobData.h"

struct JobListDividerDefinition;

/// An item of the job list: a job, or the heading of those below it.
struct JobListEntryData {
  /// Lifts a job that can be collected above all others.
  static constexpr std::int32_t CompletedJobPriorityIncrement = 1'000'000;

  Shared<JobData> Job;
  Row<JobListDividerDefinition> Divider;

  std::int32_t GetPriority(DateTime time) const;
  friend bool operator==(const JobListEntryData&, const JobListEntryData&) = default;
};
