/*
 * Drives the popups of a running game from outside and checks what a player would see, hear or
 * have stored afterwards. SetUp starts a game for each test; the test then opens popups through
 * the popup manager, sends taps, keys and frames, and looks at texts, visibility and settings.
 * Callbacks made by Note write into one list on the fixture, which shows whether they ran and in
 * what order. Because popups fade in and out, time has to pass between an action and its check,
 * and the tests choose that time with care: some need the animation finished, others need it half
 * done.
 */
#include "app/effects/SharedMaterialManager.h"
#include "app/screens/InputManager.h"
#include "app/screens/ModularInfoManager.h"
#include "app/screens/ScreenManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/SettingsManager.h"
#include "engine/assets/Assets.h"
#include "engine/frame/Screen.h"
#include "engine/graphics/Material.h"
#include "engine/ui/Canvas.h"
#include "engine/window/WindowNotices.h"
#include "model/shop/ContainerModel.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/animation/Fader.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/game/dialogs/DisclaimerPopupBehaviour.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/game/info/ModularInfoPopupBehaviour.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "ui/framework/game/story/IntroPopup.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/input/DraggableUIElementBehaviour.h"
#include "ui/framework/input/DropAreaBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"
#include "ui/social/PlayerNamePopupBehaviour.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Holds one running game and the log of callbacks for a test. GoogleTest builds a new fixture for
// each test, so neither carries over to the next one.
class DialogsTest : public GameTest {
 protected:
  void SetUp() override { _game = &Play(); }

  PopupManager& Popups() const { return *_game->Presentation().PopupManager; }
  // The delegate captures the fixture itself, so it must not be called after the test has ended.
  // Each call adds an entry, so a callback that runs twice is found by ElementsAre as a duplicate.
  engine::Delegate<> Note(const std::string& what) {
    return [this, what] { _done.push_back(what); };
  }
  /// Once the animations have ended.
  void Tap(std::string_view path) {
    _game->Wait(0.3);
    _game->Tap(path);
  }
  // Waits like Tap does, so a popup that has just been closed has time to disappear. Where the
  // exact moment matters, the tests call Shows on the game directly instead.
  bool Shows(std::string_view path) {
    _game->Wait(0.3);
    return _game->Shows(path);
  }

  // Text and key are set separately because the game can use both: a text field takes the typed
  // text, while the key may act as a shortcut. One press can therefore deliver a whole word such
  // as "Marlow".
  void Write(const std::string& text, engine::Key key) {
    engine::Input::Get().Typed = text;
    _game->Press(key);
  }

  Game* _game = nullptr;
  std::vector<std::string> _done;
};

TEST_F(DialogsTest, TheBackKeyAsksBeforeTheGameEnds) {
  // The same key opens the question, closes it and opens it again. Only the tap on Confirm may set
  // HasQuit, which is why it is still false after the third press.
  _game->Press(engine::Key::Escape);
  EXPECT_TRUE(Shows("ConfirmationPopup"));
  _game->Press(engine::Key::Escape);
  EXPECT_FALSE(Shows("ConfirmationPopup"));
  _game->Press(engine::Key::Escape);
  EXPECT_FALSE(engine::WindowNotices::Get().HasQuit);
  Tap("ConfirmationPopup/Confirm");
  EXPECT_TRUE(engine::WindowNotices::Get().HasQuit);
}

