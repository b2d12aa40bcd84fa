#pragma once
#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/time/DateTime.h"

/// A callback of the scheduler: `engine::Bind<&Panel::Refresh>(this)` made anew counts as the earlier one.
using ScheduledUpdate = engine::Delegate<>;

/// Runs callbacks once or periodically, by game time in seconds, after the contexts of each frame; or once at an
/// instant of the server's clock, which may jump where game time does not. One entry per callback: scheduling it again
/// replaces the entry. A tick runs what is due until its budget of real time is spent, and at least one. A failing
/// callback is logged and dropped; one whose object has ended is dropped.
class Scheduler : public engine::Lived {
 public:
  /// What is dropped when it is due, instead of called: callbacks without an object, and those of components whose
  /// scene object is not active.
  enum class Options { None = 0, SkipEmptyTargets = 1, SkipInactiveComponents = 2 };

  struct ScheduledEntry {
    ScheduledUpdate Callback;
    double NextCall = 0;
    double Period = 0;
    std::optional<DateTime> ServerTime;  ///< until it is reached
    bool IsRenewed = false;              ///< put back by a tick, not by a caller
  };

  explicit Scheduler(double timePerFrame = 0.016, Options options = Options::None)
      : _timePerFrame(timePerFrame), _options(options) {}

  /// Due times and periods are at least the time per frame; a period of 0 or below runs once.
  void Schedule(ScheduledUpdate update, double dueTime, double period);
  void Schedule(ScheduledUpdate update, TimeSpan dueTime, TimeSpan period) {
    Schedule(std::move(update), dueTime.TotalSeconds(), period.TotalSeconds());
  }
  void ScheduleOnce(ScheduledUpdate update, double dueTime) { Schedule(std::move(update), dueTime, 0); }
  void ScheduleOnce(ScheduledUpdate update, TimeSpan dueTime) {
    ScheduleOnce(std::move(update), dueTime.TotalSeconds());
  }
  /// Due as soon as the server's clock has reached the instant.
  void ScheduleOnce(ScheduledUpdate update, DateTime serverTime);
  void SetServerClock(std::function<DateTime()> serverClock) { _serverClock = std::move(serverClock); }
  void Unschedule(const ScheduledUpdate& update);
  void Clear() { _entries.clear(); }
  std::size_t Count() const { return _entries.size(); }
  /// Throws when they do not fit behind the start.
  void CopyTo(std::span<ScheduledEntry> entries, std::size_t start) const;

  void Tick();

 private:
  bool IsSkipped(const ScheduledUpdate& callback) const;
  void DropRenewed(const ScheduledUpdate& callback);
  void WakeByServerTime(double now);

  std::vector<ScheduledEntry> _entries;
  double _timePerFrame;
  Options _options;
  std::function<DateTime()> _serverClock;
};
