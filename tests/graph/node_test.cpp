/*
 * Drives whole graphs through a test engine and checks what arrives, when, and what is logged. A
 * test writes nodes and connections as graph text, Graph loads them beside an event node,
 * SendEvent starts a flow, and ProbeNode leaves a line such as "A:0 index=1" for an arrival: node
 * id, input, then the attribute it shows. Seen is static and outlives a single graph, so it is
 * emptied, by hand or through Times, before a check that must not find older arrivals. What needs
 * no waiting has arrived when SendEvent returns; the rest needs engine steps.
 */
#include "engine/audio/AudioSource.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "graph/GraphTest.h"
#include "graph/nodes/CodeNodes.h"
#include "graph/nodes/SpawnNodes.h"
#include "graph/nodes/SubGraphNode.h"
#include "graph/runtime/OstrelCore.h"

namespace {

using engine::Ref;
using engine::SceneObject;
using engine::Text;
using Ostrel::NodeFlowData;
using Ostrel::OstrelController;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Graphs that start with the event "Go"; what reaches the probes is kept with its time.
class NodeTest : public GraphTest {
 protected:
  /// `nodes` and `connections` as in a graph file, without their brackets; "Go" is there.
  OstrelController& Graph(const std::string& nodes, const std::string& connections) {
    // The text puts a comma after "Go", so callers pass at least one node. In a connection, "X:2
    // -> 1:Y" leads from output 2 of X to input 1 of Y; a number left out means 0, and some
    // outputs go by name, as in "Loop:OnIteration".
    return Run(R"({"nodes": [{"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"}, )" + nodes +
               R"(], "connections": [)" + connections + "]}");
  }
  /// What came in each step: "0.25 A:0".
  std::vector<std::string> Times(double step, int steps) {
    std::vector<std::string> times;
    // Reads once before the first step and once after each, so `steps` steps give steps + 1
    // readings, and the reading at 0 holds what came before the call. Times count from the call,
    // not from the event, and an arrival inside a step gets the time of that step's end.
    for (int i = 0; i <= steps; ++i) {
      for (const std::string& seen : std::exchange(ProbeNode::Seen, {})) {
        times.push_back(Ostrel::Value(i * step).ToText() + " " + seen);
      }
      if (i < steps) _engine.Step(step);
    }
    return times;
  }
};

// When the flow has no attribute "index", this probe writes "index=?".
const std::string ProbeA = R"({"id": "A", "type": "ProbeNode", "shows": "index"})";
const std::string ProbeB = R"({"id": "B", "type": "ProbeNode"})";

TEST_F(NodeTest, LoopsComeInTheirOrderAndEndWithTheirGraph) {
  const auto loop = [&](const std::string& range) -> OstrelController& {
    return Graph(R"({"id": "Loop", "type": "ForLoopNode", "OnIterationDelay": 0.5, "OnFinishedDelay": 1,
                     "addIndexAttribute": true, )" +
                     range + "}, " + ProbeA + ", " + ProbeB,
                 R"("Go -> Loop:OnIteration -> A", "Loop:OnFinished -> B")");
  };
  // The last index is left out: 0, 1 and 2 run. Each iteration is followed by its 0.5 seconds and
  // the end by 1 more, so B comes at 3 * 0.5 + 1 = 2.5.
  OstrelController& up = loop(R"("lastIndex": 3)");
  up.SendEvent("Go");
  EXPECT_THAT(Times(0.25, 12), ElementsAre("0 A:0 index=0", "0.5 A:0 index=1", "1 A:0 index=2", "2.5 B:0"));
  up.SendEvent("Go");
  // Index 1 falls due at 0.5, inside this step, and index 2 would come at 1. Stop drops it
  // together with the end, so B stays silent. Both arrivals lie before the call of Times and are
  // therefore read at 0.
  _engine.Step(0.7);
  up.Graph()->Stop();
  EXPECT_THAT(Times(1, 3), ElementsAre("0 A:0 index=0", "0 A:0 index=1"));
  up.SendEvent("Go");
  // One long step must catch up on everything that fell due in it, in the right order, and not run
  // a single iteration per step. The event also shows that a stopped graph can start again.
  EXPECT_THAT(Times(5, 1), ElementsAre("0 A:0 index=0", "5 A:0 index=1", "5 A:0 index=2", "5 B:0"));

