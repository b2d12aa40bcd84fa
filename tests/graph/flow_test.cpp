/*
 * Drives whole graphs through their controllers and checks the order in which listeners and nodes
 * are reached, how many executions stay open, and what happens when graphs fail, stop or vanish
 * midway. Graphs are written as JSON, with connections such as "Go -> 1:A", where the number
 * before a node is its input and the one after it its output. ProbeNode::Seen records visits as
 * "A:1", the node and its input, and may add a value from the flow data. Event groups and pools
 * live in the single OstrelCore and are shared by all controllers of a test.
 */
#include "graph/GraphTest.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/runtime/OstrelGraphCache.h"

namespace {

using namespace std::string_literals;
using engine::SceneObject;
using Ostrel::NodeFlowData;
using Ostrel::OstrelController;
using Ostrel::OstrelCore;
using Ostrel::OstrelGraph;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class FlowTest : public GraphTest {};

/// Notes its label for every event, and may do more.
struct Ear : engine::Lived {
  std::string Label;
  // Points to a list of the test, which several Ears share so that their order can be seen.
  std::vector<std::string>* Heard;
  std::function<void()> Then = [] {};

  Ear(std::string label, std::vector<std::string>& heard) : Label(std::move(label)), Heard(&heard) {}
  void Hear(const NodeFlowData&) {
    // The label is noted first, so an Ear whose Then throws still counts as having heard.
    Heard->push_back(Label);
    Then();
  }
  // Each call makes a new callback for the same object and method. Such callbacks count as equal,
  // which lets RemoveListener find the one that was added.
  Ostrel::FlowCallback Callback() { return engine::Bind<&Ear::Hear>(this); }
};

// Lower priorities come first, and equal ones in the order in which they were added. The true at
// the end of AddListener means that the listener hears one event only.
TEST_F(FlowTest, ListenersComeByPriorityAndOnASnapshot) {
  OstrelController& controller = Run(R"({"nodes": []})");
  std::vector<std::string> heard;
  Ear five("5a", heard), zero("0", heard), fiveAgain("5b", heard), minus("-1", heard), late("late", heard);
  controller.AddListener("Go", five.Callback(), 5);
  controller.AddListener("Go", zero.Callback(), 0);
  controller.AddListener("Go", fiveAgain.Callback(), 5);
  controller.AddListener("Go", minus.Callback(), -1, true);
  controller.AddListener("Go", five.Callback(), -9);  // there already
  minus.Then = [&] {
    controller.RemoveListener("Go", zero.Callback());
    controller.AddListener("Go", late.Callback());
    throw std::runtime_error("cannot hear");
  };
  // The exception reaches the sender, and the listeners behind the failing one hear nothing of
  // this event.
  EXPECT_THROW(controller.SendEvent("Go"), std::runtime_error);
  EXPECT_THAT(heard, ElementsAre("-1"));
  heard.clear();
  // The changes made before the exception stand: zero is gone and late is in, with priority 0 and
  // so ahead of the fives. The listener for one event has been used up even though it threw.
  controller.SendEvent("Go");
  EXPECT_THAT(heard, ElementsAre("late", "5a", "5b"));

  // Whom a callback removes still hears this event, whom it adds does not.
  heard.clear();
  late.Then = [&] {
    controller.RemoveListener("Go", five.Callback());
    controller.AddListener("Go", zero.Callback());
  };
  controller.SendEvent("Go");
  EXPECT_THAT(heard, ElementsAre("late", "5a", "5b"));
  heard.clear();
  // SetListener puts this callback in place of all the others of the event.
  controller.SetListener("Go", zero.Callback());
  controller.SendEvent("Go");
  EXPECT_THAT(heard, ElementsAre("0"));
  controller.AddListener(" ", five.Callback());
  EXPECT_THAT(_log.Messages(), ElementsAre("Invalid event name, cannot be null or whitespace."));
}

// While the first event runs, first removes once and adds it again. The first event still reaches
// once through the snapshot, and clearing away that used entry must not take the new one with it.
// So once hears the second event as well, and the third finds nobody.
TEST_F(FlowTest, AListenerForOnceThatIsAddedAgainMeanwhileHearsTheNextEventToo) {
  OstrelController& controller = Run(R"({"nodes": []})");
  std::vector<std::string> heard;
  Ear first("first", heard), once("once", heard);
  controller.AddListener("Go", first.Callback(), 0, true);
  controller.AddListener("Go", once.Callback(), 1, true);
  first.Then = [&] {
    controller.RemoveListener("Go", once.Callback());
    controller.AddListener("Go", once.Callback(), 1, true);
  };
  for (int i = 0; i < 3; ++i) controller.SendEvent("Go");
  EXPECT_THAT(heard, ElementsAre("first", "once", "once"));
}

// The branch through Mark runs to its end at D before C has its turn. The attribute that Mark sets
// travels along its own branch only, so A sees index 2 and C sees none. The arrow "-/>" makes a
// connection that is switched off, so B is never reached.
TEST_F(FlowTest, FlowGoesDepthFirstAndBranchesKeepTheirAttributes) {
  OstrelController& controller = Run(R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Mark", "type": "SetAttributeNode", "attributeName": "index", "expression": "2"},
      {"id": "A", "type": "ProbeNode", "shows": "index"},
      {"id": "B", "type": "ProbeNode"},
      {"id": "C", "type": "ProbeNode", "shows": "index"},
      {"id": "D", "type": "ProbeNode", "shows": "event"}],
    "connections": ["Go -> Mark -> 1:A -> D", "Go -/> B", "Go -> C"]})");
  controller.SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:1 index=2", "D:0 event=Go", "C:0 index=?"));
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

