/*
 * Checks how variables hold values, stand for component members, refer to scene objects and feed
 * graphs, along with tree searches and numeric conversion rules. Cases about bindings, lookups and
 * copies load a scene from JSON through VariableTest::AddVariables and examine the controller that
 * comes back. Cases about nodes run a whole graph and read the trail in ProbeNode::Seen. Log
 * messages are part of the expected result and are compared in order, so the order of entries in
 * the JSON matters.
 */
#include "engine/graphics/Material.h"
#include "graph/GraphTest.h"
#include "graph/runtime/OstrelCore.h"
#include "graph/utils/StringExtensions.h"
#include "graph/utils/TransformExtensions.h"
#include "graph/variables/ConversionUtils.h"
#include "graph/variables/OstrelVariablesController.h"

namespace {

using engine::Ref;
using engine::SceneObject;
using engine::Transform;
using Ostrel::ExposedReference;
using Ostrel::NodeFlowData;
using Ostrel::OstrelVariables;
using Ostrel::OstrelVariablesController;
using Ostrel::TransformExtensions;
using Ostrel::TypeMismatch;
using Ostrel::Variable;
using testing::ElementsAre;
using testing::IsEmpty;

// Offers members of different kinds for binding: fields, getters with a setter (Size, Spare) and
// getters without one (Watts, Itself). Spare returns the same object as Itself, so only its setter
// can make a binding behave differently.
class Lamp : public engine::Component {
 public:
  float Strength = 0.5f;
  std::string Label = "lamp";

  engine::Vector3 Size() const { return _size; }
  void SetSize(engine::Vector3 size) { _size = size; }
  int Watts() const { return 60; }
  Ref<Lamp> Itself() { return this; }
  Ref<Lamp> Spare() { return this; }
  void SetSpare(Ref<Lamp>) {}

 private:
  engine::Vector3 _size{1, 1, 1};
  BOOST_DESCRIBE_CLASS(Lamp, (), (Strength, Label, Size, SetSize, Watts, Itself, Spare, SetSpare), (), (_size))
};

class VariableTest : public GraphTest {
 protected:
  // Scenes name Lamp by text, so it must be registered before a scene that uses it is loaded.
  VariableTest() { engine::RegisterComponents<Lamp>(); }
  // Needs a scene whose first root has the controller on it or below it, because front() and the
  // search result are used without a check.
  OstrelVariablesController& AddVariables(const std::string& scene) {
    _folder.Write("scenes/Room.json", scene);
    _engine.GetScenes().Load("Room");
    return *_engine.GetScenes().Find("Room")->Roots().front()->GetComponentInChildren<OstrelVariablesController>(true);
  }
};

TEST_F(VariableTest, OneMayStandForAnObjectThatTheSceneNames) {
  auto& controller = Run(R"({
    "variables": [{"name": "goal", "type": "ExposedReference", "value": {"exposedName": "quay"}}],
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Find", "type": "RetargetNode", "retarget": true, "useExpression": true, "targetExpression": "goal"},
      {"id": "A", "type": "ProbeNode", "shows": "target"}],
    "connections": ["Go -> Find -> A"]})");
  // The variable stores only the name quay. The controller supplies the object, and must have it
  // before the event makes RetargetNode evaluate goal.
  controller.SetReferenceValue("quay", &SceneObject::New("Quay").GetTransform());
  controller.SendEvent("Go");
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0 target=Quay"));
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
}

TEST_F(VariableTest, APropertyThatIsOnlyReadMayGiveADerivedClass) {
  OstrelVariablesController& controller = AddVariables(
      R"({"Objects": [{"Name": "Room", "Components": [{"Type": "Lamp"}, {"Type": "OstrelVariablesController"}]}]})");
  const Ref<Lamp> lamp = controller.GetComponent<Lamp>();
  // The variable may hold any component. Reading a lamp into it is sound, but writing through
  // SetSpare could hand over some other component, so Spare is refused while Itself, which has no
  // setter, is accepted.
  Variable part("part", reflect::TypeOf<engine::Component>(), {});
  EXPECT_THROW(part.BindProperty("Spare", *lamp, controller), TypeMismatch) << "its setter takes lamps only";
  EXPECT_THROW(part.BindProperty("Watts", *lamp, controller), TypeMismatch);
  part.BindProperty("Itself", *lamp, controller);
  EXPECT_EQ(part.Get<Ref<Lamp>>(), lamp);

  Variable place("place", reflect::TypeOf<Transform>(), {});
  EXPECT_THROW(place.BindProperty("Itself", *lamp, controller), TypeMismatch);
}

