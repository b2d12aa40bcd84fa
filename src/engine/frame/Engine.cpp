/*
 * Steps the game frame by frame and holds what lives as long as it runs: the queue, workers,
 * scenes, resources, services, routines, delays and destroyed objects. Step advances the clocks,
 * takes work from the queue and due delays, starts and updates components, resumes routines and
 * frees what was destroyed, while layout and drawing are left to the callbacks of OnStage. Hooks
 * may change the lists they are called from, so these are swapped out first or walked by index or
 * key. The free functions at the end reach the one engine through a pointer that lasts from
 * constructor to destructor.
 */
#include "engine/frame/Engine.h"

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/frame/Time.h"
#include "engine/log/Logger.h"
#include "engine/preferences/Preferences.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/services/PhoneServices.h"
#include "engine/tasks/Task.h"
#include "engine/time/MachineClock.h"

namespace engine {
namespace {
Engine* running = nullptr;

/// Goes on while the machine sleeps, as the server's clock does.
std::chrono::steady_clock::time_point ReadClock() {
  return std::chrono::steady_clock::time_point(std::chrono::nanoseconds(ReadMachineClock().Ticks() * 100));
}

}  // namespace

Engine::Engine(EngineOptions options)
    : _options(std::move(options)),
      _startedAt(ReadClock()),
      _workers(_options.Workers),
      _resources(std::make_unique<Resources>(_options.ContentFolder / "resources")),
      _scenes(std::make_unique<Scenes>()) {
  if (running != nullptr) throw std::logic_error("There is an engine already");
  running = this;
}

// OnDestroy hooks run first, while all else still works. The workers close before the queue runs
// for the last time, so that what they have posted is still taken.
Engine::~Engine() {
  _scenes->Clear();
  FreeDestroyed();
  _routines.clear();
  _workers.Close();
  _queue.Run();  // tasks that other threads have ended meanwhile are freed
  _queue.Close();
  _delays.clear();
  TaskScope::Clear();
  _scenes->Clear();
  _resources.reset();
  FreeDestroyed();  // templates and what survived scene loads still need the services
  while (!_services.empty()) _services.pop_back();
  // Comes last, because destructors above may still call Engine::Get. Services end in reverse
  // order, so one that asked for another in its constructor goes before it.
  running = nullptr;
}

Engine* Engine::Find() { return running; }

Engine& Engine::Get() {
  if (running == nullptr) throw NullReference("engine::Engine");
  return *running;
}

Assets& Engine::GetAssets() { return Service<Assets>(); }
Preferences& Engine::GetPreferences() { return Service<Preferences>(); }
Device& Engine::GetDevice() { return Service<Device>(); }
PhoneServices& Engine::GetPhone() { return Service<PhoneServices>(); }

double Engine::RealTime() const {
  if (_options.RealClock) return _options.RealClock();
  return std::chrono::duration<double>(ReadClock() - _startedAt).count();
}

// With seconds 0.5 and TimeScale 0.5, UnscaledFrameTime is 0.5, while FrameTime and the step of
// game time are 0.25.
void Engine::Step(double seconds) {
  _unscaledFrameTime = static_cast<float>(seconds);
  _frameTime = static_cast<float>(seconds * TimeScale);
  _gameTime += seconds * TimeScale;
  // Cleared before anything in this frame can start a routine, since RunRoutines uses it to hold
  // back one that has just begun.
  for (const auto& routine : _routines) routine->HasRun = false;

  RunStage(FrameStage::Input);
  _queue.Run();
  RunDelays();
  RunStage(FrameStage::Queue);
  StartWaiting();
  RunUpdates(_updates, "Update", &Component::Update);
  RunStage(FrameStage::Update);
  RunRoutines(false);
  RunStage(FrameStage::Routines);
  RunStage(FrameStage::Animation);
  RunUpdates(_lateUpdates, "LateUpdate", &Component::LateUpdate);
  RunStage(FrameStage::LateUpdate);
  FreeDestroyed();
  RunStage(FrameStage::Free);
  RunStage(FrameStage::Layout);
  RunStage(FrameStage::Draw);
  RunRoutines(true);
  RunStage(FrameStage::End);
  ++_frameCount;
}

// The condition is tested before each frame and once more at the end, so it must bear being called
// twice in a row.
bool Engine::StepUntil(const std::function<bool()>& condition, int mostFrames) {
  for (int i = 0; i < mostFrames && !condition(); ++i) {
    Step();
    // Answers of other threads need real time.
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return condition();
}

void Engine::OnStage(FrameStage stage, Delegate<> callback) {
  _stages[static_cast<std::size_t>(stage)].Add(std::move(callback));
}

void Engine::RunStage(FrameStage stage) { _stages[static_cast<std::size_t>(stage)].Call(); }

void Engine::StartWaiting() {
  std::vector<Ref<Component>> starting;
  // Swapped out, so that components that join during a Start wait for the next frame and do not
  // disturb the loop.
  starting.swap(_starting);
  for (const Ref<Component>& component : starting) {
    if (!component || component->_started) continue;
    if (!component->_on) continue;  // asks again when it is switched on
    component->_started = true;
    component->Run("Start", &Component::Start);
  }
}

void Engine::RunUpdates(Hooks& hooks, const char* name, void (Component::*hook)()) {
  // Hooks add and remove components while they run: go on behind the last order that ran.
  for (auto next = hooks.begin(); next != hooks.end();) {
    // Copied, as the hook may erase this entry. With orders 3, 5 and 8, if the hook of 5 removes 5
    // and 8 and adds 9, the loop goes on at 9.
    const std::uint64_t order = next->first;
    Component* component = next->second;
    if (component->_started) component->Run(name, hook);
    next = hooks.upper_bound(order);
  }
}

RoutineHandle Engine::StartRoutine(Component& owner, Routine work) {
  // Listed before its first stretch, which runs at once, so that its owner can already stop it.
  // Ids start at 1; a default handle holds 0 and names none.
  auto routine = std::make_shared<RunningRoutine>(RunningRoutine{++_routineId, &owner, std::move(work)});
  _routines.push_back(routine);
  RunStretch(routine);
  return RoutineHandle(routine->Id);
}

// The caller must hold its own shared pointer: the stretch may start routines, which can move the
// list's storage. Work that throws has ended, and RunRoutines then drops it.
void Engine::RunStretch(const std::shared_ptr<RunningRoutine>& routine) {
  routine->HasRun = true;
  const Ref<Component> owner = routine->Owner;
  Guard([&] { return (owner ? owner->Describe() : std::string("Ended component")) + " routine"; },
        [&] { routine->Work.Resume(); });
}

bool Engine::IsDue(const RoutineWait& wait) const {
  switch (wait.For) {
    case RoutineWait::Kind::Frame:
    case RoutineWait::Kind::EndOfFrame: return true;
    case RoutineWait::Kind::GameSeconds: return _gameTime >= wait.Until;
    case RoutineWait::Kind::RealSeconds: return RealTime() >= wait.Until;
    case RoutineWait::Kind::Condition: return wait.Condition();
  }
  return true;
}

// Runs twice a frame: one pass takes the end-of-frame waits, the other the rest. A routine that
// reaches EndOfFrame in the first pass can thus go on in the second.
void Engine::RunRoutines(bool endOfFrame) {
  // Those that start meanwhile have had their first stretch and wait for the next frame.
  const std::size_t count = _routines.size();
  for (std::size_t i = 0; i < count; ++i) {
    const std::shared_ptr<RunningRoutine> routine = _routines[i];
    if (routine->Stopped || !routine->Owner || routine->Work.IsDone()) continue;
    const RoutineWait::Kind wait = routine->Work.Wait().For;
    if ((wait == RoutineWait::Kind::EndOfFrame) != endOfFrame) continue;
    // One that was started earlier in this frame has not seen the next frame yet.
    if (routine->HasRun && !endOfFrame && wait != RoutineWait::Kind::Condition) continue;
    // Stays false when the condition throws, so the routine does not go on.
    bool due = false;
    Guard("Routine condition", [&] { due = IsDue(routine->Work.Wait()); });
    if (due) RunStretch(routine);
  }
  std::erase_if(_routines, [](const std::shared_ptr<RunningRoutine>& routine) {
    return routine->Stopped || !routine->Owner || routine->Work.IsDone();
  });
}

void Engine::StopRoutines(const Component& owner) {
  for (const auto& routine : _routines) {
    if (routine->Owner == &owner) routine->Stopped = true;
  }
}

void Engine::AddDelay(double seconds, std::function<void()> work) {
  _delays.emplace(RealTime() + seconds, std::move(work));
}

void Engine::RunDelays() {
  if (_delays.empty()) return;
  // What they start waits for the next frame.
  std::vector<std::function<void()>> due;
  // Work due exactly now counts too: at 5.0, delays for 4.0 and 5.0 run and 5.1 stays. They leave
  // the map before any runs, as work may add delays.
  const auto later = _delays.upper_bound(RealTime());
  for (auto delay = _delays.begin(); delay != later; ++delay) due.push_back(std::move(delay->second));
  _delays.erase(_delays.begin(), later);
  for (const std::function<void()>& work : due) Guard("Delay", work);
}

void Engine::FreeDestroyed() {
  // Hooks of ending objects may end others.
  while (!_destroyed.empty() || !_destroyedComponents.empty()) {
    std::vector<Ref<Component>> components;
    components.swap(_destroyedComponents);
    for (const Ref<Component>& reference : components) {
      Component* component = reference.get();
      // The same component may be listed twice, but must enter _endedComponents once, since that
      // list owns and deletes it.
      if (component == nullptr || component->_ended) continue;
      component->_ended = true;
      component->Refresh();
      component->Run("OnDestroy", &Component::OnDestroy);
      // After OnDestroy, so that routines started there are stopped as well.
      StopRoutines(*component);
      std::erase(component->_object->_components, component);
      component->EndLife();
      _endedComponents.emplace_back(component);
    }
    std::vector<Ref<SceneObject>> objects;
    objects.swap(_destroyed);
    for (const Ref<SceneObject>& object : objects) {
      if (object) object->DestroyImmediate();
    }
  }
  // Destructors may end further objects.
  while (!_endedComponents.empty() || !_endedObjects.empty()) {
    // The full list is taken away first, so that what destructors add lands in a fresh one and the
    // loop goes round again.
    std::exchange(_endedComponents, {}).clear();
    std::exchange(_endedObjects, {}).clear();
  }
}

void PostToMain(std::function<void()> work) {
  // Without an engine the work runs at once, on the calling thread.
  if (running == nullptr) return work();
  running->Queue().Post(std::move(work));
}

void RunOnWorker(std::function<void()> work) {
  if (running == nullptr) return work();
  running->Workers().Run(std::move(work));
}

bool IsMainThread() { return running == nullptr || running->Queue().IsMainThread(); }

Task<> Delay(double seconds) {
  const TaskSource<> source;
  Engine::Get().AddDelay(seconds, [source] { source.SetResult(); });
  return source.GetTask();
}

namespace Time {
std::int32_t FrameCount() { return Engine::Get().FrameCount(); }
float FrameTime() { return Engine::Get().FrameTime(); }
float UnscaledFrameTime() { return Engine::Get().UnscaledFrameTime(); }
double Now() { return Engine::Get().GameTime(); }
double Real() { return Engine::Get().RealTime(); }
float Scale() { return Engine::Get().TimeScale; }
void SetScale(float scale) { Engine::Get().TimeScale = scale; }
}  // namespace Time

}  // namespace engine
