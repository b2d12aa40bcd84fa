#pragma once
#include <cstdint>
#include <map>
#include <string>

/// What "{global.Name}" stands for in a text with named placeholders.
struct GlobalVariableSource {
  std::map<std::string, std::int32_t> GlobalVariables;

  /// Names that it does not know stay as they are.
  std::string Fill(std::string text) const;
};
