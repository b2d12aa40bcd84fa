/*
 * Ties a graph to an object in the scene. Graph() takes an instance from the asset when it is
 * first needed, and Initialize hands it this controller once. Events and listeners go through
 * Initialize first, so that the nodes are attached before anything reaches them, while the enable,
 * start and disable stages can run a graph input. The controller also keeps scene objects under
 * names, in two lists matched by index, from which references and exposed values are filled.
 */
#include "graph/runtime/OstrelController.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/scene/SceneBuilder.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraphCache.h"
#include "graph/utils/TransformExtensions.h"
#include "graph/variables/OstrelVariablesController.h"

namespace Ostrel {

void OstrelController::Initialize() {
  if (_initialized) return;
  // Set before the graph is initialised, so that a node which sends an event through this
  // controller meanwhile does not start it all again.
  _initialized = true;
  if (OstrelGraph* graph = Graph()) graph->Initialize(*this);
  Core().Bind(*this);
  _variables = GetComponent<OstrelVariablesController>();
}

OstrelGraph* OstrelController::Graph() {
  // Without an asset the result stays null, which is why callers test it.
  if (_graphInstance == nullptr && _assetGraph) {
    _graphInstance = useGraphCache ? OstrelGraphCache::GetInstance(*_assetGraph) : _assetGraph->Clone();
  }
  return _graphInstance.get();
}

void OstrelController::ChangeGraph(engine::Ref<OstrelGraph> graph) {
  if (_graphInstance != nullptr) {
    _graphInstance->Stop();
    // One of its nodes may be the caller: it stays in memory until the next frame.
    engine::Engine::Get().Queue().Post([old = std::exchange(_graphInstance, nullptr)] {});
  }
  _assetGraph = std::move(graph);
  // The instance was emptied above, so Graph() makes one from the new asset. It is initialised
  // here because Initialize does its work only once.
  if (OstrelGraph* instance = Graph()) instance->Initialize(*this);
}

void OstrelController::Stop() {
  if (OstrelGraph* graph = Graph()) graph->Stop();
}

engine::Ref<engine::Transform> OstrelController::GetTarget() const {
  // A custom target that is unset gives way to the controller's own transform.
  return customTarget ? customTarget : engine::Ref<engine::Transform>(&GetTransform());
}

void OstrelController::Bind(bool isBound, const std::string& inputName) {
  if (!isBound) return;
  if (OstrelGraph* graph = Graph()) graph->ExecuteGraphInput(inputName, NodeFlowDataFactory::Create(GetTarget()));
}

void OstrelController::OnEnable() { Bind(bindOnEnable, bindOnEnableInput); }

void OstrelController::Start() { Bind(bindStart, bindStartInput); }

void OstrelController::OnDisable() {
  // Stopping takes precedence: with stopOnDisable set, the input for disabling is not run.
  if (!stopOnDisable) return Bind(bindOnDisable, bindOnDisableInput);
  Stop();
}

void OstrelController::OnDestroy() {
  Core().Unbind(*this);
  // Tests the member and not Graph(), which would make a new instance during destruction.
  if (_graphInstance == nullptr) return;
  Core().ReleaseSequencers(*_graphInstance, true);  // or stopping would give its own waiting events their turn
  _graphInstance->Stop();
}

void OstrelController::SendEvent(std::string_view eventName) {
  Initialize();
  if (OstrelGraph* graph = Graph()) graph->SendEvent(eventName, GetTarget());
}

void OstrelController::SendEvent(std::string_view eventName, const NodeFlowData& flowData) {
  Initialize();
  OstrelGraph* graph = Graph();
  if (graph == nullptr || !GetTarget()) return;
  // Works on a copy, so the caller's data stays unchanged; a target that the caller has set is
  // kept.
  NodeFlowData sent = flowData;
  if (!sent.HasAttribute(NodeFlowDataReservedAttributes::TARGET)) {
    sent.SetAttribute(NodeFlowDataReservedAttributes::TARGET, GetTarget());
  }
  graph->SendEvent(eventName, sent);
}

void OstrelController::AddListener(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  Initialize();
  if (OstrelGraph* graph = Graph()) graph->AddListener(eventName, std::move(callback), priority, once);
}

void OstrelController::SetListener(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  Initialize();
  if (OstrelGraph* graph = Graph()) graph->SetListener(eventName, std::move(callback), priority, once);
}

void OstrelController::RemoveListener(std::string_view eventName, const FlowCallback& callback) {
  Initialize();
  if (OstrelGraph* graph = Graph()) graph->RemoveListener(eventName, callback);
}

// Null until Initialize has looked for the component, and afterwards when the object has none.
OstrelVariables* OstrelController::Variables() const { return _variables ? &_variables->Variables() : nullptr; }

OstrelCore& OstrelController::Core() { return OstrelCore::Instance(); }

engine::Ref<engine::Lived> OstrelController::GetReferenceValue(std::string_view id, bool& valid) const {
  const auto found = std::find(_propertyNames.begin(), _propertyNames.end(), id);
  const auto index = static_cast<std::size_t>(found - _propertyNames.begin());
  // An unknown name gets the index after the last name: with three names and three references that
  // is 3, which is not below 3. This needs _references never to be longer than _propertyNames. An
  // entry that holds no object still counts as valid.
  valid = index < _references.size();
  return valid ? _references[index] : nullptr;
}

void OstrelController::PointAtScene(std::string_view id, const reflect::Type& type, void* reference) const {
  bool valid = false;
  const engine::Ref<engine::Lived> found = GetReferenceValue(id, valid);
  // An unknown name leaves the reference as it was.
  if (!valid || engine::SetReference(type, reference, found.get())) return;
  // The scene may name any part of the object that is wanted.
  const engine::Ref<engine::Transform> place = TransformExtensions::TransformOf(found.get());
  if (place) engine::SetReference(type, reference, &place->Object());
}

Value OstrelController::ResolveValue(const Value& value) const {
  const reflect::Type* type = value.GetType();
  if (type == nullptr || !type->IsA(reflect::TypeOf<ExposedReferenceBase>())) return value;
  // Each type derived from ExposedReferenceBase must describe a field of this name, because the
  // result is dereferenced at once.
  const reflect::Field& defaultValue = *type->FindField("defaultValue");
  const Value resolved = Value::Read(defaultValue.Type(), defaultValue.Address(value.Address()));
  bool valid = false;
  const auto found = GetReferenceValue(static_cast<const ExposedReferenceBase*>(value.Address())->exposedName, valid);
  // An entry in the table wins over the default even when it is empty.
  return valid ? Value(found) : resolved;
}

void OstrelController::SetReferenceValue(std::string_view id, engine::Ref<engine::Lived> value) {
  // Keeps names unique; a name that is set again moves to the end.
  ClearReferenceValue(id);
  _propertyNames.emplace_back(id);
  // Evens out the lists when references were fewer: with two names and one reference, a third name
  // makes three entries, the second one empty.
  _references.resize(_propertyNames.size());
  _references.back() = std::move(value);
}

void OstrelController::ClearReferenceValue(std::string_view id) {
  const auto found = std::find(_propertyNames.begin(), _propertyNames.end(), id);
  if (found == _propertyNames.end()) return;
  // Taken before the erase, which invalidates the iterator.
  const auto index = found - _propertyNames.begin();
  _propertyNames.erase(found);
  if (static_cast<std::size_t>(index) < _references.size()) _references.erase(_references.begin() + index);
}

void OstrelController::CleanupReferences(const std::vector<std::string>& ids) {
  // A copy, because ClearReferenceValue erases from _propertyNames while the loop runs.
  const std::vector<std::string> names = _propertyNames;
  for (const std::string& name : names) {
    if (std::find(ids.begin(), ids.end(), name) == ids.end()) ClearReferenceValue(name);
  }
}

}  // namespace Ostrel
