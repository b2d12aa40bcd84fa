/*
 * Drives the controls as a player would, by pointer and keyboard, and checks both their state and
 * the events they send. Each test builds its controls under the root, steps the engine so that
 * layout is settled, and then taps, drags or types at screen positions that follow from the sizes
 * it chose. Listeners append what they hear to a vector, so the comparisons cover order and number
 * of the events as well as their values. Changes made from code are mixed in to show which of them
 * notify and which stay silent.
 */
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "support/InterfaceTest.h"

namespace {

using engine::Button;
using engine::Key;
using engine::ScrollBar;
using engine::ScrollView;
using engine::Slider;
using engine::TextInput;
using engine::Toggle;
using testing::ElementsAre;
using testing::IsEmpty;

class ControlsTest : public InterfaceTest {
 protected:
  // What the listeners reported, in order. Tests clear it between sections so that each comparison
  // starts afresh.
  std::vector<std::string> _heard;
};

/// A list of ten buttons, 40 high each, behind a window of 200 x 100 at the bottom left.
class ScrollTest : public InterfaceTest {
 protected:
  ScrollTest() {
    SceneObject& window = Shown<ScrollView>("List", _root, 0, 0, 200, 100).Object();
    window.AddComponent<engine::Mask>();
    _view = window.GetComponent<ScrollView>();
    RectTransform& content = Box("Content", window, 0, 0, 200, 0);
    // Hung from the window's top edge with the pivot at the top, so AnchoredPosition().y is the
    // distance scrolled: 0 shows the first row, and 400 - 100 = 300 shows the last.
    content.SetAnchoring(
        {.AnchorMin = {0, 1}, .AnchorMax = {1, 1}, .Pivot = {0, 1}, .AnchoredPosition = {0, 0}, .SizeDelta = {0, 0}});
    // Rows keep their 40, and the fitter then makes the content as high as all of them: 400.
    content.Object().AddComponent<engine::VerticalLayoutGroup>().ExpandHeight = false;
    content.Object().AddComponent<engine::ContentSizeFitter>().VerticalFit =
        engine::ContentSizeFitter::Fit::PreferredSize;
    for (int i = 0; i < 10; ++i) {
      Shown<Button>("Row", content.Object(), 0, 0, 200, 40).OnClick.Add([this, i] { _clicked.push_back(i); });
    }
    _view->Content = &content;
    _view->Horizontal = false;
    // The layout has to run once before a test can rely on the rows' places.
    _engine.Step();
  }

  engine::Ref<ScrollView> _view;
  // Numbers of the rows that were clicked, counted from 0 at the top.
  std::vector<int> _clicked;
};

TEST_F(ScrollTest, ADragScrollsAndClicksNothing) {
  Tap(50, 90);
  Press(50, 20);
  Move(50, 50);
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 0);  // the drag counts from where it began
  // 40 above the point where the drag began. The pointer also goes 100 sideways, which must do
  // nothing as Horizontal is off.
  Move(150, 90);
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 40);
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().x, 0);
  // Without this the content would run on after the release, and the row under the next tap would
  // be uncertain.
  _view->Inertia = false;
  Release();
  _engine.Step();
  // The same point as the first tap, but the list has moved up by one row, so it hits row 1. The
  // drag itself adds no click.
  Tap(50, 90);
  EXPECT_THAT(_clicked, ElementsAre(0, 1));
}

TEST_F(ScrollTest, PositionsRunFromTheBottomToTheTop) {
  std::vector<float> heard;
  _view->OnValueChanged.Add([&](Vector2 position) { heard.push_back(position.y); });
  EXPECT_FLOAT_EQ(_view->NormalizedPosition(engine::Vertical), 1);
  _view->SetNormalizedPosition(engine::Vertical, 0);
  // 0 is the bottom end, with all 300 scrolled; the top end is 1. The middle is therefore 150.
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 300);
  _view->SetNormalizedPosition(engine::Vertical, 0.5f);
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 150);
  _engine.Step();
  EXPECT_THAT(heard, ElementsAre(0, 0.5f));
  // Rows that were added a moment ago count at once.
  Box("Row", _view->Content->Object(), 0, 0, 200, 100);
  // The content has become 500 high and the window is still 100, so the bottom end is now at 400
  // although no step has run.
  _view->SetNormalizedPosition(engine::Vertical, 0);
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 400);
}

