/*
 * Keeps tweens in two vectors, one being stepped and one waiting for the next pass. Start only
 * adds to the waiting ones and Kill only sets a flag, so callbacks can do both while Step walks
 * the first vector without moving its elements. Step clears out ended tweens, takes in the waiting
 * ones and then walks from newest to oldest. Ids grow in both vectors, and the lookups depend on
 * that order.
 */
#include "engine/tweens/TweenList.h"

#include <algorithm>
#include <boost/range/adaptor/reversed.hpp>

#include "engine/log/Logger.h"
#include "engine/scene/Component.h"

namespace engine {
namespace {

// What is rare stands apart, so that the loop over all tweens stays short.

std::string NameOf(const Tween& work) {
  return "Tween of " + (work.Target ? Describe(*work.Target) : "an ended object");
}

[[gnu::noinline]] void ReportFailure(const Tween& work) {
  Logger::WriteException(NameOf(work), std::current_exception());
}

/// Its last step may end it before it completes.
[[gnu::noinline]] void Finish(const Tween& work, bool& ended) {
  const auto where = [&] { return NameOf(work); };
  Guard(where, [&] { work.StepTo(1); });
  // Both are checked again because the last step may have killed the tween or ended its target.
  if (!ended && work.Completed && work.Target) Guard(where, work.Completed);
  // Set last, so the handle still counts as running during the completion; Sequence depends on
  // this to complete its steps.
  ended = true;
}

}  // namespace

TweenHandle TweenList::Start(Tween tween) {
  // Counting up first makes 1 the lowest id, so the 0 of a default handle matches no tween.
  _starting.push_back({++_lastId, 0, false, std::move(tween)});
  return {*this, _lastId};
}

void TweenList::Step(float seconds) {
  if (_hasEnded) std::erase_if(_running, [](const Running& running) { return running.Ended; });
  // Waiting tweens have higher ids than those already running, so adding them at the back keeps
  // the order.
  std::move(_starting.begin(), _starting.end(), std::back_inserter(_running));
  _starting.clear();
  bool hasEnded = false;
  for (Running& running : _running | boost::adaptors::reversed) {
    if (!running.Ended) StepOne(running, seconds);
    // A tween killed after its turn, or between passes, is noticed in the next pass and erased in
    // the one after; until then its flag keeps it from stepping.
    hasEnded |= running.Ended;
  }
  _hasEnded = hasEnded;
}

inline void TweenList::StepOne(Running& running, float seconds) {
  const Tween& work = running.Work;
  if (!work.Target) {
    running.Ended = true;
    return;
  }
  running.Current += seconds;
  // With delay 1 and duration 2, Current 2 gives progress 0.5 and Current 3 finishes. Testing the
  // end first also keeps a duration of 0 from reaching the division below.
  if (running.Current >= work.Delay + work.Duration) [[unlikely]]
    return Finish(work, running.Ended);
  if (running.Current <= work.Delay) return;
  try {
    work.StepTo((running.Current - work.Delay) / work.Duration);
  } catch (...) {
    // The tween is not ended by this and steps again in the next pass.
    ReportFailure(work);
  }
}

template <class List>
auto* TweenList::Find(List& running, std::uint64_t id) {
  // The binary search needs ascending ids; an ended tween counts as not found even before it is
  // erased.
  const auto found = std::lower_bound(running.begin(), running.end(), id,
                                      [](const Running& one, std::uint64_t wanted) { return one.Id < wanted; });
  return found == running.end() || found->Id != id || found->Ended ? nullptr : &*found;
}

bool TweenList::IsRunning(std::uint64_t id) const {
  const Running* running = Find(_running, id);
  if (running == nullptr) running = Find(_starting, id);
  return running != nullptr && running->Work.Target;
}

void TweenList::Kill(std::uint64_t id) {
  for (std::vector<Running>* list : {&_running, &_starting}) {
    if (Running* running = Find(*list, id)) running->Ended = true;
  }
}

void TweenList::SetStep(std::uint64_t id, Tween::Steps step) {
  Running* running = Find(_running, id);
  if (running == nullptr) running = Find(_starting, id);
  if (running != nullptr) running->Work.Step = std::move(step);
}

bool TweenList::HasTweens(const Lived& target) const {
  const void* object = BindingOf(target);
  const auto isBound = [&](const Running& running) {
    // The target is checked too, since a new object may get the address of one that is gone.
    return running.Work.BoundTo == object && !running.Ended && running.Work.Target;
  };
  return std::any_of(_running.begin(), _running.end(), isBound) ||
         std::any_of(_starting.begin(), _starting.end(), isBound);
}

void TweenList::KillTweens(const Lived& target) {
  const void* object = BindingOf(target);
  for (std::vector<Running>* list : {&_running, &_starting}) {
    for (Running& running : *list) running.Ended |= running.Work.BoundTo == object;
  }
}

}  // namespace engine