TEST_F(DialogsTest, WhoWritesLeavesTheFieldBeforeThePopup) {
  // The last argument is the text that the field starts with; the callback does nothing because
  // the popup is never submitted here.
  Popups().Open<InputPopupBehaviour>()->Init(
      "Name", [](const std::string&) {}, "Gull");
  Tap("InputPopup/Field");
  // M also switches the music when nobody is writing. With the field in use, the press must go
  // into the text and leave the music alone.
  Write("m", engine::Key::M);
  const SettingsManager& settings = *_game->Presentation().SettingsManager;
  EXPECT_TRUE(settings.IsMusicOn());
  // The first Escape only ends the writing and the second closes the popup. If one press did both,
  // a player would lose the window by leaving the field.
  _game->Press(engine::Key::Escape);
  EXPECT_TRUE(Shows("InputPopup"));
  _game->Press(engine::Key::Escape);
  EXPECT_FALSE(Shows("InputPopup"));
  // With the popup gone the shortcut works again, from on to off. The second press below switches
  // it back and proves that it is a toggle.
  _game->Press(engine::Key::M);
  EXPECT_FALSE(settings.IsMusicOn());
  _game->Press(engine::Key::M);
  EXPECT_TRUE(settings.IsMusicOn());
}

TEST_F(DialogsTest, AWindowWithOneFieldIsReadyToWriteIn) {
  // This pointer is still used after the popup has been closed and opened again, so the test
  // relies on the popup manager handing out the same instance.
  const auto code = Popups().Open<RedeemGiftCodePopupBehaviour>();
  _game->Wait(0.3);
  // Nobody has tapped the field here, and a single Escape is enough to close the window, unlike in
  // the test above, where the field had been tapped.
  _game->Press(engine::Key::Escape);
  EXPECT_FALSE(Shows("GiftCodePopup"));
  Popups().Open<RedeemGiftCodePopupBehaviour>();
  _game->Wait(0.3);
  // No tap comes before this, so the text arrives only if opening the window has made the field
  // ready.
  Write("m", engine::Key::M);
  EXPECT_EQ(*code->RedeemCode->Text, "m");
  code->RedeemCode->Interactable = false;  // as while the server is asked
  // A field that cannot be used must not take the letter, and the key must not fall through to the
  // music shortcut either; both are checked below.
  Write("m", engine::Key::M);
  EXPECT_EQ(*code->RedeemCode->Text, "m");
  EXPECT_TRUE(_game->Presentation().SettingsManager->IsMusicOn());
  Popups().CloseAll();

  const auto name = Popups().Open<PlayerNamePopupBehaviour>();
  _game->Wait(0.3);
  Write("Marlow", engine::Key::M);
  EXPECT_EQ(*name->PlayerNameInputField->Text, "Marlow");
}

TEST_F(DialogsTest, ALaterQuestionDoesNotOfferToQuit) {
  // Shows an ordinary question, reads its texts and closes it again, so that the result before and
  // after the question to quit can be compared.
  const auto ask = [&] {
    Popups().Open<ConfirmationPopupBehaviour>()->Show(ConfirmationPopupProperties{"Sell it?", Note("sold")});
    const std::vector<std::string> texts = _game->Texts("ConfirmationPopup");
    Popups().CloseAll();
    return texts;
  };
  const std::vector<std::string> usual = ask();
  // Puts the question to quit into the confirmation popup. If any of its texts stayed behind, the
  // second call of ask would differ from the first.
  _game->Press(engine::Key::Escape);
  Popups().CloseAll();
  EXPECT_EQ(ask(), usual);
}

TEST_F(DialogsTest, TheQuestionToQuitComesBeforeAnError) {
  Popups().Open<ConfirmationPopupBehaviour>()->Show(ConfirmationPopupProperties{"Sell it?", Note("sold")});
  Popups().Open<ServerErrorPopupBehaviour>();
  // A question to sell is already open and an error lies above it. Escape has to bring up the
  // question to quit in front of both, and Confirm must then quit without running the "sold"
  // callback of the earlier question.
  _game->Press(engine::Key::Escape);
  Tap("ConfirmationPopup/Confirm");
  EXPECT_TRUE(engine::WindowNotices::Get().HasQuit);
  EXPECT_THAT(_done, IsEmpty());
}