// The first event finds its variable and leaves by the output False. The next two lack it: the
// first of them puts Choose in error and logs the reason, the second is held there without another
// message.
TEST_F(FlowTest, ANodeInErrorPassesNothingOnAsLongAsItsGraphLives) {
  OstrelController& controller = Run(R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Choose", "type": "BranchNode", "expression": {"expression": "[hidden]"}},
      {"id": "Yes", "type": "ProbeNode"},
      {"id": "No", "type": "ProbeNode"}],
    "connections": ["Go -> Choose:True -> Yes", "Choose:False -> No"]})");
  controller.SendEvent("Go", {{"hidden", false}});
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("No:0"));
  controller.SendEvent("Go");
  controller.SendEvent("Go");
  EXPECT_THAT(_log.Messages(), ElementsAre("Variable hidden not found. on node Choose"));
  // The two events that got stuck at Choose stay open as executions until the graph is stopped.
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 2);
  controller.Graph()->Stop();
  EXPECT_EQ(controller.Graph()->CurrentExecutionCount(), 0);
  // Stopping ends the executions but does not lift the error. Choose passes nothing on although
  // the variable is there again, and Seen keeps its one entry.
  controller.SendEvent("Go", {{"hidden", true}});
  EXPECT_EQ(ProbeNode::Seen.size(), 1u);
}

