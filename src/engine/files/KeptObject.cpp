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

boost::json::value KeptObject::Read() {
  std::error_code missing;
  // A link that leads nowhere is no missing file: what it led to may come back.
  const std::filesystem::file_type there = std::filesystem::symlink_status(_file, missing).type();
  if (there == std::filesystem::file_type::not_found) return boost::json::object();
  try {
    const std::string text = ReadTextFile(_file);
    try {
      return ParseObject(text);
    } catch (const reflect::JsonError& damage) {
      const std::string beside = _file.string() + ".damaged";
      WriteFile(beside, text, Readers::ThisUser);
      Logger::Write(LogType::Error, _file.string() + " is damaged, and a new one begins. It is kept as " + beside +
                                        ": " + damage.what());
    }
  } catch (const std::system_error& failure) {
    _isUnread = true;
    Logger::Write(LogType::Error, std::string(failure.what()) + ". " + _file.string() +
                                      " stays as it is, and what changes is forgotten when the game ends");
  }
  return boost::json::object();
}

void KeptObject::Write(const boost::json::value& object) const {
  if (!_isUnread) WriteFile(_file, reflect::ToIndentedText(object), Readers::ThisUser);
}

}  // namespace engine
