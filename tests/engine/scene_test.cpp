/*
 * Checks the life of scene objects and components: the order of their hooks, destruction,
 * routines, transforms, and the loading of scenes and templates from JSON. Tests build objects in
 * code or write files into the temporary folder, drive time with _engine.Step, and compare the
 * notes in calls or the faults in _log with the expected sequence. Awake and OnEnable run as soon
 * as a component is added to an active object or its object becomes active; Start and Update wait
 * for a step. SetUp empties the shared list and registers the components that scene files name.
 */
#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/graphics/ShapeMesh.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::Component;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> calls;

class Recorder : public Component {
 public:
  // Hooks that run inside AddComponent still see this default, as Add sets the label afterwards.
  // That is why "? awake" is expected for active objects.
  std::string Label = "?";
  std::vector<Ref<Recorder>> Others;
  Ref<SceneObject> Target;
  bool Leaves = false;

  void Awake() override { Note("awake"); }
  void OnEnable() override {
    Note("enable");
    // Switches the object off from within its own hook, so that OnDisable runs before OnEnable has
    // returned.
    if (Leaves) Object().SetActive(false);
  }
  void Start() override { Note("start"); }
  void Update() override { Note("update"); }
  void OnDisable() override { Note("disable"); }
  void OnDestroy() override { Note("destroy"); }
  void Note(const std::string& what) { calls.push_back(Label + " " + what); }

  // Scene files fill these fields by name, and a copied object finds in them the references it
  // must turn towards itself.
  BOOST_DESCRIBE_CLASS(Recorder, (), (Label, Others, Target, Leaves), (), ())
};

class Quiet : public Component {
  BOOST_DESCRIBE_CLASS(Quiet, (), (), (), ())
};

class SceneTest : public testing::Test {
 protected:
  void SetUp() override {
    calls.clear();
    engine::RegisterComponents<Recorder, Quiet>();
  }
  // Add to an inactive object if the first hooks shall note the real label: they then run only
  // after it is set.
  Recorder& Add(SceneObject& object, const std::string& label) {
    Recorder& recorder = object.AddComponent<Recorder>();
    recorder.Label = label;
    return recorder;
  }

  TempFolder _folder;
  LogCapture _log;
  // Declared last, so the folder exists when its path is taken, and the log still listens while
  // the engine ends.
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path()}};
};

TEST_F(SceneTest, HooksFollowTheSwitches) {
  SceneObject& parent = SceneObject::New("Parent");
  Recorder& child = Add(SceneObject::New("Child", &parent), "child");
  EXPECT_THAT(calls, ElementsAre("? awake", "? enable"));
  calls.clear();
  _engine.Step();
  EXPECT_THAT(calls, ElementsAre("child start", "child update"));
  calls.clear();
  parent.SetActive(false);
  // The object is already inactive, so this gives no second "disable". When the parent comes back,
  // the component itself is still off and nothing is noted.
  child.SetEnabled(false);
  parent.SetActive(true);
  _engine.Step();
  EXPECT_THAT(calls, ElementsAre("child disable"));
  calls.clear();
  child.SetEnabled(true);
  _engine.Step();
  // There is no second "start": it comes once in a component's life, not with each enabling.
  EXPECT_THAT(calls, ElementsAre("child enable", "child update"));
}

TEST_F(SceneTest, DestroyedObjectsLiveUntilTheFrameFreesThem) {
  SceneObject& parent = SceneObject::New("Parent");
  const Ref<Recorder> child = &Add(SceneObject::New("Child", &parent), "child");
  const Ref<engine::Transform> transform = &child->GetTransform();
  child->Object().Destroy();
  // Asking twice must not end the object twice; the list below has one "disable" and one
  // "destroy".
  child->Object().Destroy();
  EXPECT_EQ(parent.Children().size(), 1u);
  child->Note("called");
  _engine.Step();
  EXPECT_TRUE(parent.Children().empty());
  EXPECT_FALSE(child);
  EXPECT_FALSE(transform);
  EXPECT_THROW(child->Note("x"), engine::NullReference);
  // The coming frame still starts and updates the child before it frees it. Until then the object
  // can be used normally, as the call of Note shows.
  EXPECT_THAT(calls, ElementsAre("? awake", "? enable", "child called", "child start", "child update", "child disable",
                                 "child destroy"));
}