TEST_F(DialogsTest, TapsOutsideCloseOnePopupAtATimeButNotOneThatIsStillOpening) {
  const engine::Vector2 outside{20, 360};
  Popups().Open<SettingsPopupBehaviour>();
  // A single frame leaves the popup in the middle of opening, so the tap that follows must not
  // close it.
  _game->Step();
  _game->TapAt(outside);
  EXPECT_TRUE(Shows("SettingsPopup"));

  Popups().Open<GenericInfoPopupBehaviour>();
  _game->Wait(0.6);
  // Two taps follow each other without a wait. The second meets a popup that is already closing
  // and must not reach the settings behind it; a further tap, after the checks have let time pass,
  // closes those.
  _game->TapAt(outside);
  _game->TapAt(outside);
  EXPECT_FALSE(Shows("GenericInfoPopup"));
  EXPECT_TRUE(Shows("SettingsPopup"));
  _game->TapAt(outside);
  EXPECT_FALSE(Shows("SettingsPopup"));
}

TEST_F(DialogsTest, TheWholeDesignFitsWindowsOfAnyShape) {
  const engine::RectTransform& canvas = *_game->Object("Canvas").GetTransform().AsRect();
  const struct {
    int Width, Height;
    // The canvas size expected for the window. The smaller of Width / 1280 and Height / 720 is the
    // scale, so at least 1280 x 720 fits: 1024 x 768 gives 0.8 and a canvas of 1280 x 960, 2520 x
    // 1080 gives 1.5 and 1680 x 720.
    engine::Vector2 Room;
  } windows[] = {
      {1024, 768, {1280, 960}}, {2520, 1080, {1680, 720}}, {640, 360, {1280, 720}}, {1280, 720, {1280, 720}}};
  for (const auto& window : windows) {
    engine::Screen::SetSize(window.Width, window.Height);
    _game->Step(2);
    EXPECT_LT(glm::distance(canvas.Size(), window.Room), 0.5f) << window.Width;
  }
}

TEST_F(DialogsTest, AChangeOfScreensDuringTheFirstFadeIsNotLost) {
  // Get reaches the popup without opening it. The fade is started by hand so that the next opening
  // falls into it, one frame later.
  Popups().Get<ScreenTransitionPopupBehaviour>()->ForceFadeOut();
  _game->Step();
  // The action must survive being added while the popup is still fading, and it must run once, not
  // once for each fade.
  Popups().Open<ScreenTransitionPopupBehaviour>()->AddTransitionAction(Note("changed"));
  _game->Wait(1.5);
  EXPECT_THAT(_done, ElementsAre("changed"));
}

TEST_F(DialogsTest, ScreenPanelsComeBackWithTheLastPopupThatHidThem) {
  const auto panel = _game->Find<StationUIScreenBehaviour>()->DefaultPanel;
  // Set before the popups are opened, because both have to hide the panels of the screen for this
  // test to mean anything.
  Popups().Get<GenericInfoPopupBehaviour>()->DisableScreenPanels = true;
  Popups().Get<InputPopupBehaviour>()->DisableScreenPanels = true;
  Popups().Open<GenericInfoPopupBehaviour>();
  Popups().Open<InputPopupBehaviour>();
  // Opened a second time while it is already open. One Close below must still be enough to bring
  // the panels back, so what counts is which popups are open and not how often they were opened.
  Popups().Open<GenericInfoPopupBehaviour>();
  Popups().Close<InputPopupBehaviour>();
  // The input popup is gone, but the info popup still wants the panels hidden.
  EXPECT_FALSE(Fader::IsShown(*panel));
  Popups().Close<GenericInfoPopupBehaviour>();
  EXPECT_TRUE(Fader::IsShown(*panel));
}

