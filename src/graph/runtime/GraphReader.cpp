/*
 * Turns a JSON document into a graph and reports faults without giving up on the rest. Read takes
 * the variables, then the nodes, then the connections, because connections look up nodes by id,
 * and finally drops connections that have no valid ports. Nodes are filled field by field through
 * reflection, and the expressions in them are checked at once, so a broken one shows on loading. A
 * graph written inside a node is read by a second reader, whose reports carry the path to that
 * node.
 */
#include "graph/runtime/GraphReader.h"

#include <boost/json.hpp>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/expressions/ExpressionText.h"
#include "graph/runtime/AttributeDefinition.h"
#include "graph/runtime/BoundGraph.h"
#include "graph/runtime/NodeBase.h"
#include "graph/runtime/OstrelGraph.h"
#include "reflect/Json.h"
#include "reflect/ParseNumber.h"

namespace Ostrel {
namespace {

namespace json = boost::json;

// A missing member and one that is not a string both give an empty text.
std::string TextOf(const json::object& object, std::string_view name) {
  const json::value* member = object.if_contains(name);
  return member != nullptr && member->is_string() ? std::string(member->get_string()) : std::string();
}

// Takes off spaces only; tabs and line breaks stay. The result points into the given text and
// lives no longer than that.
std::string_view Trim(std::string_view text) {
  while (text.starts_with(' ')) text.remove_prefix(1);
  while (text.ends_with(' ')) text.remove_suffix(1);
  return text;
}

/// Some nodes grow the ports that connections name, and go through all of them.
constexpr int LastPort = 999;

/// Below 0 when the text is no number.
int NumberIn(std::string_view text) { return reflect::ParseNumber<std::int32_t>(text).value_or(-1); }

}  // namespace

// Splits a text such as "2:Delay1:done" into input 2, id Delay1 and output "done". In "Delay1:0"
// the part before the colon is no number, so it is the id and 0 is the output. A node whose id is
// a number is therefore taken for an input when a colon follows.
GraphReader::Stop::Stop(std::string_view text) : Id(Trim(text)) {
  if (const std::size_t colon = Id.find(':'); colon != std::string_view::npos && NumberIn(Id.substr(0, colon)) >= 0) {
    Input = NumberIn(Id.substr(0, colon));
    Id.remove_prefix(colon + 1);
  }
  if (const std::size_t colon = Id.find(':'); colon != std::string_view::npos) {
    Output = Id.substr(colon + 1);
    Id = Id.substr(0, colon);
  }
}

// Labels win over numbers, so a label "1" at index 0 gives 0. An empty output does not match an
// empty label, and what is neither label nor number gives -1, which Connect refuses.
int GraphReader::Stop::OutputOf(const NodeBase& node) const {
  const auto& labels = node.Type().Attributes.OutputLabels;
  const auto label = std::find(labels.begin(), labels.end(), Output);
  return !Output.empty() && label != labels.end() ? static_cast<int>(label - labels.begin()) : NumberIn(Output);
}

void GraphReader::Report(const std::string& where, const std::string& what) const {
  engine::Logger::Write(engine::LogType::Error, _name + ": " + where + ": " + what);
}

/// Graph files refer to resources only.
auto GraphReader::ReferenceReader() const {
  // The graph pointer is copied now, so Read must have set it before this is called.
  return [graph = _graph](const json::value& source, const reflect::Type& type, void* reference) {
    engine::Engine::Get().GetResources().PointAt(source, type, reference, *graph);
  };
}

std::unique_ptr<OstrelGraph> GraphReader::Read(const json::value& document) {
  auto graph = std::make_unique<OstrelGraph>();
  _graph = graph.get();
  const json::object* root = document.if_object();
  if (root == nullptr) {
    Report("(document)", "expected an object with \"nodes\" and \"connections\"");
    // An unusable document gives an empty graph and not null, so callers get an object either way.
    return graph;
  }
  const auto each = [&](std::string_view name, const auto& read) {
    const json::value* items = root->if_contains(name);
    if (items == nullptr) return;
    if (!items->is_array()) return Report(std::string(name), "expected a list");
    for (std::size_t i = 0; i < items->get_array().size(); ++i) {
      // Caught for each item, so a fault in nodes[2] is reported under that name and nodes[3] is
      // still read.
      try {
        read(items->get_array()[i]);
      } catch (const std::exception& failure) {
        Report(std::string(name) + "[" + std::to_string(i) + "]", failure.what());
      }
    }
  };
  constexpr std::string_view Members[] = {"comment", "version", "variables", "nodes", "connections"};
  for (const json::key_value_pair& member : *root) {
    // Makes a misspelt member visible, which would otherwise be skipped in silence. Reading goes
    // on.
    if (std::find(std::begin(Members), std::end(Members), member.key()) == std::end(Members)) {
      Report(std::string(member.key()), "a graph has no such member");
    }
  }
  if (const json::value* version = root->if_contains("version"); version != nullptr && version->is_int64()) {
    graph->version = static_cast<int>(version->get_int64());
  }
  const auto pointAt = ReferenceReader();
  const reflect::ReadReference references = pointAt;
  each("variables", [&](const json::value& item) {
    graph->variables().AddVariableDirect(std::make_shared<Variable>(Variable::FromJson(item, &references)));
  });
  each("nodes", [&](const json::value& item) { ReadNode(item); });
  // Runs after all nodes exist, whatever the order of the members in the file, so a connection may
  // name a node written below it.
  each("connections", [&](const json::value& item) {
    if (!item.is_string()) throw reflect::JsonError("expected a text like \"Delay1 -> Show\"");
    ReadConnections(item.get_string());
  });
  DropInvalidConnections();
  return graph;
}

void GraphReader::ReadNode(const json::value& source) {
  const json::object* values = source.if_object();
  if (values == nullptr) throw reflect::JsonError("expected an object with \"id\" and \"type\"");
  const std::string typeName = TextOf(*values, "type");
  const std::string id = TextOf(*values, "id");
  const NodeType* type = FindNodeType(typeName);
  if (type == nullptr) {
    // The node is left out, so connections that name it are reported later as well.
    return Report(id + ".type", "there is no node class \"" + typeName + "\", or several have this name");
  }
  // Joins the graph before its fields are read; a field that fails leaves the node in place, and
  // connections can still reach it.
  NodeBase& node = _graph->AddNode(NodeBase::Create(*type, *_graph));
  // First, so that reports about the other fields name the node.
  if (const json::value* written = values->if_contains("id")) ReadField(node, "id", *written);
  for (const json::key_value_pair& member : *values) {
    if (member.key() != "type" && member.key() != "id") ReadField(node, member.key(), member.value());
  }
  node.ValidateUniqueId();
  // Worth a report because connections written with this id now lead to the other node.
  if (!id.empty() && node.Id() != id) Report(id, "another node has this id: it is " + node.Id() + " now");
  // Comes last, when all fields and the final id are in place.
  node.GetModel()->OnDeserialized();
}

void GraphReader::ReadField(NodeBase& node, std::string_view name, const json::value& source) {
  const std::string where = node.Id() + "." + std::string(name);
  const reflect::Field* field = node.Type().Model->FindField(name);
  if (field == nullptr) return Report(where, "a " + node.Type().Name + " has no such field");
  // The cast to void gives the start of the complete object, whatever base the model pointer has,
  // and the field is located from there.
  void* value = field->Address(dynamic_cast<void*>(node.GetModel().get()));
  try {
    // Must come before the general reading: the JSON here is a graph, while the field holds
    // serialized bytes. The inner graph is only needed until Store has written it.
    if (field->Type() == reflect::TypeOf<BoundGraph>()) {
      return static_cast<BoundGraph*>(value)->Store(*GraphReader(_name + "/" + node.Id()).Read(source));
    }
    reflect::ReadJson(source, field->Type(), value, ReferenceReader());
    CheckExpressions(where, field->Type(), value);
  } catch (const std::exception& failure) {
    Report(where, failure.what());
  }
}

// Goes down through optionals, lists and records to any depth and adds the field names to the
// path. List elements add no index, so a fault in the second attribute has the same path as one in
// the first.
void GraphReader::CheckExpressions(const std::string& where, const reflect::Type& type, const void* value) const {
  const auto check = [&](const std::string& text) {
    // A blank expression counts as not filled in and is no fault.
    const std::string fault = StringExtensions::IsBlank(text) ? std::string() : ExpressionEvaluator::Check(text);
    if (!fault.empty()) Report(where, fault);
  };
  if (type.IsA(reflect::TypeOf<ParameterBase>())) {
    const auto* parameter = static_cast<const ParameterBase*>(value);
    if (parameter->isExpression) check(parameter->expression);
  } else if (type == reflect::TypeOf<ExpressionText>()) {
    check(static_cast<const ExpressionText*>(value)->Text);
  } else if (type.Kind == reflect::Kind::Optional) {
    if (const void* held = type.Optional.Get(value)) CheckExpressions(where, type.Optional.Element(), held);
  } else if (type.Kind == reflect::Kind::List) {
    type.List.Each(value, [&](const void* element) { CheckExpressions(where, type.List.Element(), element); });
  } else if (type.Kind == reflect::Kind::Record) {
    for (const reflect::Field& field : type.Fields) {
      CheckExpressions(where + "." + std::string(field.Name), field.Type(), field.AddressIn(value));
    }
    if (type == reflect::TypeOf<AttributeDefinition>()) {
      const ParameterBase& expression = static_cast<const AttributeDefinition*>(value)->expression;
      // The plain text is itself what gets evaluated, so "index + 1" is checked although the
      // parameter is not marked as an expression. If it is marked, the loop above has checked it,
      // and the text it yields is known only when the flow runs.
      if (!expression.isExpression) check(expression.ToText());
    }
  }
}

// Reads a chain: "A -> B -/> C" connects A to B actively and B to C inactively. Each arrow is
// remembered until the stop behind it has been read.
void GraphReader::ReadConnections(std::string_view text) {
  std::optional<Stop> sender;
  for (bool active = true;;) {
    const std::size_t open = text.find("->");
    const std::size_t crossed = text.find("-/>");
    // An arrow that is not found gives npos, the largest value, so the minimum is the nearest
    // arrow, or npos when none is left.
    const std::size_t arrow = std::min(open, crossed);
    const Stop receiver(text.substr(0, arrow));
    if (sender) Connect(*sender, receiver, active);
    if (arrow == std::string_view::npos) break;
    active = open < crossed;
    text.remove_prefix(arrow + (active ? 2 : 3));
    // One stop serves both sides: in "A -> 1:B:0 -> C" the first connection uses input 1 of B and
    // the second its output 0.
    sender = receiver;
  }
  // Without any arrow no sender was set, so a lone node name is an error and not an empty chain.
  if (!sender) throw reflect::JsonError("expected a text like \"Delay1 -> Show\"");
}

void GraphReader::Connect(const Stop& sender, const Stop& receiver, bool active) {
  NodeBase* from = _graph->GetNodeById(sender.Id);
  NodeBase* to = _graph->GetNodeById(receiver.Id);
  if (from == nullptr || to == nullptr) {
    // When both nodes are missing, only the sender is named.
    const std::string_view missing = from == nullptr ? sender.Id : receiver.Id;
    return Report("connections", "there is no node \"" + std::string(missing) + "\"");
  }
  const int output = sender.OutputOf(*from);
  if (receiver.Input > LastPort) {
    return Report("connections", to->Id() + " has no input " + std::to_string(receiver.Input));
  }
  if (output < 0 || output > LastPort) {
    return Report("connections", from->Id() + " has no output \"" + std::string(sender.Output) + "\"");
  }
  _graph->Connections().emplace_back(receiver.Input, *to, output, *from);
  // An inactive connection is kept in the graph with its flag off, and its ports are checked like
  // those of the others.
  _graph->Connections().back().active = active;
}

void GraphReader::DropInvalidConnections() {
  // Only now: some nodes have as many ports as connections need.
  std::erase_if(_graph->Connections(), [&](const NodeConnection& connection) {
    // A node connected to itself is dropped too, even when both of its ports exist.
    if (connection.IsValid() && connection.inputNode != connection.outputNode) return false;
    Report("connections", "no port for " + connection.outputNode->Id() + ":" + std::to_string(connection.outputIndex) +
                              " -> " + std::to_string(connection.inputIndex) + ":" + connection.inputNode->Id());
    return true;
  });
}

}  // namespace Ostrel
