#pragma once
#include <filesystem>
#include <string>
#include <string_view>

namespace engine {

/// The whole file; throws with the file's name and the reason.
std::string ReadTextFile(const std::filesystem::path& file);

enum class Readers { Everybody, ThisUser };

/// Writes beside the file and renames, so that it is always whole: the old content or the new. Makes missing folders.
/// Throws with the file's name and the reason.
void WriteFile(const std::filesystem::path& file, std::string_view content, Readers readers = Readers::Everybody);

}  // namespace engine
