#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Delegate.h"

namespace Ostrel {

class OstrelGraph;

/// Lets the events of one group run one at a time, lower priorities first. Each ends with EndEvent, or with its graph:
/// a popup that closes half-way must not hold up the group for ever. One that waits ahead of the running one starts at
/// any end, also at that of an event that does not run.
class EventSequencer {
 public:
  /// Runs the callback at once when nothing else is in the group, else when its turn comes.
  void StartEvent(std::string eventName, int priority, engine::Delegate<> callback, const OstrelGraph* graph = nullptr);
  void EndEvent(std::string_view eventName);
  /// The graph has been stopped: what it was running counts as ended, what it has waiting still gets its turn.
  void OnGraphStopped(const OstrelGraph& graph);
  /// The graph has gone, and all of its entries with it.
  void OnGraphEnded(const OstrelGraph& graph);

 private:
  struct Entry {
    std::string EventName;
    engine::Delegate<> Callback;  ///< empty once it runs
    int Priority = 0;
    const OstrelGraph* Graph = nullptr;

    bool IsRunning() const { return !Callback; }
  };
  void StartFirst();

  std::vector<Entry> _queue;
};

}  // namespace Ostrel
