/*
 * Runs the scene and interface helpers against a live engine and pins down what their callers rely
 * on, from pooling and lookup in the hierarchy to mesh effects, references read from JSON and
 * layout. The fixture registers the component types first, then builds a switched-off Row as the
 * prefab that the pool tests copy. The tests put objects under the shared _root, change them
 * through a helper and compare the outcome, stepping the engine where an effect comes only with a
 * frame. Some first write the JSON that they then load through the engine.
 */
#include "engine/device/Device.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Scenes.h"
#include "framework/events/EventAggregator.h"
#include "reflect/Json.h"
#include "support/InterfaceTest.h"
#include "utils/interface/CanvasAspectMatcher.h"
#include "utils/interface/Flipper.h"
#include "utils/interface/Gradients.h"
#include "utils/interface/ProcessLinksBehaviour.h"
#include "utils/interface/SkewedQuad.h"
#include "utils/interface/SwitchSpriteByPlatform.h"
#include "utils/layout/FlowLayoutGroup.h"
#include "utils/maths/MathUtils.h"
#include "utils/scene/ConstantClassReference.h"
#include "utils/scene/CoroutineStarter.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/GenericPool.h"
#include "utils/scene/MaterialUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/scene/RectTransformExtensions.h"
#include "utils/scene/ReferencableGameObject.h"
#include "utils/scene/ReferencableTypes.h"
#include "utils/scene/TransformExtensions.h"

void RegisterUtilsInterface();
void RegisterUtilsScene();

namespace {

using engine::Color;
using engine::Ref;
using engine::SceneObject;
using engine::Vertex;
using testing::ElementsAre;
using testing::HasSubstr;

// Counts the pool's calls, so a test can tell a reused row from a new one: a new one still has
// zero in both counters.
class Row : public engine::Component, public IPoolable {
 public:
  int Retrieved = 0;
  int Returned = 0;
  // Sampled inside the return call. True here while the row is off afterwards proves that the pool
  // calls OnReturnToPool before it switches the object off.
  bool WasActive = false;

  void OnRetrieveFromPool() override { ++Retrieved; }
  void OnReturnToPool() override {
    ++Returned;
    WasActive = Object().IsActive();
  }
  BOOST_DESCRIBE_CLASS(Row, (), (Retrieved, Returned, WasActive), (), ())
};

// The constants are listed for reflection below, and ConstantClassReference reports their names
// and values in that listed order, not sorted.
struct Badges {
  static constexpr int Mail = 7;
  static constexpr int Gift = 9;
};
BOOST_DESCRIBE_STRUCT(Badges, (), (Mail, Gift))

struct OnDoorEvent : IEvent {};

class SceneUtilsTest : public InterfaceTest {
 protected:
  // The types are registered before the prefab is built from them. The later test that reads a
  // ReferencablePopup by the text "Row" also needs this registration of Row.
  SceneUtilsTest() {
    RegisterUtilsInterface();
    RegisterUtilsScene();
    engine::RegisterComponents<Row>();
    _prefab = &Box("Row", _root, 0, 0, 50, 20).Object().AddComponent<Row>();
    // A scale other than 1 makes it visible that the pool resets the scale: rows taken from it are
    // expected at 1, not 2.
    _prefab->GetTransform().SetLocalScale({2, 2, 2});
    _prefab->Object().SetActive(false);
  }
  // Takes a row from the pool and switches it on, since the prefab it is copied from is off. Tests
  // of what the pool itself does to a reused row call RetrieveInstanceFromPool directly instead.
  Row& Take(SceneObject& parent) {
    Row& row = ObjectPool::RetrieveInstanceFromPool(parent.GetTransform(), _prefab);
    row.Object().SetActive(true);
    return row;
  }