TEST_F(VariableTest, BoundOnesStandForTheirMember) {
  OstrelVariablesController& controller = AddVariables(R"({"Objects": [{"Name": "Room", "Components": [
    {"Type": "Lamp"},
    {"Type": "OstrelVariablesController", "_serializedVariables": [
      {"name": "size", "type": "Vector3", "value": [9, 9, 9], "component": "Lamp", "property": "Size"},
      {"name": "watts", "type": "int", "value": 1, "component": "Lamp", "property": "Watts"},
      {"name": "label", "type": "text", "component": "Lamp", "field": "Label"},
      {"name": "gone", "type": "int", "value": 3, "component": "Lamp", "field": "Height"},
      {"name": "plain", "type": "int", "component": "Vector3", "field": "x"},
      {"name": "strange", "type": "int", "value": 4, "component": "Stove", "field": "Heat"}]}]}]})");
  // Bindings that fail are reported in the order of the list, and loading goes on. The variables
  // size, watts and label bind without a message.
  EXPECT_THAT(_log.Messages(),
              ElementsAre("Cannot find field Height on component Room", testing::EndsWith("for variable plain"),
                          "Cannot find component Stove for variable strange"));
  const Ref<Lamp> lamp = controller.GetComponent<Lamp>();
  // The write goes through SetSize and leaves the stored 9 alone, which is why the variable gives
  // 9 again once it is unbound.
  controller.SetVariable("size", engine::Vector3(2));
  EXPECT_EQ(lamp->Size(), engine::Vector3(2));
  lamp->Label = "new";
  EXPECT_EQ(controller.GetVariable("label")->Get<std::string>(), "new");
  controller.SetVariable("watts", 5);  // it has no setter: the variable keeps the value for later
  EXPECT_EQ(controller.GetVariable("watts")->Get<int>(), 60);
  EXPECT_EQ(controller.GetVariable("strange")->Get<int>(), 4);
  EXPECT_THROW(controller.SetVariable("size", 1), TypeMismatch);

  Variable& size = *controller.GetVariable("size");
  size.UnbindProperty();
  EXPECT_EQ(size.Get<engine::Vector3>(), engine::Vector3(9));
  // With the lamp gone, watts no longer reads 60 from it and shows the 5 that it kept.
  engine::Destroy(*lamp);
  _engine.Step();
  EXPECT_EQ(controller.GetVariable("watts")->Get<int>(), 5);
}

TEST_F(VariableTest, LookupsTakeTheShallowestObjectOfTheirName) {
  OstrelVariablesController& controller = AddVariables(R"({"Objects": [{"Name": "Room", "Components": [
    {"Type": "OstrelVariablesController", "_serializedVariables": [
      {"name": "Light", "type": "Transform", "lookup": true}, {"name": "Room", "type": "Lamp", "lookup": true},
      {"name": "Lamp", "type": "Lamp", "lookup": true}]}], "Children": [
    {"Name": "Shelf", "Children": [{"Name": "Light"}]},
    {"Name": "Light", "Active": false},
    {"Name": "Lamp", "Components": [{"Type": "Lamp"}]}]}]})");
  const SceneObject& room = controller.Object();
  // Shelf comes first and holds a Light of its own, but one level deeper. The direct child wins
  // although it is inactive and listed later, so depth decides before order.
  EXPECT_EQ(controller.GetVariable("Light")->Get<Ref<Transform>>(), &room.Children()[1]->GetTransform());
  EXPECT_EQ(&controller.GetVariable("Lamp")->Get<Ref<Lamp>>()->Object(), room.Children()[2]);
  // Room names the controller's own object, which carries no Lamp: the variable stays null and one
  // message tells of it.
  EXPECT_FALSE(controller.GetVariable("Room")->Get<Ref<Lamp>>());
  EXPECT_THAT(_log.Messages(), ElementsAre("Lookup variable Room wasn't able to find object of same name!"));
}