TEST_F(SceneTest, AHookMayEndItsOwnObject) {
  SceneObject& object = SceneObject::New("Shy");
  // Inactive at first, so that Leaves is set before OnEnable looks at it.
  object.SetActive(false);
  Add(object, "shy").Leaves = true;
  object.SetActive(true);
  EXPECT_FALSE(object.IsActive());
  EXPECT_THAT(calls, ElementsAre("shy awake", "shy enable", "shy disable"));
  class Suicidal : public Component {
   public:
    // Ends the object while AddComponent is still at work on it. The step at the end shows that no
    // later frame trips over the remains.
    void Awake() override { Object().DestroyImmediate(); }
  };
  const Ref<SceneObject> gone = &SceneObject::New("Gone");
  gone->AddComponent<Suicidal>();
  EXPECT_FALSE(gone);
  _engine.Step();
}

// Runs 18 cases: three objects nested in each other, each one ended first, each one ended again by
// the hooks, and this at disabling or not. Whichever way the calls run into each other, each of
// the three components has to be destroyed exactly once.
TEST_F(SceneTest, HooksMayEndWhatIsEndingAgain) {
  class Stubborn : public Component {
   public:
    Ref<SceneObject> Ended;
    bool AtDisable = false;
    void OnDisable() override {
      // The check for Ended is needed because an earlier hook may have freed that object already,
      // and following an empty Ref throws.
      if (AtDisable && Ended) Ended->DestroyImmediate();
    }
    void OnDestroy() override {
      ++*Destroyed;
      if (Ended) Ended->DestroyImmediate();
    }
    // Points to a counter in the test, because the component itself is gone when the count is
    // read.
    int* Destroyed = nullptr;
  };
  for (const bool atDisable : {false, true}) {
    for (const char* ended : {"Parent", "Middle", "Child"}) {
      for (const char* first : {"Parent", "Middle", "Child"}) {
        SCOPED_TRACE(std::string(first) + " ends " + ended + (atDisable ? " at its disabling" : ""));
        int destroyed = 0;
        std::map<std::string, Ref<SceneObject>> objects;
        SceneObject* above = nullptr;
        for (const char* name : {"Parent", "Middle", "Child"}) {
          // The object made last becomes the parent of the next one, which gives Parent, Middle,
          // Child from the outside in.
          above = &SceneObject::New(name, above);
          objects[name] = above;
        }
        // A second loop, since Ended may name an object further inside that did not exist yet in
        // the first.
        for (const auto& [name, object] : objects) {
          auto& component = object->AddComponent<Stubborn>();
          component.Ended = objects[ended];
          component.AtDisable = atDisable;
          component.Destroyed = &destroyed;
        }
        objects[first]->DestroyImmediate();
        _engine.Step();
        // Ending only the child, for example, leaves two objects alive. Ending the outermost one
        // takes the rest along, so the sum is 3 in that case too.
        if (objects["Parent"]) objects["Parent"]->Destroy();
        _engine.Step();
        EXPECT_EQ(destroyed, 3);
      }
    }
  }
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
}

TEST_F(SceneTest, FailuresStayInTheirCallback) {
  class Failing : public Component {
   public:
    void Update() override { throw std::runtime_error("no coal"); }
  };
  SceneObject::New("Engine").AddComponent<Failing>();
  Add(SceneObject::New("Next"), "next");
  // The exception ends only the one Update. It becomes a fault with the component, its object and
  // the hook in the text, and the next object is still updated.
  _engine.Step();
  EXPECT_EQ(calls.back(), "next update");
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Failing on Engine Update: std::runtime_error: no coal")));
}