TEST_F(DialogsTest, TheQueueWaitsForAFreeScreenAndOpensOneAtATime) {
  // Opens a popup of its own, which keeps the queue from going on until that popup is closed.
  const engine::Delegate<> opening = [&] {
    _done.push_back("first");
    Popups().Open<InputPopupBehaviour>();
  };
  // Nothing may leave the queue on this screen: after 30 frames the list is still empty. The
  // change to the station sets it going.
  _game->Presentation().ScreenManager->ShowScreen(ScreenEnum::Turntable);
  PopupQueueBehaviour::Enqueue(opening);
  // The same delegate is queued again on purpose. The final list holds "first" only once, so the
  // repetition is dropped.
  PopupQueueBehaviour::Enqueue(opening);
  PopupQueueBehaviour::Enqueue(Note("second"));
  _game->Step(30);
  EXPECT_THAT(_done, IsEmpty());
  _game->Presentation().ScreenManager->ShowScreen(ScreenEnum::Station);
  _game->Step(60);
  EXPECT_THAT(_done, ElementsAre("first"));
  Popups().CloseAll();
  _game->Step(45);
  EXPECT_THAT(_done, ElementsAre("first", "second"));
}

TEST_F(DialogsTest, ATransitionActsWhenItCoversTheScreenUnlessItsLoadFails) {
  const auto transition = Popups().Open<ScreenTransitionPopupBehaviour>();
  transition->AddTransitionAction(Note("lost"));
  // Loading this name fails, which turns the transition into an error message. The action added
  // before it must then never run.
  transition->WaitForAsyncOperation(engine::Engine::Get().GetAssets().Load("NoSuchRegion"), "No way there");
  ASSERT_TRUE(_game->StepUntil([&] { return _game->Shows("ScreenTransitionPopup/Error"); }, 100));
  // Escape does not dismiss the error; the message has to be there still. It takes a tap on the
  // popup to close it.
  _game->Press(engine::Key::Escape);
  _game->Wait(0.3);
  EXPECT_THAT(_game->Texts("ScreenTransitionPopup"), ElementsAre("No way there"));
  Tap("ScreenTransitionPopup");
  _game->Wait(0.6);
  EXPECT_FALSE(Shows("ScreenTransitionPopup"));

  // A new opening after the failure. The final list contains just the two new actions, in the
  // order they were added, so "lost" was really thrown away and does not wait for the next
  // transition.
  Popups().Open<ScreenTransitionPopupBehaviour>()->AddTransitionAction(Note("switch"));
  transition->AddTransitionAction(Note("welcome"));
  // After three frames the screen is not covered yet, so the actions have to hold back; running
  // them now would show the change behind the fade.
  _game->Step(3);
  EXPECT_THAT(_done, IsEmpty());
  _game->Wait(1);
  EXPECT_THAT(_done, ElementsAre("switch", "welcome"));
  EXPECT_FALSE(_game->Shows("ScreenTransitionPopup"));
}

TEST_F(DialogsTest, OnlyAnErrorComesBeforeTheCoverBetweenScreens) {
  const auto cover = Popups().Open<ScreenTransitionPopupBehaviour>();
  // Opens a popup as soon as the cover is closed over the screen, so several popups compete for
  // the front while the cover fades away.
  cover->AddTransitionAction([this] { Popups().Open<WelcomePopupBehaviour>(); });
  ASSERT_TRUE(_game->StepUntil([&] { return cover->IsClosing(); }, 30));
  // An ordinary popup opened during the fade must stay behind the cover, whereas the server error
  // opened next has to take the front at once.
  Popups().Open<GenericInfoPopupBehaviour>();
  _game->Step();
  EXPECT_EQ(Popups().GetActualInstance(), cover);
  const auto error = Popups().Open<ServerErrorPopupBehaviour>();
  _game->Step();
  EXPECT_EQ(Popups().GetActualInstance(), error);
}

