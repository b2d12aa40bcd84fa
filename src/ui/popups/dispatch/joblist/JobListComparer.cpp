#include "ui/popups/dispatch/joblist/JobListComparer.h"

#include "ui/popups/dispatch/joblist/JobListEntryData.h"

void JobListComparer::Init(std::int32_t level, DateTime time) {
  _level = level;
  _time = time;
}

int JobListComparer::Compare(const JobListEntryData& first, const JobListEntryData& second) const {
  const std::int32_t firstPriority = first.GetPriority(_time);
  const std::int32_t secondPriority = second.GetPriority(_time);
  if (firstPriority != secondPriority) return firstPriority > secondPriority ? -1 : 1;
  if (first.Job && second.Job) return Compare(*first.Job, *second.Job);
  // A heading stands above the jobs whose priority is lower than its own.
  return JobComparer::CompareBool(static_cast<bool>(first.Job), static_cast<bool>(second.Job));
}

int JobListComparer::Compare(const JobData& first, const JobData& second) const {
  if (const int order = CompareAvailability(first.Article->LevelRequirement, second.Article->LevelRequirement))
    return order;
  return JobComparer::CompareBool(first.TravelTime() < second.TravelTime(), second.TravelTime() < first.TravelTime());
}

int JobListComparer::CompareAvailability(std::int32_t firstLevelRequirement,
                                         std::int32_t secondLevelRequirement) const {
  return JobComparer::CompareBool(firstLevelRequirement <= _level, secondLevelRequirement <= _level);
}
