/*
 * Gathers what keys, mouse and touches do during a frame and answers questions about it. Events
 * pile up in one Input through Press, Release, MoveMouse, MoveTouch and EndTouch; EndFrame, run at
 * the End stage, wipes what belonged to the frame and leaves what is still held. One finger also
 * drives the mouse and its left button. GetAxis and WentDown look their names up in a small table
 * of keys.
 */
#include "engine/input/Input.h"

#include <algorithm>

#include "engine/frame/Engine.h"

namespace engine {
namespace {

// As an axis, the Up keys pull towards 1 and the Down keys towards -1. A plain button has no Down
// keys.
struct NamedKeys {
  std::string_view Name;
  std::vector<Key> Up;
  std::vector<Key> Down;
};

const std::vector<NamedKeys>& TheNamedKeys() {
  static const std::vector<NamedKeys> named{{"Horizontal", {Key::Right, Key::D}, {Key::Left, Key::A}},
                                            {"Vertical", {Key::Up, Key::W}, {Key::Down, Key::S}},
                                            {"Submit", {Key::Enter, Key::Space}, {}},
                                            {"Cancel", {Key::Escape}, {}}};
  return named;
}

const NamedKeys* Find(std::string_view name) {
  for (const NamedKeys& item : TheNamedKeys()) {
    if (item.Name == name) return &item;
  }
  return nullptr;
}

struct InputService {
  InputService() {
    // The callback holds this, so the service must stay at its address for as long as the stage
    // may run.
    Engine::Get().OnStage(FrameStage::End, [this] { State.EndFrame(); });
  }
  Input State;
};

}  // namespace

void ButtonState::Press() {
  // Once set, the flag lasts for the frame: down, up and down again leaves both WentDown and
  // WentUp true. Pressing a held button adds nothing.
  WentDown = WentDown || !IsDown;
  IsDown = true;
}

void ButtonState::Release() {
  // A release without a press before it goes unnoticed.
  WentUp = WentUp || IsDown;
  IsDown = false;
}

Input& Input::Get() { return Engine::Get().Service<InputService>().State; }

void Input::MoveMouse(Vector2 position) {
  // Steps add up until the frame ends: from 10 to 13 and on to 18 makes 8.
  MouseDelta += position - MousePosition;
  MousePosition = position;
}

void Input::MoveTouch(int id, Vector2 position) {
  const auto touch = std::find_if(Touches.begin(), Touches.end(), [id](const Touch& item) { return item.Id == id; });
  if (touch == Touches.end()) {
    // A second finger does not take the mouse over, even when the first one lifts. A touch that
    // ended in this frame is still listed and counts here.
    if (Touches.empty()) MouseTouch = id;
    Touches.push_back({id, TouchPhase::Began, position});
  } else {
    touch->Position = position;
    // Began lasts until the frame ends, or a touch that moves at once would hide its start from
    // those who look once a frame.
    if (touch->Phase != TouchPhase::Began) touch->Phase = TouchPhase::Moved;
  }
  if (id != MouseTouch) return;
  // The mouse is moved before its button goes down, so the press happens where the finger is.
  MoveMouse(position);
  (*this)[MouseButton::Left].Press();
}

void Input::EndTouch(int id, bool isCanceled) {
  const auto touch = std::find_if(Touches.begin(), Touches.end(), [id](const Touch& item) { return item.Id == id; });
  if (touch == Touches.end()) return;
  // The touch stays listed until EndFrame, so that its end can be seen.
  touch->Phase = isCanceled ? TouchPhase::Canceled : TouchPhase::Ended;
  if (id != MouseTouch) return;
  MouseTouch = -1;
  (*this)[MouseButton::Left].Release();
}

void Input::EndFrame() {
  // Ended touches must go first, since the next loop marks the remaining ones as Stationary.
  std::erase_if(Touches, [](const Touch& touch) {
    return touch.Phase == TouchPhase::Ended || touch.Phase == TouchPhase::Canceled;
  });
  for (Touch& touch : Touches) touch.Phase = TouchPhase::Stationary;
  // IsDown is kept: a held button stays held in the next frame.
  const auto forget = [](ButtonState& button) { button.WentDown = button.WentUp = false; };
  std::for_each(MouseButtons.begin(), MouseButtons.end(), forget);
  std::for_each(Keys.begin(), Keys.end(), forget);
  MouseDelta = Scroll = {0, 0};
  Typed.clear();
}

float Input::GetAxis(std::string_view name) const {
  if (name == "Mouse X") return MouseDelta.x;
  if (name == "Mouse Y") return MouseDelta.y;
  if (name == "Mouse ScrollWheel") return Scroll.y;
  const NamedKeys* keys = Find(name);
  if (keys == nullptr) return 0;
  const auto isDown = [this](Key key) { return Keys[static_cast<std::size_t>(key)].IsDown; };
  // A side counts once however many of its keys are down: Right and D give 1, and Right with Left
  // gives 0.
  const bool up = std::any_of(keys->Up.begin(), keys->Up.end(), isDown);
  const bool down = std::any_of(keys->Down.begin(), keys->Down.end(), isDown);
  return static_cast<float>(up) - static_cast<float>(down);
}

bool Input::WentDown(std::string_view button) const {
  const NamedKeys* keys = Find(button);
  if (keys == nullptr) return false;
  const auto wentDown = [this](Key key) { return Keys[static_cast<std::size_t>(key)].WentDown; };
  return std::any_of(keys->Up.begin(), keys->Up.end(), wentDown) ||
         std::any_of(keys->Down.begin(), keys->Down.end(), wentDown);
}

}  // namespace engine
