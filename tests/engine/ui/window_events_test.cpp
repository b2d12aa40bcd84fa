/*
 * Feeds mouse, finger, key and text events into SDL's own queue and checks what the interface
 * makes of them after a real Display has read them. The static helpers only push events; nothing
 * reaches the engine until PlayFrames reads and steps until the queue is empty. What a test pushes
 * before that call stands for input that arrived during one slow frame. The tests hold that order
 * and place are kept even then, for clicks, drags, writing, shortcuts and the words of input
 * methods.
 */
#include <SDL.h>

#include "engine/audio/Audio.h"
#include "engine/device/Device.h"
#include "engine/graphics/FramePainter.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextInput.h"
#include "engine/window/Display.h"
#include "support/InterfaceTest.h"

namespace {

using engine::Key;
using testing::ElementsAre;

/// The player's hands as the window tells of them. All that happens between two frames is one line.
class WindowEventsTest : public InterfaceTest {
 protected:
  WindowEventsTest() {
    // Painting is paused before the first frame is played. That first PlayFrames also clears away
    // the events that opening the window has left in the queue.
    _engine.Service<engine::FramePainter>().IsPaused = true;
    PlayFrames();
  }

  static void Point(float x, float y) {
    SDL_Event event{.motion = {.type = SDL_MOUSEMOTION}};
    event.motion.x = static_cast<int>(x);
    // SDL counts y down from the top, the tests count up from the bottom of the 600 high window:
    // 25 becomes 575.
    event.motion.y = 600 - static_cast<int>(y);
    SDL_PushEvent(&event);
  }
  static void Button(SDL_EventType type) {
    // The event carries no position, so a press belongs to the place of the last Point before it.
    SDL_Event event{.button = {.type = type}};
    event.button.button = SDL_BUTTON_LEFT;
    SDL_PushEvent(&event);
  }
  static void Down() { Button(SDL_MOUSEBUTTONDOWN); }
  static void Up() { Button(SDL_MOUSEBUTTONUP); }
  static void Click() {
    Down();
    Up();
  }
  static void Finger(SDL_EventType type, int id, float x, float y) {
    SDL_Event event{.tfinger = {.type = type}};
    event.tfinger.fingerId = id;
    // SDL gives finger positions as fractions of the window, with y downwards: 50, 25 becomes 0.05
    // and about 0.958.
    event.tfinger.x = x / 1000;
    event.tfinger.y = 1 - y / 600;
    SDL_PushEvent(&event);
  }
  // The scancode is the place of the key on the board, the keycode the sign printed there. They
  // are given apart so that tests can play other keyboard layouts.
  static void Strike(SDL_EventType type, SDL_Scancode place, SDL_Keycode sign, bool isRepeat = false) {
    SDL_Event event{.key = {.type = type}};
    event.key.keysym.scancode = place;
    event.key.keysym.sym = sign;
    event.key.repeat = isRepeat ? 1 : 0;
    SDL_PushEvent(&event);
  }
  static void Hold(SDL_Scancode place, int repeats, SDL_Keycode sign = SDLK_UNKNOWN) {
    Strike(SDL_KEYDOWN, place, sign);
    // Repeats come on top of the first press, so Hold(key, 1) acts twice.
    for (int i = 0; i < repeats; ++i) Strike(SDL_KEYDOWN, place, sign, true);
    Strike(SDL_KEYUP, place, sign);
  }
  static void Command(SDL_Scancode place, SDL_Keycode sign) {
    // The modifier field of the events stays empty: that Ctrl is held can be known only from its
    // own press and release.
    Strike(SDL_KEYDOWN, SDL_SCANCODE_LCTRL, SDLK_LCTRL);
    Hold(place, 0, sign);
    Strike(SDL_KEYUP, SDL_SCANCODE_LCTRL, SDLK_LCTRL);
  }
  static void Write(const std::string& text) {
    for (const char letter : text) {
      // Works for the letters a to z alone, whose scancodes follow one another: 'c' is two after
      // SDL_SCANCODE_A. Upper case shows only in the text event.
      const auto place = static_cast<SDL_Scancode>(SDL_SCANCODE_A + std::tolower(letter) - 'a');
      Strike(SDL_KEYDOWN, place, std::tolower(letter));
      SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
      event.text.text[0] = letter;
      SDL_PushEvent(&event);
      Strike(SDL_KEYUP, place, std::tolower(letter));
    }
  }
  /// An input method's word, not typed yet.
  static void Compose(const std::string& word) {
    SDL_Event event{.edit = {.type = SDL_TEXTEDITING}};
    // copy adds no terminator. The last byte is left out so that the zero from the initializer
    // stays.
    word.copy(event.edit.text, sizeof event.edit.text - 1);
    SDL_PushEvent(&event);
  }
  /// Until all that has happened is played; gives their number.
  int PlayFrames() {
    int frames = 0;
    for (bool isLast = false; !isLast; ++frames) {
      _display.ReadEvents();
      // Asked after reading and before the step, so the frame that takes the last events is still
      // played. An empty queue therefore counts as one frame.
      isLast = SDL_PeepEvents(nullptr, 1, SDL_PEEKEVENT, SDL_FIRSTEVENT, SDL_LASTEVENT) <= 0;
      _engine.Step(0.25);
    }
    return frames;
  }

