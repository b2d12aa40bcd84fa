/*
 * Extrapolates the server's time from the last sync with the engine's real time, and reuses the
 * value within a frame.
 */
#include "backend/requests/BackendTime.h"

#include "engine/frame/Time.h"

DateTime BackendTime::GetTime() {
  const std::int32_t frame = engine::Time::FrameCount();
  if (_lastRefreshFrame == frame) return _lastTime;
  _lastRefreshFrame = frame;
  _currentTime = engine::Time::Real();
  _lastTime = _timeFromBackend.AddSeconds(_currentTime - _lastSyncTime);
  return _lastTime;
}

void BackendTime::SyncTime(DateTime time) {
  if (time == _timeFromBackend) return;
  _currentTime = engine::Time::Real();  // the machine may have slept since the last frame, and the answer with it
  CorrectionDelta = CalculateCorrectionDelta(time);
  _timeFromBackend = _lastTime = time;
  _lastSyncTime = _currentTime;
  // If the clock shows 110 s and the server says 107 s, the delta is 3. Moving the sync point back
  // by 3 s makes the next reading 107 + 3 = 110.
  if (CorrectionDelta > 0) _lastSyncTime -= CorrectionDelta;
  // Forces GetTime to compute anew even within this frame.
  _lastRefreshFrame = -1;
}

double BackendTime::CalculateCorrectionDelta(DateTime time) const {
  if (!IsSynced()) return 0;
  return (_timeFromBackend.AddSeconds(_currentTime - _lastSyncTime) - time).TotalSeconds();
}
