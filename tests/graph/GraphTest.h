/*
 * Lets tests write graphs as JSON, run them on a scene object and read from ProbeNode::Seen where
 * the flow went. Load stores the text and loads it as an asset, Run puts it on a new controller,
 * and probes add one line whenever the flow reaches them.
 */
#pragma once
#include <gmock/gmock.h>

#include "engine/scene/Scenes.h"
#include "graph/nodes/NodeLibrary.h"
#include "graph/runtime/NodeBase.h"
#include "graph/runtime/OstrelController.h"
#include "support/InterfaceTest.h"

/// Writes down what reaches it: "Probe1:0 index=2". Two inputs, passes the flow on.
struct ProbeNodeModel : Ostrel::NodeModelBase {
  std::string shows;   ///< an attribute
  bool holds = false;  ///< keeps the flow
};
BOOST_DESCRIBE_STRUCT(ProbeNodeModel, (Ostrel::NodeModelBase), (shows, holds))

class ProbeNode : public Ostrel::Node<ProbeNodeModel> {
 public:
  static constexpr Ostrel::NodeAttributes Attributes{.InputCount = 2, .OutputCount = 1};
  // Shared by the probes of all graphs, hence cleared in the fixture's constructor.
  static inline std::vector<std::string> Seen;

 protected:
  void OnExecuteStart(Ostrel::NodeFlowData flowData) override {
    std::string line = Id() + ":" + std::to_string(flowData.inputIndex);
    if (!Model().shows.empty()) {
      line += " " + Model().shows + "=";
      // A question mark tells an absent attribute from an empty one.
      line += flowData.HasAttribute(Model().shows) ? flowData.GetAttribute(Model().shows).ToText() : "?";
    }
    Seen.push_back(line);
    // A holding probe neither ends nor passes the flow on, so its execution stays open.
    if (Model().holds) return;
    OnExecuteEnd();
    OnExecuteOutput(0, flowData);
  }
};

/// Graphs written as texts, beside the canvas of the interface tests.
class GraphTest : public InterfaceTest {
 protected:
  GraphTest() {
    Ostrel::RegisterGraphEngine();
    Ostrel::RegisterNodes<ProbeNode>();
    ProbeNode::Seen.clear();
  }

  engine::Ref<Ostrel::OstrelGraph> Load(const std::string& name, const std::string& json) {
    _folder.Write("graphs/" + name + ".json", json);
    return _engine.GetResources().Load<Ostrel::OstrelGraph>("graphs/" + name);
  }
  /// A new object that runs the graph.
  Ostrel::OstrelController& Run(const engine::Ref<Ostrel::OstrelGraph>& graph, const std::string& name = "Panel") {
    SceneObject& object = SceneObject::New(name);
    // Inactive until the graph is set, so the controller does not become active without one.
    object.SetActive(false);
    auto& controller = object.AddComponent<Ostrel::OstrelController>();
    controller.SetGraphAsset(graph);
    object.SetActive(true);
    return controller;
  }
  Ostrel::OstrelController& Run(const std::string& json) {
    return Run(Load("Graph" + std::to_string(++_graphs), json));
  }

  int _graphs = 0;
};