TEST_F(FlowTest, EveryControllerRunsItsOwnInstance) {
  const auto asset = Load("Shared", R"({
    "variables": [{"name": "size", "type": "Vector2", "value": [1, 0.1]}],
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Hold", "type": "ProbeNode", "holds": true}],
    "connections": ["Go -/> Hold", "Go -> 1:Hold"]})");
  // An instance has to be just as independent whether it is made with the cache or without it.
  for (const bool cached : {true, false}) {
    SceneObject& object = SceneObject::New("Panel");
    object.SetActive(false);
    std::vector<OstrelController*> controllers;
    for (int i = 0; i < 2; ++i) {
      controllers.push_back(&object.AddComponent<OstrelController>());
      controllers.back()->SetGraphAsset(asset);
      controllers.back()->useGraphCache = cached;
    }
    OstrelGraph& first = *controllers[0]->Graph();
    OstrelGraph& second = *controllers[1]->Graph();
    // The variable of one instance must not show through in the other, which keeps the value from
    // the file.
    first.variables().SetVariable("size", engine::Vector2(5));
    EXPECT_EQ(second.variables().GetVariable("size")->Get<engine::Vector2>(), engine::Vector2(1, 0.1f));
    for (OstrelGraph* graph : {&first, &second}) {
      // Nodes and connections have to point into their own instance. One that still pointed at the
      // asset or at the other copy would send the flow into a foreign graph.
      EXPECT_EQ(&graph->Nodes()[1]->Graph(), graph);
      const auto& connections = graph->Connections();
      ASSERT_EQ(connections.size(), 2u);
      // The switched-off connection is copied too and keeps its place in the list.
      EXPECT_FALSE(connections[0].active);
      EXPECT_TRUE(connections[1].active);
      EXPECT_EQ(connections[1].inputIndex, 1);
      EXPECT_EQ(connections[1].inputNode, graph->Nodes()[1].get());
    }
    // Hold keeps its execution open, so each instance has one running until it is stopped.
    // Stopping the first must leave the second alone.
    controllers[0]->SendEvent("Go");
    controllers[1]->SendEvent("Go");
    first.Stop();
    EXPECT_EQ(first.CurrentExecutionCount(), 0);
    EXPECT_EQ(second.CurrentExecutionCount(), 1);
  }
  // The asset is only the pattern for the instances; no event has run in it.
  EXPECT_EQ(asset->CurrentExecutionCount(), 0);
}

// Cuts the stored bytes at every length from 0 to one short of the whole. Each piece has to end in
// an exception, never in half a graph or in reading beyond the end.
TEST_F(FlowTest, DamagedStoredGraphsAreRefused) {
  const auto asset = Load("Stored", R"({
    "nodes": [{"id": "Go", "type": "OnCustomEventNode"}, {"id": "A", "type": "ProbeNode", "shows": "x"}],
    "connections": ["Go -> A"]})");
  const Ostrel::SerializedValue stored = asset->SerializeToBytes();
  for (std::size_t size = 0; size < stored.bytes.size(); ++size) {
    Ostrel::SerializedValue cut = stored;
    cut.bytes.resize(size);
    EXPECT_THROW(OstrelGraph().DeserializeFromBytes(cut), std::exception) << size;
  }
}

// The three graphs share the group Popups, in which one event runs at a time. Go waits for its
// turn, with the priority taken from the flow data, and the event End tells the group that the
// running one is over.
TEST_F(FlowTest, EventsOfAGroupWaitForEachOther) {
  const std::string graph = R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "$", "useSequencer": true, "sequencerId": "Popups",
       "sequencerPriority": {"expression": "[priority]"}},
      {"id": "$", "type": "ProbeNode"},
      {"id": "OnEnd", "type": "OnCustomEventNode", "eventName": "End"},
      {"id": "End", "type": "EndEventNode", "eventName": "$", "sequencerId": "Popups"}],
    "connections": ["Go -> $", "OnEnd -> End"]})";
  const auto make = [&](const std::string& name) {
    std::string text = graph;
    // Puts the name in place of every "$". The name itself must not contain one, or the loop would
    // never end.
    for (std::size_t at = text.find('$'); at != std::string::npos; at = text.find('$')) text.replace(at, 1, name);
    return &Run(text);
  };
  OstrelController* a = make("A");
  OstrelController* b = make("B");
  OstrelController* c = make("C");
  // A begins at once because the group is idle, in spite of its high number. C with 3 and B with 1
  // have to wait, and when A ends the lower number goes first.
  a->SendEvent("A", {{"priority", 5}});
  c->SendEvent("C", {{"priority", 3}});
  b->SendEvent("B", {{"priority", 1}});
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0"));
  a->SendEvent("End");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0", "B:0"));

  // A popup that closes half-way does not hold up the others, nor does one that never had its turn.
  a->SendEvent("A", {{"priority", 0}});
  c->SendEvent("C", {{"priority", 0}});
  a->Object().Destroy();
  // Destroy takes effect in this step. The waiting A vanishes with its graph, while B goes on, so
  // nothing new begins.
  _engine.Step();
  EXPECT_EQ(ProbeNode::Seen.size(), 2u);
  // Stopping the graph of B ends its event for the group, and the C with priority 0 begins. The
  // older C with 3 keeps waiting.
  b->Graph()->Stop();
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0", "B:0", "C:0"));

  // One that closes with a second event of its own waiting does not begin that.
  c->Object().Destroy();
  _engine.Step();
  // If the old C had begun or were still waiting, this B with 9 would have to stand behind it. It
  // starts at once, so the group is empty again.
  b->SendEvent("B", {{"priority", 9}});
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0", "B:0", "C:0", "B:0"));
}