  // With the first index above the last, which is 0 when not given, the loop counts down and again
  // leaves the last index out.
  loop(R"("firstIndex": 3)").SendEvent("Go");
  EXPECT_THAT(Times(0.5, 6), ElementsAre("0 A:0 index=3", "0.5 A:0 index=2", "1 A:0 index=1", "2.5 B:0"));
  // An empty range finishes within SendEvent, without waiting for OnFinishedDelay.
  loop(R"("firstIndex": 3, "lastIndex": 3)").SendEvent("Go");
  EXPECT_THAT(Times(1, 1), ElementsAre("0 B:0"));
}

TEST_F(NodeTest, DelaysKeepEveryFlow) {
  OstrelController& controller = Graph(
      R"({"id": "Wait", "type": "DelayNode", "time": {"expression": "seconds"}}, )" + ProbeB, R"("Go -> Wait -> B")");
  // Four flows enter the same node before any step, each with its own time read from its own
  // attribute. A node that kept only one timer would lose some of them.
  for (const float seconds : {0.0f, 0.5f, 0.25f, -1.0f}) controller.SendEvent("Go", {{"seconds", seconds}});
  // One flow has passed already. Of the delays 0 and -1, one goes through at once and the other
  // comes with the next step, which is why 0.25 shows two arrivals.
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 3);
  EXPECT_THAT(Times(0.25, 3), ElementsAre("0 B:0", "0.25 B:0", "0.25 B:0", "0.5 B:0"));
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 0);
}

TEST_F(NodeTest, AccumulatorsWaitForWhatTheyCount) {
  struct Case {
    std::string Settings;
    std::string Arrivals;  ///< "0" and "1": the input
    std::string Fires;     ///< a dot for each arrival that goes on
  };
  // With ALL, "00101" fires at the third arrival, the first moment both inputs have been seen; the
  // second 0 adds nothing. Repeating starts the count anew, so the 0 and 1 that follow fire again
  // at the fifth. ANY_COUNT counts repeats of the same input too, hence the third and sixth of
  // "000000", while UNIQUE_COUNT waits through three zeros for the 1. ANY without repetition lets
  // just the first arrival on.
  const std::vector<Case> cases{
      {R"("accumulationType": "ALL")", "00101", "  .  "},
      {R"("accumulationType": "ALL", "repeatAccumulation": true)", "00101", "  . ."},
      {R"("accumulationType": "ANY_COUNT", "accumulationCount": 3, "repeatAccumulation": true)", "000000", "  .  ."},
      {R"("accumulationType": "UNIQUE_COUNT", "accumulationCount": 2)", "0001", "   ."},
      {R"("accumulationType": "ANY")", "01", ". "},
  };
  for (const Case& test : cases) {
    OstrelController& controller = Graph(R"({"id": "Other", "type": "OnCustomEventNode", "eventName": "Other"}, )"
                                         R"({"id": "Join", "type": "AccumulateNode", )" +
                                             test.Settings + "}, " + ProbeB,
                                         R"("Other -> 1:Join", "Go -> Join -> B")");
    std::string fires;
    for (const char input : test.Arrivals) {
      controller.SendEvent(input == '0' ? "Go" : "Other");
      // Taking the arrivals out after each event ties a dot to the event that caused it.
      fires += std::exchange(ProbeNode::Seen, {}).empty() ? ' ' : '.';
    }
    EXPECT_EQ(fires, test.Fires) << test.Settings;
  }
}

TEST_F(NodeTest, AccumulatorsMoveTheirInputsTogether) {
  Ostrel::OstrelGraph& graph =
      *Graph(R"({"id": "Join", "type": "AccumulateNode"}, {"id": "A", "type": "NullNode"}, )" + ProbeB,
             R"("Go -> Join", "A -> 1:Join", "B -> 2:Join")")
           .Graph();
  const Ostrel::NodeBase& join = *graph.GetNodeById("Join");
  // Three inputs are connected and one more stays free for the next connection.
  EXPECT_EQ(join.InputCount(), 4);
  graph.DisconnectNode(*graph.GetNodeById("A"));
  EXPECT_EQ(join.InputCount(), 3);
  // B was connected to input 2. When A leaves input 1, the connection behind it moves down, so
  // indices have no gap and must not be remembered across a disconnect.
  EXPECT_EQ(graph.GetOutputConnections(*graph.GetNodeById("B")).front().inputIndex, 1);
}

