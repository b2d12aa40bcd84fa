#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "framework/events/IEvent.h"

/// The handlers of one event type and order. Handlers run in the order of registration (a new one may take a freed
/// place). While a set is walked, additions wait for the end of the walk and removals only mark: a removed handler that
/// was still to come is called this once. A handler whose object has ended is never called.
class EventHandlers {
 public:
  template <Event E>
  void Add(EventHandler<E> handler, bool invokeOnce, bool disposeIfTargetIsNull) {
    HandlerSet& set = GetTypeHandlers(EventTypeOf<E>());
    auto wrapper = std::make_unique<HandlerProperties<E>>(std::move(handler), invokeOnce, disposeIfTargetIsNull);
    if (set.Walks == 0) {
      set.Add(std::move(wrapper));
    } else {
      _waiting.emplace_back(&set, std::move(wrapper));
    }
  }

  template <Event E>
  void RemoveAll(const EventHandler<E>& handler) {
    if (handler) GetTypeHandlers(EventTypeOf<E>()).Remove(&handler);
  }

  /// Calls the handlers that fit; `isStopped` is looked at after each.
  void Trigger(const EventType& type, const void* event, const bool& isStopped);

 private:
  struct ITypeHandler {
    ITypeHandler(bool once, bool disposeWithTarget) : InvokeOnce(once), DisposeIfTargetIsNull(disposeWithTarget) {}
    virtual ~ITypeHandler() = default;
    virtual bool CompareHandler(const void* handler) const = 0;
    virtual const void* GetHandler() const = 0;
    /// False when its object is gone.
    virtual bool Invoke(const void* event) = 0;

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
    bool Invoke(const void* event) override {
      const bool isOrphan = DisposeIfTargetIsNull && !Handler.HasTarget();
      return !isOrphan && Handler(*static_cast<const E*>(event));
    }

    const EventHandler<E> Handler;
  };

  /// Handlers declared for one type, at fixed places.
  struct HandlerSet {
    const EventType* Type;
    std::vector<std::unique_ptr<ITypeHandler>> Places;
    std::vector<std::size_t> Free;
    int Walks = 0;  ///< nested passes that stand in this set
    bool HasMarked = false;

    void Add(std::unique_ptr<ITypeHandler> handler);
    void Remove(const void* handler);
    void Mark(ITypeHandler& handler);
    void RemoveMarked();
    void Release(std::size_t place);
  };

  HandlerSet& GetTypeHandlers(const EventType& type);
  bool Walk(HandlerSet& set, const void* event, const bool& isStopped);
  void AddEnqueuedHandlers();

  std::vector<std::unique_ptr<HandlerSet>> _items;  ///< in the order of their first use; two at the most
  std::vector<std::pair<HandlerSet*, std::unique_ptr<ITypeHandler>>> _waiting;
  int _passes = 0;
};