// Each group has an event that belongs to the graph and one behind it that throws when it begins.
// The end of the graph ends its own events and so starts the next ones.
TEST_F(FlowTest, AGraphEndsAlthoughTheNextEventsOfItsGroupsFail) {
  OstrelController& controller = Run(R"({"nodes": []})");
  for (const char* group : {"Panels", "Popups"}) {
    const auto sequencer = OstrelCore::Instance().GetOrCreateSequencer(group);
    // The last argument makes the graph the owner of the event, so the event ends together with
    // it.
    sequencer->StartEvent(
        "Own", 0, [] {}, controller.Graph());
    sequencer->StartEvent("Next", 0, [] { throw std::runtime_error("cannot begin"); });
  }
  controller.Object().Destroy();
  _engine.Step();
  // Both faults are in the log, so the failure in the first group did not keep the second from
  // being released.
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Panels"), HasSubstr("Popups")));
}

// Any call of EndEvent looks at the front of the queue, even when the name it gets is not in it.
// What stands in front starts unless it has started already.
TEST_F(FlowTest, AnEventThatWaitsInFrontStartsAtAnyEnd) {
  Ostrel::EventSequencer sequencer;
  std::vector<std::string> started;
  const auto start = [&](const std::string& name, int priority) {
    // The name is copied into the callback, because the event may begin long after this call has
    // returned.
    sequencer.StartEvent(name, priority, [&started, name] { started.push_back(name); });
  };
  start("A", 5);
  start("C", 9);
  sequencer.EndEvent("Other");
  EXPECT_THAT(started, ElementsAre("A")) << "C comes after the running one";
  // B with 1 goes ahead of A with 5, which is running but does not end. The next EndEvent
  // therefore starts B beside A.
  start("B", 1);
  sequencer.EndEvent("Other");
  EXPECT_THAT(started, ElementsAre("A", "B"));
  // A leaves from behind B. B is still in front and running, so it is not started twice and C
  // keeps waiting.
  sequencer.EndEvent("A");
  EXPECT_THAT(started, ElementsAre("A", "B"));
  sequencer.EndEvent("B");
  EXPECT_THAT(started, ElementsAre("A", "B", "C"));
}

TEST_F(FlowTest, GlobalEventsReachEveryControllerWithItsOwnTarget) {
  const auto asset = Load("Listener", R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Probe", "type": "ProbeNode", "shows": "target"}],
    "connections": ["Go -> Probe"]})");
  Run(asset, "First");
  Run(asset, "Second");
  // The third controller only sends. With sendData off its own flow data stays behind, and each
  // receiver finds itself as the target.
  Run(R"({
    "nodes": [
      {"id": "Start", "type": "OnCustomEventNode", "eventName": "Start"},
      {"id": "Send", "type": "SendCustomEventNode", "eventName": "Go", "global": true, "sendData": false}],
    "connections": ["Start -> Send"]})")
      .SendEvent("Start");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("Probe:0 target=First", "Probe:0 target=Second"));
}

