/*
 * Builds the waits that routines hand to co_await, and lets a handle find its routine by id in the
 * engine's list, where a missing one counts as ended.
 */
#include "engine/frame/Routine.h"

#include "engine/frame/Engine.h"

namespace engine {

RoutineWait NextFrame() { return {}; }
RoutineWait EndOfFrame() { return {RoutineWait::Kind::EndOfFrame}; }
// The end is fixed at the call: Seconds(2) at game time 10 waits until 12.
RoutineWait Seconds(double seconds) { return {RoutineWait::Kind::GameSeconds, Engine::Get().GameTime() + seconds}; }
RoutineWait RealSeconds(double seconds) { return {RoutineWait::Kind::RealSeconds, Engine::Get().RealTime() + seconds}; }
RoutineWait Until(std::function<bool()> condition) { return {RoutineWait::Kind::Condition, 0, std::move(condition)}; }

bool RoutineHandle::IsRunning() const {
  for (const auto& routine : Engine::Get()._routines) {
    if (routine->Id == _id) return !routine->Stopped && !routine->Work.IsDone();
  }
  return false;
}

void RoutineHandle::Stop() {
  for (const auto& routine : Engine::Get()._routines) {
    if (routine->Id == _id) routine->Stopped = true;
  }
}

}  // namespace engine
