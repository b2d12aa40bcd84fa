#pragma once
#include <sys/types.h>

#include <string>
#include <string_view>
#include <vector>

/// A program that runs beside the test, with a process group of its own, as a terminal would start it.
class Program {
 public:
  explicit Program(std::vector<std::string> command);
  /// Kills what is left of the group.
  ~Program();
  Program(const Program&) = delete;
  Program& operator=(const Program&) = delete;

  pid_t Id() const { return _id; }
  /// False when it ends without having said so. Throws when it hangs.
  bool Says(std::string_view text);
  /// Waits until it and all that it started have ended, and gives its exit code, or 128 and the signal that ended it.
  int End();
  /// All that was said so far, errors included.
  const std::string& Output() const { return _output; }

 private:
  bool Read();

  pid_t _id = 0;
  int _code = -1;
  int _pipe = -1;  ///< ends with the last process that may write into it
  std::string _output;
};
