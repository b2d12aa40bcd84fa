#include "engine/tweens/TweenList.h"

#include <algorithm>

#include "engine/log/Logger.h"
#include "engine/scene/Component.h"

namespace engine {

TweenHandle TweenList::Start(Tween tween) {
  _starting.push_back({++_lastId, 0, false, std::move(tween)});
  return {*this, _lastId};
}

void TweenList::Step(float seconds) {
  if (_hasEnded) std::erase_if(_running, [](const Running& running) { return running.Ended; });
  std::move(_starting.begin(), _starting.end(), std::back_inserter(_running));
  _starting.clear();
  _hasEnded = false;
  for (auto running = _running.rbegin(); running != _running.rend(); ++running) {
    if (!running->Ended) StepOne(*running, seconds);
    _hasEnded |= running->Ended;
  }
}

void TweenList::StepOne(Running& running, float seconds) {
  const Tween& work = running.Work;
  if (!work.Target) {
    running.Ended = true;
    return;
  }
  running.Current += seconds;
  const bool isLast = running.Current >= work.Delay + work.Duration;
  if (!isLast && running.Current <= work.Delay) return;
  const auto where = [&] { return "Tween of " + (work.Target ? Describe(*work.Target) : "an ended object"); };
  Guard(where, [&] { work.StepTo(isLast ? 1 : (running.Current - work.Delay) / work.Duration); });
  if (!isLast || running.Ended) return;
  if (work.Completed && work.Target) Guard(where, work.Completed);
  running.Ended = true;
}

template <class List>
auto* TweenList::Find(List& running, std::uint64_t id) {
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
