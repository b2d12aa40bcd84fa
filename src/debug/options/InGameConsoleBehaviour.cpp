#include "debug/options/InGameConsoleBehaviour.h"

#include <fmt/ranges.h>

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
  const std::lock_guard lock(_mutex);
  _lines.push_back(message.substr(0, message.find('\n')));
  if (_lines.size() > MostLines) _lines.pop_front();
}

void InGameConsoleBehaviour::Update() {
  if (!_panel->IsActiveSelf()) return;
  const std::lock_guard lock(_mutex);
  _text->Value = fmt::format("{}", fmt::join(_lines, "\n"));
}
