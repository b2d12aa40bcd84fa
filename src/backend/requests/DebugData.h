/*
 * Times a request on the steady clock, which changes of the system time do not affect.
 * MarkRequestTime must come before MarkProcessingTime, which subtracts its result.
 */
#pragma once
#include <chrono>

#include "engine/time/TimeSpan.h"

/// How long a request took; made when it starts.
class DebugData {
 public:
  TimeSpan Elapsed() const {
    return TimeSpan::FromSeconds(std::chrono::duration<double>(std::chrono::steady_clock::now() - _started).count());
  }
  void MarkRequestTime() { RequestTime = Elapsed(); }
  void MarkProcessingTime() { ProcessingTime = Elapsed() - RequestTime; }

  TimeSpan RequestTime;
  TimeSpan ProcessingTime;

 private:
  std::chrono::steady_clock::time_point _started = std::chrono::steady_clock::now();
};
