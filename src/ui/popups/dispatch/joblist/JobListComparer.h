#pragma once
#include <compare>

#include "ui/popups/dispatch/joblist/JobListEntryData.h"

/// Higher priorities first; among jobs of one priority those whose article the player can have, then the short trips.
class JobListComparer {
 public:
  /// The order holds for this level and this moment.
  void Init(std::int32_t level, DateTime time);
  /// Less: the first stands higher.
  std::weak_ordering Compare(const JobListEntryData& first, const JobListEntryData& second) const;
  std::weak_ordering Compare(const JobData& first, const JobData& second) const;
  std::weak_ordering CompareAvailability(std::int32_t firstLevelRequirement, std::int32_t secondLevelRequirement) const;

 private:
  std::int32_t _level = 0;
  DateTime _time;
};

namespace JobComparer {

/// True comes before false.
constexpr std::strong_ordering CompareBool(bool first, bool second) { return second <=> first; }

}  // namespace JobComparer
