#pragma once

#include "ui/popups/dispatch/joblist/JobListEntryData.h"

/// Higher priorities first; among jobs of one priority those whose article the player can have, then the short trips.
class JobListComparer {
 public:
  /// The order holds for this level and this moment.
  void Init(std::int32_t level, DateTime time);
  /// Below 0: the first stands higher.
  int Compare(const JobListEntryData& first, const JobListEntryData& second) const;
  int Compare(const JobData& first, const JobData& second) const;
  int CompareAvailability(std::int32_t firstLevelRequirement, std::int32_t secondLevelRequirement) const;

 private:
  std::int32_t _level = 0;
  DateTime _time;
};

namespace JobComparer {

/// True comes before false.
constexpr int CompareBool(bool first, bool second) { return first == second ? 0 : first ? -1 : 1; }

}  // namespace JobComparer