TEST_F(DialogsTest, AWelcomeWritesItsPlaceOutAndCloses) {
  Popups().Open<WelcomePopupBehaviour>()->Init("GUI541", "REGION_FERNHOLT", false);
  _game->Wait(0.5);
  // Opened again while the first text is still being written. The new Init must begin from the
  // start with the new place and the new speeds.
  const auto welcome = Popups().Open<WelcomePopupBehaviour>();
  welcome->ScrollingText->Delay = 0.5f;
  welcome->ScrollingText->DelayPerChar = 0.2f;
  welcome->Init("GUI541", "Größenwahn", false);
  // Twelve frames of 0.1 seconds each, which stops the writing in the middle of the word.
  _game->Step(12, 0.1);
  // The ö is half visible (7F or 80 of FF, depending on rounding) and the rest hidden by alpha 00.
  // Both ö and ß take two bytes in UTF-8, so stepping through bytes instead of characters would
  // tear them apart.
  EXPECT_THAT(_game->Texts("Place"), ElementsAre(testing::MatchesRegex("Gr<alpha=#(7F|80)>ö<alpha=#00>ßenwahn")));
  _game->Shot("welcome");
  // The ten letters need 0.5 + 10 x 0.2 = 2.5 seconds. After 2.6 seconds the popup is still open,
  // and by 2.8 it has begun to close.
  _game->Step(14, 0.1);
  EXPECT_FALSE(welcome->IsClosing());
  _game->Step(2, 0.1);
  EXPECT_TRUE(welcome->IsClosing());
}

TEST_F(DialogsTest, AWelcomeGivesBackThePanelsThatItHidWhateverItWasToldSince) {
  const auto panel = _game->Find<StationUIScreenBehaviour>()->DefaultPanel;
  Popups().Open<WelcomePopupBehaviour>()->Init("GUI541", "REGION_FERNHOLT", false);
  // Checked without a wait: the panels go at Init and come back with CloseAll, not at the end of
  // an animation.
  EXPECT_FALSE(Fader::IsShown(*panel));
  Popups().CloseAll();
  EXPECT_TRUE(Fader::IsShown(*panel));
}

TEST_F(DialogsTest, AFigureThatLoadsLateDoesNotReplaceALaterOne) {
  auto& figure = *Stage(*_game, R"({"Template": "templates/ui/Figure"})").GetComponent<ContractorSkeletonBehaviour>();
  figure.Init("mei_lund", "", 0, {0, 0});
  // Follows at once, before the skeleton asked for above can have arrived. The empty name is the
  // later wish, so the late skeleton must be dropped; asking for it again below has to work as
  // usual.
  figure.Init("", "", 0, {0, 0});
  EXPECT_FALSE(Shows("Figure/Skeleton"));
  figure.Init("mei_lund", "", 0, {0, 0});
  EXPECT_TRUE(Shows("Figure/Skeleton"));
}

TEST_F(DialogsTest, AStoryGoesOnWithEachTapAndItsEndMayBeginTheNext) {
  // Runs when the first story closes and opens the next one in the same popup. The closing story
  // must not take the new one down with it.
  const auto next = [&] {
    Popups().Open<StoryPopupBehaviour>()->Init({.LocaKeys = {"STORY_INN_1"},
                                                .ContractorId = 2,
                                                .Position = StoryPositionTypeEnum::TOP_RIGHT,
                                                .OnClose = Note("end")});
  };
  Popups().Open<StoryPopupBehaviour>()->Init(
      {.LocaKeys = {"STORY_LIGHTHOUSE_1", "STORY_LIGHTHOUSE_2"}, .ContractorId = 1, .OnClose = next});
  _game->Wait(0.3);
  // After 0.3 seconds only part of the text is written. The wide range leaves room for the exact
  // frame on which the writing begins.
  const int typed = _game->Object("Words").GetComponent<engine::Text>()->VisibleCharacters;
  EXPECT_THAT(typed, testing::AllOf(testing::Gt(10), testing::Lt(25)));
  _game->Wait(2);
  _game->Shot("story-left");
  Tap("StoryPopup");
  EXPECT_THAT(_game->Texts("StoryPopup"), ElementsAre("Ada Fenn", HasSubstr("The stairs hold")));
  // Leaves the second and last text, which closes the first story and so starts the one told by
  // Tom Birch.
  Tap("StoryPopup");
  _game->Wait(1);
  _game->Shot("story-right");
  EXPECT_THAT(_game->Texts("StoryPopup"), Contains("Tom Birch"));
  Tap("StoryPopup");
  EXPECT_FALSE(Shows("StoryPopup"));
  EXPECT_THAT(_done, ElementsAre("end"));
}

