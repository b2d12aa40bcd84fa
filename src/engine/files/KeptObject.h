#pragma once
#include <filesystem>

#include "reflect/Json.h"

namespace engine {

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
