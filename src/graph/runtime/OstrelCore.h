#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "graph/runtime/EventHandler.h"
#include "graph/runtime/EventSequencer.h"
#include "graph/runtime/OstrelRuntimeConfig.h"
#include "graph/runtime/PrefabPool.h"
#include "graph/variables/OstrelVariables.h"

namespace Ostrel {

class OstrelController;

/// Plays sounds by name.
class IAudioManager {
 public:
  virtual ~IAudioManager() = default;
  virtual void PlayAudio(const std::string& name, float volume) = 0;
  virtual bool HasAudio(const std::string& name) const = 0;
  virtual std::vector<std::string> GetAudioNames() const = 0;
};

/// What all graphs of the game share. It lives as long as the engine does.
class OstrelCore : public engine::Lived {
 public:
  static constexpr std::string_view VERSION = "0.14.1";

  OstrelCore();
  /// Made at the first call.
  static OstrelCore& Instance();
  /// The configuration, or its defaults when the game comes without one.
  static const OstrelRuntimeConfig& Settings();

  void Bind(OstrelController& controller);
  void Unbind(OstrelController& controller);
  engine::Ref<OstrelController> GetControllerByName(std::string_view name) const;

  /// To every controller, in the order they were bound and each with a copy of its own, then to the listeners here.
  void SendEvent(std::string_view eventName, const NodeFlowData& flowData);
  void AddListener(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  void RemoveListener(std::string_view eventName, const FlowCallback& callback);

  /// Made at the first call with this id.
  std::shared_ptr<EventSequencer> GetOrCreateSequencer(std::string_view id);
  void CleanSequencers() { _sequencers.clear(); }
  /// A graph has been stopped, or ends: its events no longer hold up the others of their groups.
  void ReleaseSequencers(const OstrelGraph& graph, bool graphEnds);

  std::shared_ptr<PrefabPool> GetOrCreatePrefabPool(std::string_view id, const engine::Ref<engine::Transform>& prefab);
  std::shared_ptr<PrefabPool> GetPrefabPool(std::string_view id) const;
  void CleanPrefabPools();

  OstrelVariables& GlobalVariables() { return _globalVariables; }
  /// The variables become global for as long as `owner` lives; a name that another living owner has stays with it.
  void AddGlobalVariables(const OstrelVariables& variables, const engine::Lived& owner);

  void LoadConfig();
  engine::Ref<OstrelRuntimeConfig> Config() const { return _config; }
  void SetAudioManager(engine::Ref<IAudioManager> manager) { _audioManager = std::move(manager); }
  engine::Ref<IAudioManager> GetAudioManager() const { return _audioManager; }

  /// 14001 for "0.14.1".
  static int GetVersionNumber();
  static std::string GetVersionString(int version);

 private:
  template <class T>
  using ById = std::map<std::string, T, std::less<>>;

  std::vector<engine::Ref<OstrelController>> _controllers;
  EventListeners _listeners;
  ById<std::shared_ptr<EventSequencer>> _sequencers;
  ById<std::shared_ptr<PrefabPool>> _prefabPools;
  OstrelVariables _globalVariables;
  ById<std::weak_ptr<void>> _globalOwners;
  engine::Ref<IAudioManager> _audioManager;
  engine::Ref<OstrelRuntimeConfig> _config;
};

}  // namespace Ostrel
