#include "debug/options/InGameConsoleBehaviour.h"

#include <fmt/ranges.h>

#include <sstream>

#include "engine/log/Logger.h"

void InGameConsoleBehaviour::Awake() {
  static engine::Ref<InGameConsoleBehaviour> first;
  if (first) return Object().Destroy();  // the game has started again
  first = this;
  Object().DontDestroyOnLoad();
  _listener = engine::Logger::AddListener(
      [this](const std::string& message, const std::string&, engine::LogType) { Add(message); });
}

void InGameConsoleBehaviour::OnDestroy() {
  if (_listener != 0) engine::Logger::RemoveListener(_listener);
}

void InGameConsoleBehaviour::Add(const std::string& message) {
  constexpr std::size_t MostLines = 24;
  constexpr int MostOfAMessage = 12;
  const std::lock_guard lock(_mutex);
  std::istringstream text(message);
  std::string line;
  for (int count = 0; count < MostOfAMessage && std::getline(text, line); ++count) {
    _lines.push_back(line);
    if (_lines.size() > MostLines) _lines.pop_front();
  }
}

void InGameConsoleBehaviour::Update() {
  if (!_panel->IsActiveSelf()) return;
  const std::lock_guard lock(_mutex);
  _text->Value = fmt::format("{}", fmt::join(_lines, "\n"));
}
