/*
 * Plays taps, drags, key strokes and finger touches against a whole interface and checks which
 * components hear of them, and in what order. Small handler components append short words to the
 * shared list heard, and buttons add their name when clicked. A test builds its objects under
 * _root, steps the engine, moves the pointer and compares the list with the sequence it expects.
 * The expectations cover the whole list, so SetUp empties it and tests with several parts clear it
 * in between.
 */
#include <fmt/format.h>

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "support/InterfaceTest.h"

namespace {

using engine::Button;
using engine::Component;
using engine::Image;
using engine::PointerEventData;
using engine::Ref;
using testing::ElementsAre;
using testing::IsEmpty;

std::vector<std::string> heard;

/// Writes down every pointer event.
class Listener : public Component,
                 public engine::IPointerDownHandler,
                 public engine::IPointerUpHandler,
                 public engine::IPointerEnterHandler,
                 public engine::IPointerExitHandler,
                 public engine::IDeselectHandler {
 public:
  void OnPointerDown(PointerEventData&) override { Note("down"); }
  void OnPointerUp(PointerEventData&) override { Note("up"); }
  void OnPointerEnter(PointerEventData&) override { Note("enter"); }
  void OnPointerExit(PointerEventData&) override { Note("exit"); }
  void OnDeselect(engine::EventData&) override { Note("deselect"); }
  void Note(const std::string& what) { heard.push_back(Object().Name + " " + what); }
};

// Takes clicks and drops but not presses, so a press on its object has to find another handler or
// none.
class Clicker : public Component, public engine::IPointerClickHandler, public engine::IDropHandler {
 public:
  void OnPointerClick(PointerEventData& pointer) override {
    heard.push_back(Object().Name + " click " + std::to_string(pointer.ClickCount));
  }
  void OnDrop(PointerEventData& pointer) override {
    heard.push_back(Object().Name + " has " + pointer.PointerDrag->Name);
  }
};

class Dragged : public Component, public engine::IDragHandler, public engine::IEndDragHandler {
 public:
  // The way is counted from the press, not from the previous move, so going back towards the press
  // gives smaller numbers.
  void OnDrag(PointerEventData& pointer) override {
    heard.push_back(fmt::format("drag {:g}", pointer.Position.x - pointer.PressPosition.x));
  }
  void OnEndDrag(PointerEventData&) override { heard.push_back("end"); }
};

/// Stands for the world behind the interface.
class Ground : public Component, public engine::IRaycaster, public engine::IPointerClickHandler {
 public:
  void Raycast(engine::Vector2, std::vector<engine::RaycastResult>& hits) override {
    // The position is ignored: the ground is hit wherever the pointer is, and hears a click when
    // nothing of the interface takes it first.
    hits.push_back({.Object = &Object(), .Distance = 20});
  }
  void OnPointerClick(PointerEventData&) override {
    // Tells whether the old selection was already gone when the click arrived, which a check after
    // the tap could not show.
    heard.push_back(engine::EventSystem::Current()->Selected() ? "ground, while something is selected" : "ground");
  }
};

class EventsTest : public InterfaceTest {
 protected:
  void SetUp() override { heard.clear(); }
  Button& AddButton(const std::string& name, SceneObject& parent, float x, float y) {
    Button& button = Shown<Button>(name, parent, x, y, 100, 50);
    // The name is captured by value because the listener outlives this call. It is the first
    // listener, so the name is written before whatever a test adds later.
    button.OnClick.Add([name] { heard.push_back(name); });
    return button;
  }
};

// Three gestures give two clicks. Letting go over "two" clicks neither button, while leaving "one"
// and coming back before the release still counts.
TEST_F(EventsTest, AClickNeedsPressAndReleaseOnTheSameButton) {
  AddButton("one", _root, 0, 0);
  AddButton("two", _root, 200, 0);
  _engine.Step();
  Tap(50, 25);
  Press(50, 25);
  Move(250, 25);
  Release();
  Press(50, 25);
  Move(250, 25);
  Move(60, 25);
  Release();
  EXPECT_THAT(heard, ElementsAre("one", "one"));
}

TEST_F(EventsTest, EventsClimbToTheFirstHandler) {
  SceneObject& outer = Shown<Clicker>("outer", _root, 0, 0, 400, 400).Object();
  outer.AddComponent<Listener>();
  Shown<Listener>("inner", outer, 0, 0, 200, 200);
  _engine.Step();
  Tap(100, 100);
  // The press found "inner", the click would find "outer": they are not the same.
  EXPECT_THAT(heard, ElementsAre("inner down", "inner enter", "outer enter", "inner up"));
  heard.clear();
  // The press is told before the hover changes, so "outer down" comes before "inner exit".
  Tap(300, 300);
  Move(900, 500);
  EXPECT_THAT(heard, ElementsAre("outer down", "inner exit", "outer up", "outer click 1", "outer exit"));
}

TEST_F(EventsTest, WhatLiesOnTopTakesTheTouch) {
  AddButton("below", _root, 0, 0);
  SceneObject& panel = Shown<engine::CanvasGroup>("panel", _root, 0, 0, 400, 400).Object();
  AddButton("above", panel, 0, 0);
  _engine.Step();
  Tap(10, 10);
  // A panel that is not interactable still stops the touch: this tap is heard by neither button.
  // Without BlocksTouches the next one reaches "below".
  panel.GetComponent<engine::CanvasGroup>()->Interactable = false;
  Tap(10, 10);
  panel.GetComponent<engine::CanvasGroup>()->BlocksTouches = false;
  Tap(10, 10);
  // As first sibling the panel lies under "below", which now wins although the panel takes touches
  // again.
  panel.SetAsFirstSibling();
  panel.GetComponent<engine::CanvasGroup>()->BlocksTouches = true;
  panel.GetComponent<engine::CanvasGroup>()->Interactable = true;
  _engine.Step();
  Tap(10, 10);
  EXPECT_THAT(heard, ElementsAre("above", "below", "below"));

  heard.clear();
  SceneObject& window = Shown<engine::Mask>("window", _root, 0, 0, 30, 30).Object();
  AddButton("cut", window, 0, 0);
  SceneObject& upper = Box("upper", _root, 0, 0, 30, 10).Object();
  auto& canvas = upper.AddComponent<engine::Canvas>();
  upper.AddComponent<engine::GraphicRaycaster>();
  AddButton("inset", upper, 0, 0);
  // The last sibling lies over the others and takes touches at heights up to 5 without handling
  // them, so the first tap at 10, 3 leaves no word.
  Box("cover", _root, 0, 0, 30, 5).Object().AddComponent<Image>();
  _engine.Step();
  Tap(10, 20);  // inset is 50 high: it reaches over its own box
  Tap(60, 20);
  Tap(10, 3);
  // Its own sorting order lifts the canvas over "cover", and the same tap now reaches "inset".
  canvas.OverrideSorting = true;
  canvas.SortingOrder = 1;
  Tap(10, 3);
  // With its raycaster off, the canvas no longer takes touches. The tap at 10, 20 falls to "cut",
  // but 60, 20 lies outside the 30 x 30 mask and goes on to "below".
  upper.GetComponent<engine::GraphicRaycaster>()->SetEnabled(false);
  Tap(10, 20);
  Tap(60, 20);
  EXPECT_THAT(heard, ElementsAre("inset", "inset", "inset", "cut", "below"));
}

TEST_F(EventsTest, APressedButtonIsSelectedUntilSomethingElseIsPressed) {
  Button& one = AddButton("one", _root, 0, 0);
  one.Object().AddComponent<Listener>();
  // Checked inside the click: the button has to be selected before its listeners run.
  one.OnClick.Add([this, &one] { EXPECT_EQ(_events->Selected(), &one.Object()); });
  Button& two = AddButton("two", _root, 200, 0);
  Ground& ground = SceneObject::New("Ground").AddComponent<Ground>();
  engine::EventSystem::AddRaycaster(&ground);
  _engine.Step();
  Tap(10, 10);
  EXPECT_EQ(_events->Selected(), &one.Object());
  heard.clear();
  // The selection moves on the press, without waiting for the release, and the old button is
  // deselected before the pointer leaves it.
  Press(210, 10);
  EXPECT_EQ(_events->Selected(), &two.Object());
  EXPECT_THAT(heard, ElementsAre("one deselect", "one exit"));
  Release();
  heard.clear();
  Tap(500, 500);
  EXPECT_THAT(heard, ElementsAre("ground"));

  two.Select();
  // A disabled button swallows the tap, so the ground stays silent too. It also stays selected,
  // which is why the second Enter clicks it once it is interactable again.
  two.Interactable = false;
  heard.clear();
  Tap(210, 10);
  EXPECT_THAT(heard, IsEmpty());
  Type(engine::Key::Enter);
  two.Interactable = true;
  Type(engine::Key::Enter);
  EXPECT_THAT(heard, ElementsAre("two"));
}

TEST_F(EventsTest, ADragBeginsBeyondTheThresholdAndClicksNothing) {
  SceneObject& list = Shown<Dragged>("list", _root, 0, 0, 600, 300).Object();
  AddButton("row", list, 0, 0);
  Shown<Clicker>("basket", _root, 700, 0, 100, 100);
  _engine.Step();
  Press(20, 20);
  // 8 to the side is still a click, 11 is a drag. Once begun, the drag goes on even when the
  // pointer comes back to 5, and the release clicks nothing.
  Move(28, 20);
  Release();
  EXPECT_THAT(heard, ElementsAre("row"));
  heard.clear();
  Press(20, 20);
  Move(31, 20);
  Move(25, 20);
  Release();
  EXPECT_THAT(heard, ElementsAre("drag 11", "drag 5", "end"));
  heard.clear();
  Press(20, 20);
  // The press was on "row", but the object being dragged is "list", the first one above it that
  // handles drags. The drop is told before the end.
  Move(720, 20);
  Release();
  EXPECT_THAT(heard, ElementsAre("drag 700", "basket has list", "end"));
}

TEST_F(EventsTest, FailingAndVanishingHandlersHurtNobody) {
  Button& shy = AddButton("shy", _root, 0, 0);
  // The button is destroyed while its own click is being told. The second tap at that place finds
  // nothing.
  shy.OnClick.Add([&shy] { shy.Object().DestroyImmediate(); });
  Button& wrong = AddButton("wrong", _root, 200, 0);
  // A listener that throws is logged and does not keep the next one from running.
  wrong.OnClick.Add([] { throw std::runtime_error("no coal"); });
  wrong.OnClick.Add([] { heard.push_back("after"); });
  _engine.Step();
  Tap(10, 10);
  Tap(10, 10);
  Tap(210, 10);
  EXPECT_THAT(heard, ElementsAre("shy", "wrong", "after"));
  EXPECT_THAT(_log.Faults(), ElementsAre(testing::HasSubstr("no coal")));
}

TEST_F(EventsTest, AFingerIsTheMouse) {
  AddButton("one", _root, 0, 0);
  _engine.Step();
  engine::Input& input = engine::Input::Get();
  input.MoveTouch(7, {10, 10});
  input.EndTouch(7);  // down and up within one frame
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre("one"));
  EXPECT_THAT(input.Touches, IsEmpty());
  input.MoveTouch(1, {10, 10});
  _engine.Step();
  // A second finger does not move the mouse while the first is down. Lifting the first clicks
  // "one", and the second stays in Touches.
  input.MoveTouch(2, {500, 500});
  _engine.Step();
  EXPECT_EQ(input.MousePosition, Vector2(10, 10));
  input.EndTouch(1);
  _engine.Step();
  EXPECT_EQ(input.Touches.size(), 1u);
  EXPECT_THAT(heard, ElementsAre("one", "one"));
}

}  // namespace
