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
  template <Event E>
  void Add(EventHandler<E> handler, bool invokeOnce, bool disposeIfTargetIsNull) {
    HandlerSet& set = GetTypeHandlers<E>();
    auto wrapper = std::make_unique<HandlerProperties<E>>(std::move(handler), invokeOnce, disposeIfTargetIsNull);
    if (set.Walks == 0) {
      set.Add(std::move(wrapper));
    } else {
      _waiting.emplace_back(&set, std::move(wrapper));
    }
  }

  template <Event E>
  void RemoveAll(const EventHandler<E>& handler) {
    if (handler) GetTypeHandlers<E>().Remove(&handler);
  }

  /// Calls the handlers that fit; `isStopped` is looked at after each.
  void Trigger(const EventType& type, const void* event, const bool& isStopped);

 private:
  struct ITypeHandler {
    ITypeHandler(bool once, bool disposeWithTarget) : InvokeOnce(once), DisposeIfTargetIsNull(disposeWithTarget) {}
    virtual ~ITypeHandler() = default;
    virtual bool CompareHandler(const void* handler) const = 0;
    virtual const void* GetHandler() const = 0;

    const bool InvokeOnce;
    const bool DisposeIfTargetIsNull;
    bool IsDisposable = false;
    bool IsInvoked = false;  ///< of a once-only handler, which may raise its own event
  };

  template <Event E>
  struct HandlerProperties final : ITypeHandler {
    HandlerProperties(EventHandler<E> handler, bool once, bool disposeWithTarget)
        : ITypeHandler(once, disposeWithTarget), Handler(std::move(handler)) {}
    bool CompareHandler(const void* handler) const override {
      return *static_cast<const EventHandler<E>*>(handler) == Handler;
    }
    const void* GetHandler() const override { return &Handler; }
    /// False when its object is gone.
    bool Invoke(const E& event) const {
      const bool isOrphan = DisposeIfTargetIsNull && !Handler.HasTarget();
      return !isOrphan && Handler(event);
    }

    const EventHandler<E> Handler;
  };

  /// Handlers declared for one type, at fixed places.
  struct HandlerSet {
    using Walker = void (*)(HandlerSet& set, const void* event, const bool& isStopped);

    const EventType* Type;
    Walker Walk;
    std::vector<std::unique_ptr<ITypeHandler>> Places;
    std::vector<std::size_t> Free;
    int Walks = 0;  ///< nested passes that stand in this set
    bool HasMarked = false;

    void Add(std::unique_ptr<ITypeHandler> handler);
    void Remove(const void* handler);
    void Mark(ITypeHandler& handler);
    void RemoveMarked();
    void Release(std::size_t place);
    void ReportFailure() const;
  };

  /// It knows the handlers' type, so that each costs one indirect call and not two.
  template <Event E>
  static void Walk(HandlerSet& set, const void* event, const bool& isStopped) {
    for (const std::unique_ptr<ITypeHandler>& place : set.Places) {
      auto* handler = static_cast<HandlerProperties<E>*>(place.get());
      if (handler == nullptr) continue;
      if (handler->InvokeOnce) {
        if (std::exchange(handler->IsInvoked, true)) continue;
        set.Mark(*handler);
      }
      try {
        if (!handler->Invoke(*static_cast<const E*>(event))) set.Mark(*handler);
      } catch (...) {
        set.ReportFailure();
      }
      if (isStopped) return;
    }
  }

  template <Event E>
  HandlerSet& GetTypeHandlers() {
    return GetTypeHandlers(EventTypeOf<E>(), &Walk<E>);
  }
  HandlerSet& GetTypeHandlers(const EventType& type, HandlerSet::Walker walk);
  void AddEnqueuedHandlers();

  std::vector<std::unique_ptr<HandlerSet>> _items;  ///< in the order of their first use; two at the most
  std::vector<std::pair<HandlerSet*, std::unique_ptr<ITypeHandler>>> _waiting;
  int _passes = 0;
};
