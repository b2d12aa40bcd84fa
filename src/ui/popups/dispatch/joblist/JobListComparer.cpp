/*
 * Ranks list entries in stages, each reached only on a tie in the one before: priority, job or
 * heading, availability, travel time. Init has to come first, as its level and time feed the
 * comparisons.
 */
#include "ui/popups/dispatch/joblist/JobListComparer.h"

#include "ui/popups/dispatch/joblist/JobListEntryData.h"

void JobListComparer::Init(std::int32_t level, DateTime time) {
  _level = level;
  _time = time;
}

std::weak_ordering JobListComparer::Compare(const JobListEntryData& first, const JobListEntryData& second) const {
  // The operands are swapped so that the larger number comes first: 20 against 10 is compared as
  // 10 <=> 20, which is less.
  const std::weak_ordering byPriority = second.GetPriority(_time) <=> first.GetPriority(_time);
  if (byPriority != 0) return byPriority;
  // At equal priority a job precedes a heading, so a threshold of 10 heads jobs of 9 and lower.
  if (first.Job && second.Job) return Compare(*first.Job, *second.Job);
  // A heading stands above the jobs whose priority is lower than its own.
  return JobComparer::CompareBool(static_cast<bool>(first.Job), static_cast<bool>(second.Job));
}

std::weak_ordering JobListComparer::Compare(const JobData& first, const JobData& second) const {
  const std::weak_ordering byAvailability =
      CompareAvailability(first.Article->LevelRequirement, second.Article->LevelRequirement);
  return byAvailability != 0 ? byAvailability : first.TravelTime() <=> second.TravelTime();
}

std::weak_ordering JobListComparer::CompareAvailability(std::int32_t firstLevelRequirement,
                                                        std::int32_t secondLevelRequirement) const {
  // At level 10, requirements 3 and 8 tie, and 12 comes after both.
  return JobComparer::CompareBool(firstLevelRequirement <= _level, secondLevelRequirement <= _level);
}
