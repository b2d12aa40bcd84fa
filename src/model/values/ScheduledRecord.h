#pragma once
#include "model/values/IScheduled.h"

/// Lets countdowns read a record whose time window is its field `Availability`.
template <class TRecord>
class ScheduledRecord : public IScheduled {
  ::Availability Availability() const final { return static_cast<const TRecord&>(*this).Availability; }
};
