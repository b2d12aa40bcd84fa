#pragma once
#include "framework/events/EventAggregator.h"
#include "framework/scheduler/Scheduler.h"

class CommonApplication;

/// Takes a frame tick.
class IUpdateContext {
 public:
  virtual ~IUpdateContext() = default;
  virtual void TickUpdate() = 0;
};

/// One area of the game: its models, its services or its presentation. The application makes and owns it.
class ModuleContext : public engine::Lived {
 public:
  /// The application's bus, shared by all its contexts.
  engine::Ref<::EventAggregator> EventAggregator() const { return _eventAggregator; }
  /// The application's scheduler; none after the application has ended.
  engine::Ref<::Scheduler> Scheduler() const;
  const engine::Ref<CommonApplication>& Application() const { return _commonApplication; }

  void Inject(CommonApplication& application);
  /// Without an application: on a bus of its own, as the server and tests run a context.
  void Inject(::EventAggregator& eventAggregator);
  void TickInternal();
  virtual void Init() = 0;
  virtual void Dispose() = 0;

 private:
  engine::Ref<::EventAggregator> _eventAggregator;
  engine::Ref<CommonApplication> _commonApplication;
};
