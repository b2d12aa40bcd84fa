#pragma once
#include "engine/frame/Time.h"

/// True on every 29th, 13th or 7th frame. What need not be refreshed in each frame begins its Update with
/// `if (!UpdateState::LowPriorityPrimeUpdate()) return;`. The numbers are prime so that the three rarely meet.
namespace UpdateState {

inline bool LowPriorityPrimeUpdate() { return engine::Time::FrameCount() % 29 == 0; }
inline bool MediumPriorityPrimeUpdate() { return engine::Time::FrameCount() % 13 == 0; }
inline bool HighPriorityPrimeUpdate() { return engine::Time::FrameCount() % 7 == 0; }

}  // namespace UpdateState
