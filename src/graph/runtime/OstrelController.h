#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Listeners.h"
#include "engine/scene/Component.h"
#include "graph/runtime/EventHandler.h"
#include "graph/runtime/ExposedReference.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/variables/Variable.h"

namespace Ostrel {

class OstrelCore;
class OstrelVariablesController;

/// Runs one graph for its scene object. The rest of the game meets graphs through it: it sends named events with a few
/// values and listens for the events that the graph sends.
///
///   Animations->AddListener("OnFadedIn", engine::Bind<&Panel::OnFadedIn>(this));
///   Animations->SendEvent("FadeIn", {{"delay", 0.2f}});
class OstrelController : public engine::Component, public IVariableBindable {
 public:
  static constexpr reflect::FormerName FormerNames[] = {{"autoStart", "bindStart"},
                                                        {"autoStartInput", "bindStartInput"},
                                                        {"autoOnEnable", "bindOnEnable"},
                                                        {"autoOnEnableInput", "bindOnEnableInput"}};

  /// Which inputs of the graph run by themselves.
  bool bindStart = false;
  std::string bindStartInput = "StartInput";
  bool bindOnEnable = false;
  std::string bindOnEnableInput = "OnEnableInput";
  bool bindOnDisable = false;
  std::string bindOnDisableInput = "OnDisableInput";
  bool useGraphCache = false;
  bool useCustomTarget = false;  ///< for editors: customTarget alone counts
  bool stopOnDisable = false;    ///< and no input runs then
  engine::Ref<engine::Transform> customTarget;

  void Awake() override { Initialize(); }
  void OnEnable() override;
  void Start() override;
  void Update() override { _updateCallback.Call(); }
  void OnDisable() override;
  void OnDestroy() override;

  /// Does its work once, whoever comes first: the component's own Awake or other code.
  void Initialize();
  /// Its own instance, made at the first call; none without a graph resource.
  OstrelGraph* Graph() override;
  engine::Ref<OstrelGraph> GraphAsset() const { return _assetGraph; }
  void SetGraphAsset(engine::Ref<OstrelGraph> graph) { _assetGraph = std::move(graph); }
  /// Stops the present graph and runs another, or none, from now on.
  void ChangeGraph(engine::Ref<OstrelGraph> graph);
  /// Ends what the graph runs. A graph calls it to begin anew.
  void Stop();
  /// What flows act on: the custom target as long as it lives, else the component's own transform.
  engine::Ref<engine::Transform> GetTarget() const;

  void SendEvent(std::string_view eventName);
  /// With a copy of the flow data, its "target" filled in when it has none.
  void SendEvent(std::string_view eventName, const NodeFlowData& flowData);
  void AddListener(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  /// Makes it the only listener of its name.
  void SetListener(std::string_view eventName, FlowCallback callback, int priority = 0, bool once = false);
  void RemoveListener(std::string_view eventName, const FlowCallback& callback);

  /// Called in every frame while the component is on.
  void RegisterUpdateCallback(engine::Delegate<> callback) { _updateCallback.Add(std::move(callback)); }
  void UnregisterUpdateCallback(const engine::Delegate<>& callback) { _updateCallback.Remove(callback); }

  /// The variables of the component beside it, none when there was no such component at its start.
  OstrelVariables* Variables() const;
  static OstrelCore& Core();
  engine::SceneObject& gameObject() override { return Object(); }

  /// The scene's object of this name; `valid` tells whether there is such an entry.
  engine::Ref<engine::Lived> GetReferenceValue(std::string_view id, bool& valid) const;
  void SetReferenceValue(std::string_view id, engine::Ref<engine::Lived> value);
  void ClearReferenceValue(std::string_view id);
  /// Drops the entries that are not listed.
  void CleanupReferences(const std::vector<std::string>& ids);
  /// What an exposed reference stands for here.
  template <class T>
  engine::Ref<T> Resolve(const ExposedReference<T>& reference) const {
    engine::Ref<T> found = reference.defaultValue;
    PointAtScene(reference.exposedName, reflect::TypeOf<engine::Ref<T>>(), &found);
    return found;
  }
  /// The same for one that an expression has given; every other value stays what it is.
  Value ResolveValue(const Value& value) const;

 private:
  void Bind(bool isBound, const std::string& inputName);
  /// Leaves the reference as it is when the scene names nothing for it.
  void PointAtScene(std::string_view id, const reflect::Type& type, void* reference) const;

  engine::Ref<OstrelGraph> _assetGraph;
  std::vector<std::string> _propertyNames;
  std::vector<engine::Ref<engine::Lived>> _references;

  bool _initialized = false;
  engine::Listeners<> _updateCallback;
  engine::Ref<OstrelVariablesController> _variables;
  std::shared_ptr<OstrelGraph> _graphInstance;

  BOOST_DESCRIBE_CLASS(OstrelController, (),
                       (bindStart, bindStartInput, bindOnEnable, bindOnEnableInput, bindOnDisable, bindOnDisableInput,
                        useGraphCache, useCustomTarget, stopOnDisable, customTarget, Stop),
                       (), (_assetGraph, _propertyNames, _references))
};

}  // namespace Ostrel
