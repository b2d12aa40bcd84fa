/*
 * Plays the game at random from a seeded generator. TakeTurn draws a deed by weight, carries it
 * out and lets a little time pass; deeds that need a target get it from Aim, which prefers what
 * has been tapped least. What was done is remembered, so that Story can tell the latest deeds
 * along with the seed. FindWayBack checks that the game can still be brought to a HUD that
 * answers, and WhatHolds names what stands in the way.
 */
#include "RestlessPlayer.h"

#include <fmt/format.h>

#include <set>

#include "app/screens/InputManager.h"
#include "app/screens/PopupManager.h"
#include "app/screens/TutorialManager.h"
#include "engine/frame/Screen.h"
#include "engine/ui/EventSystem.h"
#include "engine/window/WindowNotices.h"
#include "support/TestSeed.h"

namespace {

constexpr const char* TutorialHand = "Overlay/Hand";

/// Down and up within one frame.
void Click(Game& game, engine::Vector2 point) {
  engine::Input& input = engine::Input::Get();
  input.MoveMouse(point);
  input[engine::MouseButton::Left].Press();
  input[engine::MouseButton::Left].Release();
  game.Step();
}

bool IsFree(Game& game) {
  const PresentationContext& context = game.Presentation();
  return !context.PopupManager->IsAnyVisibleInstance() && !context.TutorialManager->IsTutorialActive() &&
         !context.InputManager->IsInteractionFilterActive() && !context.InputManager->IsCinematicPlaying() &&
         game.Shows("Hud/Jobs");
}

bool DoesHudAnswer(Game& game) {
  // This wait is meant to fail: if something covers the HUD within the limit, it was free only for
  // a moment and does not count.
  if (!IsFree(game) || game.StepUntil([&] { return !IsFree(game); }, 15)) return false;
  game.Tap("Hud/Jobs");
  return game.StepUntil([&] { return game.Shows("JobListPopup"); }, 5);
}

}  // namespace

RestlessPlayer::RestlessPlayer(std::string_view name) {
  // Name and test seed together form the seed, so players with different names act differently in
  // one run, while the same pair starts from the same state again.
  std::vector<std::uint32_t> numbers(name.begin(), name.end());
  numbers.push_back(TestSeed());
  std::seed_seq seed(numbers.begin(), numbers.end());
  _random.seed(seed);
}

void RestlessPlayer::TakeTurn(Game& game) {
  using Deed = void (RestlessPlayer::*)(Game&);
  // The weights add up to 189, so a plain tap comes in about 63 of 100 turns and looking away in
  // about one.
  static const std::pair<int, Deed> Habits[] = {
      {120, &RestlessPlayer::Tap},     {14, &RestlessPlayer::TapTwice},
      {12, &RestlessPlayer::PressKey}, {8, &RestlessPlayer::TapTwoThingsAtOnce},
      {10, &RestlessPlayer::Drag},     {4, &RestlessPlayer::TurnWheel},
      {10, &RestlessPlayer::Idle},     {3, &RestlessPlayer::HoldWhileTimePasses},
      {3, &RestlessPlayer::Type},      {3, &RestlessPlayer::Doze},
      {2, &RestlessPlayer::LookAway}};
  std::vector<int> weights;
  // Kept in the order of Habits, because the index drawn from the weights picks the deed.
  for (const auto& habit : Habits) weights.push_back(habit.first);
  (this->*Habits[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(_random)].second)(game);
  game.Step(Draw(6), Draw(4) == 0 ? 0.02 : 0.2);
}

void RestlessPlayer::Tap(Game& game) { game.TapAt(Aim(game, "tap")); }

void RestlessPlayer::TapTwice(Game& game) {
  // Aimed once, so the second tap hits the same point even if the first has changed what is there.
  const engine::Vector2 point = Aim(game, "tap twice");
  Click(game, point);
  game.Step(Draw(3), 0.05);
  Click(game, point);
}

/// There is one pointer, so a key has to be the other hand; or the second tap comes in the very next frame.
void RestlessPlayer::TapTwoThingsAtOnce(Game& game) {
  const engine::Vector2 first = Aim(game, "click");
  if (Draw(2) == 0) {
    // Chosen before the first click, so that the second lands on something that was there before
    // the first took effect.
    const engine::Vector2 second = Aim(game, "and at once");
    Click(game, first);
    return Click(game, second);
  }
  const bool isEscape = Draw(2) == 0;
  Remember(isEscape ? "with Escape" : "with Enter");
  engine::ButtonState& key = engine::Input::Get()[isEscape ? engine::Key::Escape : engine::Key::Enter];
  // Down and up before Click steps the game, so that key and tap arrive in the same frame.
  key.Press();
  key.Release();
  Click(game, first);
}