  Ref<Row> _prefab;
};

TEST_F(SceneUtilsTest, ThePoolHandsOutTheLastReturnedFirst) {
  SceneObject& list = Box("List", _root, 100, 0, 100, 100).Object();
  std::vector<Ref<Row>> rows{&Take(list), &Take(list), &Take(list)};
  EXPECT_EQ(rows[0]->GetTransform().LocalScale(), engine::Vector3(1));
  // A fourth row that is switched off before the return. ReturnChildrenInstancesToPool takes only
  // active children, so this one stays behind in the list.
  SceneObject& hidden = Take(list).Object();
  hidden.SetActive(false);
  ObjectPool::ReturnChildrenInstancesToPool(list.GetTransform(), _prefab);
  EXPECT_THAT(list.Children(), ElementsAre(&hidden));
  EXPECT_FALSE(rows[0]->Object().IsActive());
  EXPECT_TRUE(rows[0]->WasActive);

  SceneObject& other = Box("Other", _root, 0, 0, 100, 100).Object();
  // The rows went back in child order 0, 1, 2, so a last in, first out pool gives 2, 1, 0. A
  // reused row comes back active, as the last child of its new parent and at scale 1.
  for (int i = 2; i >= 0; --i) {
    Row& row = ObjectPool::RetrieveInstanceFromPool(other.GetTransform(), _prefab);
    EXPECT_EQ(&row, rows[static_cast<std::size_t>(i)].get());
    EXPECT_EQ(other.Children().back(), &row.Object());
    EXPECT_TRUE(row.Object().IsActive());
    EXPECT_EQ(row.GetTransform().LocalScale(), engine::Vector3(1));
    // One, although the row has been handed out twice: the first time it was newly made, and
    // OnRetrieveFromPool is called only for a reused one.
    EXPECT_EQ(row.Retrieved, 1);
  }
  // The loop has emptied the pool, so this row is a new copy and has not been told of any
  // retrieval.
  EXPECT_EQ(ObjectPool::RetrieveInstanceFromPool(other.GetTransform(), _prefab).Retrieved, 0);
}

TEST_F(SceneUtilsTest, ThePoolForgetsWhatIsGone) {
  const Ref<Row> row = &Take(_root);
  ObjectPool::ReturnInstanceToPool(row, _prefab);
  // A returned row hangs under a root of the pool's own, so destroying that root takes the row
  // with it and the Ref turns false.
  row->Object().Root().DestroyImmediate();  // the scene with the parked ones ends
  EXPECT_FALSE(row);
  // Returning a dead reference must do nothing. Had the pool kept it, the next Take would not
  // yield a fresh row with Returned at 0.
  ObjectPool::ReturnInstanceToPool(row, _prefab);
  EXPECT_EQ(Take(_root).Returned, 0);
}

TEST_F(SceneUtilsTest, PlainObjectsArePooledToo) {
  // The second callback clears the text. The test fixes only that the string is empty when it is
  // handed out again, not at which moment the callback runs.
  GenericPool<std::string> pool({}, [](std::string& text) { text.clear(); });
  std::string& first = pool.Get();
  first = "used";
  pool.Get();
  pool.Release(first);
  // CountAll covers lent and waiting objects alike: two were made, one is back, so 2 in all and 1
  // active. The next Get reuses the very same string instead of making a third.
  EXPECT_EQ(pool.CountAll(), 2);
  EXPECT_EQ(pool.CountActive(), 1);
  EXPECT_EQ(&pool.Get(), &first);
  EXPECT_EQ(first, "");
}

TEST_F(SceneUtilsTest, OneHandlerFromCodeAndThoseOfTheSceneFile) {
  SceneObject& panel = SceneObject::New("Panel");
  const Ref<engine::Button> button = &Shown<engine::Button>("Button", _root, 0, 0, 10, 10);
  // Stands for a call stored in a scene: method and argument are text, resolved when the button is
  // clicked. It must run beside the listener set from code, which is why the panel ends up off.
  button->OnClick.Calls = {{.Target = &panel, .Method = "SetActive", .Arguments = {"false"}}};
  std::vector<std::string> heard;
  GameObjectUtils::SetOnClickListener(button, [&] { heard.push_back("first"); });
  // Setting a listener replaces the one set before, so one click adds "second" and never "first".
  GameObjectUtils::SetOnClickListener(button, [&] { heard.push_back("second"); });
  button->Click();
  // Click does not select the button, so the position is still the fallback for no selection. Only
  // after Select does it become the button's own place at the origin.
  EXPECT_EQ(MathUtils::TryGetSelectedObjectPosition(), engine::Vector3(500, 300, 0));
  button->Select();
  EXPECT_EQ(MathUtils::TryGetSelectedObjectPosition(), engine::Vector3(0, 0, 0));
  GameObjectUtils::RemoveOnClickListener(button);
  button->Click();
  EXPECT_THAT(heard, ElementsAre("second"));
  EXPECT_FALSE(panel.IsActive());
}

TEST_F(SceneUtilsTest, RoutinesOfPlainObjectsOutliveScenes) {
  int steps = 0;
  // The counter is a parameter because a coroutine keeps its parameters in its own frame, while
  // captures would stay in the lambda object. The increment follows the await, so steps counts how
  // often the routine was resumed.
  const auto count = [](int& counter) -> engine::Routine {
    for (;; ++counter) co_await engine::NextFrame();
  };
  const engine::RoutineHandle routine = CoroutineStarter::Instance().StartCoroutine(count(steps));
  _folder.Write("scenes/Next.json", R"({"Objects": []})");
  // Single mode replaces the running scene. The routine belongs to the CoroutineStarter and not to
  // an object in that scene, so the next step still resumes it, until StopCoroutine ends it.
  _engine.GetScenes().Load("Next", engine::LoadMode::Single);
  _engine.Step();
  EXPECT_EQ(steps, 1);
  CoroutineStarter::Instance().StopCoroutine(routine);
  _engine.Step();
  EXPECT_EQ(steps, 1);
}

TEST_F(SceneUtilsTest, ObjectsAreFoundByNameAndPath) {
  SceneObject& panel = SceneObject::New("Panel");
  SceneObject& left = SceneObject::New("Left", &panel);
  // Two objects are called Right, one nested under Left and one directly under the panel, so the
  // search order decides which is found.
  SceneObject& deep = SceneObject::New("Right", &left);
  SceneObject& right = SceneObject::New("Right", &panel);
  engine::Transform& transform = panel.GetTransform();
  EXPECT_EQ(TransformExtensions::GetChildByName(transform, "Right"), &right.GetTransform());
  // DeepFind looks level by level and begins with the start object itself, so it gives the shallow
  // Right and also finds "Panel".
  EXPECT_EQ(TransformExtensions::DeepFind(transform, "Right"), &right.GetTransform());
  EXPECT_EQ(TransformExtensions::DeepFind(transform, "Panel"), &transform);
  // DeepFindAlt goes down each branch before the next one, so it meets the Right inside Left
  // first. It leaves out the start object, hence no result for "Panel".
  EXPECT_EQ(TransformExtensions::DeepFindAlt(transform, "Right"), &deep.GetTransform());
  EXPECT_FALSE(TransformExtensions::DeepFindAlt(transform, "Panel"));
  EXPECT_THAT(TransformExtensions::GetAllChildrenPaths(transform), ElementsAre("Left", "Left/Right", "Right"));
  EXPECT_EQ(TransformExtensions::GetPath(deep.GetTransform()), "/Panel/Left/Right");
  // The relative path keeps its leading slash, unlike the entries of GetAllChildrenPaths.
  EXPECT_EQ(TransformExtensions::GetRelativePath(right.GetTransform(), transform), "/Right");
  left.SetActive(false);
  EXPECT_EQ(TransformExtensions::GetFirstActiveChildIndex(transform), 1);
  EXPECT_EQ(TransformExtensions::GetBounds(transform), engine::Bounds());
  TransformExtensions::DestroyChildren(transform);
  // Destruction is deferred: both children are still listed until the engine finishes a step. Code
  // that counts children right after DestroyChildren sees the old number.
  EXPECT_EQ(panel.Children().size(), 2u);
  _engine.Step();
  EXPECT_TRUE(panel.Children().empty());

  RectTransform& source = Box("Source", _root, 100, 200, 40, 20);
  RectTransform& target = Box("Target", _root, 500, 0, 60, 60);
  // The result lays centre on centre. The source's centre is (100 + 20, 200 + 10) = (120, 210),
  // and less half of the 60 by 60 target this gives (90, 180).
  target.SetAnchoredPosition(TransformExtensions::FromToRectTransform(source, target));
  EXPECT_EQ(target.Position(), engine::Vector3(90, 180, 0));
}

TEST_F(SceneUtilsTest, EffectsChangeTheCornersOfAGraphic) {
  engine::Image& image = Box("Image", _root, 0, 0, 100, 50).Object().AddComponent<engine::Image>();
  // Builds the mesh anew and picks the corners out of two triangles that share an edge: index 0 is
  // lower left, 1 upper left, 2 upper right, and 4 the remaining one.
  const auto corners = [&] {
    std::vector<Vertex> vertices = image.Mesh().Triangles();
    return std::vector<Vertex>{vertices[0], vertices[1], vertices[2], vertices[4]};
  };
  auto& vertical = image.Object().AddComponent<VerticalGradient>();
  // The upper colour comes first. Channels are rounded: 0.5 times 255 is 127.5 and becomes 128,
  // 0.25 times 255 is 63.75 and becomes 64.
  vertical.SetColors({0.5f, 1, 1, 0.5f}, {0.25f, 0, 1, 1});
  EXPECT_EQ(corners()[1].Color, engine::Color32(128, 255, 255, 128));
  EXPECT_EQ(corners()[0].Color, engine::Color32(64, 0, 255, 255));
  // A disabled effect no longer touches the mesh, so the colours return to the default.
  vertical.SetEnabled(false);
  EXPECT_EQ(corners()[0].Color, engine::Color32());

  auto& fourway = image.Object().AddComponent<FourwayGradient>();
  // The order is upper left, upper right, lower left, lower right, so corner 0 is blue and corner
  // 2 green.
  fourway.SetColors({1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}, {0, 0, 0, 1});
  EXPECT_EQ(corners()[0].Color, engine::Color32(0, 0, 255));
  EXPECT_EQ(corners()[2].Color, engine::Color32(0, 255, 0));
  // Both points have the same height, so there is no vertical span to divide by. The left one must
  // still get the plain lower left colour.
  std::vector<Vertex> flat{{.Position = {5, 1, 0}}, {.Position = {9, 1, 0}}};
  fourway.ModifyVertices(flat);
  EXPECT_EQ(flat[0].Color, engine::Color32(0, 0, 255));

  auto& flipper = image.Object().AddComponent<Flipper>();
  flipper.Flip(FlipOptions::Both);
  EXPECT_EQ(corners()[0].Position, engine::Vector3(100, 50, 0));
  // The two directions are kept apart: ending the vertical flip leaves the horizontal one, so
  // corner 0 stays at x = 100.
  flipper.FlipVertically(false);
  EXPECT_EQ(corners()[0].Position, engine::Vector3(100, 0, 0));
  flipper.FlipHorizontally(false);

  _folder.Write("resources/Skewed.json", R"({"Objects": [{"Name": "Skewed", "Rect": {"Pivot": [0, 0]}, "Components": [
      {"Type": "Image"}, {"Type": "SkewedQuad", "_topRightOffset": [7, 8, 0]}]}]})");
  const Ref<SceneObject> prefab = _engine.GetResources().Load<SceneObject>("Skewed");
  const std::vector<Vertex> skewed =
      engine::Instantiate(*prefab, &_root).GetComponent<engine::Image>()->Mesh().Triangles();
  // The rectangle is 100 by 100, so the offset (7, 8) moves the upper right corner to (107, 108).
  // The upper left one stays where it was.
  EXPECT_EQ(skewed[2].Position, engine::Vector3(107, 108, 0));
  EXPECT_EQ(skewed[1].Position, engine::Vector3(0, 100, 0));
}

