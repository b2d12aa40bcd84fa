/*
 * Finds the value behind a name in an expression. Resolve cuts the name at a point: ResolveHead
 * looks up the front part in one source after another, and WalkPath follows the rest member by
 * member. ResolveHead takes the referenced flag by reference, so a "$" head marks the walk that
 * comes after it. Fail records the error and gives an empty Value, which ends the walk.
 */
#include "graph/expressions/GraphParameterResolver.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "graph/expressions/Parameter.h"
#include "graph/runtime/NodeBase.h"
#include "graph/runtime/OstrelController.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraph.h"
#include "graph/variables/Member.h"

namespace Ostrel {

Value GraphParameterResolver::Resolve(std::string_view name, const IAttributeDataCollection* collection,
                                      bool referenced) {
  _hasErrorInResolving = false;
  // The search begins at 1, so a leading point stays in the head. "$Delay1.time" is cut into
  // "$Delay1" and "time".
  const std::size_t point = name.find('.', 1);
  if (point == std::string_view::npos) return ResolveHead(name, collection, referenced);
  Value head = ResolveHead(name.substr(0, point), collection, referenced);
  return WalkPath(std::move(head), name.substr(point + 1), name, collection, referenced);
}

Value GraphParameterResolver::ResolveHead(std::string_view head, const IAttributeDataCollection* collection,
                                          bool& referenced) {
  if (collection != nullptr && collection->HasAttribute(head)) return collection->GetAttribute(head);
  if (Value reserved; ReservedParameters::Resolve(*_graph, head, reserved)) return reserved;
  if (head.starts_with('$')) {
    referenced = true;
    const NodeBase* node = _graph->GetNodeById(head.substr(1));
    if (node == nullptr) return Fail("Invalid node reference " + std::string(head.substr(1)));
    const auto& model = node->GetModel();
    // The pointer shares ownership with the model, while the dynamic_cast gives the address of the
    // most derived object, not of a base inside it.
    return Value(reflect::Value(*node->Type().Model, std::shared_ptr<void>(model, dynamic_cast<void*>(model.get()))));
  }
  const engine::Ref<OstrelController> controller = _graph->Controller();
  const OstrelVariables* beside = controller ? controller->Variables() : nullptr;
  // The first set that holds the name wins, so a nearer variable hides a farther one.
  for (const OstrelVariables* variables :
       {beside, &std::as_const(_graph->variables()), &std::as_const(OstrelCore::Instance().GlobalVariables())}) {
    const Variable* variable = variables == nullptr ? nullptr : variables->GetVariable(head);
    if (variable != nullptr) return variable->GetValue();
  }
  return Fail("Variable " + std::string(head) + " not found.");
}

Value GraphParameterResolver::WalkPath(Value from, std::string_view path, std::string_view name,
                                       const IAttributeDataCollection* collection, bool referenced) {
  Value at = std::move(from);
  while (at.HasValue() && !path.empty()) {
    const std::string_view piece = path.substr(0, path.find('.'));
    // The last piece has no point behind it, hence the min: "b" removes 1 character, not 2.
    path.remove_prefix(std::min(path.size(), piece.size() + 1));
    void* owner = at.Address();
    Member member = Member::FindField(*at.GetType(), piece);
    if (!member) member = Member::FindProperty(*at.GetType(), piece);
    if (!member || owner == nullptr) return Fail("Nested property lookup " + std::string(name) + " not found.");
    ParameterBase* parameter = member.AsParameter(owner);
    // Must be asked before the read. With A.time = [$B.time] and B.time = [$A.time], reading
    // A.time links B, then A, and stops on meeting B again.
    if (parameter != nullptr && ParameterBase::IsInReferenceChain(*parameter)) {
      return Fail("Reference chain encountered.");
    }
    at = parameter != nullptr ? parameter->GetUntypedValue(this, collection, referenced) : member.Get(owner);
  }
  return at;
}

bool ReservedParameters::IsReservedParameter(std::string_view name) {
  return std::find(std::begin(names), std::end(names), name) != std::end(names);
}

bool ReservedParameters::Resolve(const OstrelGraph& graph, std::string_view name, Value& value) {
  if (!IsReservedParameter(name)) return false;
  if (name == "mousePosition") {
    value = engine::Input::Get().MousePosition;
  } else {
    // Relies on names having just two entries: a third without its own branch would give the
    // transform too.
    value = &graph.Controller()->GetTransform();  // throws while the graph has none
  }
  return true;
}

}  // namespace Ostrel