TEST_F(ScrollTest, ItSpringsBackFromBeyondItsEnd) {
  Press(50, 80);
  Move(50, 65);
  // 40 below the point where the drag began at 65. Past the end the content follows with
  // resistance, so it moves by less than those 40.
  Move(50, 25);
  const float pulled = _view->Content->AnchoredPosition().y;
  EXPECT_LT(pulled, -10);
  EXPECT_GT(pulled, -40);
  EXPECT_GT(_view->NormalizedPosition(engine::Vertical), 1);
  Release();
  for (int i = 0; i < 60; ++i) _engine.Step();
  EXPECT_NEAR(_view->Content->AnchoredPosition().y, 0, 0.01);
  // Compared exactly: the velocity has to be set to rest and not merely become small.
  EXPECT_EQ(_view->Velocity, Vector2(0));

  // Thrown, it runs on, slows down and stays inside.
  Press(50, 20);
  for (float y = 30; y < 90; y += 10) Move(50, y);
  Release();
  const float thrown = _view->Content->AnchoredPosition().y;
  _engine.Step();
  // Nobody touches the list in this step, so the movement comes from the speed the drag left
  // behind.
  EXPECT_GT(_view->Content->AnchoredPosition().y, thrown + 1);
  for (int i = 0; i < 600; ++i) _engine.Step();
  EXPECT_EQ(_view->Velocity, Vector2(0));
  EXPECT_LE(_view->Content->AnchoredPosition().y, 300.01);
}

TEST_F(ScrollTest, BarsFollowAndLead) {
  SceneObject& way = Shown<ScrollBar>("Bar", _root, 300, 0, 20, 100).Object();
  ScrollBar& bar = *way.GetComponent<ScrollBar>();
  bar.Direction = engine::SlideDirection::BottomToTop;
  RectTransform& handle = Box("Handle", way, 0, 0, 0, 0);
  bar.Handle = &handle;
  // The view is switched off while the bar is assigned, so it is enabled anew with the bar already
  // in place.
  _view->SetEnabled(false);
  _view->VerticalBar = &bar;
  _view->SetEnabled(true);
  _view->SetNormalizedPosition(engine::Vertical, 0.5f);
  EXPECT_FLOAT_EQ(bar.Value, 0.5f);
  // The window shows 100 of 400, so the handle takes a quarter of the bar's 100. At 0.5 it has
  // half of the remaining 75 below it: 37.5.
  EXPECT_FLOAT_EQ(handle.Height(), 25);
  EXPECT_FLOAT_EQ(handle.Position().y, 37.5f);
  // The other direction: setting the bar moves the content at once, with no step between. 1 is the
  // top, so the scrolled distance is 0.
  bar.Value = 1;
  EXPECT_FLOAT_EQ(_view->Content->AnchoredPosition().y, 0);

  // 80 fits into the window's 100, so nothing is left to scroll and the bar's object is switched
  // off.
  _view->Content->SetSize({200, 80});
  _engine.Step();
  EXPECT_FALSE(way.IsActive()) << "there is nothing more to see";
}

