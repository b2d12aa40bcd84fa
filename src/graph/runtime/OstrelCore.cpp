/*
 * Holds what the graphs have in common: the bound controllers, listeners for events sent to all,
 * sequencers and prefab pools by id, global variables and the configuration. An event sent here
 * passes through the controllers first and then reaches the core's own listeners. Sequencers and
 * pools come into being when an id is first asked for and are handed out as shared pointers, so
 * clearing a map does not destroy one that a caller still holds. Loops that run other code work on
 * a copy of their container, because that code may come back and change it.
 */
#include "graph/runtime/OstrelCore.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/OstrelController.h"
#include "reflect/ParseNumber.h"

namespace Ostrel {

OstrelCore::OstrelCore() {
  LoadConfig();
  ExpressionEvaluator::ClearExpressionCache();  // the macros may be others now
}

OstrelCore& OstrelCore::Instance() { return engine::Engine::Get().Service<OstrelCore>(); }

// Looks with Find first, so that a call without an engine gets the defaults instead of asking for
// a service. The defaults are static because a reference to them is returned.
const OstrelRuntimeConfig& OstrelCore::Settings() {
  static const OstrelRuntimeConfig defaults;
  if (engine::Engine::Find() == nullptr) return defaults;
  const OstrelRuntimeConfig* config = Instance()._config.get();
  return config == nullptr ? defaults : *config;
}

void OstrelCore::Bind(OstrelController& controller) { _controllers.push_back(&controller); }

// Takes out one entry and keeps the order of the rest, which is the order events follow. A
// controller that was not bound changes nothing.
void OstrelCore::Unbind(OstrelController& controller) {
  const auto found = std::find(_controllers.begin(), _controllers.end(), &controller);
  if (found != _controllers.end()) _controllers.erase(found);
}

// With several objects of the same name, the one bound first is found. References whose controller
// has ended are passed over.
engine::Ref<OstrelController> OstrelCore::GetControllerByName(std::string_view name) const {
  for (const engine::Ref<OstrelController>& controller : _controllers) {
    if (controller && controller->Object().Name == name) return controller;
  }
  return {};
}

void OstrelCore::SendEvent(std::string_view eventName, const NodeFlowData& flowData) {
  // A receiver may bind or unbind controllers while it handles the event, which would upset a loop
  // over the member itself. A controller bound meanwhile does not get this event.
  const std::vector<engine::Ref<OstrelController>> controllers = _controllers;
  for (const engine::Ref<OstrelController>& controller : controllers) {
    if (controller) controller->SendEvent(eventName, flowData);
  }
  _listeners.Dispatch(eventName, flowData);
}

void OstrelCore::AddListener(std::string_view eventName, FlowCallback callback, int priority, bool once) {
  _listeners.Add(eventName, std::move(callback), priority, once);
}

void OstrelCore::RemoveListener(std::string_view eventName, const FlowCallback& callback) {
  _listeners.Remove(eventName, callback);
}

std::shared_ptr<EventSequencer> OstrelCore::GetOrCreateSequencer(std::string_view id) {
  std::shared_ptr<EventSequencer>& sequencer = _sequencers[std::string(id)];
  if (sequencer == nullptr) sequencer = std::make_shared<EventSequencer>();
  return sequencer;
}

void OstrelCore::ReleaseSequencers(const OstrelGraph& graph, bool graphEnds) {
  if (_sequencers.empty()) return;
  const ById<std::shared_ptr<EventSequencer>> sequencers = _sequencers;  // the next event may begin others
  for (const auto& entry : sequencers) {
    // What fails in one group must keep neither the other groups nor the graph from ending.
    engine::Guard([&] { return "Sequencer " + entry.first; },
                  [&] { graphEnds ? entry.second->OnGraphEnded(graph) : entry.second->OnGraphStopped(graph); });
  }
}

// The prefab counts only when the id is new; a later call with another prefab gets the pool that
// is already there.
std::shared_ptr<PrefabPool> OstrelCore::GetOrCreatePrefabPool(std::string_view id,
                                                              const engine::Ref<engine::Transform>& prefab) {
  std::shared_ptr<PrefabPool>& pool = _prefabPools[std::string(id)];
  if (pool == nullptr) pool = std::make_shared<PrefabPool>(prefab);
  return pool;
}

std::shared_ptr<PrefabPool> OstrelCore::GetPrefabPool(std::string_view id) const {
  const auto found = _prefabPools.find(id);
  return found == _prefabPools.end() ? nullptr : found->second;
}

void OstrelCore::CleanPrefabPools() {
  // The member is emptied before the first pool is cleaned, so a pool requested during the
  // cleaning is a new one and the loop stays undisturbed.
  const ById<std::shared_ptr<PrefabPool>> pools = std::exchange(_prefabPools, {});
  for (const auto& [id, pool] : pools) pool->Clean();
}

void OstrelCore::AddGlobalVariables(const OstrelVariables& variables, const engine::Lived& owner) {
  for (const OstrelVariables::Shared& variable : variables) {
    const auto known = _globalOwners.find(variable->Name());
    // An entry whose owner has ended gives way first, so that the new variable can take its name.
    // Ownership is recorded below only when the variable was really added.
    if (known != _globalOwners.end() && known->second.expired()) _globalVariables.RemoveVariable(variable->Name());
    if (_globalVariables.AddVariableDirect(variable) != nullptr) _globalOwners[variable->Name()] = owner.GetLife();
  }
}

void OstrelCore::LoadConfig() {
  _config = engine::Engine::Get().GetResources().Load<OstrelRuntimeConfig>("OstrelRuntimeConfig");
}

int OstrelCore::GetVersionNumber() {
  int number = 0;
  for (std::string_view rest = VERSION; !rest.empty();) {
    const std::string_view part = rest.substr(0, rest.find('.'));
    // Each part moves the earlier ones up by three digits: "0.14.1" gives 0, then 14, then 14 *
    // 1000 + 1 = 14001. A part that is no number counts as 0.
    number = number * 1000 + reflect::ParseNumber<std::int32_t>(part).value_or(0);
    // The last part has no dot behind it, so its size plus one would go past the end without the
    // min.
    rest.remove_prefix(std::min(rest.size(), part.size() + 1));
  }
  return number;
}

std::string OstrelCore::GetVersionString(int version) {
  if (version < 1) return "0";
  std::string text = std::to_string(version % 1000);
  // Puts the parts in front from the lowest up: 14001 gives "1", then "14.1", and being below a
  // million it gets "0." in front. 1002003 gives "1.2.3" as it is.
  for (int rest = version / 1000; rest > 0; rest /= 1000) text = std::to_string(rest % 1000) + "." + text;
  return version < 1'000'000 ? "0." + text : text;
}

}  // namespace Ostrel