TEST_F(SceneTest, AnEmptyReferenceIsCalledByItsField) {
  const Recorder& recorder = Add(SceneObject::New("Crane"), "crane");
  const std::string message = "Reference to engine::SceneObject is empty or gone";
  // Takes the Ref by reference, so that the field itself is followed and not a copy. A field of a
  // component can be named in the message; the loose {} further down belongs to none and gives the
  // bare text.
  const auto failure = [](const Ref<SceneObject>& reference) -> std::string {
    try {
      reference->Path();
    } catch (const engine::NullReference& empty) {
      return empty.what();
    }
    return {};
  };
  EXPECT_EQ(failure(recorder.Target), message + ": Target of " + recorder.Describe());
  EXPECT_EQ(failure({}), message);
}

TEST_F(SceneTest, RoutinesRunTheirFirstStretchAtOnceAndEndWithTheObject) {
  class Fader : public Component {
   public:
    Routine Run() {
      calls.push_back("first");
      co_await engine::NextFrame();
      calls.push_back("second");
      co_await engine::Seconds(1);
      calls.push_back("late");
      Object().SetActive(false);
      calls.push_back("still");
      co_await engine::NextFrame();
      calls.push_back("never");
    }
  };
  Fader& fader = SceneObject::New("Fader").AddComponent<Fader>();
  // The stretch up to the first co_await has run by the time this returns, before any frame.
  fader.StartRoutine(fader.Run());
  EXPECT_THAT(calls, ElementsAre("first"));
  _engine.Step(0.5);
  // The wait of one second began in the step before, so half of it has passed now.
  _engine.Step(0.5);
  EXPECT_THAT(calls, ElementsAre("first", "second"));
  // Switching off the component does not stop its routine. Switching off the object does, though
  // the stretch under way runs on to its next co_await: "still" is noted, "never" is not.
  fader.SetEnabled(false);
  _engine.Step(0.5);
  EXPECT_THAT(calls, ElementsAre("first", "second", "late", "still"));
  _engine.Step(0.5);
  EXPECT_EQ(calls.size(), 4u);
}

TEST_F(SceneTest, ARoutineStartedDuringAFrameWaitsForTheNextOne) {
  class Counter : public Component {
   public:
    void Start() override { StartRoutine(Run()); }
    Routine Run() {
      while (true) {
        calls.push_back(std::to_string(engine::Time::FrameCount()));
        co_await engine::NextFrame();
      }
    }
  };
  SceneObject::New("Counter").AddComponent<Counter>();
  for (int i = 0; i < 3; ++i) _engine.Step();
  // Start runs in frame 0 and notes it at once. Were the routine resumed in that same frame, "0"
  // would appear twice.
  EXPECT_THAT(calls, ElementsAre("0", "1", "2"));
}

TEST_F(SceneTest, AWakingParentFindsItsChildrenActive) {
  class Parent : public Component {
   public:
    void Awake() override {
      // Deep counts as active although its own Awake has not run yet, so a parent can already find
      // and use what lies below it.
      calls.push_back(Object().Find("Deep")->IsActive() ? "active" : "inactive");
      // Early is marked active but not yet awake. This call wakes it on the spot, before "parent"
      // is noted, and it is not woken again afterwards.
      Object().Find("Early")->SetActive(true);
      // Hidden is switched off before its turn, so none of its hooks run.
      Object().Find("Hidden")->SetActive(false);
      calls.push_back("parent");
    }
  };
  SceneObject& parent = SceneObject::New("Parent");
  // Keeps the hooks back while the tree is being built; otherwise Parent would wake before it had
  // any children.
  parent.SetActive(false);
  parent.AddComponent<Parent>();
  Add(SceneObject::New("Deep", &SceneObject::New("Child", &parent)), "deep");
  Add(SceneObject::New("Hidden", &parent), "hidden");
  Add(SceneObject::New("Early", &parent), "early");
  parent.SetActive(true);
  EXPECT_THAT(calls, ElementsAre("active", "early awake", "early enable", "parent", "deep awake", "deep enable"));
}