TEST_F(VariableTest, ObjectsInCopiesAreThoseOfTheCopy) {
  OstrelVariablesController& controller = AddVariables(R"({"Objects": [{"Name": "Room", "Components": [
    {"Type": "OstrelVariablesController", "_serializedVariables": [{"name": "light", "type": "Lamp", "value": "#Lamp"}]}],
    "Children": [{"Name": "Lamp", "Components": [{"Type": "Lamp"}]}]}]})");
  controller.SetVariable("count", 3);
  SceneObject& copy = engine::Instantiate(controller.Object());
  const Ref<OstrelVariablesController> copied = copy.GetComponent<OstrelVariablesController>();
  // The reference has to move to the copy's own child; copying the pointer as it is would leave
  // both controllers on one lamp.
  EXPECT_EQ(&copied->GetVariable("light")->Get<Ref<Lamp>>()->Object(), copy.Children().front());
  EXPECT_EQ(copied->GetVariable("count")->Get<int>(), 3);
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

TEST_F(VariableTest, GlobalOnesPassOnWhenTheirOwnerEnds) {
  // The object stays inactive while the controller is set up, so that makeGlobal and wave are in
  // place before activation. The returned pointer is good only as long as the object lives.
  const auto make = [](int value) {
    SceneObject& object = SceneObject::New("Globals");
    object.SetActive(false);
    auto& controller = object.AddComponent<OstrelVariablesController>();
    controller.makeGlobal = true;
    controller.SetVariable("wave", value);
    object.SetActive(true);
    return &controller;
  };
  OstrelVariables& global = Ostrel::OstrelCore::Instance().GlobalVariables();
  OstrelVariablesController* first = make(1);
  make(2);
  EXPECT_EQ(global.GetVariable("wave")->Get<int>(), 1);
  EXPECT_THAT(_log.Messages(), ElementsAre("Variable wave already exists."));
  // A write through the owner shows in the global collection as well, so the two do not keep
  // separate values.
  first->SetVariable("wave", 5);
  EXPECT_EQ(global.GetVariable("wave")->Get<int>(), 5);
  // From here on, first points at a destroyed controller and must not be used. Its wave leaves the
  // global collection and the refused 2 does not take its place, so the name is free for 3.
  first->Object().DestroyImmediate();
  make(3);
  EXPECT_EQ(global.GetVariable("wave")->Get<int>(), 3);
}

TEST_F(VariableTest, NamesStayUniqueInACollection) {
  OstrelVariables variables;
  for (const char* name : {"speed", "speed1", "a007", "x"}) variables.AddVariable(name, 1);
  EXPECT_EQ(variables.AddVariable("speed", 2), nullptr);
  const auto paste = [&](const std::string& name) {
    variables.PasteVariable(std::make_shared<Variable>(name, reflect::TypeOf<int>(), 4));
    return (*std::prev(variables.end()))->Name();
  };
  // Both speed and speed1 are taken, so counting stops at speed2. In a007 the digits are read as 7
  // and the next number is written without the zeros.
  EXPECT_EQ(paste("speed"), "speed2");
  EXPECT_EQ(paste("a007"), "a8");
  // The variable's own name counts as taken too, so renaming x to x gives x1.
  EXPECT_EQ(variables.RenameVariable("x", "x")->Name(), "x1");
  EXPECT_EQ(variables.RenameVariable("y", "z"), nullptr);
  variables.RemoveVariable("speed");
  EXPECT_FALSE(variables.HasVariable("speed"));
  // A run of digits too long for one number is split: the first two nines stay as text, and the
  // rest counts up to a one with zeros. The name grows by a digit instead of overflowing.
  EXPECT_EQ(Ostrel::StringExtensions::NextName("n99999999999999999999"), "n991000000000000000000");
}

