#pragma once
#include <array>
#include <chrono>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/Listeners.h"
#include "engine/scene/Component.h"
#include "engine/tasks/MainQueue.h"
#include "engine/tasks/WorkerPool.h"

namespace engine {

class Assets;
class Device;
class Preferences;
struct PhoneServices;
class Resources;
class Scenes;

/// The stages of a frame, in order. Input, interface, animation and drawing hook in with OnStage.
enum class FrameStage {
  Input,   ///< window events and touches are read, pointer events go out
  Queue,   ///< the main-thread queue and due delays run
  Update,  ///< Start of what waits for it, then Update of all
  Routines,
  Animation,   ///< tweens, animators with their clip events, particles
  LateUpdate,  ///< LateUpdate of all; cameras have moved; markers are placed
  Free,        ///< destroyed objects are taken out of the tree and freed
  Layout,
  Draw,
  End,  ///< "end of frame" waits
  Count
};

struct EngineOptions {
  std::filesystem::path ContentFolder = "content";
  /// Private to the player: preferences, downloads, the device id.
  std::filesystem::path DataFolder = "data";
  /// Of the installed game, as servers are told.
  std::string Version = "1.0.0";
  /// The game's name in the store.
  std::string Identifier = "com.vorneth.kelmoor";
  /// The link that started the game; empty when the player did.
  std::string LaunchUrl;
  std::size_t Workers = 4;
  /// For tests: replaces the real clock, in seconds.
  std::function<double()> RealClock;
  /// For tests: gets the addresses that the player's browser would open.
  std::function<void(const std::string& address)> UrlOpener;
};

/// The frame loop and what belongs to it. One at a time; programs and tests make it first and step it themselves.
class Engine {
 public:
  explicit Engine(EngineOptions options = {});
  ~Engine();
  Engine(const Engine&) = delete;
  Engine& operator=(const Engine&) = delete;

  /// The running engine; throws when there is none.
  static Engine& Get();
  static Engine* Find();

  /// One frame that lasts this many seconds.
  void Step(double seconds = 1.0 / 60);
  /// Steps until the condition holds or the frames are used up; says whether it held.
  bool StepUntil(const std::function<bool()>& condition, int mostFrames = 1000);

  /// Called in every frame at the end of that stage, until its object ends.
  void OnStage(FrameStage stage, Delegate<> callback);

  const EngineOptions& Options() const { return _options; }
  MainQueue& Queue() { return _queue; }
  WorkerPool& Workers() { return _workers; }
  Scenes& GetScenes() { return *_scenes; }
  Resources& GetResources() { return *_resources; }
  Assets& GetAssets();
  Preferences& GetPreferences();
  Device& GetDevice();
  PhoneServices& GetPhone();
  /// What a subject keeps for as long as the engine runs, such as its running tweens: made at the first call, ended
  /// after all scenes and resources.
  template <class T>
  T& Service() {
    for (const auto& [type, service] : _services) {
      if (type == typeid(T)) return *static_cast<T*>(service.get());
    }
    auto made = std::make_shared<T>();
    _services.emplace_back(typeid(T), made);
    return *made;
  }

  std::int32_t FrameCount() const { return _frameCount; }
  void SetFrameCount(std::int32_t count) { _frameCount = count; }
  float FrameTime() const { return _frameTime; }
  float UnscaledFrameTime() const { return _unscaledFrameTime; }
  double GameTime() const { return _gameTime; }
  double RealTime() const;
  float TimeScale = 1;
  /// Frames a second that the game's window aims at.
  int TargetFrameRate = 60;

  void AddDelay(double seconds, std::function<void()> work);

 private:
  friend class Component;
  friend class SceneObject;
  friend class RoutineHandle;
  friend void Destroy(Component& component);

  struct RunningRoutine {
    std::uint64_t Id;
    Ref<Component> Owner;
    Routine Work;
    bool Stopped = false;
    bool HasRun = false;  ///< in this frame
  };
  using Hooks = std::map<std::uint64_t, Component*>;

  void RunStage(FrameStage stage);
  void StartWaiting();
  void RunUpdates(Hooks& hooks, const char* name, void (Component::*hook)());
  void RunRoutines(bool endOfFrame);
  void RunDelays();
  void FreeDestroyed();
  RoutineHandle StartRoutine(Component& owner, Routine work);
  void RunStretch(const std::shared_ptr<RunningRoutine>& routine);
  bool IsDue(const RoutineWait& wait) const;
  void StopRoutines(const Component& owner);

  EngineOptions _options;
  std::chrono::steady_clock::time_point _startedAt = std::chrono::steady_clock::now();
  std::int32_t _frameCount = 0;
  float _frameTime = 0;
  float _unscaledFrameTime = 0;
  double _gameTime = 0;

  MainQueue _queue;
  WorkerPool _workers;
  std::unique_ptr<Resources> _resources;
  std::unique_ptr<Scenes> _scenes;

  std::vector<std::pair<std::type_index, std::shared_ptr<void>>> _services;

  std::uint64_t _created = 0;  ///< components so far: their order
  std::uint64_t _routineId = 0;
  Hooks _updates;
  Hooks _lateUpdates;
  std::vector<Ref<Component>> _starting;
  std::vector<std::shared_ptr<RunningRoutine>> _routines;
  std::multimap<double, std::function<void()>> _delays;  ///< by time, then in the order they came
  std::array<Listeners<>, static_cast<std::size_t>(FrameStage::Count)> _stages;
  std::vector<Ref<SceneObject>> _destroyed;
  std::vector<Ref<Component>> _destroyedComponents;
  /// Ended, but perhaps still on the call stack: freed at the end of the Free stage.
  std::vector<std::unique_ptr<SceneObject>> _endedObjects;
  std::vector<std::unique_ptr<Component>> _endedComponents;
};

}  // namespace engine