// Enabling runs its input while the scene loads, whereas the start input waits for the first step.
// Started holds its execution open, which shows later whether disabling stops the graph.
TEST_F(FlowTest, ControllersRunTheInputsThatTheirSwitchesName) {
  const auto asset = Load("Inputs", R"({
    "nodes": [
      {"id": "On", "type": "InputNode", "inputName": "OnEnableInput"},
      {"id": "Start", "type": "InputNode", "inputName": "StartInput"},
      {"id": "Enabled", "type": "ProbeNode", "shows": "target"},
      {"id": "Started", "type": "ProbeNode", "holds": true}],
    "connections": ["On -> Enabled", "Start -> Started"]})");
  _folder.Write("scenes/Panel.json", R"({"Objects": [{"Name": "Panel", "Components": [
    {"Type": "OstrelController", "_assetGraph": "graphs/Inputs", "autoStart": true, "bindOnEnable": true,
     "bindOnDisable": true}]}]})");
  _engine.GetScenes().Load("Panel");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("Enabled:0 target=Panel"));
  _engine.Step();
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("Enabled:0 target=Panel", "Started:0"));
  const auto controller = OstrelCore::Instance().GetControllerByName("Panel");
  // The graph has no input for disabling, which gives a message but no failure. The open execution
  // survives, because stopOnDisable is not set yet.
  controller->Object().SetActive(false);
  EXPECT_THAT(_log.Messages(), ElementsAre("There is no input with name OnDisableInput"));
  EXPECT_EQ(controller->Graph()->CurrentExecutionCount(), 1);
  controller->Object().SetActive(true);
  controller->stopOnDisable = true;
  // With stopOnDisable the same call ends the execution, and it adds no second message.
  controller->Object().SetActive(false);
  EXPECT_EQ(controller->Graph()->CurrentExecutionCount(), 0);
  EXPECT_EQ(_log.Messages().size(), 1u);
}

// ChangeGraph is called from a listener while the node Tell of that same graph is still sending.
// The old graph must not be freed under the running node, although the controller has let go of
// it.
TEST_F(FlowTest, AListenerMayReplaceTheRunningGraph) {
  OstrelController& controller = Run(R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Tell", "type": "SendCustomEventNode", "eventName": "Change"},
      {"id": "After", "type": "ProbeNode"}],
    "connections": ["Go -> Tell -> After"]})");
  std::vector<std::string> heard;
  Ear ear("changed", heard);
  ear.Then = [&] { controller.ChangeGraph(nullptr); };
  controller.AddListener("Change", ear.Callback());
  controller.SendEvent("Go");
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre("changed"));
  EXPECT_EQ(controller.Graph(), nullptr);
}

// B leads back to A at once, so the flow would never return. It has to be cut off with a single
// message; the node at which that happens is left open here.
TEST_F(FlowTest, CirclesWithoutWaitingEndInAnError) {
  Run(R"({
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "A", "type": "ProbeNode"},
      {"id": "B", "type": "ProbeNode"}],
    "connections": ["Go -> A -> B -> 1:A"]})")
      .SendEvent("Go");
  EXPECT_THAT(_log.Messages(), ElementsAre(HasSubstr("The flow runs in a circle without waiting on node ")));
}