TEST_F(SceneTest, ADestructorMayEndOtherObjects) {
  class Owner : public Component {
   public:
    ~Owner() override {
      // Runs while the engine is freeing the owner, so 20 further objects end in the middle of
      // that work. The engine must not lose its place in its lists.
      for (const Ref<SceneObject>& object : Owned) object->DestroyImmediate();
    }
    std::vector<Ref<SceneObject>> Owned;
  };
  Owner& owner = SceneObject::New("Owner").AddComponent<Owner>();
  for (int i = 0; i < 20; ++i) owner.Owned.emplace_back(&SceneObject::New("Owned"));
  const Ref<SceneObject> last = owner.Owned.back();
  owner.Object().Destroy();
  _engine.Step();
  EXPECT_FALSE(last);
}

TEST_F(SceneTest, SceneFilesFillFieldsBeforeAnyoneWakes) {
  _folder.Write("scenes/Yard.json", R"({"Objects": [
    {"Name": "A", "Components": [{"Type": "Recorder", "Label": "a", "Others": ["#b", "#b"], "Target": "#b"}],
     "Children": [{"Name": "B", "Id": "b", "Active": false, "Components": [{"Type": "Recorder", "Label": "b"}]}]}]})");
  engine::Scene& scene = _engine.GetScenes().Load("Yard");
  EXPECT_THAT(_log.Faults(), ElementsAre());
  // The label is "a" and not "?", so the fields were filled before Awake. B is inactive, and its
  // hooks stay silent.
  EXPECT_THAT(calls, ElementsAre("a awake", "a enable"));
  const Ref<Recorder> a = scene.Find("A")->GetComponent<Recorder>();
  // The same "#b" leads to the component in Others and to the object in Target, depending on the
  // field's type. The list keeps the repeated entry.
  EXPECT_EQ(a->Others.at(1)->Label, "b");
  EXPECT_EQ(a->Target->Name, "B");

  // A copy points into itself.
  const Ref<Recorder> copy = engine::Instantiate(a->Object()).GetComponent<Recorder>();
  // The reference led from A to its child B; in the copy it leads to the copy's own child instead.
  EXPECT_EQ(&copy->Others.at(0)->Object(), copy->Object().Children().at(0));
  EXPECT_FALSE(copy->Target == a->Target);
  EXPECT_TRUE(_engine.GetScenes().Unload("Yard"));
  EXPECT_FALSE(a);
}

TEST_F(SceneTest, EntriesBesideATemplateChangeItsOwnChildren) {
  _folder.Write("resources/Sign.json", R"({"Objects": [{"Name": "Sign", "Children": [
    {"Name": "Text", "Components": [{"Type": "Recorder", "Label": "?"}]}]}]})");
  _folder.Write("scenes/Two.json", R"({"Objects": [
    {"Name": "One", "Template": "Sign", "Children": [{"Name": "Text", "Components": [{"Type": "Recorder", "Label": "1"}]}]},
    {"Name": "Two", "Template": "Sign", "Children": [{"Name": "Text", "Components": [{"Type": "Recorder", "Label": "2"}]},
                                                     {"Name": "Text", "Components": [{"Type": "Recorder", "Label": "3"}]}]}]})");
  const engine::Scene& scene = _engine.GetScenes().Load("Two");
  // The entry has the name of the template's child, so it changes that one and adds no second.
  EXPECT_EQ(scene.Find("One")->Children().size(), 1);
  const std::vector<SceneObject*>& texts = scene.Find("Two")->Children();
  ASSERT_EQ(texts.size(), 2);
  EXPECT_EQ(texts[0]->GetComponent<Recorder>()->Label, "2");
  // Of two entries with the same name, the first takes the template's child and the second becomes
  // a new one.
  EXPECT_EQ(texts[1]->GetComponent<Recorder>()->Label, "3");
}

