#include "framework/events/EventHandlers.h"

#include "engine/log/Logger.h"
#include "framework/logging/Log.h"

void EventHandlers::HandlerSet::Add(std::unique_ptr<ITypeHandler> handler) {
  for (auto& present : Places) {
    if (!present || !present->CompareHandler(handler->GetHandler())) continue;
    // The one that is there may belong to an ended object whose address the new one has got.
    if (present->InvokeOnce == handler->InvokeOnce) present = std::move(handler);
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
  if (Free.size() == Places.size()) {
    Places.clear();
    Free.clear();
  }
}

void EventHandlers::HandlerSet::Remove(const void* handler) {
  for (std::size_t i = 0; i < Places.size(); ++i) {
    if (!Places[i] || !Places[i]->CompareHandler(handler)) continue;
    if (Walks > 0) {
      Mark(*Places[i]);
    } else {
      Release(i);
    }
    return;
  }
}

void EventHandlers::HandlerSet::Mark(ITypeHandler& handler) {
  handler.IsDisposable = true;
  HasMarked = true;
}

void EventHandlers::HandlerSet::RemoveMarked() {
  HasMarked = false;
  for (std::size_t i = 0; i < Places.size(); ++i) {
    if (Places[i] && Places[i]->IsDisposable) Release(i);
  }
}

EventHandlers::HandlerSet& EventHandlers::GetTypeHandlers(const EventType& type) {
  for (const auto& set : _items) {
    if (set->Type == &type) return *set;
  }
  _items.push_back(std::make_unique<HandlerSet>(&type));
  return *_items.back();
}

void EventHandlers::Trigger(const EventType& type, const void* event, const bool& isStopped) {
  ++_passes;
  for (std::size_t i = 0; i < _items.size(); ++i) {
    HandlerSet& set = *_items[i];
    const void* part = type.As(*set.Type, event);
    if (part != nullptr && !Walk(set, part, isStopped)) break;
  }
  if (--_passes == 0 && !_waiting.empty()) AddEnqueuedHandlers();
}

bool EventHandlers::Walk(HandlerSet& set, const void* event, const bool& isStopped) {
  ++set.Walks;
  bool goOn = true;
  for (std::size_t i = 0; goOn && i < set.Places.size(); ++i) {
    ITypeHandler* handler = set.Places[i].get();
    if (handler == nullptr || (handler->InvokeOnce && std::exchange(handler->IsInvoked, true))) continue;
    try {
      if (!handler->Invoke(event)) set.Mark(*handler);
    } catch (...) {
      Log::Error("<b>Exception occurred while aggregating " + set.Type->Name + " event:</b>\n" +
                 engine::Describe(std::current_exception()));
    }
    if (handler->InvokeOnce) set.Mark(*handler);
    goOn = !isStopped;
  }
  if (--set.Walks == 0 && set.HasMarked) set.RemoveMarked();
  return goOn;
}

void EventHandlers::AddEnqueuedHandlers() {
  auto waiting = std::move(_waiting);
  _waiting.clear();
  for (auto& [set, handler] : waiting) set->Add(std::move(handler));
}