TEST_F(DialogsTest, AStoryThatReplacesAGreyOneBringsTheColoursBack) {
  // The material is shared by the world, so its saturation tells whether the background is grey: 0
  // is grey, more than 0 has colour.
  const auto world = _game->Presentation().SharedMaterialManager->FindGlobalMaterial("VertexColor");
  Popups().Open<StoryPopupBehaviour>()->Init(
      {.LocaKeys = {"GUI326"}, .ContractorId = 31, .DesaturateBackground = true});
  _game->Wait(0.5);
  EXPECT_EQ(world->GetFloat("_Saturation"), 0);
  // Replaces the grey story without closing it first. As this one does not ask for a grey
  // background, the change must be undone even so.
  Popups().Open<StoryPopupBehaviour>()->Init({.LocaKeys = {"GUI327"}, .ContractorId = 31});
  _game->Wait(0.5);
  EXPECT_GT(world->GetFloat("_Saturation"), 0);
}

TEST_F(DialogsTest, TheIntroEndsByItselfAndPresentsTheFirstTrain) {
  std::vector<ContainerVO> received;
  // The handler writes into a local of this test. It keeps the containers of the latest event
  // only.
  _game->Presentation().EventAggregator()->Register(
      EventHandler<ContainerModel::OnContainerReceived>([&](const auto& event) { received = event.Containers; }));
  const auto intro = Popups().Open<IntroPopup>();
  // Six taps lead to the last page, where no further tap is made.
  for (int step = 1; step < 7; ++step) Tap("IntroPopup/Next");
  _game->Wait(1);
  _game->Shot("intro");
  EXPECT_THAT(_game->Texts("IntroPopup"), Contains(HasSubstr("new train")));
  EXPECT_THAT(received, IsEmpty());
  // The intro now ends on its own, and only then is the container presented; a second after the
  // last tap it had not been.
  _game->Wait(2.7);
  EXPECT_TRUE(intro->IsClosing());
  ASSERT_EQ(received.size(), 1u);
  EXPECT_EQ(received.front().ContainerId, 1000);
  EXPECT_GT(received.front().Train->DefinitionId, 0);
}

TEST_F(DialogsTest, ARideShowsABusyTrainAndLeavesTheCameraFree) {
  const Shared<TrainData> train = _game->Get<ITrainModel>()->GetTrains().front();
  Popups().Open<TrainRidePopupBehaviour>()->Init(train);
  EXPECT_FALSE(Shows("TrainRidePopup/Window/Train"));
  // An idle train is not shown in the ride popup. Sending it off makes it busy, so the second Init
  // has something to show.
  _game->Presentation().ProcessCommand(
      DispatchTrainToDestinationInput{.TrainId = train->Session->InstanceId, .DestinationId = 1});
  Popups().Open<TrainRidePopupBehaviour>()->Init(train);
  EXPECT_TRUE(Shows("TrainRidePopup/Window/Train"));
  _game->Shot("ride");
  // The popup is still open at this point, and the player must be able to look around during the
  // ride.
  EXPECT_TRUE(_game->Presentation().InputManager->IsCameraMovable());
  Tap("TrainRidePopup/Window/Back");
  EXPECT_FALSE(Shows("TrainRidePopup"));
}

