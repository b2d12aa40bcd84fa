/*
 * Receives the engine's log messages, drops those the level does not admit, splits off the tag and
 * hands the parts to the derived sink. Listening starts once the sink is ready and must end before
 * its members go, as messages may come from other threads.
 */
#include "framework/logging/Writer.h"

#include <stdexcept>

Writer::Writer(LogLevel logLevel) : Level(logLevel) {}
Writer::~Writer() { Dispose(); }

void Writer::Listen() {
  _listener =
      engine::Logger::AddListener([this](const std::string& condition, const std::string& stacktrace,
                                         engine::LogType type) { OnLogMessageReceived(condition, stacktrace, type); });
}

void Writer::Dispose() {
  if (_listener != 0) engine::Logger::RemoveListener(_listener);
  // Makes a second call harmless: the derived destructor calls Dispose first, then the base one
  // does.
  _listener = 0;
}

bool Writer::IsLogTypeAllowed(engine::LogType type) const {
  // A higher level admits more: Warning (3) lets warnings, errors, asserts and exceptions through,
  // but not plain Log messages, which need Debug (4).
  switch (type) {
    case engine::LogType::Exception:
    case engine::LogType::Assert: return Level >= LogLevel::Fatal;
    case engine::LogType::Error: return Level >= LogLevel::Error;
    case engine::LogType::Warning: return Level >= LogLevel::Warning;
    case engine::LogType::Log: return Level >= LogLevel::Debug;
  }
  return false;
}

void Writer::OnLogMessageReceived(const std::string& condition, const std::string& stacktrace, engine::LogType type) {
  if (!IsLogTypeAllowed(type) || condition.empty() || condition.starts_with("nolog")) return;
  std::string tag;
  std::string description;
  SplitCondition(condition, tag, description);
  WriteLogMessage(tag, description, stacktrace, type);
}

void SplitCondition(const std::string& condition, std::string& tag, std::string& description) {
  tag.clear();
  description = condition;
  if (!condition.starts_with('[')) return;
  const std::string_view text = condition;
  // Both "[" and "] " separate, and separators in a row count as one.
  const auto skipSeparators = [&](std::size_t at) {
    while (at < text.size() && (text[at] == '[' || text.substr(at, 2) == "] ")) at += text[at] == '[' ? 1 : 2;
    return at;
  };
  const std::size_t tagStart = skipSeparators(0);
  // For "[Net] lost" the tag runs from 1 to 4 and the rest starts at 6, giving "Net" and "lost".
  const std::size_t tagEnd = std::min(text.find('[', tagStart), text.find("] ", tagStart));
  if (tagStart >= text.size() || tagEnd == std::string_view::npos) return;
  const std::size_t rest = skipSeparators(tagEnd);
  // A tag with nothing behind it, as in "[Net] ", is no tag: the whole text stays the description.
  if (rest >= text.size()) return;
  tag = text.substr(tagStart, tagEnd - tagStart);
  description = condition.substr(rest);
}

FileWriter::FileWriter(LogLevel logLevel, const std::filesystem::path& dataFolder) : Writer(logLevel) {
  const std::filesystem::path file = dataFolder / "log.txt";
  _file.open(file, std::ios::app);
  if (!_file) throw std::runtime_error("Cannot write " + file.string());
  Listen();
}

void FileWriter::WriteLogMessage(const std::string& tag, const std::string& description, const std::string& stacktrace,
                                 engine::LogType) {
  // Keeps records that arrive on several threads from mixing in the file.
  const std::lock_guard lock(_mutex);
  _file << '[' << tag << "] " << description << '\n' << stacktrace << "\n\n" << std::flush;
}