TEST_F(NodeTest, SequencesRunTheirOutputsInTurn) {
  // A is connected first but to output 2, and B to output 0. B still comes first, so the output
  // number decides and not the order of the connections; the unconnected output 1 does no harm.
  Graph(R"({"id": "All", "type": "SequenceNode"}, )" + ProbeA + ", " + ProbeB, R"("Go -> All:2 -> A", "All -> B")")
      .SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("B:0", "A:0 index=?"));
}

TEST_F(NodeTest, ChildrenGetTheirFlowsOneAfterTheOther) {
  OstrelController& controller = Graph(
      R"({"id": "Each", "type": "RetargetToChildrenNode", "onChildDelay": 0.2, "targetInactive": false,
          "inReverse": {"expression": "reverse"}}, {"id": "A", "type": "ProbeNode", "shows": "target"}, )" +
          ProbeB,
      R"("Go -> Each:OnChild -> A", "Each:OnFinished -> B")");
  for (const char* name : {"First", "Hidden", "Last"}) SceneObject::New(name, &controller.Object());
  // The middle child is switched off, and with targetInactive false it takes neither a flow nor a
  // delay: Last follows at 0.2 instead of 0.4. OnFinished waits one more delay after the last
  // child.
  controller.Object().Children()[1]->SetActive(false);
  controller.SendEvent("Go", {{"reverse", false}});
  EXPECT_THAT(Times(0.2, 3), ElementsAre("0 A:0 target=First", "0.2 A:0 target=Last", "0.4 B:0"));
  // The same graph now runs the other way, because inReverse is an expression that reads the
  // attribute of the flow that arrives.
  controller.SendEvent("Go", {{"reverse", true}});
  EXPECT_THAT(Times(0.2, 3), ElementsAre("0 A:0 target=Last", "0.2 A:0 target=First", "0.4 B:0"));
}

TEST_F(NodeTest, TargetsAreFoundByReferenceExpressionAndName) {
  // Icon lies two levels below the root and Other outside it, so a path from the target finds the
  // first, and the second needs isChild to be false.
  SceneObject& icon = SceneObject::New("Icon", &SceneObject::New("Content", &_root));
  SceneObject::New("Other");
  // Each entry holds the settings of node Find and either the name of the target that reaches the
  // probe or the message logged instead. One raw string has a longer delimiter because its text
  // contains a bracket followed by a quote, which would end the plain form.
  const std::vector<std::pair<std::string, std::string>> cases{
      {R"("retarget": false)", "Canvas"},
      {R"("useReference": false, "targetName": "Content/Icon")", "Icon"},
      {R"("useReference": false, "isChild": false, "targetName": "Other")", "Other"},
      {R"("targetReference": {"exposedName": "icon"})", "Icon"},
      {R"-("useExpression": true, "targetExpression": "GetParent([icon])")-", "Content"},
      {R"("useExpression": true, "targetExpression": "[$Named.targetReference]")", "Icon"},
      {R"("useReference": false, "targetName": "Nobody")", "No valid target found on node Find"},
      {R"("useExpression": true, "targetExpression": "nobody")", "Variable nobody not found. on node Find"},
  };
  for (const auto& [settings, expected] : cases) {
    // The check below takes the first message and the first arrival, so neither may be left from
    // the case before.
    _log.Clear();
    ProbeNode::Seen.clear();
    OstrelController& controller =
        Graph(R"({"id": "Named", "type": "RetargetNode", "targetReference": {"exposedName": "icon"}},
                 {"id": "Find", "type": "RetargetNode", "retarget": true, )" +
                  settings + R"(}, {"id": "A", "type": "ProbeNode", "shows": "target"})",
              R"("Go -> Find -> A")");
    // "icon" is supplied twice on purpose: here as the reference behind exposedName, and below as
    // a flow attribute for the expression [icon].
    controller.SetReferenceValue("icon", &icon);
    controller.customTarget = &_root.GetTransform();
    controller.SendEvent("Go", {{"icon", &icon.GetTransform()}});
    // "A:0 target=" has 11 characters, so what remains is the name alone. No arrival means the
    // node found no target, and then its message is compared.
    const std::string seen = ProbeNode::Seen.empty() ? _log.Messages().front() : ProbeNode::Seen.front().substr(11);
    EXPECT_EQ(seen, expected) << settings;
  }
}

