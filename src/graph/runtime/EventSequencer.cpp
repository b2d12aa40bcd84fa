/*
 * Keeps a priority queue in which an entry without a callback is the running one. Ends remove
 * entries, and StartFirst then starts the front.
 */
#include "graph/runtime/EventSequencer.h"

#include <algorithm>

namespace Ostrel {

void EventSequencer::StartEvent(std::string eventName, int priority, engine::Delegate<> callback,
                                const OstrelGraph* graph) {
  if (_queue.empty()) {
    // Queued before the call, so an event started inside the callback waits, and an EndEvent there
    // finds its entry.
    _queue.push_back({std::move(eventName), {}, priority, graph});
    callback();
    return;
  }
  const auto later =
      std::find_if(_queue.begin(), _queue.end(), [&](const Entry& entry) { return entry.Priority > priority; });
  _queue.insert(later, {std::move(eventName), std::move(callback), priority, graph});
}

void EventSequencer::EndEvent(std::string_view eventName) {
  std::erase_if(_queue, [&](const Entry& entry) { return entry.IsRunning() && entry.EventName == eventName; });
  StartFirst();
}

void EventSequencer::OnGraphStopped(const OstrelGraph& graph) {
  const auto isEnded = [&](const Entry& entry) { return entry.IsRunning() && entry.Graph == &graph; };
  if (std::erase_if(_queue, isEnded) > 0) StartFirst();
}

void EventSequencer::OnGraphEnded(const OstrelGraph& graph) {
  // The waiting entries go first, or the stop below could start one of them.
  std::erase_if(_queue, [&](const Entry& entry) { return !entry.IsRunning() && entry.Graph == &graph; });
  OnGraphStopped(graph);
}

void EventSequencer::StartFirst() {
  // Nobody would end an event whose object has gone before its turn.
  std::erase_if(_queue, [](const Entry& entry) { return !entry.IsRunning() && !entry.Callback.IsAlive(); });
  if (_queue.empty() || _queue.front().IsRunning()) return;
  // Taking the callback out marks the entry as running, and the local one survives if the call
  // changes the queue.
  const engine::Delegate<> callback = std::exchange(_queue.front().Callback, {});
  callback();
}

}  // namespace Ostrel
