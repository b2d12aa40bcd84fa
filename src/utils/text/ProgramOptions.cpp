/*
 * Reads a command line as pairs of name and value and hands each value to its option's Accept. The
 * words are handled in order, so options before a wrong one have already been accepted when the
 * exception is thrown.
 */
#include "utils/text/ProgramOptions.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <system_error>

namespace {

bool Accepts(const ProgramOption& option, const std::string& value) {
  try {
    return option.Accept(value);
  } catch (const std::system_error& closed) {  // such as a folder that this user may not enter
    throw std::invalid_argument(fmt::format("{} cannot take \"{}\": {}.", option.Name, value, closed.code().message()));
  }
}

}  // namespace

bool ProgramOption::ReadAll(std::span<char* const> words, std::span<const ProgramOption> options) {
  for (std::size_t i = 0; i < words.size(); i += 2) {
    const std::string_view name = words[i];
    // Looked for only in a name's place: after "--port" it would be taken as the value.
    if (name == "--help") return false;
    const auto option = std::ranges::find(options, name, &ProgramOption::Name);
    if (option == options.end()) throw std::invalid_argument(fmt::format("There is no option \"{}\".", name));
    // A last word without a partner gets an empty value, and so the same message as a value that
    // is empty.
    const std::string value = i + 1 < words.size() ? words[i + 1] : "";
    if (value.empty()) throw std::invalid_argument(fmt::format("{} needs {}.", name, option->Expected));
    if (!Accepts(*option, value))
      throw std::invalid_argument(fmt::format("{} needs {}, not \"{}\".", name, option->Expected, value));
  }
  return true;
}