TEST_F(DialogsTest, InfoSlidesTurnAndCycleOnlyWhereTheirGroupAllowsIt) {
  Stage(*_game, R"({"Name": "It", "Template": "templates/buttons/Info",
                    "Components": [{"Type": "ModularInfoButtonBehaviour", "PlacementId": 1, "isGroup": true}]})");
  Tap("It");
  _game->Wait(1.2);
  _game->Shot("info");
  EXPECT_EQ(*_game->Object("Blocks").GetComponent<engine::CanvasGroup>()->Alpha, 1);
  EXPECT_THAT(_game->Texts("Blocks"), ElementsAre(HasSubstr("Make lanterns"), HasSubstr("Bring them")));
  // Going back from the first slide reaches the last one, because this group may cycle.
  Tap("ModularInfoPopup/Previous");
  EXPECT_THAT(_game->Texts("Blocks"), ElementsAre(HasSubstr("fills the track")));

  const ModularInfoManager::Slides slides = _game->Presentation().ModularInfoManager->FetchSlides(1);
  // Without cycling the ends are closed: no Previous on the first slide and no Next on the last,
  // which one step reaches.
  Popups().Open<ModularInfoPopupBehaviour>()->Init(slides, false);
  EXPECT_FALSE(Shows("ModularInfoPopup/Previous"));
  Tap("ModularInfoPopup/Next");
  EXPECT_FALSE(Shows("ModularInfoPopup/Next"));
  EXPECT_TRUE(Shows("ModularInfoPopup/Previous"));

  // A button for placement 99 has nothing to show and switches itself off.
  EXPECT_FALSE(Stage(*_game, R"({"Template": "templates/buttons/Info",
      "Components": [{"Type": "ModularInfoButtonBehaviour", "PlacementId": 99, "isGroup": true}]})")
                   .IsActive());
}

TEST_F(DialogsTest, SmallDialogsHandTheirAnswerOn) {
  // No label and no action are given here, so the popup must not show the button for one.
  Popups().Open<GenericInfoPopupBehaviour>()->InitRaw("Title", "Body");
  EXPECT_FALSE(Shows("GenericInfoPopup/Action"));
  Popups().Open<GenericInfoPopupBehaviour>()->InitRaw("Title", "Body", "Go", Note("went"));
  Tap("GenericInfoPopup/Action");
  // The text it starts with is submitted unchanged, so the callback must receive "Tern" without
  // any typing.
  Popups().Open<InputPopupBehaviour>()->Init(
      "Name", [&](const std::string& text) { _done.push_back(text); }, "Tern");
  Tap("InputPopup/Submit");
  EXPECT_THAT(_done, ElementsAre("went", "Tern"));

  Popups().Open<DisclaimerPopupBehaviour>();
  _game->Wait(0.3);
  // Escape must neither accept the disclaimer nor close it; the tap on Accept below needs the
  // popup to be there still.
  _game->Press(engine::Key::Escape);
  EXPECT_FALSE(_game->Presentation().PlayerPrefsManager->IsDisclaimerAccepted());
  Tap("DisclaimerPopup/Accept");
  EXPECT_TRUE(_game->Presentation().PlayerPrefsManager->IsDisclaimerAccepted());
}

TEST_F(DialogsTest, SettingsShowAndChangeWhatIsStored) {
  SettingsManager& settings = *_game->Presentation().SettingsManager;
  // Changed before the popup opens, so the button shows the right state only if it reads what is
  // stored.
  settings.SetMusic(false);
  const auto popup = Popups().Open<SettingsPopupBehaviour>();
  EXPECT_FALSE(*popup->MusicButton->IsOn);
  Tap("SettingsPopup/ConfirmGems");
  Tap("SettingsPopup/Music");
  EXPECT_FALSE(settings.PaymentGemConfirmationEnabled());
  EXPECT_TRUE(settings.IsMusicOn());
  _game->Shot("settings");

  // The second visit shows that the list is not filled twice: each time it holds English exactly
  // once.
  for (int visit = 0; visit < 2; ++visit) {
    Tap("SettingsPopup/Language");
    _game->Step();
    EXPECT_THAT(_game->Texts("LanguagePopup/Content"), ElementsAre("English"));
    Tap("LanguagePopup/Language");
    EXPECT_FALSE(Shows("LanguagePopup"));
  }
  EXPECT_TRUE(Shows("SettingsPopup"));
}