TEST_F(NodeTest, NumbersInTextsAreCounted) {
  Text& text = Shown<Text>("Amount", _root, 0, 0, 100, 20);
  // Writes a number into the one shared text, runs a new graph on it and returns what the text
  // shows afterwards.
  const auto increment = [&](const std::string& shown, const std::string& settings) {
    text.Value = shown;
    OstrelController& controller =
        Graph(R"({"id": "Add", "type": "IncrementTextNode", )" + settings + "}, " + ProbeB, R"("Go -> Add -> B")");
    controller.customTarget = &text.GetTransform();
    controller.SendEvent("Go");
    return *text.Value;
  };
  // Dots separate thousands here: "1.234" is 1234, and 2234 is written back as "2.234". A result
  // that grows past 999 gains its dot, and blanks around a number are ignored.
  EXPECT_EQ(increment("1.234", R"("increment": 1000)"), "2.234");
  EXPECT_EQ(increment("999", R"("increment": 1)"), "1.000");
  EXPECT_EQ(increment(" 42 ", R"("increment": -50)"), "-8");
  EXPECT_EQ(increment("7", R"("incrementP": {"expression": "2 * 3"}, "useDotFormating": false)"), "13");
  // The calls above reached the probe, so their arrivals must go before the failing case is
  // checked.
  ProbeNode::Seen.clear();
  // Without dot formatting "1.234" is no whole number. The text stays as it was, the flow ends at
  // the node and one message is logged.
  EXPECT_EQ(increment("1.234", R"("increment": 1, "useDotFormating": false)"), "1.234");
  EXPECT_THAT(ProbeNode::Seen, IsEmpty());
  EXPECT_THAT(_log.Messages(), ElementsAre("Not a valid Int value in target text"));
}

TEST_F(NodeTest, SettersChangeWhatTheyName) {
  engine::Image& image = Box("Picture", _root, 0, 0, 100, 20).Object().AddComponent<engine::Image>();
  OstrelController& controller = Graph(
      R"({"id": "Look", "type": "SetImageNode", "setIsMaskable": true, "isMaskable": false, "setIsRaycastTarget": true,
          "isRaycastTarget": {"expression": "false"}},
         {"id": "Hide", "type": "SetActiveNode", "active": false},
         {"id": "Write", "type": "SetTextNode", "text": "new"}, )" +
          ProbeB,
      R"("Go -> Look -> Hide -> Write -> B")");
  controller.customTarget = &image.GetTransform();
  controller.SendEvent("Go");
  EXPECT_FALSE(image.Maskable);
  EXPECT_FALSE(image.TakesTouches);
  EXPECT_FALSE(image.Object().IsActive());
  // Write is reached although Hide has just switched the target off. The target carries an image
  // and no text, so this node logs instead of writing.
  EXPECT_THAT(_log.Messages(), ElementsAre("Target doesn't contain ScriboText component on node Write"));
}