TEST_F(SceneUtilsTest, WideScreensKeepTheHeightOfTheDesign) {
  auto& scaler = _root.AddComponent<engine::CanvasScaler>();
  scaler.ReferenceSize = {1600, 900};
  // The first number is a width in units of 16 pixels against a height of 9000, so 1000 is exactly
  // 16:9, the shape of the 1600 by 900 reference. That shape and narrower ones give Match 0; 1001,
  // a touch wider, already gives 1.
  const std::vector<std::pair<int, float>> cases{{1000, 0}, {800, 0}, {1001, 1}, {1200, 1}};
  for (const auto& [width, match] : cases) {
    engine::Screen::SetSize(width * 16, 9000);
    _root.GetOrAddComponent<CanvasAspectMatcher>().UpdateCanvasScaler();
    EXPECT_EQ(*scaler.Match, match) << width;
  }
}

TEST_F(SceneUtilsTest, OnlyMaterialsWithThePropertyTakeAValue) {
  engine::Material with;
  engine::Material without;
  with.SetFloat("_Saturation", 1);
  with.SetVector("_Offset", engine::Vector4(9));
  // A null entry and a material without the property are passed over. Setting must not add the
  // property to the latter.
  const std::vector<Ref<engine::Material>> materials{nullptr, &without, &with};
  MaterialUtils::SetMaterialValue(materials, "_Saturation", 0.5f);
  MaterialUtils::SetMaterialValue(materials, "_Offset", engine::Vector3(1, 2, 3));
  EXPECT_FALSE(without.HasProperty("_Saturation"));
  EXPECT_EQ(MaterialUtils::GetMaterialValue(&with, "_Saturation", 3), 0.5f);
  // The last argument is the answer when there is no material to ask.
  EXPECT_EQ(MaterialUtils::GetMaterialValue(nullptr, "_Saturation", 3), 3);
  // A Vector3 is written with w = 0, so the 9 that stood there is lost.
  EXPECT_EQ(with.GetVector("_Offset"), engine::Vector4(1, 2, 3, 0));
}