TEST_F(ControlsTest, SlidersKeepTheirLimits) {
  SceneObject& object = Shown<Slider>("Slider", _root, 100, 100, 200, 20).Object();
  Slider& slider = *object.GetComponent<Slider>();
  RectTransform& fill = Box("Fill", object, 0, 0, 0, 0);
  RectTransform& handle = Box("Handle", object, 0, 0, 20, 0);
  handle.SetPivot({0.5f, 0.5f});
  slider.Fill = &fill;
  slider.Handle = &handle;
  slider.MaxValue = 10;
  slider.WholeNumbers = true;
  slider.OnValueChanged.Add([&](float value) { _heard.push_back(std::to_string(static_cast<int>(value))); });
  _engine.Step();
  // 60 of 200 along the slider is 0.3, which is 3 of 10, and the fill takes the same 60.
  Press(160, 110);
  EXPECT_EQ(slider.Value, 3);
  EXPECT_FLOAT_EQ(fill.Width(), 60);
  // Gives 3.25, which is still 3 in whole numbers, so nothing is heard.
  Move(165, 110);
  // Far above the slider, yet the drag goes on: only the place along its length counts, and 5.25
  // becomes 5.
  Move(205, 400);
  Move(900, 110);
  Release();
  // Held to the limit of 10, which it already has, so there is no event.
  slider.Value = 12;
  slider.SetValueWithoutNotify(4);
  // Lowering the limit below the silent 4 pulls the value down to 2, and this change does notify.
  slider.MaxValue = 2;
  EXPECT_THAT(_heard, ElementsAre("3", "5", "10", "2"));
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
  auto& group = _root.AddComponent<engine::ToggleGroup>();
  std::vector<Toggle*> toggles;
  for (int i = 0; i < 3; ++i) {
    SceneObject& object = Box("Toggle", _root, static_cast<float>(100 * i), 0, 50, 50).Object();
    // Kept inactive while it is put together, so the toggle first wakes with its group and
    // listener in place.
    object.SetActive(false);
    object.AddComponent<engine::Image>();
    Toggle& toggle = object.AddComponent<Toggle>();
    toggle.Group = &group;
    toggle.OnValueChanged.Add([this, i](bool isOn) { _heard.push_back(std::to_string(i) + (isOn ? " on" : " off")); });
    object.SetActive(true);
    toggles.push_back(&toggle);
  }
  _engine.Step();
  Tap(10, 10);
  Tap(10, 10);
  Tap(110, 10);
  // The toggle that was on is switched off before the new one reports, so a listener never hears
  // of two being on.
  EXPECT_EQ(group.Active(), toggles[1]);
  EXPECT_THAT(_heard, ElementsAre("0 on", "0 off", "1 on"));
  _heard.clear();
  group.AllowSwitchOff = true;
  // Allowed now that the group may be empty. It sends no event, yet the group must still know that
  // none is on.
  toggles[1]->SetIsOnWithoutNotify(false);
  EXPECT_THAT(_heard, IsEmpty());
  EXPECT_FALSE(group.Active());
}

TEST_F(ControlsTest, TextIsTyped) {
  SceneObject& object = Shown<TextInput>("Input", _root, 0, 0, 200, 40).Object();
  TextInput& input = *object.GetComponent<TextInput>();
  input.OnValueChanged.Add([this](const std::string& text) { _heard.push_back(text); });
  input.OnSubmitted.Add([this](const std::string& text) { _heard.push_back("submitted " + text); });
  input.OnEndEdit.Add([this](const std::string& text) { _heard.push_back("end " + text); });
  // Puts the text into the input as if typed in one frame, then steps so that the focused field
  // takes it.
  const auto write = [this](const std::string& text) {
    engine::Input::Get().Typed = text;
    _engine.Step();
  };
  _engine.Step();
  // No field has been tapped yet, so this goes nowhere and is missing from what is heard.
  write("lost");
  Tap(10, 10);
  write("Öl");
  // Moves by letters, not bytes: the x lands between Ö and l, and Delete later removes the whole
  // two-byte Ö.
  Type(Key::Left);
  write("x");
  Type(Key::Backspace);
  Type(Key::Home);
  Type(Key::Delete);
  Type(Key::Enter);
  EXPECT_THAT(_heard, ElementsAre("Öl", "Öxl", "Öl", "l", "submitted l", "end l"));
  _heard.clear();
  // There is no tap after Enter, so the field still takes text. Home had left the caret in front
  // of the l, but the new letter lands behind it.
  write("!");
  Type(Key::Enter);
  EXPECT_THAT(_heard, ElementsAre("l!", "submitted l!", "end l!"));
  _heard.clear();

  input.ContentKind = TextInput::Content::Integer;
  input.CharacterLimit = 3;
  // The stored "l!" holds no digit and is emptied as soon as the kind changes, which is heard
  // once.
  EXPECT_THAT(_heard, ElementsAre(""));
  Tap(10, 10);
  write("-1a2");
  // "-12" already fills the limit of 3, so nothing is added and nothing is heard.
  write("34");
  // Goes back to the text from before the editing, here the empty one, and ends without a
  // submission.
  Type(Key::Escape);
  input.SetTextWithoutNotify("777");
  Tap(10, 10);
  // A tap elsewhere ends the editing too, keeping the text and not submitting it.
  Tap(500, 500);
  EXPECT_THAT(_heard, ElementsAre("", "-12", "", "end ", "end 777"));
}