void RestlessPlayer::HoldWhileTimePasses(Game& game) {
  engine::Input& input = engine::Input::Get();
  input.MoveMouse(Aim(game, "hold"));
  input[engine::MouseButton::Left].Press();
  game.Step();
  // The button stays down while up to ten minutes are skipped and for 8 steps of 0.2 s after that.
  game.Skip(Draw(600));
  game.Step(8, 0.2);
  input[engine::MouseButton::Left].Release();
  game.Step();
}

void RestlessPlayer::Drag(Game& game) {
  const engine::Vector2 from = Draw(2) == 0 ? Anywhere() : Aim(game, "grab");
  const engine::Vector2 to = Anywhere();
  Remember(fmt::format("drag from {},{} to {},{}", from.x, from.y, to.x, to.y));
  game.Drag(from, to, 4);
}

void RestlessPlayer::TurnWheel(Game& game) {
  Remember("wheel");
  engine::Input::Get().MoveMouse(Anywhere());
  // Draws of 0 to 20 become -10 to 10, so the wheel turns either way or not at all.
  engine::Input::Get().Scroll = {0, Draw(21) - 10};
  game.Step();
}

void RestlessPlayer::PressKey(Game& game) {
  using enum engine::Key;
  // Repeated entries serve as weights: Escape and Right have 3 chances in 15 each, Space has one.
  static const std::pair<const char*, engine::Key> Keys[] = {
      {"Escape", Escape}, {"Escape", Escape}, {"Escape", Escape}, {"Enter", Enter}, {"Enter", Enter},
      {"Space", Space},   {"Left", Left},     {"Left", Left},     {"Right", Right}, {"Right", Right},
      {"Right", Right},   {"Up", Up},         {"M", M},           {"A", A},         {"Backspace", Backspace}};
  const auto& [name, key] = Keys[Draw(std::ssize(Keys))];
  Remember(name);
  game.Press(key);
}

void RestlessPlayer::Type(Game& game) {
  // A word, a digit, a number beyond 32 bits, only blanks, markup with quotes and a percent sign,
  // and letters outside ASCII.
  static const char* const Words[] = {"Quay", "7", "-99999999999", "   ", "<b>'\"%s\\", "Žluťoučký 港"};
  engine::Input::Get().Typed = Words[Draw(std::ssize(Words))];
  Remember("type " + engine::Input::Get().Typed);
  game.Step();
}

void RestlessPlayer::Idle(Game& game) {
  const int seconds = Draw(180);
  Remember(fmt::format("idle for {} s", seconds));
  game.Skip(seconds);
  game.Step(4, 0.3);
}

void RestlessPlayer::Doze(Game& game) {
  // The inner draw picks the range, either 24 * 8 = 192 hours, which is eight days, or 12 hours.
  // Adding 1 rules out a doze of no length.
  const int hours = 1 + Draw(Draw(3) == 0 ? 24 * 8 : 12);
  Remember(fmt::format("doze for {} h", hours));
  game.Skip(hours * 3600.0);
  game.Step();
}

void RestlessPlayer::LookAway(Game& game) {
  Remember("look away");
  engine::WindowNotices& window = engine::WindowNotices::Get();
  const bool isPutAway = Draw(2) == 0;
  // The assignment inside the call sets the field first, so a listener that reads HasFocus sees
  // the value it is given. Focus goes before the pause and returns after it, so the window is not
  // paused while it has focus.
  window.FocusChanged.Call(window.HasFocus = false);
  if (isPutAway) window.PauseChanged.Call(window.IsPaused = true);
  game.Step(Draw(3));
  game.Skip(Draw(900));
  if (isPutAway) window.PauseChanged.Call(window.IsPaused = false);
  window.FocusChanged.Call(window.HasFocus = true);
  game.Step();
}

bool RestlessPlayer::FindWayBack(Game& game) {
  Remember("calm down");
  // Start is asked in each round, so a game that is starting again is waited for, and one that
  // cannot load ends the search.
  for (int attempt = 0; attempt < 250 && game.Start(); ++attempt) {
    if (DoesHudAnswer(game)) return true;
    TryWayOut(game, attempt);
    game.Step(4, 0.25);
  }
  return false;
}

std::string RestlessPlayer::WhatHolds(Game& game) {
  // Comes first because the rest needs the context of a loaded game.
  if (GetStartStatus() != StartStatus::Loaded) return "The game does not start\n";
  const PresentationContext& context = game.Presentation();
  std::string holders = "Held by:";
  for (const auto& popup : context.PopupManager->GetVisibleInstances()) {
    // The animator's state and the closing mark tell a popup stuck on its way out from one that is
    // simply open.
    holders +=
        fmt::format(" {} ({}{})", popup->Object().Name, popup->MainAnimator ? popup->MainAnimator->StateName() : "",
                    popup->IsClosing() ? ", closing" : "");
  }
  if (context.TutorialManager->IsTutorialActive()) holders += " a lesson";
  if (context.InputManager->IsInteractionFilterActive()) holders += " a filter";
  if (context.InputManager->IsCinematicPlaying()) holders += " a cinematic";
  return holders + "\n";
}