TEST_F(VariableTest, AreFoundByTheirType) {
  OstrelVariables variables;
  variables.AddVariable("speed", 1.5f);
  variables.AddVariable("icon", Ref<engine::Image>());
  variables.AddVariable("part", Ref<engine::Graphic>());
  variables.AddVariable("delay", 2.0f);
  const auto names = [](const std::vector<Variable*>& found) {
    std::string text;
    for (const Variable* variable : found) text += variable->Name() + " ";
    return text;
  };
  EXPECT_EQ(names(variables.GetAllVariablesOfType<float>()), "speed delay ");
  // The template form wants the exact type, so the Image in icon is left out; the form that takes
  // a reflect::Type accepts derived classes.
  EXPECT_EQ(names(variables.GetAllVariablesOfType<Ref<engine::Graphic>>()), "part ");
  EXPECT_EQ(names(variables.GetAllVariablesOfType(reflect::TypeOf<engine::Graphic>())), "icon part ");

  variables.AddVariable("place", std::make_shared<ExposedReference<Transform>>());
  variables.AddVariable("frame", std::make_shared<ExposedReference<engine::RectTransform>>());
  variables.AddVariable("picture", std::make_shared<ExposedReference<engine::Image>>());
  // The argument only serves to choose T. References are matched by the class they refer to, so
  // one to a RectTransform also answers a search for Transform.
  const auto exposed = [&]<class T>(T) { return names(variables.GetAllVariablesOfType(reflect::TypeOf<T>())); };
  EXPECT_EQ(exposed(ExposedReference<Transform>()), "place frame ");
  EXPECT_EQ(exposed(ExposedReference<engine::RectTransform>()), "frame ");
  EXPECT_EQ(exposed(ExposedReference<engine::Graphic>()), "picture ");
}

// Bare names in expressions read variables, bracketed ones read attributes of the flow. Attributes
// are made in order: a is 1.5 * 2 = 3, so the third can use it and gives c1 = 4. The connections
// decide what runs when, not the node list: D sees the flow after Keep, E after Change.
TEST_F(VariableTest, NodesWriteAttributesAndVariables) {
  Ostrel::OstrelController& controller = Run(R"({
    "variables": [{"name": "speed", "type": "float", "value": 1.5}],
    "nodes": [
      {"id": "Go", "type": "OnCustomEventNode", "eventName": "Go"},
      {"id": "Make", "type": "CreateAttributeNode", "attributes": [
        {"name": "a", "expression": "speed * 2"}, {"name": "b", "expression": "missing", "specifyType": true},
        {"name": {"expression": "'c' + 1"}, "expression": "[a] + 1"}]},
      {"id": "A", "type": "ProbeNode", "shows": "a"}, {"id": "B", "type": "ProbeNode", "shows": "b"},
      {"id": "C", "type": "ProbeNode", "shows": "c1"},
      {"id": "New", "type": "SetVariableNode", "variableName": "count", "expression": "[a]", "enableCreate": true},
      {"id": "Keep", "type": "SetAttributeNode", "attributeName": "a", "expression": "'x'", "specifyType": true},
      {"id": "Change", "type": "SetAttributeNode", "attributeName": "a", "expression": "'x'"},
      {"id": "D", "type": "ProbeNode", "shows": "a"},
      {"id": "E", "type": "ProbeNode", "shows": "a"},
      {"id": "Wrong", "type": "SetVariableNode", "variableName": "speed", "expression": "2"},
      {"id": "F", "type": "ProbeNode"}],
    "connections": ["Go -> Make -> A -> B -> C -> New -> Keep -> D -> Change -> E -> Wrong -> F"]})");
  controller.SendEvent("Go");
  // The missing variable leaves b at 0 and the flow goes on. With specifyType, Keep refuses to
  // turn a number into text, so D still sees 3; Change lacks the flag and E sees x. F is absent
  // because the type mismatch at Wrong ends the flow.
  EXPECT_THAT(ProbeNode::Seen, ElementsAre("A:0 a=3", "B:0 b=0", "C:0 c1=4", "D:0 a=3", "E:0 a=x"));
  EXPECT_EQ(controller.Graph()->variables().GetVariable("count")->Get<int>(), 3);
  EXPECT_THAT(_log.Messages(),
              ElementsAre("Variable missing not found.",
                          "Changing flow data attribute type at runtime not allowed for attribute: a", "True",
                          "Cannot set existing variable of different type! Expecting float got int on node Wrong"));
}

