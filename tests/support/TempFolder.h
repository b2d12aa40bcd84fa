#pragma once
#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/files/Files.h"

/// A new empty folder that goes with the test.
class TempFolder {
 public:
  TempFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "kelmoor-XXXXXX").string();
    if (::mkdtemp(name.data()) == nullptr) throw std::runtime_error("Cannot make a folder for the test");
    _path = name;
  }
  ~TempFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
  }
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::filesystem::path& Path() const { return _path; }
  /// Writes a file below the folder and gives its path.
  std::filesystem::path Write(const std::string& name, std::string_view content) const {
    engine::WriteFile(_path / name, content);
    return _path / name;
  }

 private:
  std::filesystem::path _path;
};