/// What a lesson points at; else Escape or a button that closes; now and then any other.
void RestlessPlayer::TryWayOut(Game& game, int attempt) {
  // Attempts 0, 8, 16 and so on ignore the hand, in case following it leads nowhere.
  if (game.Shows(TutorialHand) && attempt % 8 != 0) {
    Remember("follow the hand");
    game.TapAt(game.Object(TutorialHand).GetTransform().Position());
  } else if (Draw(3) == 0) {
    Remember("Escape");
    game.Press(engine::Key::Escape);
  } else if (const auto exits = game.FindAll(attempt % 2 == 0 ? "Canvas/Close" : "Canvas/Cancel");
             !exits.empty() && Draw(4) != 0) {
    // Even attempts look for Close, odd ones for Cancel, and the last match is used. A Draw(4) of
    // 0 passes it over for an ordinary tap, so a button that does nothing cannot block the search.
    Remember("leave by " + exits.back()->Path());
    game.Tap(*exits.back());
  } else {
    Tap(game);
  }
}

// Braces evaluate from left to right, so x is drawn before y and a seed keeps its meaning;
// function arguments would not promise that.
engine::Vector2 RestlessPlayer::Anywhere() { return {Draw(engine::Screen::Width()), Draw(engine::Screen::Height())}; }

std::vector<RestlessPlayer::Target> RestlessPlayer::Targets() {
  constexpr int Step = 60;
  std::vector<Target> targets;
  const engine::Ref<engine::EventSystem> events = engine::EventSystem::Current();
  if (!events) return targets;
  std::set<const void*> known;
  // The grid is shifted at random, so that a thing smaller than its mesh is found some other time.
  // With shifts of 25 and 10, the points are x = 25, 85, 145 and y = 10, 70, 130.
  const int shiftX = Draw(Step);
  for (int y = Draw(Step); y < engine::Screen::Height(); y += Step) {
    for (int x = shiftX; x < engine::Screen::Width(); x += Step) {
      const auto hits = events->RaycastAll({x, y});
      if (hits.empty()) continue;
      // A developer's switch makes things fail on purpose.
      if (hits.front().Object->Path().find("/Developer/") != std::string::npos) continue;
      const auto handler = hits.front().Object->GetComponentInParent<engine::IPointerClickHandler>();
      // A handler is listed once however many grid points hit it, so a large button is no likelier
      // to be chosen than a small one.
      if (handler && known.insert(handler.get()).second) targets.push_back({hits.front().Object->Path(), {x, y}});
    }
  }
  return targets;
}

engine::Vector2 RestlessPlayer::Aim(Game& game, const std::string& deed) {
  if (game.Shows(TutorialHand) && Draw(2) == 0) {
    Remember(deed + " under the hand");
    return game.Object(TutorialHand).GetTransform().Position();
  }
  const std::vector<Target> targets = Targets();
  if (targets.empty()) {
    Remember(deed + " anywhere");
    return Anywhere();
  }
  std::vector<double> curiosity;
  // The weight falls with the square of the earlier picks: 1 for none, 1/4 after one, 1/9 after
  // two. Between a new target and one picked once, the new one wins 1 / 1.25 = 80% of the time.
  for (const Target& target : targets) curiosity.push_back(std::pow(1.0 + _taps[target.Path], -2));
  const Target& target = targets[std::discrete_distribution<std::size_t>(curiosity.begin(), curiosity.end())(_random)];
  // Counted whatever the deed, so a hold or a grab makes the target less likely too.
  ++_taps[target.Path];
  Remember(deed + " " + target.Path);
  return target.Point;
}

void RestlessPlayer::Remember(const std::string& deed) { _story.push_back(deed); }

std::string RestlessPlayer::Story() const {
  // The variable only needs to be set, as its value is not looked at; without it the last 14 deeds
  // are told.
  const std::ptrdiff_t length = std::getenv("KELMOOR_WHOLE_STORY") != nullptr ? std::ssize(_story) : 14;
  // The smaller number keeps a short story in bounds: with 5 deeds it starts 5 before the end, not
  // 14.
  const auto first = _story.end() - std::min(length, std::ssize(_story));
  return fmt::format("Seed {}, after:\n  {}", TestSeed(), fmt::join(first, _story.end(), "\n  "));
}
