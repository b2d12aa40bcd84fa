/*
 * Drives the popups of a running game and checks what stays on screen, what takes input and what
 * the world behind them may do. SetUp starts the game and registers three test popups, which the
 * tests open and close by type through the popup manager while sending keys, taps and drags. Open
 * popups and input filters belong to that one game, so they carry over from step to step within a
 * test. Shown() lets animations finish before it looks, so a check that needs a popup in
 * mid-animation stands before it. The last tests cover toasts and state machines on copied
 * objects.
 */
#include "app/screens/InputManager.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Camera.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/popups/PopupParentBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

namespace {

using testing::ElementsAre;

// The number does nothing but make a separate type of each instance, since the popup manager tells
// popups apart by type.
template <int Number>
struct Numbered : GamePopupBehaviour {
  // Counted rather than flagged, so that a test can tell one closing from two.
  void OnClose() override { ++Closings; }
  bool AllowCameraMovement() const override { return AllowsCamera; }
  int Closings = 0;
  bool AllowsCamera = false;
};
using First = Numbered<1>;
using Second = Numbered<2>;
using Third = Numbered<3>;

class PopupsTest : public GameTest {
 protected:
  void SetUp() override {
    _game = &Play();
    Add<First>("First");
    Add<Second>("Second");
    Add<Third>("Third");
  }

  // Copies the popup template under the popup layer and enters the new component in
  // PopupControllers. A type that was not entered there cannot be opened: Open throws for
  // Numbered<4>, which is never added.
  template <class T>
  void Add(const std::string& name) {
    const auto layer = _game->Find<PopupParentBehaviour>();
    const auto frame = engine::Engine::Get().GetResources().Load<engine::SceneObject>("templates/ui/Popup");
    engine::SceneObject& object = engine::Instantiate(*frame, &layer->Object());
    object.Name = name;
    object.SetActive(false);
    object.Find("Window/Title")->GetComponent<engine::Text>()->Value = name;
    T& popup = object.AddComponent<T>();
    popup.CloseButtons = {object.Find("Window/Close")->GetComponent<engine::Button>()};
    layer->PopupControllers.push_back(&popup);
  }

  PopupManager& Popups() const { return *_game->Presentation().PopupManager; }
  InputManager& Input() const { return *_game->Presentation().InputManager; }

  /// From the bottom up, when the animations have ended.
  std::vector<std::string> Shown() {
    // Every call moves the game on by 0.3 seconds, so calling this is itself a step of the test
    // and not a mere look.
    _game->Wait(0.3);
    std::vector<std::string> names;
    for (const engine::SceneObject* popup : _game->Object("Canvas/Popups").Children()) {
      if (popup->IsActive()) names.push_back(popup->Name);
    }
    return names;
  }

