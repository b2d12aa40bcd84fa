#pragma once
#include <memory>
#include <stdexcept>
#include <typeindex>
#include <vector>

#include "engine/scene/Component.h"
#include "framework/application/ModuleContext.h"
#include "framework/application/VornethBehavior.h"

/// The running game: contexts, one event bus, one scheduler. A restart builds a new one.
class CommonApplication : public IUpdateContext, public engine::Lived {
 public:
  CommonApplication();
  ~CommonApplication() override;

  /// Makes, injects and initialises a context. Its components reach it from now on, also during its Init; GetContext
  /// finds it afterwards. One that is there already is replaced in its place, not disposed.
  template <class T>
  T& AddContext() {
    auto context = std::make_unique<T>();
    T& added = *context;
    VornethBehavior<T>::Inject(&added);
    Enter(typeid(T), std::move(context));
    return added;
  }
  /// By exact type; throws when there is none.
  template <class T>
  T& GetContext() const {
    return static_cast<T&>(FindContext(typeid(T)));
  }
  template <class T>
  void DisposeContext() {
    DisposeContext(typeid(T));
  }

  /// For each context in order: the bus's queue, then its tick; last the scheduler.
  void TickUpdate() override;
  virtual void Dispose();

  void Inject(engine::Component& root) { _root = &root; }
  /// The component that made the application; none during its construction.
  engine::Ref<engine::Component> Root() const { return _root; }
  ::EventAggregator& EventAggregator() { return _eventAggregator; }
  engine::Ref<::Scheduler> Scheduler() const { return _scheduler.get(); }

 private:
  struct Context {
    std::type_index Type;
    std::unique_ptr<ModuleContext> Module;
  };

  void Enter(std::type_index type, std::unique_ptr<ModuleContext> context);
  ModuleContext& FindContext(std::type_index type) const;
  void DisposeContext(std::type_index type);

  ::EventAggregator _eventAggregator;
  std::vector<Context> _contextMap;
  std::vector<std::unique_ptr<ModuleContext>> _replaced;  ///< others may still use them
  std::unique_ptr<::Scheduler> _scheduler;
  engine::Ref<engine::Component> _root;
};

/// The scene component that makes the application when it wakes, ticks it and ends it with itself.
template <class T>
class ApplicationComponent : public engine::Component {
 public:
  static constexpr bool UpdatesFirst = true;

  void Awake() override {
    Object().DontDestroyOnLoad();
    _commonApplication = std::make_unique<T>();
    _commonApplication->Inject(*this);
  }
  void Update() override {
    if (_commonApplication) _commonApplication->TickUpdate();
  }
  void OnDestroy() override {
    if (_commonApplication) _commonApplication->Dispose();
    _commonApplication.reset();
  }
  engine::Ref<T> Application() const { return _commonApplication.get(); }

 private:
  std::unique_ptr<T> _commonApplication;
};
