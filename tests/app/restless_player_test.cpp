#include <deque>
#include <map>
#include <random>

#include "engine/frame/Screen.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Text.h"
#include "support/TestSeed.h"
#include "support/game/GameTest.h"

namespace {

struct Target {
  std::string Path;
  engine::Vector2 Point;
};

/// "GUI12", "STORY_INN" or a place for a value that nobody filled.
bool IsRaw(const std::string& text) {
  const bool isKey = text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_") == std::string::npos &&
                     (text.starts_with("GUI") || text.find('_') != std::string::npos) && !text.starts_with('_');
  return (isKey && text != "GUILD") || text.find("{0") != std::string::npos || text.find("{1") != std::string::npos;
}

/// Taps whatever can be tapped without waiting for anything, rather what it has not tried yet. Nothing may end in an
/// error, no text may be raw, and the server must agree with every command.
class RestlessPlayerTest : public GameTest, public testing::WithParamInterface<int> {
 protected:
  void TakeTurn(Game& game) {
    const std::vector<Target> targets = Targets();
    if (targets.empty() || Draw(25) == 0) {
      game.Skip(Draw(120));
      game.Drag({640, 400}, {Draw(1280), Draw(720)});
    } else if (Draw(40) == 0) {
      Remember("Escape");
      game.Press(engine::Key::Escape);
    } else {
      const Target& target = Choose(targets);
      Remember(target.Path);
      game.TapAt(target.Point);
    }
    game.Step(Draw(8), 0.15);
  }

  static std::vector<std::string> RawTexts() {
    std::vector<std::string> raw;
    for (const auto& text : engine::Engine::Get().GetScenes().FindComponents<engine::Text>()) {
      const std::string& value = text->Value;
      if (IsRaw(value)) raw.push_back(text->Object().Path() + ": " + value);
    }
    return raw;
  }

  std::deque<std::string> _lastTaps;

 private:
  int Draw(int count) { return static_cast<int>(_random() % static_cast<unsigned>(count)); }

  /// One point of the screen for each thing that a tap reaches now.
  std::vector<Target> Targets() {
    constexpr int Step = 56;
    std::vector<Target> targets;
    std::set<const void*> known;
    const int shift = Draw(Step);
    for (int y = shift; y < engine::Screen::Height(); y += Step) {
      for (int x = shift; x < engine::Screen::Width(); x += Step) {
        const auto hits = engine::EventSystem::Current()->RaycastAll({x, y});
        if (hits.empty()) continue;
        const auto handler = hits.front().Object->GetComponentInParent<engine::IPointerClickHandler>();
        if (handler && known.insert(handler.get()).second) targets.push_back({hits.front().Object->Path(), {x, y}});
      }
    }
    return targets;
  }

  const Target& Choose(const std::vector<Target>& targets) {
    std::vector<double> curiosity;
    for (const Target& target : targets) curiosity.push_back(std::pow(1.0 + _taps[target.Path], -2));
    return targets[std::discrete_distribution<std::size_t>(curiosity.begin(), curiosity.end())(_random)];
  }

  void Remember(const std::string& tap) {
    ++_taps[tap];
    _lastTaps.push_back(tap);
    if (_lastTaps.size() > 6) _lastTaps.pop_front();
  }

  std::mt19937 _random{TestSeed()};
  std::map<std::string, int> _taps;
};

TEST_P(RestlessPlayerTest, BreaksNothing) {
  _eventsFollowTheClock = true;
  Game& game = Play(fmt::format(R"({{"player": {{"PlayerLevel": {}}}}})", GetParam()));
  for (int turn = 0; turn < 300; ++turn) {
    TakeTurn(game);
    ASSERT_THAT(_log.Faults(), testing::IsEmpty()) << "after " << testing::PrintToString(_lastTaps);
    ASSERT_THAT(RawTexts(), testing::IsEmpty()) << "after " << testing::PrintToString(_lastTaps);
  }
  EXPECT_THAT(SentCommands(), testing::Not(testing::IsEmpty()));
}

INSTANTIATE_TEST_SUITE_P(AtLevel, RestlessPlayerTest, testing::Values(1, 6, 15, 40));

}  // namespace