  void AddButton(const std::string& name, SceneObject& parent, float x, float height) {
    Shown<engine::Button>(name, parent, x, 0, 100, height).OnClick.Add([this, name] { _heard.push_back(name); });
  }
  std::vector<std::string> Heard() {
    PlayFrames();
    // Hands the names over and leaves the list empty, so the next call gives only what is new.
    return std::exchange(_heard, {});
  }

  engine::Display _display{{.Width = 1000, .Height = 600, .Hidden = true}};
  std::vector<std::string> _heard;
};

/// Tells how far it is dragged.
class Dragged : public engine::Component, public engine::IDragHandler, public engine::IEndDragHandler {
 public:
  void OnDrag(engine::PointerEventData& pointer) override { Way = pointer.Position.x - pointer.PressPosition.x; }
  // Keeps the last way and resets it, so a second drag without a move would add 0.
  void OnEndDrag(engine::PointerEventData&) override { Ways.push_back(std::exchange(Way, 0)); }
  float Way = 0;
  std::vector<float> Ways;
};

TEST_F(WindowEventsTest, AClickHitsWhatLayUnderItHoweverLongTheFrameTook) {
  AddButton("cancel", _root, 0, 50);
  AddButton("buy", _root, 200, 50);
  PlayFrames();
  Point(50, 25);
  Click();
  // The pointer ends the frame over "buy". The click must still go to "cancel", which lay under it
  // when it was pressed.
  Point(250, 25);
  EXPECT_THAT(Heard(), ElementsAre("cancel"));
  Down();
  Point(240, 20);
  Up();
  Point(600, 300);
  EXPECT_THAT(Heard(), ElementsAre("buy"));
  Point(50, 25);
  Click();
  Point(250, 25);
  Click();
  Click();
  EXPECT_THAT(Heard(), ElementsAre("cancel", "buy", "buy"));
  Finger(SDL_FINGERDOWN, 1, 50, 25);
  Finger(SDL_FINGERUP, 1, 50, 25);
  Finger(SDL_FINGERDOWN, 2, 250, 25);
  Finger(SDL_FINGERMOTION, 2, 251, 25);
  Finger(SDL_FINGERUP, 2, 251, 25);
  EXPECT_THAT(Heard(), ElementsAre("cancel", "buy"));
}

// SDL holds the screen saver off by default once video runs, so the Display has to allow it again.
TEST_F(WindowEventsTest, TheScreenMayGoDark) { EXPECT_TRUE(SDL_IsScreenSaverEnabled()); }

TEST_F(WindowEventsTest, AllSoundIsSilentWhileThePlayerIsElsewhere) {
  // Losing the focus comes first, so that the second round shows the sound coming back.
  for (const bool isHere : {false, true}) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT}};
    event.window.event = isHere ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST;
    SDL_PushEvent(&event);
    PlayFrames();
    EXPECT_EQ(engine::Audio::Get().Mixer.IsMuted, !isHere);
  }
}

TEST_F(WindowEventsTest, ADragEndsWhereItWasLetGo) {
  auto& list = Shown<Dragged>("list", _root, 0, 0, 800, 100);
  AddButton("row", list.Object(), 0, 100);
  PlayFrames();
  Point(20, 20);
  Down();
  for (int x = 20; x <= 90; ++x) Point(static_cast<float>(x), 20);  // it never leaves the row
  Up();
  // Pressed at 90, where the first drag ended, and let go at 50, which gives -40. The later move
  // to 500 must not count for either drag, and "row" hears no click although both ended over it.
  Down();
  Point(50, 20);
  Up();
  Point(500, 20);
  EXPECT_THAT(Heard(), testing::IsEmpty());
  EXPECT_THAT(list.Ways, ElementsAre(70, -40));
}

