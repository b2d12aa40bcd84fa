#pragma once
#include "model/values/Availability.h"

/// Anything with a time window, for countdowns and schedules.
class IScheduled {
 public:
  virtual ~IScheduled() = default;
  virtual ::Availability Availability() const = 0;
};