  Game* _game = nullptr;
};

TEST_F(PopupsTest, OneThatWasClosedDoesNotComeBackByBeingSwitchedOn) {
  const auto popup = Popups().Open<First>();
  ASSERT_THAT(Shown(), ElementsAre("First"));
  Popups().Close<First>();
  // No time passes after Close, so the object is switched off and on while its closing is still
  // under way.
  popup->Object().SetActive(false);
  popup->Object().SetActive(true);
  EXPECT_THAT(Shown(), testing::IsEmpty());
}

TEST_F(PopupsTest, EnterPressesOnlyWhatAFingerCould) {
  Popups().Open<First>();
  ASSERT_THAT(Shown(), ElementsAre("First"));
  engine::SceneObject& close = _game->Object("First/Close");
  // The selection stays on First's button when Second opens above it, so Enter still has a target
  // that no finger could reach.
  close.GetComponent<engine::Button>()->Select();
  Popups().Open<Second>();
  _game->Wait(0.3);
  _game->Press(engine::Key::Enter);
  EXPECT_THAT(Shown(), ElementsAre("First", "Second")) << "it lies behind another popup";

  Popups().Close<Second>();
  _game->Wait(0.3);
  Input().DisableUserInteractions();
  _game->Press(engine::Key::Space);
  EXPECT_THAT(Shown(), ElementsAre("First")) << "the filter is against it";

  int reactions = 0;
  // Interactions are still disabled here. A filter that names the button lets it through all the
  // same, and its callback runs once with the press.
  Input().FilterInteraction(&close, [&] { ++reactions; });
  _game->Press(engine::Key::Enter);
  EXPECT_THAT(Shown(), testing::IsEmpty());
  EXPECT_EQ(reactions, 1);
}

TEST_F(PopupsTest, StackInTheOrderOfOpeningAndStayUntilTheirAnimationEnds) {
  Popups().Open<Second>();
  const auto first = Popups().Open<First>();
  // Opening a popup that is already open neither doubles it nor lifts it to the top: Second stays
  // below First.
  Popups().Open<Second>();
  EXPECT_THAT(Shown(), ElementsAre("Second", "First"));
  FloatingNotificationTextProvider::ShowText("Not enough gems");
  _game->Step();
  _game->Shot("popup");

  _game->Tap("First/Close");
  // The tap has begun the closing, but until the animation ends First remains the actual instance
  // and merely stops taking input. CloseActual in that time must not call OnClose again or pass on
  // to Second, hence one closing and Second still shown.
  EXPECT_EQ(Popups().GetActualInstance(), first.get());
  EXPECT_FALSE(*first->GetComponent<engine::CanvasGroup>()->Interactable);
  Popups().CloseActual();
  EXPECT_EQ(first->Closings, 1);
  EXPECT_THAT(Shown(), ElementsAre("Second"));

  Popups().Open<First>();
  Popups().Open<Third>();
  EXPECT_THAT(Shown(), ElementsAre("Second", "First", "Third"));
  // Takes away Third and First, which lie above Second, and leaves Second itself open.
  Popups().CloseUntil<Second>();
  EXPECT_THAT(Shown(), ElementsAre("Second"));
  Popups().Open<First>();
  Popups().Show<Second>(true);
  EXPECT_THAT(Shown(), ElementsAre("Second", "First"));
  Popups().Close<Second>();
  // Second is already on its way out here, so the same call that changed nothing above now brings
  // it back, and First goes.
  Popups().Show<Second>(true);
  EXPECT_THAT(Shown(), ElementsAre("Second"));
  EXPECT_THROW(Popups().Open<Numbered<4>>(), std::runtime_error);
}

TEST_F(PopupsTest, BackKeyWaitsForTheOpeningAndNothingClosesALockedPopup) {
  const auto popup = Popups().Open<First>();
  // Sent straight after Open with no wait between, so the key arrives during the opening animation
  // and is ignored.
  _game->Press(engine::Key::Escape);
  EXPECT_THAT(Shown(), ElementsAre("First"));

  // While this is false the back key, the close button and CloseAll all leave the popup open, and
  // OnClose is not called.
  popup->TUTORIAL_IsClosable = false;
  _game->Press(engine::Key::Escape);
  _game->Tap("First/Close");
  Popups().CloseAll();
  EXPECT_THAT(Shown(), ElementsAre("First"));
  EXPECT_EQ(popup->Closings, 0);

  popup->TUTORIAL_IsClosable = true;
  Input().DisableUserInteractions();
  _game->Press(engine::Key::Escape);
  EXPECT_THAT(Shown(), ElementsAre("First"));
  Input().EnableUserInteractions();
  _game->Press(engine::Key::Escape);
  EXPECT_THAT(Shown(), ElementsAre());
}

TEST_F(PopupsTest, TheWorldComesBackAfterAPopupWasOpenedTwice) {
  const auto camera = engine::Camera::Main();
  ASSERT_TRUE(camera);
  Popups().Get<First>()->DisableWorldRendering = true;
  Popups().Open<First>();
  // The flag was true at the first opening and is false by the time of closing. The camera must
  // therefore come back because it was switched off, not because of what the flag says at the end.
  Popups().Open<First>()->DisableWorldRendering = false;
  EXPECT_FALSE(camera->IsEnabled());
  Popups().Close<First>();
  EXPECT_TRUE(camera->IsEnabled());
}

TEST_F(PopupsTest, TheWorldTakesShortTapsWhileNoPopupIsInTheWay) {
  engine::PointerEventData pointer;
  pointer.Position = {Input().ClickTreshold() * 0.95f, 0};
  EXPECT_TRUE(Input().IsWorldObjectSelectable(pointer));
  // The limit itself no longer counts as a tap: 0.95 of the threshold passes, the full threshold
  // does not.
  pointer.Position = {Input().ClickTreshold(), 0};
  EXPECT_FALSE(Input().IsWorldObjectSelectable(pointer));

  Popups().Open<First>()->AllowsCamera = true;
  EXPECT_TRUE(Input().IsCameraMovable());
  // First still allows the camera to move, but Second, which forbids it, now lies on top.
  Popups().Open<Second>();
  EXPECT_FALSE(Input().IsCameraMovable());
  EXPECT_FALSE(Input().IsWorldObjectSelectable());
}

TEST_F(PopupsTest, AFilterLetsOnlyItsObjectBePressed) {
  engine::SceneObject& row = Stage(*_game, R"({"Name": "Row", "Rect": {}, "Children": [
      {"Name": "In", "Template": "templates/ui/Button", "Rect": {"AnchoredPosition": [-300, 0]}},
      {"Name": "Out", "Template": "templates/ui/Button"},
      {"Name": "Exit", "Template": "templates/ui/Button", "Rect": {"AnchoredPosition": [300, 0]},
       "Components": [{"Type": "InteractionFilterExemption"}]}]})");
  std::vector<std::string> heard;
  for (engine::SceneObject* child : row.Children()) {
    child->GetComponent<engine::Button>()->OnClick.Set([&heard, child] { heard.push_back(child->Name); });
  }
  _game->Step();
  Input().DisableUserInteractions();
  Input().FilterInteraction(row.Find("In"), [&] { heard.push_back("reaction"); });
  // Enabling interactions again does not lift the filter set in the meantime, so Out stays silent
  // below. Exit is heard because it carries the exemption component.
  Input().EnableUserInteractions();
  for (const char* name : {"Row/Out", "Row/In", "Row/Exit"}) _game->Tap(name);
  EXPECT_THAT(heard, ElementsAre("In", "reaction", "Exit"));
  engine::ButtonState& right = engine::Input::Get()[engine::MouseButton::Right];
  engine::Input::Get().MoveMouse(engine::Vector2(row.Find("In")->GetTransform().Position()));
  right.Press();
  right.Release();
  _game->Step();
  EXPECT_EQ(heard.size(), 3u) << "another button of the mouse presses nothing";

  const auto middle = [&](const char* name) { return engine::Vector2(row.Find(name)->GetTransform().Position()); };
  heard.clear();
  // The drag starts on the permitted button and ends on another, so it must click neither and
  // leave no object held as pressed. That heard holds just "Out" after the later tap proves the
  // first part.
  _game->Drag(middle("In"), middle("Out"));
  EXPECT_FALSE(_game->Find<GameStandaloneInputModule>()->Pointer().PointerPress);
  Input().LiftFilter(row.Find("In"));
  _game->Tap("Row/Out");
  EXPECT_THAT(heard, ElementsAre("Out"));

  engine::PointerEventData madeUp;
  madeUp.Position = middle("In");
  // Replaces the mouse with a made-up state, and a single step of it is enough for a click on In.
  // The handler refers to a local variable, so it is taken off right after that step.
  _game->Find<GameStandaloneInputModule>()->GenerateMouseInputHandler = [&] {
    return engine::PointerButtonState{true, true, &madeUp};
  };
  _game->Step();
  _game->Find<GameStandaloneInputModule>()->GenerateMouseInputHandler = nullptr;
  EXPECT_THAT(heard, ElementsAre("Out", "In"));
}