TEST_F(NodeTest, FlowsPassWithWhatTheyMayChange) {
  struct Case {
    std::string Node;    ///< between "Go" and a probe that shows "size"
    std::string Seen;    ///< empty when nothing arrives
    std::string Logged;  ///< empty for nothing
  };
  // The attribute keeps its old value and type, yet the flow goes on to the probe after this
  // message.
  const std::string_view typeKept = "Changing flow data attribute type at runtime not allowed.";
  // Node starts with the type name, followed by the settings, since it is put right behind "type":
  // in the graph text. A blank attribute name passes the flow on without a word about its unknown
  // variable, whereas a real name with the same expression stops the flow. The animation entries
  // arrive without an engine step, even the one with a time of 5.
  const Case cases[] = {
      {R"("AddAttributeNode", "attributeName": "size", "expression": "[size] + 1")", "size=3", ""},
      {R"("AddAttributeNode", "attributeName": "size", "expression": "'x'", "attributeType": "text")", "size=2",
       std::string(typeKept)},
      {R"("AddAttributeNode", "attributeName": " ", "expression": "missing")", "size=2", ""},
      {R"("AddAttributeNode", "attributeName": "new", "expression": "missing")", "", "missing not found"},
      {R"("DebugNode", "debugFlowData": true, "outputToConsole": true)", "size=2",
       "Debugging NodeFlowData [N]\nsize : 2\n"},
      {R"("DebugNode", "debug": {"expression": "'size ' + [size]"}, "outputToConsole": true)", "size=2", "size 2"},
      {R"("DebugNode", "debug": "unseen")", "size=2", ""},
      {R"("StopAnimationsNode", "allAnimations": true)", "size=2", ""},
      {R"("AnimateToStateNode", "time": 5)", "size=2", ""},
      {R"("AnimateWithPresetNode", "preset": {"Type": "ShakePreset", "shakeCount": 3})", "size=2", ""},
  };
  for (const Case& wanted : cases) {
    SCOPED_TRACE(wanted.Node);
    OstrelController& controller =
        Graph(R"({"id": "N", "type": )" + wanted.Node + R"(}, {"id": "P", "type": "ProbeNode", "shows": "size"})",
              R"("Go -> N -> P")");
    // Counted after the graph is loaded, so neither loading nor earlier cases add to the
    // difference checked below.
    const std::size_t logged = _log.Messages().size();
    ProbeNode::Seen.clear();
    controller.SendEvent("Go", {{"size", 2}});
    EXPECT_EQ(ProbeNode::Seen, wanted.Seen.empty() ? std::vector<std::string>() : std::vector{"P:0 " + wanted.Seen});
    // An assertion, because the last message is read next and must belong to this case.
    ASSERT_EQ(_log.Messages().size() - logged, wanted.Logged.empty() ? 0u : 1u);
    if (!wanted.Logged.empty()) {
      EXPECT_THAT(_log.Messages().back(), HasSubstr(wanted.Logged));
    }
  }
}

TEST_F(NodeTest, ObjectsOfANameGetTheirFlowsOneAfterTheOther) {
  OstrelController& controller = Graph(
      R"({"id": "Each", "type": "RetargetAdvancedNode", "isChild": true, "findAll": true, "target": "Lamp",
          "delay": 0.25, "inReverse": true}, {"id": "P", "type": "ProbeNode", "shows": "target"})",
      R"("Go -> Each -> P")");
  for (const char* place : {"Left", "Right"}) {
    // The lamps are grandchildren of the controller's object and switched off, and the search
    // finds them all the same.
    SceneObject::New("Lamp", &SceneObject::New(place, &controller.Object())).SetActive(false);
  }
  controller.SendEvent("Go");
  EXPECT_THAT(Times(0.25, 3), ElementsAre("0 P:0 target=Lamp", "0.25 P:0 target=Lamp"));
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 0);

  // When no object has the name, nothing goes on and the node logs once. The log holds that single
  // message, so the run above logged nothing.
  Graph(R"({"id": "None", "type": "RetargetAdvancedNode", "target": "Ship"}, )" + ProbeB, R"("Go -> None -> B")")
      .SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, IsEmpty());
  EXPECT_THAT(_log.Messages(), ElementsAre("Zero valid retargets found in node None"));
}

TEST_F(NodeTest, MasksReachOnlyWhatIsShown) {
  const auto add = [](SceneObject& object) -> engine::Image& { return object.AddComponent<engine::Image>(); };
  SceneObject& panel = Box("Panel", _root, 0, 0, 100, 20).Object();
  const engine::Image& own = add(panel);
  const engine::Image& below = add(SceneObject::New("Below", &panel));
  const engine::Image& hidden = add(SceneObject::New("Hidden", &panel));
  hidden.Object().SetActive(false);
  // Runs one SetMaskableNode on the panel and returns the state of all three images in the order
  // own, below, hidden.
  const auto set = [&](const char* settings) {
    OstrelController& controller =
        Graph(R"({"id": "N", "type": "SetMaskableNode", )" + std::string(settings) + "}", R"("Go -> N")");
    controller.customTarget = &panel.GetTransform();
    controller.SendEvent("Go");
    return std::vector<bool>{own.Maskable, below.Maskable, hidden.Maskable};
  };
  // Without wholeHierarchy only the image on the target itself changes. With it the child follows,
  // but the inactive one keeps its old value.
  EXPECT_THAT(set(R"("maskable": false)"), ElementsAre(false, true, true));
  EXPECT_THAT(set(R"("maskable": false, "wholeHierarchy": true)"), ElementsAre(false, false, true));
}

