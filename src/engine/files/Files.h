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

/// Whether a file can be used, as far as that can be said before. These throw a std::system_error with its name and the
/// reason. Only regular files can be read: whoever reads a pipe may wait for ever.
void RequireReadable(const std::filesystem::path& file);
void RequireWritable(const std::filesystem::path& file);
/// For files in this folder, which may still be missing.
void RequireWritableFolder(const std::filesystem::path& folder);

}  // namespace engine