TEST_F(DialogsTest, TabsWithoutContentHaveNoButton) {
  // A tab whose content can be switched off. Only "Ships" has a header of its own; an empty one
  // makes the popup fall back on its general title.
  struct Page : PopupTab {
    bool HasContent() const override { return IsFilled; }
    std::string GetHeaderText() const override { return TabId == "Ships" ? "At the dock" : ""; }
    bool IsFilled = true;
  };
  engine::SceneObject& object = Stage(*_game, R"({"Name": "It", "Template": "templates/ui/TabbedPopup",
      "Components": [{"Type": "TabbedPopup", "Header": "#Title", "HeaderLocaKey": "SETTINGS_TITLE",
                      "TabButtonsParent": "#TabBar", "TabButtonPrefab": "templates/buttons/PopupTab"}]})",
                                      "Canvas/Popups");
  TabbedPopup& popup = *object.GetComponent<TabbedPopup>();
  std::vector<Page*> pages;
  for (const char* id : {"Trains", "Ships"}) {
    pages.push_back(&engine::SceneObject::New(id, &_game->Object("It/Pages")).AddComponent<Page>());
    pages.back()->TabId = pages.back()->ButtonTextLocaKey = id;
    popup.Tabs.push_back(pages.back());
  }
  popup.Init();
  EXPECT_THAT(_game->Texts("It"), ElementsAre("Settings", "Trains", "Ships"));
  _game->Step();
  _game->Tap(*popup.GetButton("Ships"));
  _game->Shot("tabs");
  EXPECT_FALSE(pages[0]->IsVisible());
  EXPECT_TRUE(popup.GetButton("Ships")->GetComponent<PopupTabButton>()->IsSelected());

  // With only one filled tab left there is nothing to choose, so the tab buttons disappear and the
  // heading is that of the remaining page.
  pages[0]->IsFilled = false;
  popup.Init();
  EXPECT_THAT(_game->Texts("It"), ElementsAre("At the dock"));
  // An empty id selects no tab, so even the filled page is hidden.
  popup.Init("");
  EXPECT_FALSE(pages[1]->IsVisible());
  pages[0]->IsFilled = true;
  popup.Init();
  EXPECT_THAT(_game->Texts("It"), ElementsAre("Settings", "Trains", "Ships"));
}

TEST_F(DialogsTest, ADraggedElementHandsItsLoadToADropAreaAndGoesBack) {
  engine::SceneObject& list = Stage(*_game, R"({"Name": "It", "Rect": {}, "Children": [
      {"Name": "Card", "Template": "templates/ui/Button", "Components": [{"Type": "DraggableUIElementBehaviour"}]},
      {"Name": "Area", "Rect": {"AnchoredPosition": [300, 0], "SizeDelta": [200, 200]}, "Components": [
        {"Type": "Image"}, {"Type": "DropAreaBehaviour", "HoverImage": "#Area", "NormalColor": "#0000FF"}]}]})");
  engine::SceneObject& card = *list.Find("Card");
  const engine::SceneObject& area = *list.Find("Area");
  const engine::Vector2 home = card.GetTransform().Position();
  // Stored as a std::string on purpose: the any_cast in the drop handler asks for exactly this
  // type and would throw for a plain literal.
  card.GetComponent<DraggableUIElementBehaviour>()->TransferData = std::string("coal");
  area.GetComponent<DropAreaBehaviour>()->InitOnDrop(
      [&](const std::any& load) { _done.push_back(std::any_cast<std::string>(load)); });

  // Ends outside the area, so nothing is handed over and the card returns. The next drag starts
  // from home again and would miss a card that had stayed where it was dropped.
  _game->Drag(home, home + engine::Vector2(0, 100));
  _game->Drag(home, area.GetTransform().Position());
  EXPECT_THAT(_done, ElementsAre("coal"));
  // The card is back in its old place among its siblings as well as on the screen, and the area
  // has its normal blue again instead of a hover colour.
  EXPECT_EQ(list.Children().front(), &card);
  EXPECT_NEAR(card.GetTransform().Position().x, home.x, 0.1);
  EXPECT_EQ(*area.GetComponent<engine::Image>()->Color, (engine::Color{0, 0, 1, 1}));
}

}  // namespace