TEST_F(SceneTest, WrongSceneFilesNameFileObjectAndFieldAndLoadTheRest) {
  _folder.Write("scenes/Bad.json", R"({"Objects": [
    {"Name": "A", "Components": [{"Type": "Missing"}, {"Type": "Recorder", "Label": 5, "Target": "#nobody", "Color": 1},
                                 {"Type": "Quiet"}]},
    {"Name": "B", "Active": "false", "Transform": {"Positon": [1, 2, 3]}, "Rect": {"Size": [20, 30]}, "Childern": []}]})");
  engine::Scene& scene = _engine.GetScenes().Load("Bad");
  // Quiet stands behind a missing component and a faulty one and is still made.
  EXPECT_TRUE(scene.Find("A")->GetComponent<Quiet>());
  EXPECT_THAT(
      _log.Faults(),
      ElementsAre(
          "scenes/Bad.json: A: Components: no component class \"Missing\" is registered, or several have this name",
          "scenes/Bad.json: B: Active: expected bool, found string",
          "scenes/Bad.json: B: Childern: there is no such field",
          "scenes/Bad.json: B: Transform.Positon: there is no such field",
          "scenes/Bad.json: B: Rect.Size: there is no such field",
          "scenes/Bad.json: A: Recorder.Label: expected a text, found a number",
          "scenes/Bad.json: A: Recorder.Target: no object \"nobody\"",
          "scenes/Bad.json: A: Recorder.Color: there is no such field"));
  // A name that would lead out of the scenes folder is refused with an exception, even though it
  // ends in the name of an existing scene.
  EXPECT_ANY_THROW(_engine.GetScenes().Load("../Bad"));

  engine::RegisterAssets<engine::ShapeMesh>();
  _folder.Write("resources/Crane.json", R"({"Type": "ShapeMesh", "Shapes": [{}, {"Colour": "#FFFFFF"}]})");
  // The asset loads despite the wrong field; the fault gives its place in the list, counted from
  // 0.
  EXPECT_TRUE(_engine.GetResources().Load<engine::ShapeMesh>("Crane"));
  EXPECT_EQ(_log.Faults().back(), "resources/Crane: Shapes[1].Colour: there is no such field");
}

TEST_F(SceneTest, TemplatesThatContainThemselvesAreMadeWithoutTheInnerOne) {
  _folder.Write("resources/Box.json",
                R"({"Objects": [{"Name": "Box", "Children": [{"Name": "Inner", "Template": "Lid"}]}]})");
  _folder.Write("resources/Lid.json",
                R"({"Objects": [{"Name": "Lid", "Children": [{"Name": "Inner", "Template": "Box"}]}]})");
  const Ref<SceneObject> box = _engine.GetResources().Load<SceneObject>("Box");
  // Box holds an Inner made from Lid, and that holds an Inner which asks for Box again. This
  // innermost object is made without its template, so it has no children and the nesting ends.
  EXPECT_EQ(box->Children().front()->Children().front()->Children().size(), 0u);
  EXPECT_THAT(_log.Faults(), ElementsAre("resources/Lid: it is a part of Box and cannot contain it",
                                         "resources/Lid.json: Inner.Template: no template \"Box\""));
}

TEST_F(SceneTest, ReplacingScenesKeepsWhatSurvives) {
  _folder.Write("scenes/Next.json", R"({"Objects": [{"Name": "New"}]})");
  const Ref<SceneObject> old = &SceneObject::New("Old");
  const Ref<SceneObject> root = &SceneObject::New("Root");
  // Takes the object out of the scene's fate: the Single load below ends Old, but not Root.
  root->DontDestroyOnLoad();
  _engine.GetScenes().Load("Next", engine::LoadMode::Single);
  EXPECT_FALSE(old);
  EXPECT_TRUE(root->IsActive());
  EXPECT_EQ(_engine.GetScenes().Active().Name, "Next");
}

