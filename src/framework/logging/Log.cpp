/*
 * Puts the tag before the message, makes a one-line stack text of the caller's place and passes
 * both to the engine's logger.
 */
#include "framework/logging/Log.h"

#include <string>

#include "engine/log/Logger.h"

namespace {

void Write(engine::LogType type, std::string_view message, std::string_view tag, const boost::source_location& caller) {
  std::string text;
  if (!tag.empty()) text.append("[").append(tag).append("] ");
  text += message;
  const std::string_view file = caller.file_name();
  // Cuts the folders off: "src/a/B.cpp" gives "B.cpp". Without a slash, npos + 1 wraps to 0 and
  // the whole name stays.
  const std::string stack = std::string(caller.function_name()) + " (" + std::string(file.substr(file.rfind('/') + 1)) +
                            ":" + std::to_string(caller.line()) + ")";
  engine::Logger::Write(type, text, stack);
}

}  // namespace

void Log::Debug(std::string_view message, std::string_view tag, boost::source_location caller) {
  Write(engine::LogType::Log, message, tag, caller);
}
void Log::Warning(std::string_view message, std::string_view tag, boost::source_location caller) {
  Write(engine::LogType::Warning, message, tag, caller);
}
void Log::Error(std::string_view message, std::string_view tag, boost::source_location caller) {
  Write(engine::LogType::Error, message, tag, caller);
}