// A fault costs only the part in which it lies, and the rest is still read. Set has its id as the
// last member, yet its faults are reported under that name, so the id is known before the other
// fields are read.
TEST_F(FlowTest, WrongGraphFilesNameGraphNodeAndFieldAndTheRestRuns) {
  OstrelController& controller = Run(Load("Bad", R"({
    "colour": 1,
    "variables": [{"name": "speed", "type": "fast"}, {"name": "size", "type": "int", "value": "big"}],
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Fly", "type": "FlyNode"},
      {"type": "SetAttributeNode", "attributeName": 5, "expression": "1 +", "speed": 1, "id": "Set"},
      {"id": "All", "type": "SequenceNode"},
      {"id": "Make", "type": "CreateAttributeNode", "attributes": [{"name": "x", "expression": "2 2"}]},
      {"id": "Go", "type": "BranchNode", "expression": {"expression": "a ? b"}},
      {"id": "A", "type": "ProbeNode"}],
    "connections": ["Go -> Fly", "Go:3 -> A", "Go -> 2:A", "Go:Maybe -> A", "A -> A", "A", "Go -> A",
                    "All:2147483647 -> A", "Go -> 2147483647:All"]})"));
  // The order matters: first the members, variables and nodes, then ids used twice, then the
  // connections. These are gone through twice, first for names and syntax and then for ports. The
  // second Go becomes Go1, so connections that name Go still mean the first one. 2147483647 is the
  // largest int, where counting one further would overflow. A node cannot be connected to itself.
  EXPECT_THAT(
      _log.Faults(),
      ElementsAre(
          "graphs/Bad: colour: a graph has no such member",
          "graphs/Bad: variables[0]: type: expected a DataType, found a text \"fast\"",
          "graphs/Bad: variables[1]: expected a number, found a text \"big\"",
          "graphs/Bad: Fly.type: there is no node class \"FlyNode\", or several have this name",
          "graphs/Bad: Set.attributeName: expected a text, found a number",
          HasSubstr("graphs/Bad: Set.expression: Expression \"1 +\", character 4: a value is missing"),
          "graphs/Bad: Set.speed: a Ostrel::SetAttributeNode has no such field",
          HasSubstr("graphs/Bad: Make.attributes: Expression \"2 2\", character 3: unexpected \"2\""),
          HasSubstr("graphs/Bad: Go.expression: Expression \"a ? b\""),
          "graphs/Bad: Go: another node has this id: it is Go1 now",
          "graphs/Bad: connections: there is no node \"Fly\"", "graphs/Bad: connections: Go has no output \"Maybe\"",
          "graphs/Bad: connections[5]: expected a text like \"Delay1 -> Show\"",
          "graphs/Bad: connections: All has no output \"2147483647\"",
          "graphs/Bad: connections: All has no input 2147483647", "graphs/Bad: connections: no port for Go:3 -> 0:A",
          "graphs/Bad: connections: no port for Go:0 -> 2:A", "graphs/Bad: connections: no port for A:0 -> 0:A"));
  // Of the nine connections only "Go -> A" is left, so A is reached exactly once.
  controller.SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0"));
}

TEST_F(FlowTest, PooledInstancesAreReusedUntilTheyEnd) {
  OstrelCore& core = OstrelCore::Instance();
  const engine::Ref<engine::Transform> prefab = &SceneObject::New("Coin").GetTransform();
  const auto pool = core.GetOrCreatePrefabPool("coins", prefab);
  const auto first = pool->Get();
  pool->Return(first);
  // Returning an instance twice must not store it twice, or the two calls of Get below would hand
  // out the same object.
  pool->Return(first);
  EXPECT_FALSE(first->Object().IsActive());
  EXPECT_EQ(pool->Get(), first);
  const auto second = pool->Get();
  EXPECT_FALSE(second == first);

  // Both the instance and the template end with the popup that they lie in.
  SceneObject& popup = SceneObject::New("Popup");
  pool->Return(second);
  second->Object().SetParent(&popup);
  prefab->Object().SetParent(&popup);
  // This takes effect at once, without a step. The pool now holds an instance and a template that
  // no longer exist.
  popup.DestroyImmediate();
  const engine::Ref<engine::Transform> other = &SceneObject::New("Star").GetTransform();
  // Get has to pass over the dead instance and make a new one from the template given here.
  EXPECT_EQ(pool->Get(other)->Object().Name, "Star");
}

// Groups are cut from the right: 14001 is 14 and 001, written without leading zeros as 14.1.
// Numbers below a million get a 0 in front, so 20 becomes 0.20, while 0 itself stays a single
// digit.
TEST(Versions, AreCutIntoGroupsOfThreeDigits) {
  EXPECT_EQ(OstrelCore::GetVersionNumber(), 14001);
  const std::vector<std::pair<int, std::string>> cases{
      {14001, "0.14.1"}, {1000000, "1.0.0"}, {999999, "0.999.999"}, {20, "0.20"}, {0, "0"}};
  for (const auto& [number, text] : cases) EXPECT_EQ(OstrelCore::GetVersionString(number), text);
}

}  // namespace