TEST_F(GraphTest, SearchesInTheTreeFindWhatTheyName) {
  SceneObject& panel = SceneObject::New("Panel");
  SceneObject& items = SceneObject::New("Items", &panel);
  SceneObject* item = nullptr;
  for (const char* name : {"A", "B", "C"}) item = &SceneObject::New(name, &items);
  SceneObject& deepLabel = SceneObject::New("Label", item);
  SceneObject& label = SceneObject::New("Label", &panel);
  items.SetActive(false);

  const Ref<Transform> root = &panel.GetTransform();
  const auto path = [](const Ref<Transform>& found) {
    return found ? TransformExtensions::GetPath(*found) : std::string();
  };
  // DeepFind prefers the direct child, while DeepFindAlt follows the branch of Items to its end
  // first and meets the Label under C.
  EXPECT_EQ(TransformExtensions::DeepFind(root, "Label"), &label.GetTransform());
  EXPECT_EQ(TransformExtensions::DeepFindAlt(root, "Label"), &deepLabel.GetTransform());
  EXPECT_EQ(TransformExtensions::DeepFindAll(root, "abel", true).size(), 2u);
  EXPECT_EQ(path(TransformExtensions::ResolvePathWithFind(root, "Items/{2}/Label")), "/Panel/Items/C/Label");
  // An empty expected path means that nothing was found. A single name respects the inactive flag,
  // and the root matches itself only with the flag set. A path with a slash reaches into the
  // inactive Items even without it. Empty steps and blank names find nothing.
  const std::vector<std::tuple<std::string, bool, std::string>> cases{{"Panel", true, "/Panel"},
                                                                      {"Panel", false, ""},
                                                                      {"C", false, ""},
                                                                      {"C", true, "/Panel/Items/C"},
                                                                      {"Items/C", false, "/Panel/Items/C"},
                                                                      {"Items//C", true, ""},
                                                                      {"Items/", true, ""},
                                                                      {" ", true, ""}};
  for (const auto& [name, includeInactive, expected] : cases) {
    EXPECT_EQ(path(TransformExtensions::Find(root, name, includeInactive)), expected) << name;
  }
  std::vector<std::string> paths;
  TransformExtensions::GetAllChildrenPaths(*root, paths, "");
  EXPECT_THAT(paths, ElementsAre("Items", "Items/A", "Items/B", "Items/C", "Items/C/Label", "Label"));
}

TEST(ConversionUtils, WidensWithoutLoss) {
  using Ostrel::ConversionUtils;
  const auto widens = []<class To, class From>(To, From) {
    return ConversionUtils::IsImplicitlyAssignableFrom(reflect::TypeOf<To>(), reflect::TypeOf<From>());
  };
  EXPECT_TRUE(widens(std::int64_t{}, std::int32_t{}));
  EXPECT_FALSE(widens(std::int32_t{}, std::int64_t{}));
  EXPECT_TRUE(widens(std::int64_t{}, std::uint32_t{}));
  // A signed source may be negative, which no unsigned target can hold, whatever its width.
  EXPECT_FALSE(widens(std::uint32_t{}, std::int8_t{}));
  EXPECT_TRUE(widens(double{}, float{}));
  EXPECT_FALSE(widens(float{}, double{}));
  // Range decides, not precision: float covers the span of uint64 but cannot hold each such
  // integer exactly.
  EXPECT_TRUE(widens(float{}, std::uint64_t{}));
  // Equal types are no widening, so a caller has to treat them separately.
  EXPECT_FALSE(widens(std::uint32_t{}, std::uint32_t{}));
  EXPECT_FALSE(ConversionUtils::IsNumericType(reflect::TypeOf<bool>()));
  EXPECT_TRUE(ConversionUtils::IsNumericType(reflect::TypeOf<Ostrel::VariableType>()));
}

}  // namespace