TEST_F(SceneUtilsTest, AuthoredDataNamesObjectsTypesAndConstants) {
  _folder.Write("scenes/Town.json", R"({"Objects": [{"Name": "Hall", "Active": false, "Components": [
      {"Type": "ReferencableBehaviour", "_referenceGuid": "a-1"}]}]})");
  // The reference finds its object by the GUID alone. The stored name appears only in the failure
  // text, so "Old hall" still leads to the object now called Hall, even though that object is
  // inactive.
  const auto hall =
      reflect::FromJson<ReferencableGameObject>(R"({"_referenceGuid": "a-1", "_objectName": "Old hall"})");
  try {
    // The scene is not loaded yet, so a filled reference that finds nothing throws.
    hall.Value();
    FAIL();
  } catch (const engine::NullReference& failure) {
    EXPECT_STREQ(failure.what(),
                 "Corresponding type Utils.Referencable.Behaviour.ReferencableBehaviour does not exist "
                 "in the current context. Reference GUID=a-1 Name=Old hall");
  }
  const engine::Scene& town = _engine.GetScenes().Load("Town");
  EXPECT_EQ(hall.Value(), town.Find("Hall"));
  // An empty reference has two behaviours: Value gives null, Values throws.
  EXPECT_FALSE(ReferencableGameObject().Value());
  EXPECT_THROW(ReferencableGameObject().Values(), engine::NullReference);

  // Event types are looked up by name in the catalogue, so registration must come before reading.
  // An unknown name such as "OnDoreEvent" fails while the JSON is read, not at first use.
  EventCatalogue::Register<OnDoorEvent>();
  const auto event = reflect::FromJson<ReferencableEvent>(R"({"EventType": "OnDoorEvent"})");
  EXPECT_EQ(event, &EventTypeOf<OnDoorEvent>());
  EXPECT_EQ(ReferencableEvent(), nullptr);
  EXPECT_THAT(
      [] { reflect::FromJson<ReferencableEvent>(R"({"EventType": "OnDoreEvent"})"); },
      testing::ThrowsMessage<reflect::JsonError>("EventType: expected a KnownEvent, found a text \"OnDoreEvent\""));
  const auto popup = reflect::FromJson<ReferencablePopup>(R"({"PopupType": "Row"})");
  EXPECT_EQ(popup, &engine::ClassOf<Row>());

  ConstantClassReference<Badges> badge{"Gift"};
  EXPECT_EQ(badge.GetFieldValue(), 9);
  EXPECT_THAT(badge.GetFieldNames(), ElementsAre("Mail", "Gift"));
  EXPECT_THAT(badge.GetFieldValues(), ElementsAre(7, 9));
  // Names are case sensitive. A missing constant yields no value and one logged fault, not an
  // exception.
  badge.FieldName = "gift";
  EXPECT_FALSE(badge.GetFieldValue());
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Field gift does not exist in const class of type ")));
}

