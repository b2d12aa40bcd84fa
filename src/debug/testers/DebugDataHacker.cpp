/*
 * Writes the names in Items as string constants into a C++ header, and can hand one object to the
 * input manager as its interaction filter.
 */
#include "debug/testers/DebugDataHacker.h"

#include <fmt/format.h>

#include "app/screens/InputManager.h"
#include "engine/files/Files.h"
#include "utils/files/FileUtils.h"

namespace {

// Puts an underscore before each capital but a leading one, so "MusicHD" becomes MUSIC_H_D. The
// cast is needed because isupper and toupper are undefined for negative char values.
std::string ConstantName(const std::string& item) {
  std::string name;
  for (const char sign : item) {
    const auto letter = static_cast<unsigned char>(sign);
    if (!name.empty() && std::isupper(letter) != 0) name += '_';
    name += static_cast<char>(std::toupper(letter));
  }
  return name;
}

}  // namespace

void DebugDataHacker::Generate() {
  std::string code = "#pragma once\n\nstruct AudioLibrary {\n";
  for (const std::string& item : Items) {
    code += fmt::format("  static constexpr const char* {} = \"{}\";\n", ConstantName(item), item);
  }
  engine::WriteFile(FileUtils::GetPersistentPath("AudioLibrary.h"), code + "};\n");
}

void DebugDataHacker::LockInteractionToObject() { Context()->InputManager->FilterInteraction(InteractionLock); }
