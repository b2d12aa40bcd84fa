/*
 * Collects log messages through a listener that is registered as long as the object lives. The
 * listener stores type and text under a mutex; the readers filter the entries under the same mutex
 * and return copies, so later messages don't change a result already taken.
 */
#pragma once
#include <gmock/gmock.h>

#include <mutex>
#include <string>
#include <vector>

#include "engine/log/Logger.h"

/// Keeps what is logged while it lives, and the terminal quiet:
///   EXPECT_THAT(log.Messages(), Contains(HasSubstr("Unknown command: ")));
class LogCapture {
 public:
  struct Entry {
    engine::LogType Type;
    std::string Message;
  };

  LogCapture() {
    engine::Logger::SetOutput(false);
    _listener =
        engine::Logger::AddListener([this](const std::string& message, const std::string&, engine::LogType type) {
          const std::lock_guard lock(_mutex);
          _entries.push_back({type, message});
        });
  }
  ~LogCapture() {
    // The listener writes to _entries through this, so it has to go before the members do.
    engine::Logger::RemoveListener(_listener);
    engine::Logger::SetOutput(true);
  }
  // A copy would hold the same listener number and remove the listener of the original.
  LogCapture(const LogCapture&) = delete;
  LogCapture& operator=(const LogCapture&) = delete;

  std::vector<std::string> Messages() const {
    return Select([](engine::LogType) { return true; });
  }
  std::vector<std::string> Warnings() const {
    return Select([](engine::LogType type) { return type == engine::LogType::Warning; });
  }
  /// Errors and exceptions only.
  std::vector<std::string> Faults() const {
    // Whatever is neither Log nor Warning counts, so a type added to LogType later would count as
    // well.
    return Select(
        [](engine::LogType type) { return type != engine::LogType::Log && type != engine::LogType::Warning; });
  }
  void Clear() {
    const std::lock_guard lock(_mutex);
    _entries.clear();
  }

 private:
  std::vector<std::string> Select(bool (*isWanted)(engine::LogType type)) const {
    const std::lock_guard lock(_mutex);
    std::vector<std::string> messages;
    for (const Entry& entry : _entries) {
      if (isWanted(entry.Type)) messages.push_back(entry.Message);
    }
    return messages;
  }

  // Mutable, since the const readers lock it too.
  mutable std::mutex _mutex;
  std::vector<Entry> _entries;
  int _listener;
};