TEST_F(SceneUtilsTest, TappedLinksAreProcessed) {
  SceneObject& object = Box("Label", _root, 0, 0, 400, 50).Object();
  auto& label = object.AddComponent<engine::Text>();
  label.Value = "<link=\"coal\">Coal</link> and iron";
  auto& links = object.AddComponent<ProcessLinksBehaviour>();
  links.LinkAction = ProcessLinksBehaviour::ProcessLinkAction::Custom;
  std::vector<std::string> heard;
  links.CustomAction.Add([&](const std::string& link) { heard.push_back(link); });
  _engine.Step();
  // The first tap hits the word Coal at the left, the second lies beyond the text and hits no
  // link. The third comes after the switch to CopyToClipboard, so the custom action has heard
  // "coal" only once.
  Tap(10, 40);
  Tap(390, 40);
  links.LinkAction = ProcessLinksBehaviour::ProcessLinkAction::CopyToClipboard;
  Tap(10, 40);
  EXPECT_THAT(heard, ElementsAre("coal"));
  EXPECT_EQ(_engine.GetDevice().GetClipboard(), "coal");

  auto& hyperlinks = object.AddComponent<OpenHyperlinks>();
  const auto before = hyperlinks.SetLinkToColor(0, [](int, int) { return engine::Color32(255, 0, 0); });
  // One entry for each of the four letters of "Coal", holding the colours from before the change
  // so that a caller can restore them.
  ASSERT_EQ(before.size(), 4u);
  EXPECT_EQ(before[0][0], engine::Color32());
  EXPECT_EQ(before[3][0], engine::Color32()) << "taken before the first letter changed";
  EXPECT_EQ(label.Mesh().Vertices[0].Color, engine::Color32(255, 0, 0));
  // With four vertices to a letter, 16 is the first vertex after the link and must keep its
  // colour.
  EXPECT_EQ(label.Mesh().Vertices[16].Color, engine::Color32());
}

