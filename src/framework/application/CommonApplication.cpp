/*
 * Keeps the contexts in the order they were added, ticks them in that order and tears them down at
 * the end. Enter injects a context, which runs its Init, and then files it by type for
 * FindContext. A tick goes through TickInternal to the shared bus and the context, and the
 * scheduler comes last.
 */
#include "framework/application/CommonApplication.h"

#include "engine/tasks/Task.h"

CommonApplication::CommonApplication() : _scheduler(std::make_unique<::Scheduler>(0.016)) {
  // Tasks that start from now on end with this application.
  engine::TaskScope::Set(GetLife());
}

CommonApplication::~CommonApplication() = default;

void CommonApplication::Enter(std::type_index type, std::unique_ptr<ModuleContext> context) {
  context->Inject(*this);
  for (Context& present : _contextMap) {
    if (present.Type != type) continue;
    // The old context lives on in _replaced until the application is destroyed, and the new one
    // keeps its position in the tick order.
    _replaced.push_back(std::exchange(present.Module, std::move(context)));
    return;
  }
  _contextMap.push_back({type, std::move(context)});
}

ModuleContext& CommonApplication::FindContext(std::type_index type) const {
  for (const Context& context : _contextMap) {
    if (context.Type == type) return *context.Module;
  }
  throw std::out_of_range("The application has no context " + std::string(type.name()));
}

void CommonApplication::DisposeContext(std::type_index type) {
  for (auto context = _contextMap.begin(); context != _contextMap.end(); ++context) {
    if (context->Type != type) continue;
    context->Module->Dispose();
    _contextMap.erase(context);
    return;
  }
}

void CommonApplication::TickUpdate() {
  // An index stays valid when a context adds another during its tick, which could move the
  // vector's storage; the newcomer is then ticked in the same round.
  for (std::size_t i = 0; i < _contextMap.size(); ++i) _contextMap[i].Module->TickInternal();
  _scheduler->Tick();
}

void CommonApplication::Dispose() {
  // Every context is disposed before the first is freed, so a Dispose can still reach the others.
  for (const Context& context : _contextMap) context.Module->Dispose();
  // Later contexts use earlier ones: free them in reverse.
  while (!_contextMap.empty()) _contextMap.pop_back();
  _scheduler.reset();
}

engine::Ref<Scheduler> ModuleContext::Scheduler() const {
  return _commonApplication ? _commonApplication->Scheduler() : engine::Ref<::Scheduler>();
}

void ModuleContext::Inject(CommonApplication& application) {
  // The application must be set first, because the second Inject calls Init, which may already ask
  // for the scheduler.
  _commonApplication = &application;
  Inject(application.EventAggregator());
}

void ModuleContext::Inject(::EventAggregator& eventAggregator) {
  _eventAggregator = &eventAggregator;
  Init();
}

void ModuleContext::TickInternal() {
  _eventAggregator->DispatchAsyncEvents();
  // Contexts that do not implement IUpdateContext only have the bus served.
  if (auto* updated = dynamic_cast<IUpdateContext*>(this)) updated->TickUpdate();
}