TEST_F(NodeTest, GraphsRunInsideOthers) {
  // In1 and In2 become inputs 0 and 1 of the outer node, Out1 and Out2 its outputs. Deaf listens
  // for the same event name as the outer graph, to show that the event does not reach inside.
  const std::string inner = R"({"nodes": [
    {"id": "In1", "type": "InputNode"}, {"id": "In2", "type": "InputNode"},
    {"id": "Out1", "type": "OutputNode"}, {"id": "Out2", "type": "OutputNode"},
    {"id": "Wait", "type": "DelayNode", "time": 1}, {"id": "Deaf", "type": "OnCustomEventNode", "eventName": "Go"},
    {"id": "Inner", "type": "ProbeNode", "shows": "size"}],
    "connections": ["In1 -> Out1", "In2 -> Inner -> Wait -> Out2", "Deaf -> Inner"]})";
  Load("Inner", inner);
  // The same inner graph is tried as a loaded asset and written directly into the node; both must
  // behave alike.
  for (const std::string& settings :
       {std::string(R"("useAsset": true, "graphAsset": "graphs/Inner")"), R"("boundSubGraph": )" + inner}) {
    OstrelController& controller =
        Graph(R"({"id": "Sub", "type": "SubGraphNode", "attributes": [{"name": "size", "expression": "1 + 1"}], )" +
                  settings + "}, " + ProbeA + ", " + ProbeB,
              R"("Go -> 1:Sub:0 -> A", "Sub:1 -> B")");
    ASSERT_THAT(_log.Faults(), IsEmpty());
    EXPECT_EQ(controller.Graph()->GetNodeById("Sub")->InputCount(), 2);
    controller.SendEvent("Go");
    EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 1);
    // The flow enters by In2 with size = 1 + 1, passes Inner, waits one second and leaves by Out2
    // to B. A stays silent as nothing enters In1, and a second Inner line would mean that Deaf had
    // heard the event.
    EXPECT_THAT(Times(1, 1), ElementsAre("0 Inner:0 size=2", "1 B:0"));
    controller.SendEvent("Go");
    // Stopping the outer graph also ends the wait inside the inner one, so B does not come.
    controller.Graph()->Stop();
    EXPECT_THAT(Times(1, 2), ElementsAre("0 Inner:0 size=2"));
  }
}

TEST_F(NodeTest, GraphsCannotContainThemselves) {
  const auto sub = [](const std::string& name) {
    return R"({"nodes": [{"id": "Sub", "type": "SubGraphNode", "useAsset": true, "graphAsset": "graphs/)" + name +
           R"("}]})";
  };
  // B is only written to the folder; loading A pulls it in, and B then asks for A while A is still
  // being loaded. The reader refuses that reference and reports both the circle and the field left
  // without a graph.
  _folder.Write("graphs/B.json", sub("A"));
  const auto a = Load("A", sub("B"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("graphs/B: it is a part of graphs/A and cannot contain it"),
                                         HasSubstr("graphs/B: Sub.graphAsset: \"graphs/A\" is no ")));
  _log.Clear();
  // Code may still close the circle.
  static_cast<Ostrel::SubGraphNode&>(*a->Nodes()[0]).Model().graphAsset = a;
  // The circle made by hand passes no reader, so it is caught when the graph is run, with one
  // fault instead of endless nesting.
  Run(a).SendEvent("Go");
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("A: Sub.graphAsset: A cannot contain itself")));
}

