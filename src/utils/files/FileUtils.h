#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/tasks/Task.h"

/// To write a file use engine::WriteFile: it leaves the old content or the new, never half of it.
namespace FileUtils {

/// The SHA-1 of the file's content in lower-case hex, none when there is no such file. Throws when it cannot be read.
std::optional<std::string> SHA1Checksum(const std::filesystem::path& file);
/// The same on a worker thread, for a file that would hold up a frame.
engine::Task<std::optional<std::string>> SHA1ChecksumAsync(std::filesystem::path file);

/// A file of the player's own folder, which stays when the game is updated.
std::filesystem::path GetPersistentPath(std::string_view fileName);

}  // namespace FileUtils
