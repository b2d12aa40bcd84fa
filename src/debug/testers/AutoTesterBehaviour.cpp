/*
 * Replaces the pointer input with random taps and watches for a logged error. SetAutoClickEnabled
 * installs GenerateInput as the handler of the input module on the same object. Meanwhile Update
 * records the visible popups, moves the tap mark to the latest position and decides whether to
 * stop. StopTesting removes the handler and logs the recorded popups, the newest first.
 */
#include "debug/testers/AutoTesterBehaviour.h"

#include <boost/range/adaptor/reversed.hpp>

#include "app/screens/PopupManager.h"
#include "engine/core/Random.h"
#include "engine/frame/Screen.h"
#include "engine/input/Input.h"
#include "ui/framework/input/GameStandaloneInputModule.h"

void AutoTesterBehaviour::Awake() {
  Instance = this;
  _logListener =
      engine::Logger::AddListener([hasSeenError = _hasSeenError](const auto&, const auto&, engine::LogType type) {
        if (type != engine::LogType::Warning && type != engine::LogType::Log) *hasSeenError = true;
      });
}

void AutoTesterBehaviour::OnDestroy() {
  engine::Logger::RemoveListener(_logListener);
  // The handler captures this and must not outlast it; the module may already be gone.
  if (const auto input = GetComponent<GameStandaloneInputModule>()) input->GenerateMouseInputHandler = nullptr;
}

void AutoTesterBehaviour::SetAutoClickEnabled(bool isEnabled) {
  // The error flag is reset along with the switch, so that an earlier error does not end the new
  // run in its first Update.
  _isEnabled = isEnabled;
  *_hasSeenError = false;
  auto& generator = GetComponent<GameStandaloneInputModule>()->GenerateMouseInputHandler;
  generator = nullptr;
  if (isEnabled) generator = [this] { return GenerateInput(); };
  // The mark is made on the first call and from then on only shown or hidden.
  if (!_tapMark) {
    const auto mark = engine::Engine::Get().GetResources().Load<engine::SceneObject>("templates/debug/TapMark");
    _tapMark = &engine::Instantiate(*mark, &Object());
  }
  _tapMark->SetActive(isEnabled);
}

void AutoTesterBehaviour::Update() {
  if (!_isEnabled) return;
  RecordPopups();
  _tapMark->Find("Square")->GetTransform().SetPosition({_pointer.Position, 0});
  if (*_hasSeenError || engine::Input::Get()[engine::Key::F5].WentDown) StopTesting();
}

void AutoTesterBehaviour::RecordPopups() {
  std::string names;
  for (const auto& popup : Context()->PopupManager->GetVisibleInstances()) {
    names += (names.empty() ? "" : ", ") + popup->Class().Type->Name;
  }
  // Only changes are recorded: A, A, B, A is kept as A, B, A. An empty entry means that no popup
  // was visible.
  if (_popupStack.empty() || _popupStack.back() != names) _popupStack.push_back(names);
}

void AutoTesterBehaviour::StopTesting() {
  if (!_isEnabled) return;
  SetAutoClickEnabled(false);
  std::string report = "Latest popups:\n";
  for (const std::string& names : _popupStack | boost::adaptors::reversed) report += names + "\n";
  _popupStack.clear();
  Log::Debug(report, "AutoTesterBehaviour");
}

engine::Vector2 AutoTesterBehaviour::RandomPosition() {
  const int width = engine::Screen::Width();
  // Counts pixels row by row and splits the number into column and row. On a screen 1920 wide,
  // pixel 19230 is x 30, y 10.
  const int pixel = engine::Random::Range(0, width * engine::Screen::Height() / 10) * 10;
  return {pixel % width, pixel / width};
}

engine::PointerButtonState AutoTesterBehaviour::GenerateInput() {
  constexpr float ShareOfLongPresses = 0.3f;
  const bool isRelease = _virtualPressed;
  // A held press is always released by the next call. Otherwise a new press begins, and about
  // three in ten are held: those report down now and up in the next call, the others both at once.
  _virtualPressed = !isRelease && engine::Random::Range(0.0f, 1.0f) < ShareOfLongPresses;

  const engine::Vector2 from = RandomPosition();
  _pointer.Delta = RandomPosition() - 0.5f * from;
  _pointer.Position = RandomPosition();
  _pointer.ScrollDelta = engine::Input::Get().Scroll;
  // The same pointer data serves every call, so what the last tap left in it has to be cleared.
  _pointer.CurrentRaycast = {};
  _pointer.IsUsed = false;
  return {.WentDown = !isRelease, .WentUp = !_virtualPressed, .Data = &_pointer};
}
