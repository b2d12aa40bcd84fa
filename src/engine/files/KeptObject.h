#pragma once
#include <filesystem>

#include "reflect/Json.h"

namespace engine {

/// Gives `take` the text of a file that lasts from run to run, unless there is none yet. Where `take` throws, the file
/// is damaged, and is kept beside. Throws when it cannot be read, which may pass: it must not be written over then.
void ReadKept(const std::filesystem::path& file, reflect::FunctionRef<void(const std::string& text)> take);

/// A JSON object that lasts from run to run, in a file that only its user can read.
class KeptObject {
 public:
  explicit KeptObject(std::filesystem::path file) : _file(std::move(file)) {}

  /// An empty object when there is no file yet, and when it is damaged: that one is kept beside. A file that cannot be
  /// read, which may pass, is never written over.
  boost::json::value Read();
  /// Throws with the file's name and the reason.
  void Write(const boost::json::value& object) const;

 private:
  std::filesystem::path _file;
  bool _isUnread = false;
};

}  // namespace engine
