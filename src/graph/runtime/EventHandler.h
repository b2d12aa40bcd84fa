#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Delegate.h"
#include "graph/runtime/NodeFlowData.h"

namespace Ostrel {

/// `controller.AddListener("OnFadedIn", engine::Bind<&Panel::OnFadedIn>(this))`
using FlowCallback = engine::Delegate<const NodeFlowData&>;

struct EventHandler {
  FlowCallback Callback;
  int Priority = 0;
  bool Once = false;

  void Invoke(const NodeFlowData& flowData) const { Callback(flowData); }
};

/// Who listens to which event: in ascending priority, equal ones in the order they came.
class EventListeners {
 public:
  /// A callback that already listens to the name stays as it is. A blank name is refused with a warning.
  void Add(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  /// Makes it the only one of its name.
  void Set(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  void Remove(std::string_view eventName, const FlowCallback& callback);
  /// Calls those that listen now: whom a callback adds hears the next event, whom it removes still hears this one.
  /// What a callback throws ends the dispatch and reaches the caller.
  void Dispatch(std::string_view eventName, const NodeFlowData& flowData);
  bool Has(std::string_view eventName) const { return _handlers.contains(eventName); }

 private:
  /// Told apart also when one callback was removed and added again.
  using Handlers = std::vector<std::shared_ptr<const EventHandler>>;
  template <class Predicate>
  void RemoveIf(std::string_view eventName, const Predicate& isMeant);

  std::map<std::string, Handlers, std::less<>> _handlers;
};

}  // namespace Ostrel