TEST_F(NodeTest, ClicksStartFlowsThatTargetTheirButton) {
  for (const float x : {0.0f, 100.0f, 200.0f}) {
    Shown<engine::Button>("Buy", _root, x, 0, 90, 50).Object().Parent()->Name = "Canvas";
  }
  engine::Button& single = Shown<engine::Button>("Close", _root, 0, 100, 90, 50);
  // The root is off while the controller gets its graph and is switched on afterwards, so the
  // controller starts with graph and buttons in place.
  _root.SetActive(false);
  OstrelController& controller = _root.AddComponent<OstrelController>();
  controller.SetGraphAsset(Load("Buttons", R"({"nodes": [
    {"id": "Buy", "type": "OnButtonClickNode", "isChild": true, "useFind": true, "findAll": true, "button": "Buy"},
    {"id": "Close", "type": "OnButtonClickNode", "isChild": true, "button": "Close", "retargetToButton": false},
    {"id": "Any", "type": "OnMouseClickNode"},
    {"id": "A", "type": "ProbeNode", "shows": "target"}, {"id": "B", "type": "ProbeNode", "shows": "mousePosition"}],
    "connections": ["Buy -> A", "Close -> 1:A", "Any -> B"]})"));
  _root.SetActive(true);
  _engine.Step();
  // x = 110 lies on the second button, which reaches from 100 to 190. The node must therefore
  // listen to each Buy it finds and not just to the first.
  Press(110, 20);
  _engine.Step();  // the held pointer counts once
  Release();
  // The mouse node reports before the button does, and the flow of Buy carries the clicked button
  // as its target.
  EXPECT_THAT(ProbeNode::Seen, ElementsAre(HasSubstr("B:0 mousePosition="), "A:0 target=Buy"));
  ProbeNode::Seen.clear();
  // Clicked directly, without a pointer, so the mouse node is silent. This flow arrives at input 1
  // and keeps the controller's target because retargetToButton is false.
  single.Click();
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:1 target=Canvas"));
}

TEST_F(NodeTest, SpawnedObjectsComeFromTheirPoolAgain) {
  OstrelController& controller = Graph(
      R"({"id": "Show", "type": "SpawnImageNode", "usePooling": true, "poolId": "coins", "spawnedName": "Coin",
          "position": [5, 6], "retargetToSpawned": true}, {"id": "A", "type": "ProbeNode", "shows": "target"},
         {"id": "End", "type": "OnCustomEventNode", "eventName": "End"},
         {"id": "Return", "type": "DestroyNode", "usePooling": true, "poolId": "coins"},
         {"id": "Lose", "type": "OnCustomEventNode", "eventName": "Lose"},
         {"id": "Destroy", "type": "DestroyNode", "usePooling": true, "poolId": "stars"})",
      R"("Go -> Show -> A", "End -> Return", "Lose -> Destroy")");
  controller.customTarget = &_root.GetTransform();
  const std::size_t before = _root.Children().size();
  controller.SendEvent("Go");
  controller.SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0 target=Coin", "A:0 target=Coin"));
  // The pool is empty at first, so two events make two objects, and the newest is the last child.
  ASSERT_EQ(_root.Children().size(), before + 2);
  SceneObject& coin = *_root.Children().back();
  EXPECT_EQ(coin.GetTransform().AsRect()->AnchoredPosition(), Vector2(5, 6));
  // Returning switches the object off but keeps it under the root. The next "Go" wakes this same
  // object, and the number of children does not change.
  controller.SendEvent("End", {{"target", &coin.GetTransform()}});
  EXPECT_FALSE(coin.IsActive());
  controller.SendEvent("Go");
  EXPECT_TRUE(coin.IsActive());
  EXPECT_EQ(_root.Children().size(), before + 2);
  // A pool id that was never used leaves the target alone, which here is the root itself, and logs
  // a message.
  controller.SendEvent("Lose");
  EXPECT_THAT(_log.Messages(),
              ElementsAre("Prefab pool with id stars not found target not destroyed. on node Destroy"));

  // What the images were copies of goes with the graph.
  const engine::Ref<engine::Transform> pattern =
      controller.Graph()->GetNodesByType<Ostrel::SpawnImageNode>().front()->ImagePrefab();
  // The reference does not keep the pattern alive and turns empty once it is gone; the steps give
  // the destruction time to take effect.
  controller.Object().Destroy();
  for (int i = 0; i < 2; ++i) _engine.Step();
  EXPECT_FALSE(pattern);
}

// A graph reaches members by the names described here. Open is listed and can be called, OnDestroy
// is not.
class Gate : public engine::Component {
 public:
  int Opened = 0;
  void Open() { ++Opened; }
  BOOST_DESCRIBE_CLASS(Gate, (), (Opened, Open), (), ())
};

// Keeps the callback instead of calling it, so the test decides when the flow goes on. Times is
// described and so can be set from the graph text, where 0 selects the failure.
struct OpenGate : Ostrel::ICustomExecute {
  int Times = 1;
  // Static because the graph makes the instance itself and the test has no other way to its
  // callback.
  static inline std::function<void()> Waiting;
  void Execute(const NodeFlowData&, std::function<void()> callback) override {
    if (Times == 0) throw std::runtime_error("the gate is stuck");
    Waiting = std::move(callback);
  }
  void Stop() override {}
};
BOOST_DESCRIBE_STRUCT(OpenGate, (), (Times))

