#include "engine/files/KeptObject.h"

#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

boost::json::value ParseObject(std::string_view text) {
  boost::json::value object = reflect::ParseJson(text);
  if (!object.is_object()) throw reflect::JsonError("expected an object");
  return object;
}

}  // namespace

void ReadKept(const std::filesystem::path& file, reflect::FunctionRef<void(const std::string& text)> take) {
  std::error_code missing;
  // A link that leads nowhere is no missing file: what it led to may come back.
  const std::filesystem::file_type there = std::filesystem::symlink_status(file, missing).type();
  if (there == std::filesystem::file_type::not_found) return;
  const std::string text = ReadTextFile(file);
  try {
    take(text);
  } catch (const std::runtime_error& damage) {
    const std::string beside = file.string() + ".damaged";
    WriteFile(beside, text, Readers::ThisUser);
    Logger::Write(LogType::Error,
                  file.string() + " is damaged, and a new one begins. It is kept as " + beside + ": " + damage.what());
  }
}

boost::json::value KeptObject::Read() {
  boost::json::value object = boost::json::object();
  try {
    ReadKept(_file, [&](const std::string& text) { object = ParseObject(text); });
  } catch (const std::system_error& failure) {
    _isUnread = true;
    Logger::Write(LogType::Error, std::string(failure.what()) + ". " + _file.string() +
                                      " stays as it is, and what changes is forgotten when the game ends");
  }
  return object;
}

void KeptObject::Write(const boost::json::value& object) const {
  if (!_isUnread) WriteFile(_file, reflect::ToIndentedText(object), Readers::ThisUser);
}

}  // namespace engine
