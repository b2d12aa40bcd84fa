/*
 * Holds one entry per callback and runs the due ones in order of their time, as far as a tick's
 * budget reaches. Entries bound to the server's clock sleep at an infinite time until a tick finds
 * their instant reached; from then on they are treated like the others.
 */
#include "framework/scheduler/Scheduler.h"

#include <algorithm>
#include <limits>

#include "engine/frame/Time.h"
#include "engine/log/Logger.h"
#include "engine/scene/SceneObject.h"
#include "framework/logging/Log.h"

void Scheduler::Schedule(ScheduledUpdate update, double dueTime, double period) {
  if (!update) return;
  // A shorter period is raised to the frame time, so a renewed entry cannot fall due again in the
  // same tick.
  if (period > 0) period = std::max(period, _timePerFrame);
  Unschedule(update);
  _entries.push_back({std::move(update), engine::Time::Now() + std::max(dueTime, _timePerFrame), period, {}});
}

void Scheduler::ScheduleOnce(ScheduledUpdate update, DateTime serverTime) {
  if (!update) return;
  Unschedule(update);
  if (serverTime == DateTime::MaxValue()) return;  // never
  _entries.push_back({std::move(update), std::numeric_limits<double>::infinity(), 0, serverTime});
}

void Scheduler::Unschedule(const ScheduledUpdate& update) {
  const auto found = std::find_if(_entries.begin(), _entries.end(),
                                  [&](const ScheduledEntry& entry) { return entry.Callback == update; });
  if (found != _entries.end()) _entries.erase(found);
}

void Scheduler::CopyTo(std::span<ScheduledEntry> entries, std::size_t start) const {
  // The start is checked first, because the unsigned subtraction would wrap if it lay past the
  // end.
  if (start > entries.size() || entries.size() - start < _entries.size()) {
    throw std::invalid_argument("The scheduler's entries do not fit");
  }
  std::ranges::copy(_entries, entries.begin() + static_cast<std::ptrdiff_t>(start));
}

bool Scheduler::IsSkipped(const ScheduledUpdate& callback) const {
  const auto skips = [&](Options option) { return (static_cast<int>(_options) & static_cast<int>(option)) != 0; };
  if (skips(Options::SkipEmptyTargets) && !callback.HasTarget()) return true;
  if (!skips(Options::SkipInactiveComponents)) return false;
  const auto* component = dynamic_cast<const engine::Component*>(callback.Owner());
  return component != nullptr && !component->Object().IsActive();
}

void Scheduler::DropRenewed(const ScheduledUpdate& callback) {
  std::erase_if(_entries, [&](const ScheduledEntry& entry) { return entry.IsRenewed && entry.Callback == callback; });
}

void Scheduler::WakeByServerTime(double now) {
  if (!_serverClock) return;
  for (ScheduledEntry& entry : _entries) {
    if (!entry.ServerTime || *entry.ServerTime > _serverClock()) continue;
    // Dated back by the delay: an instant passed 2 seconds ago gets now - 2 and sorts ahead of
    // entries that fell due later.
    entry.NextCall = now - (_serverClock() - *entry.ServerTime).TotalSeconds();
    entry.ServerTime.reset();
  }
}

// Periods count from the tick and not from the due time, so missed calls are not made up: due at
// 10.0 with period 1 and run at 10.3, an entry comes next at 11.3.
void Scheduler::Tick() {
  const double now = engine::Time::Now();
  WakeByServerTime(now);
  const double start = engine::Time::Real();
  std::stable_sort(_entries.begin(), _entries.end(), [](const ScheduledEntry& left, const ScheduledEntry& right) {
    return left.NextCall < right.NextCall;
  });
  // What callbacks schedule is appended, and never due in this tick.
  while (!_entries.empty() && _entries.front().NextCall <= now) {
    // Moved out before the call, since the callback may change the vector and with it any
    // reference into it.
    const ScheduledEntry entry = std::move(_entries.front());
    _entries.erase(_entries.begin());
    if (!entry.Callback.IsAlive() || IsSkipped(entry.Callback)) continue;
    // Before the call, in which the callback may unschedule itself or schedule itself anew.
    if (entry.Period > 0) _entries.push_back({entry.Callback, now + entry.Period, entry.Period, {}, true});
    try {
      entry.Callback();
    } catch (const std::exception& failure) {
      Log::Error(std::string("[Scheduler] Callback failed: ") + failure.what());
      DropRenewed(entry.Callback);  // what it has scheduled itself stays
      continue;
    }
    // Checked after a call, so at least one runs. With a budget of 0.016 and calls of 0.010
    // seconds, two run and the third waits for the next tick.
    if (engine::Time::Real() - start >= _timePerFrame) return;
  }
}
