#pragma once
#include <functional>
#include <span>
#include <string>
#include <string_view>

/// What may follow a program's name: "--port 8080".
struct ProgramOption {
  std::string_view Name;
  std::string_view Expected;                       ///< what its value is: "a port up to 65535"
  std::function<bool(const std::string&)> Accept;  ///< takes the value, or says that it is a wrong one; a
                                                   ///< std::system_error tells why a file cannot be used

  /// False when only the help is asked for. Throws std::invalid_argument, which names the option, when a word is not
  /// understood.
  static bool ReadAll(std::span<char* const> words, std::span<const ProgramOption> options);
};
