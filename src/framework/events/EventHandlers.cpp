/*
 * Keeps the handlers of one order in sets, one per parameter type, and calls those whose type the
 * event can be seen as. Handlers may register, unregister or trigger again while they are called,
 * so a set counts its nested walks and changes its places after the outermost has ended.
 */
#include "framework/events/EventHandlers.h"

#include "engine/log/Logger.h"
#include "framework/logging/Log.h"

void EventHandlers::Add(const EventType& type, Handler handler, HandlerOptions options) {
  GetTypeHandlers(type).Add(std::make_unique<HandlerProperties>(HandlerProperties{std::move(handler), options}));
}

void EventHandlers::RemoveAll(const EventType& type, const engine::DelegateBase& handler) {
  if (handler) GetTypeHandlers(type).Remove(handler);
}

void EventHandlers::HandlerSet::Add(std::unique_ptr<HandlerProperties> handler) {
  // Growing Places here would invalidate the iterators of the walk that is running.
  if (Walks > 0) return Waiting.push_back(std::move(handler));
  for (auto& present : Places) {
    if (!present || !(present->Callback == handler->Callback)) continue;
    // The one that is there may belong to an ended object whose address the new one has got.
    if (present->Options.InvokeOnce == handler->Options.InvokeOnce) present = std::move(handler);
    // A callback holds one place. If it is there as a lasting handler, a once-only registration of
    // it is dropped, and the other way round.
    return;
  }
  if (Free.empty()) {
    Places.push_back(std::move(handler));
  } else {
    Places[Free.back()] = std::move(handler);
    Free.pop_back();
  }
}

void EventHandlers::HandlerSet::Release(std::size_t place) {
  Places[place].reset();
  Free.push_back(place);
  // With the last handler gone the places start afresh, so later handlers run in plain order of
  // registration again.
  if (Free.size() == Places.size()) {
    Places.clear();
    Free.clear();
  }
}

void EventHandlers::HandlerSet::Walk(const void* event, const bool& isStopped) {
  for (const std::unique_ptr<HandlerProperties>& place : Places) {
    HandlerProperties* handler = place.get();
    if (handler == nullptr) continue;
    if (handler->Options.InvokeOnce) {
      // Set before the call, so a handler that raises its own event is not entered twice; marked
      // before it too, so it goes even when it throws.
      if (std::exchange(handler->IsInvoked, true)) continue;
      Mark(*handler);
    }
    try {
      if (!handler->Invoke(event)) Mark(*handler);
    } catch (...) {
      ReportFailure();
    }
    if (isStopped) return;
  }
}

void EventHandlers::HandlerSet::EndWalk() {
  if (--Walks > 0) return;
  if (HasMarked) RemoveMarked();
  // Marked handlers must be gone by now: one that was removed and added again during the walk
  // would otherwise meet its old self as a duplicate.
  for (auto& handler : std::exchange(Waiting, {})) Add(std::move(handler));
}

void EventHandlers::HandlerSet::Remove(const engine::DelegateBase& handler) {
  std::erase_if(Waiting, [&](const auto& waiting) { return waiting->Callback == handler; });
  for (std::size_t i = 0; i < Places.size(); ++i) {
    if (!Places[i] || !(Places[i]->Callback == handler)) continue;
    if (Walks > 0) {
      Mark(*Places[i]);
    } else {
      Release(i);
    }
    return;
  }
}

void EventHandlers::HandlerSet::Mark(HandlerProperties& handler) {
  handler.IsDisposable = true;
  HasMarked = true;
}

void EventHandlers::HandlerSet::RemoveMarked() {
  HasMarked = false;
  for (std::size_t i = 0; i < Places.size(); ++i) {
    if (Places[i] && Places[i]->IsDisposable) Release(i);
  }
}

void EventHandlers::HandlerSet::ReportFailure() const {
  Log::Error("<b>Exception occurred while aggregating " + Type->Name + " event:</b>\n" +
             engine::Describe(std::current_exception()));
}

EventHandlers::HandlerSet& EventHandlers::GetTypeHandlers(const EventType& type) {
  for (const auto& set : _items) {
    if (set->Type == &type) return *set;
  }
  _items.push_back(std::make_unique<HandlerSet>(HandlerSet{&type}));
  return *_items.back();
}

void EventHandlers::Trigger(const EventType& type, const void* event, const bool& isStopped) {
  // Goes by index and reads the size anew, since a handler may add a set and so make the vector
  // move its storage.
  for (std::size_t i = 0; i < _items.size(); ++i) {
    HandlerSet& set = *_items[i];
    const void* part = set.Type == &type ? event : type.As(*set.Type, event);
    if (part == nullptr || set.Places.empty()) continue;
    ++set.Walks;
    set.Walk(part, isStopped);
    set.EndWalk();
    if (isStopped) return;
  }
}