TEST_F(SceneTest, PosesFollowTheirParents) {
  SceneObject& parent = SceneObject::New("Parent");
  SceneObject& child = SceneObject::New("Child", &parent);
  parent.GetTransform().SetLocalPosition({10, 0, 0});
  parent.GetTransform().SetLocalEulerAngles({0, 90, 0});
  child.GetTransform().SetLocalPosition({0, 0, 5});
  const engine::Vector3 position = child.GetTransform().Position();
  // The parent stands at 10 and its forward is x, so the child's 5 ahead makes 15.
  EXPECT_NEAR(position.x, 15, 1e-4);  // forward of a parent that looks along x
  EXPECT_NEAR(position.z, 0, 1e-4);
  EXPECT_NEAR(child.GetTransform().PointToLocal(position).z, 0, 1e-4);
  parent.GetTransform().SetLocalPosition({20, 0, 0});
  // The child has moved along to x 25, and the old point now lies 10 behind it. A pose kept from
  // the first reading would give 0 here.
  EXPECT_NEAR(child.GetTransform().PointToLocal(position).z, -10, 1e-4);
  child.SetParent(nullptr);
  // Leaving the parent keeps the place and direction in the world, so the local values become the
  // world's: x 25 and a turn of 90.
  EXPECT_NEAR(child.GetTransform().LocalPosition().x, 25, 1e-4);
  EXPECT_NEAR(child.GetTransform().LocalEulerAngles().y, 90, 1e-3);
  child.GetTransform().SetLocalEulerAngles({30, 0, 0});
  EXPECT_LT(child.GetTransform().Forward().y, 0);  // positive pitch looks down
}

TEST_F(SceneTest, OneThatIsStillBeingReadDoesNotJoinAfterAllWereReplaced) {
  for (const char* file : {"scenes/Quay.json", "scenes/Restart.json"}) _folder.Write(file, R"({"Objects": []})");
  engine::Scenes& scenes = _engine.GetScenes();
  const auto late = scenes.LoadInBackground("Quay");
  // Replaces all scenes while Quay is still on its way and has not joined.
  scenes.Load("Restart", engine::LoadMode::Single);
  ASSERT_TRUE(_engine.StepUntil([&] { return late.IsDone(); }, 5'000));
  // The waiting side learns of it through TaskCancelled instead of a scene, and Quay is not added
  // later either.
  EXPECT_THROW(late.Get(), engine::TaskCancelled);
  EXPECT_FALSE(scenes.Find("Quay"));
}

TEST_F(SceneTest, ScenesArriveInTheOrderOfAskingEvenBehindABrokenOne) {
  // The five million spaces are valid JSON and make the file slow to read. Small would be ready
  // sooner, so the order below comes from the asking and not from the speed.
  _folder.Write("scenes/Large.json", R"({"Objects": [])" + std::string(5'000'000, ' ') + "}");
  _folder.Write("scenes/Small.json", R"({"Objects": []})");
  engine::Scenes& scenes = _engine.GetScenes();
  std::vector<std::string> arrived;
  scenes.OnLoaded.Add([&](engine::Scene& scene, engine::LoadMode) { arrived.push_back(scene.Name); });
  // Asked for first and bound to fail. The two behind it must still arrive, and its error stays
  // with its own task until Get throws it.
  const auto missing = scenes.LoadInBackground("Missing");
  scenes.LoadInBackground("Large").Forget();
  scenes.LoadInBackground("Small").Forget();
  ASSERT_TRUE(_engine.StepUntil([&] { return arrived.size() == 2; }, 5'000));
  EXPECT_THAT(arrived, testing::ElementsAre("Large", "Small"));
  EXPECT_ANY_THROW(missing.Get());
}

}  // namespace
