#pragma once
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "framework/events/IEvent.h"

/// The handlers of one event type and order. Handlers run in the order of registration (a new one may take a freed
/// place). While a set is walked, additions wait for the end of the walk and removals only mark: a removed handler that
/// was still to come is called this once. A handler whose object has ended is never called.
class EventHandlers {
 public:
  /// Called with the address of its event.
  using Handler = engine::Delegate<const void*>;

  struct HandlerOptions {
    bool InvokeOnce = false;
    bool DisposeIfTargetIsNull = false;
  };

  /// `type` is that of the handler's parameter.
  void Add(const EventType& type, Handler handler, HandlerOptions options);
  void RemoveAll(const EventType& type, const engine::DelegateBase& handler);

  /// Calls the handlers that fit; `isStopped` is looked at after each.
  void Trigger(const EventType& type, const void* event, const bool& isStopped);

 private:
  struct HandlerProperties {
    /// False when its object is gone.
    bool Invoke(const void* event) const {
      const bool isOrphan = Options.DisposeIfTargetIsNull && !Callback.HasTarget();
      return !isOrphan && Callback(event);
    }

    Handler Callback;
    HandlerOptions Options;
    bool IsDisposable = false;
    bool IsInvoked = false;  ///< of a once-only handler, which may raise its own event
  };

  /// Handlers declared for one type, at fixed places.
  struct HandlerSet {
    const EventType* Type;
    std::vector<std::unique_ptr<HandlerProperties>> Places;
    std::vector<std::size_t> Free;
    std::vector<std::unique_ptr<HandlerProperties>> Waiting;
    int Walks = 0;  ///< nested passes that stand in this set
    bool HasMarked = false;

    void Add(std::unique_ptr<HandlerProperties> handler);
    void Remove(const engine::DelegateBase& handler);
    void Walk(const void* event, const bool& isStopped);
    void EndWalk();
    void Mark(HandlerProperties& handler);
    void RemoveMarked();
    void Release(std::size_t place);
    void ReportFailure() const;
  };

  HandlerSet& GetTypeHandlers(const EventType& type);

  std::vector<std::unique_ptr<HandlerSet>> _items;  ///< in the order of their first use; two at the most
};