TEST_F(ControlsTest, TypedLettersTakeThePlaceOfTheSelection) {
  TextInput& input = Shown<TextInput>("Input", _root, 0, 0, 200, 40);
  _engine.Step();
  Tap(10, 10);
  // Sets the text, selects from one caret position to the other, types, and returns the text with
  // the caret behind it.
  const auto write = [&](const std::string& before, int from, int to, const std::string& text) {
    input.SetTextWithoutNotify(before);
    input.SetCaret(from);
    input.SetCaret(to, true);
    engine::Input::Get().Typed = text;
    _engine.Step();
    return *input.Text + " " + std::to_string(input.Caret());
  };
  // Selected backwards, 3 to 1 covers "ul". Line break and tab are dropped, and the caret counts
  // letters: 4, though ü takes two bytes.
  EXPECT_EQ(write("Gull", 3, 1, "\nrü\tn"), "Grünl 4");
  const std::string page(300'000, 'x');
  EXPECT_EQ(write("[]", 1, 1, page), "[" + page + "] 300001");
  input.CharacterLimit = 5;
  // The two selected digits go first, which leaves three and room for two, so only two of the many
  // x fit.
  EXPECT_EQ(write("12345", 2, 4, page), "12xx5 4");
  input.ContentKind = TextInput::Content::Integer;
  // One minus is taken at the front, the letter and the later signs are dropped, and 34 fills the
  // limit of 5.
  EXPECT_EQ(write("12", 0, 0, "-a-34-56"), "-3412 3");
  // Nothing may stand before an existing minus, and there cannot be a second one, so the text
  // stays as it was.
  EXPECT_EQ(write("-12", 0, 0, "3-"), "-12 0");
  // Here the minus itself is selected and goes away first, so digits are welcome at the front
  // again. The second minus would not be at the start and is dropped.
  EXPECT_EQ(write("-12", 0, 1, "3-4"), "3412 2");
}

TEST_F(ControlsTest, ADropDownOffersItsOptions) {
  SceneObject& object = Shown<engine::DropDown>("DropDown", _root, 100, 300, 100, 40).Object();
  auto& dropDown = *object.GetComponent<engine::DropDown>();
  dropDown.Caption = &SceneObject::New("Caption", &object).AddComponent<engine::Text>();
  SceneObject& list = Box("Template", object, 0, -120, 100, 120).Object();
  // The template is only a pattern for the list, so it stays hidden itself.
  list.SetActive(false);
  list.AddComponent<engine::VerticalLayoutGroup>().ExpandHeight = false;
  SceneObject& item = Shown<Button>("Item", list, 0, 0, 100, 40).Object();
  // The label lies over the button and would otherwise catch the tap meant for it.
  SceneObject::New("Text", &item).AddComponent<engine::Text>().TakesTouches = false;
  dropDown.Template = list.GetTransform().AsRect();
  dropDown.Options = {"Coal", "Iron", "Wood"};
  dropDown.OnValueChanged.Add([this](int value) { _heard.push_back(std::to_string(value)); });
  EXPECT_EQ(dropDown.Caption->Value, "Coal");
  _engine.Step();
  Tap(110, 310);
  ASSERT_TRUE(dropDown.IsOpen());
  Tap(150, 240);  // the second one, 40 below the first
  EXPECT_FALSE(dropDown.IsOpen());
  EXPECT_EQ(dropDown.Caption->Value, "Iron");
  Tap(110, 310);
  // Outside the list: it closes and the choice stays as it was, so no event follows.
  Tap(800, 500);
  EXPECT_FALSE(dropDown.IsOpen());
  Tap(110, 310);
  bool isHeard = false;
  // Runs in every update and remembers with |= whether Escape was ever seen. The open list has to
  // use the key up before this stage, or a window around it would close as well.
  _engine.OnStage(engine::FrameStage::Update, [&] { isHeard |= engine::Input::Get()[Key::Escape].WentDown; });
  Type(Key::Escape);
  EXPECT_FALSE(dropDown.IsOpen());
  EXPECT_FALSE(isHeard) << "whatever it stands in stays open";
  dropDown.SetValueWithoutNotify(2);
  // Only the choice of the second option is heard, as index 1. Closing without a choice and the
  // silent change to 2 add nothing.
  EXPECT_THAT(_heard, ElementsAre("1"));
}

}  // namespace
