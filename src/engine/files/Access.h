#pragma once
#include <filesystem>

/// Whether files can be used, as far as that can be said before. These throw a std::system_error with the file's name
/// and the reason.
namespace engine {

/// Only regular files: whoever reads a pipe may wait for ever.
void RequireReadable(const std::filesystem::path& file);
void RequireWritable(const std::filesystem::path& file);
/// For files in this folder, which may still be missing.
void RequireWritableFolder(const std::filesystem::path& folder);

}  // namespace engine
