/*
 * Turns the boot clock's seconds and nanoseconds into ticks, dropping what is below 100 ns.
 */
#include "engine/time/MachineClock.h"

#include <ctime>

namespace engine {

TimeSpan ReadMachineClock() {
  std::timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return TimeSpan(time.tv_sec * TimeSpan::TicksPerSecond + time.tv_nsec / 100);
}

}  // namespace engine
