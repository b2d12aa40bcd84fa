/*
 * Reads and writes whole files, each name passing through PathOf before the disk is touched.
 * SaveTxt and LoadBytes do the work, and the JSON methods only convert around them. Failed writes
 * and parse errors are logged, but a bad name throws to the caller, since PathOf is called outside
 * the try blocks that guard reading and writing.
 */
#include "backend/storage/FileStorage.h"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/files/Files.h"
#include "framework/logging/Log.h"
#include "utils/files/FileUtils.h"

std::filesystem::path FileStorage::PathOf(const std::string& fileName) {
  // Normalising comes first so that inner ".." parts are folded before the test: "a/../b" becomes
  // "b" and passes, "a/../../b" becomes "../b" and is refused.
  const std::filesystem::path name = std::filesystem::path(fileName).lexically_normal();
  if (name.empty() || name.is_absolute() || *name.begin() == "..") {
    throw std::invalid_argument("No file name: " + fileName);
  }
  return FileUtils::GetPersistentPath(name.string());
}

bool FileStorage::Lookup(const std::string& fileName) const { return std::filesystem::exists(PathOf(fileName)); }
void FileStorage::Delete(const std::string& fileName) const { std::filesystem::remove(PathOf(fileName)); }

void FileStorage::SaveTxt(const std::string& fileName, std::string_view text) const {
  const std::filesystem::path path = PathOf(fileName);
  try {
    engine::WriteFile(path, text, engine::Readers::ThisUser);
  } catch (const std::system_error& error) {
    Log::Error("Write IOException: " + path.string() + ", " + error.what());
  }
}

std::optional<std::string> FileStorage::LoadBytes(const std::string& fileName) const {
  constexpr int Attempts = 3;
  const std::filesystem::path path = PathOf(fileName);
  // A missing file ends the loop at once, without a wait. A file that cannot be read is tried
  // three times with a sleep after each failure, so at the default of one second the calling
  // thread is held for about three.
  for (int attempt = 0; attempt < Attempts && std::filesystem::exists(path); ++attempt) {
    try {
      return engine::ReadTextFile(path);
    } catch (const std::system_error&) {
      std::this_thread::sleep_for(std::chrono::duration<double>(RetrySeconds));
    }
  }
  return {};
}

bool FileStorage::ReadJson(const std::string& fileName, const reflect::Type& type, void* record) const {
  const std::string text = LoadText(fileName);
  // An empty file counts as a missing one and logs no parse error.
  if (text.empty()) return false;
  try {
    JsonParserPolymorph().DeserializeObject(text, type, record);
    return true;
  } catch (const std::exception& error) {
    Log::Error("Parse error: " + PathOf(fileName).string() + ", " + error.what());
    // The record may be partly filled by now; LoadJson drops it on false.
    return false;
  }
}

void FileStorage::WriteJson(const std::string& fileName, const reflect::Type& type, const void* record) const {
  SaveTxt(fileName, JsonParser().SerializeObject(type, record));
}
