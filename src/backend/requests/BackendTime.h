#pragma once
#include <cstdint>

#include "engine/time/DateTime.h"

/// The server's clock: its last time plus the real time since. One value per frame, and it never runs backwards: an
/// answer that lies behind leaves it running on, one that lies ahead moves it at once.
class BackendTime {
 public:
  DateTime GetTime();
  /// As last computed.
  DateTime GetLastTime() const { return _lastTime; }
  void SyncTime(DateTime time);
  bool IsSynced() const { return _timeFromBackend != DateTime::MinValue(); }

  /// The seconds by which the clock lay ahead of `time` when it was last computed.
  double CalculateCorrectionDelta(DateTime time) const;
  double CorrectionDelta = 0;  ///< of the last sync

 private:
  double _lastSyncTime = 0;  ///< in real seconds since the start, as the next one
  double _currentTime = 0;
  std::int32_t _lastRefreshFrame = -1;
  DateTime _timeFromBackend;
  DateTime _lastTime;
};