struct WaitForGate : Ostrel::ICustomExecuteAsync {
  // The task of this shared source stays open until the test sets its result.
  static inline engine::TaskSource<> Opened;
  engine::Task<> Execute(NodeFlowData) override { return Opened.GetTask(); }
  void Stop() override {}
};
BOOST_DESCRIBE_STRUCT(WaitForGate, (), ())

TEST_F(NodeTest, GraphsCallOnlyWhatIsListed) {
  // Registration comes before the graph is loaded, since the class names in its text are looked up
  // during loading.
  engine::RegisterComponents<Gate>();
  Ostrel::Instance<Ostrel::ICustomExecute>::Register<OpenGate>();
  Ostrel::Instance<Ostrel::ICustomExecuteAsync>::Register<WaitForGate>();
  // A new source, as one completed by an earlier run of this test would let the flow through at
  // once.
  WaitForGate::Opened = {};
  OstrelController& controller = Graph(
      R"({"id": "Call", "type": "CallMethodNode", "componentName": "Gate", "methodName": "Open"},
         {"id": "No", "type": "CallMethodNode", "componentName": "Gate", "methodName": "OnDestroy"},
         {"id": "Run", "type": "CustomExecuteNode", "executeClass": {"type": "OpenGate", "Times": 2}},
         {"id": "Wait", "type": "CustomExecuteAsyncNode", "executeClass": {"type": "WaitForGate"}},
         {"id": "Fail", "type": "CustomExecuteNode", "executeClass": {"type": "OpenGate", "Times": 0}},
         {"id": "Bad", "type": "CustomExecuteNode", "executeClass": {"type": "Gate"}}, )" +
          ProbeB,
      R"("Go -> Call -> No -> Run -> Wait -> B -> Fail -> B")");
  // Gate is known as a component but not as an ICustomExecute, so the reader refuses it for this
  // field.
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Bad.executeClass: there is no class \"Gate\" to choose here")));
  _log.Clear();
  // The component is added after loading and still found, so its name is looked up when the flow
  // arrives.
  Gate& gate = controller.Object().AddComponent<Gate>();
  controller.SendEvent("Go");
  EXPECT_EQ(gate.Opened, 1);
  // Lets the flow out of Run and into Wait, whose task is still open, so the probe has seen
  // nothing yet.
  OpenGate::Waiting();
  EXPECT_THAT(ProbeNode::Seen, IsEmpty());
  WaitForGate::Opened.SetResult();
  _engine.Step();
  // B leads to Fail and Fail back to B. The exception is logged under the node's name and ends the
  // flow there, otherwise B would appear again.
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("B:0"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Node Fail: std::runtime_error: the gate is stuck")));
}

TEST_F(NodeTest, SoundsPlayAtTheController) {
  // Stands in for an audio manager and records the last call as name and volume.
  struct Manager : engine::Lived, Ostrel::IAudioManager {
    std::string Played;
    void PlayAudio(const std::string& name, float volume) override {
      Played = name + " " + Ostrel::Value(volume).ToText();
    }
    bool HasAudio(const std::string&) const override { return true; }
    std::vector<std::string> GetAudioNames() const override { return {}; }
  } manager;
  OstrelController& controller = Graph(
      R"({"id": "Play", "type": "PlayAudioNode", "useAudioManager": true, "audioName": "coin", "audioVolume": 0.5},
               {"id": "Old", "type": "SoundNode"}, )" +
          ProbeB,
      R"("Go -> Play -> Old -> B")");
  // The first event runs before the manager is set and the second after it. Both flows reach B, so
  // a sound never holds a flow up, and the manager hears only the second.
  controller.SendEvent("Go");
  Ostrel::OstrelCore::Instance().SetAudioManager(&manager);
  controller.SendEvent("Go");
  EXPECT_EQ(manager.Played, "coin 0.5");
  EXPECT_EQ(ProbeNode::Seen.size(), 2u);
  EXPECT_EQ(controller.Object().Components().size(), 2u);  // one audio source, made at the first play
}

}  // namespace