TEST_F(SceneUtilsTest, ThePicturesOfThisPhoneAreShown) {
  const auto sprite = [] { return std::make_unique<engine::Sprite>(); };
  const auto own = sprite();
  const auto other = sprite();
  // The platform's own picture wins when it is set; with null the default one is shown.
  for (const bool hasOwn : {true, false}) {
    auto& object = Box("Badge", _root, 0, 0, 50, 50).Object();
    auto& image = object.AddComponent<engine::Image>();
    auto& choice = object.AddComponent<SwitchSpriteByPlatform>();
    choice.Image = &image;
    choice.AndroidSprite = hasOwn ? own.get() : nullptr;
    choice.DefaultSprite = other.get();
    _engine.Step();
    EXPECT_EQ(image.Sprite, hasOwn ? own.get() : other.get());
  }
}

TEST_F(SceneUtilsTest, MeasuresOnTheScreenAndInTheHierarchy) {
  RectTransform& box = Box("Panel", _root, 10, 20, 50, 30);
  box.SetLocalScale({2, 2, 1});
  // Position and size both take the scale: x is 2 times 10 = 20, and 50 by 30 becomes 100 by 60.
  const engine::Rect rect = RectTransformExtensions::GetScreenSpaceRect(box);
  EXPECT_EQ(Vector2(rect.X, rect.Y), Vector2(20, 560)) << "its place counts twice, from the top";
  EXPECT_EQ(Vector2(rect.Width, rect.Height), Vector2(100, 60));

  Row& own = box.Object().AddComponent<Row>();
  Row& child = Box("Child", box.Object(), 0, 0, 1, 1).Object().AddComponent<Row>();
  const auto found = [&] { return GameObjectUtils::GetComponentsInHierarchy<Row>(box.Object()); };
  // The object's own component is listed twice, before and after those of the children, so callers
  // that count or add up must expect the duplicate. Once the object is off, only a single own
  // entry is left.
  EXPECT_THAT(found(), ElementsAre(&own, &child, &own));
  box.Object().SetActive(false);
  EXPECT_THAT(found(), ElementsAre(&own));
}

TEST_F(SceneUtilsTest, FlowsWrapWhereTheNextOneDoesNotFit) {
  RectTransform& rect = Box("Flow", _root, 0, 0, 100, 10);
  auto& flow = rect.Object().AddComponent<FlowLayoutGroup>();
  flow.SpacingX = 10;
  flow.SpacingY = 5;
  flow.Padding = engine::Padding{.Left = 2, .Top = 3, .Bottom = 4};
  // The height is a tenth of the width: 5, 4, 3, 20 and 1.
  for (const float width : {50.0f, 40.0f, 30.0f, 200.0f, 10.0f}) {
    Box("Word", rect.Object(), 0, 0, width, width / 10);
  }
  _engine.Step();
  std::vector<Vector2> places;
  for (const SceneObject* child : rect.Object().Children()) {
    const RectTransform& word = *child->GetTransform().AsRect();
    // Turns the anchored position, which points up from the parent's top edge to the word's lower
    // edge, into the distance from the top edge down to the word's upper edge.
    places.emplace_back(word.AnchoredPosition().x, -word.AnchoredPosition().y - word.Height());
  }
  // The fit leaves padding out: 50 + 10 + 40 is exactly 100, so the second word stays in the row.
  // The 30 wraps to 3 + 5 + 5 = 13, as a row is as high as its tallest word. The 200 is wider than
  // the group and gets a row of its own at 13 + 3 + 5 = 21, and the last word follows at 21 + 20 +
  // 5 = 46.
  EXPECT_THAT(places, ElementsAre(Vector2(2, 3), Vector2(62, 3), Vector2(2, 13), Vector2(2, 21), Vector2(2, 46)));
  EXPECT_EQ(MeasureRect(rect, engine::Vertical).Preferred, 3 + 5 + 5 + 3 + 5 + 20 + 5 + 1 + 4);
}

}  // namespace
