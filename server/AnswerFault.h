#pragma once
#include <cstdint>

#include "reflect/Type.h"

namespace server {

/// What is to go wrong with one answer. The request itself is carried out, unless an error code refuses it.
struct AnswerFault {
  std::int32_t Status = 200;
  std::int64_t ErrorCode = 0;
  double DelaySeconds = 0;  ///< with a stopped clock: until ShiftClock has passed them
  double ClockShiftSeconds = 0;
  bool IsEmpty = false;
  bool IsBroken = false;  ///< ends in the middle of the JSON
  bool IsDropped = false;
  bool NeverEnds = false;
};
BOOST_DESCRIBE_STRUCT(AnswerFault, (),
                      (Status, ErrorCode, DelaySeconds, ClockShiftSeconds, IsEmpty, IsBroken, IsDropped, NeverEnds))

}  // namespace server
