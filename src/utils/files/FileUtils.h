#pragma once
#include <filesystem>
#include <istream>
#include <memory>
#include <optional>
#include <stop_token>
#include <string>
#include <string_view>

#include "engine/tasks/Task.h"

/// To write a file use engine::WriteFile: it leaves the old content or the new, never half of it.
namespace FileUtils {

/// The SHA-1 of the file's content in lower-case hex, none when there is no such file. Throws when it cannot be read.
std::optional<std::string> SHA1Checksum(const std::filesystem::path& file);
/// Of what follows in a stream.
std::string SHA1Checksum(std::istream& stream);

/// The same on a worker thread, for what would hold up a frame. A request to stop fails it with TaskCancelled.
engine::Task<std::optional<std::string>> SHA1ChecksumAsync(std::filesystem::path file,
                                                           std::stop_token cancellation = {});
engine::Task<std::string> SHA1ChecksumAsync(std::shared_ptr<std::istream> stream, std::stop_token cancellation = {});

/// A file of the player's own folder, which stays when the game is updated.
std::filesystem::path GetPersistentPath(std::string_view fileName);

}  // namespace FileUtils