TEST_F(WindowEventsTest, AFieldIsWrittenAsOnAnyDesktop) {
  engine::TextInput& field = Shown<engine::TextInput>("field", _root, 0, 0, 200, 40);
  const auto text = [&] {
    PlayFrames();
    return *field.Text;
  };
  PlayFrames();
  Point(10, 10);
  Click();
  Write("GUK");
  Hold(SDL_SCANCODE_BACKSPACE, 0);
  Write("LL");
  EXPECT_EQ(text(), "GULL");
  // One press and one repeat go two letters back, so the x lands in the middle: "GUxLL". Six
  // deletes then remove the two letters after it and do nothing more, and two backspaces leave
  // "G".
  Hold(SDL_SCANCODE_LEFT, 1);
  Write("x");
  Hold(SDL_SCANCODE_DELETE, 5);
  Hold(SDL_SCANCODE_BACKSPACE, 1);
  EXPECT_EQ(text(), "G");

  Write("reen");
  Command(SDL_SCANCODE_Q, SDLK_a);  // as on a French keyboard
  Command(SDL_SCANCODE_C, SDLK_c);
  // Drops the selection and leaves the caret at the end, so that pasting adds to the word instead
  // of replacing it.
  Hold(SDL_SCANCODE_RIGHT, 0);
  Command(SDL_SCANCODE_V, 0x43C);  // a Russian one writes no Latin letter there
  EXPECT_EQ(text(), "GreenGreen");
  Command(SDL_SCANCODE_Q, SDLK_a);
  Command(SDL_SCANCODE_X, SDLK_x);
  EXPECT_EQ(text(), "");
  // SDL allocates the text it returns, and SDL_free has to release it.
  const std::unique_ptr<char, decltype(&SDL_free)> copied(SDL_GetClipboardText(), &SDL_free);
  EXPECT_STREQ(copied.get(), "GreenGreen");
  SDL_SetClipboardText("GIFT");
  Command(SDL_SCANCODE_V, SDLK_v);
  EXPECT_EQ(text(), "GIFT");

  // After Enter it still does all of this.
  SDL_SetClipboardText("two\r\nlines\n");
  Hold(SDL_SCANCODE_RETURN, 0);
  Hold(SDL_SCANCODE_BACKSPACE, 0);
  EXPECT_EQ(text(), "GIF");
  Hold(SDL_SCANCODE_RETURN, 0);
  Command(SDL_SCANCODE_V, SDLK_v);
  EXPECT_EQ(text(), "GIFtwo lines");
}

TEST_F(WindowEventsTest, EnterWaitsForTheWordOfAnInputMethod) {
  engine::TextInput& field = Shown<engine::TextInput>("field", _root, 0, 0, 200, 40);
  field.Label = &SceneObject::New("Label", &field.Object()).AddComponent<engine::Text>();
  field.OnSubmitted.Add([this](const std::string& line) { _heard.push_back(line); });
  PlayFrames();
  Point(10, 10);
  Click();
  Compose("ㅎ");
  Compose("한");
  // While a word is being composed, Backspace belongs to the input method: the label keeps the
  // word, and Text is still empty.
  Strike(SDL_KEYDOWN, SDL_SCANCODE_BACKSPACE, SDLK_BACKSPACE);
  PlayFrames();
  EXPECT_EQ(*field.Label->Value, "한");
  EXPECT_EQ(*field.Text, "");
  // Enter submits nothing yet. The line goes out with the text event that delivers the finished
  // word below.
  Hold(SDL_SCANCODE_RETURN, 0);
  EXPECT_THAT(Heard(), testing::IsEmpty());
  SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
  std::string("한").copy(event.text.text, 4);
  SDL_PushEvent(&event);
  EXPECT_THAT(Heard(), ElementsAre("한"));
  EXPECT_EQ(*field.Label->Value, "한");
  Compose("글");
  PlayFrames();
  EXPECT_EQ(*field.Label->Value, "한글") << "also after Enter";
  Point(600, 300);
  Click();
  PlayFrames();
  EXPECT_EQ(*field.Text, "한글") << "a button there may take it";

  // Its window is closed in the middle of the word.
  field.Select();
  Compose("말");
  PlayFrames();
  EXPECT_EQ(*field.Label->Value, "한글말");
  // Closing drops the unfinished word, unlike a click elsewhere, which takes it into the text.
  field.Object().SetActive(false);
  PlayFrames();
  field.Object().SetActive(true);
  field.Select();
  field.SelectAll();
  _engine.Step();
  _engine.Step();
  EXPECT_EQ(*field.Label->Value, "한글");
}

TEST_F(WindowEventsTest, WritingAndHeldKeysKeepPaceWithSlowFrames) {
  engine::TextInput& field = Shown<engine::TextInput>("field", _root, 0, 0, 200, 40);
  PlayFrames();
  Point(10, 10);
  Click();
  // Plays the click first, so the frames counted below are those of the writing alone.
  PlayFrames();
  Write("harbour");
  EXPECT_LE(PlayFrames(), 2);
  // 31 presses for seven letters: the ones on an empty field do nothing, and they must not be
  // spread over a frame each.
  Hold(SDL_SCANCODE_BACKSPACE, 30);
  EXPECT_LE(PlayFrames(), 3);
  EXPECT_EQ(*field.Text, "");
}

TEST_F(WindowEventsTest, WhoWritesHasTheKeyboard) {
  Shown<engine::TextInput>("field", _root, 0, 0, 200, 40);
  PlayFrames();
  engine::Input& input = engine::Input::Get();
  std::string others;
  // Listens as the rest of the game would, by asking for keys in the Update stage.
  _engine.OnStage(engine::FrameStage::Update, [&] {
    for (const auto& [key, name] : {std::pair(Key::M, 'm'), {Key::Escape, 'e'}}) {
      if (input[key].WentDown) others += name;
    }
  });
  Write("m");
  PlayFrames();
  Point(10, 10);
  Click();
  Write("mm");
  // This Escape still belongs to the field and makes it give up the keyboard, so the next one is
  // heard by the others.
  Hold(SDL_SCANCODE_ESCAPE, 0);
  PlayFrames();
  EXPECT_EQ(others, "m");
  Hold(SDL_SCANCODE_ESCAPE, 0);
  PlayFrames();
  EXPECT_EQ(others, "me");
}

}  // namespace