TEST_F(PopupsTest, AnObjectThatIsGoneFiltersUntilTheFilterIsLifted) {
  engine::Ref<engine::SceneObject> gone = &Stage(*_game, R"({"Name": "Gone", "Template": "templates/ui/Button"})");
  Input().FilterInteraction(gone);
  // The filter outlives its object: with nothing left that may be pressed, the tap on the jobs
  // button is swallowed. The reference to the destroyed object still serves to lift it.
  gone->DestroyImmediate();
  _game->Tap("Hud/Jobs");
  EXPECT_THAT(Shown(), testing::IsEmpty());
  Input().LiftFilter(gone);
  _game->Tap("Hud/Jobs");
  EXPECT_THAT(Shown(), testing::SizeIs(1));
}

TEST_F(PopupsTest, AToastRisesAndFades) {
  const auto group = _game->Find<FloatingNotificationTextBehaviour>()->CanvasGroupComponent;
  EXPECT_EQ(*group->Alpha, 0);
  FloatingNotificationTextProvider::ShowText("Full", 2);
  // Ten steps of 0.1 make one second, half of the two asked for, so alpha is at 0.5 and the text
  // has risen by 50. Eleven more steps reach 2.1 seconds, safely past the end.
  _game->Step(10, 0.1);
  EXPECT_THAT(_game->Texts("Toast"), ElementsAre("Full"));
  EXPECT_NEAR(*group->Alpha, 0.5, 0.01);
  EXPECT_NEAR(group->GetTransform().AsRect()->AnchoredPosition().y, 50, 1);
  _game->Step(11, 0.1);
  EXPECT_EQ(*group->Alpha, 0);
}

TEST_F(PopupsTest, StatesOfACopySwitchTheCopysOwnObjects) {
  const engine::SceneObject& source = Stage(*_game, R"({"Name": "Card", "Template": "templates/ui/Popup",
      "Components": [{"Type": "StateMachineComponent",
        "States": {"Plain": ["#Title"], "Full": ["#Title", "#Close/Icon"]},
        "Colors": {"Full": {"#FF0000": ["#Header"]}},
        "MainStates": [{"Name": "Full", "SelectablesToDisable": ["#Close"]}]}],
      "Children": [{"Name": "Window/Title", "Active": false}]})");
  // The states name their objects by "#" references. In the copy these must lead to the copy's own
  // children, so everything below is checked on card and not on source.
  engine::SceneObject& card = engine::Instantiate(source, source.Parent());
  const auto states = card.GetComponent<StateMachineComponent>();
  states->SetState("Plain");
  EXPECT_TRUE(card.Find("Window/Title")->IsActive());
  EXPECT_FALSE(card.Find("Window/Close/Icon")->IsActive());

  states->SetState("Full");
  EXPECT_TRUE(card.Find("Window/Close/Icon")->IsActive());
  EXPECT_EQ(*card.Find("Window/Header")->GetComponent<engine::Image>()->Color, (engine::Color{1, 0, 0, 1}));
  EXPECT_FALSE(*card.Find("Window/Close")->GetComponent<engine::Button>()->Interactable);

  card.Find("Window/Title")->SetActive(false);
  // Full is already the state, so nothing is applied again and the title that was switched off by
  // hand stays off.
  states->CheckAndSetState("Full");
  EXPECT_FALSE(card.Find("Window/Title")->IsActive());
}

}  // namespace
