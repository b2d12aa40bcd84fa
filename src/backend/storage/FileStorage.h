#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "backend/requests/JsonParser.h"

class IFileStorage {
 public:
  virtual ~IFileStorage() = default;

  /// The record of a JSON file; none when the file is missing or holds something else.
  template <class T>
  std::optional<T> LoadJson(const std::string& fileName) const {
    T record{};
    if (!ReadJson(fileName, reflect::TypeOf<T>(), &record)) return {};
    return record;
  }
  template <class T>
  void SaveJson(const std::string& fileName, const T& record) const {
    WriteJson(fileName, reflect::TypeOf<T>(), &record);
  }

 protected:
  virtual bool ReadJson(const std::string& fileName, const reflect::Type& type, void* record) const = 0;
  virtual void WriteJson(const std::string& fileName, const reflect::Type& type, const void* record) const = 0;
};

/// Whole files in the player's own folder, readable by this user only. Names stay below the folder. What cannot be
/// written or read is logged.
class FileStorage final : public IFileStorage {
 public:
  bool Lookup(const std::string& fileName) const;
  void Delete(const std::string& fileName) const;
  void SaveTxt(const std::string& fileName, std::string_view text) const;
  void SaveBytes(const std::string& fileName, std::string_view bytes) const { SaveTxt(fileName, bytes); }
  std::optional<std::string> LoadBytes(const std::string& fileName) const;
  /// The text of a JSON file, empty when it is missing.
  std::string LoadText(const std::string& fileName) const { return LoadBytes(fileName).value_or(""); }

  /// A record with the name of its type. Only a record of the type that the caller asks for is read back.
  template <class T>
  void SaveBinary(const T& record, const std::string& fileName) const {
    SaveTxt(fileName, reflect::TypeOf<T>().Name + "\n" + JsonParser().SerializeObject(record));
  }
  template <class T>
  std::optional<T> LoadBinary(const std::string& fileName) const {
    const std::string content = LoadText(fileName);
    const std::string tag = reflect::TypeOf<T>().Name + "\n";
    if (!content.starts_with(tag)) return {};
    return JsonParser().DeserializeObject<T>(std::string_view(content).substr(tag.size()));
  }

  double RetrySeconds = 1;  ///< after a failed read

 private:
  bool ReadJson(const std::string& fileName, const reflect::Type& type, void* record) const override;
  void WriteJson(const std::string& fileName, const reflect::Type& type, const void* record) const override;
  static std::filesystem::path PathOf(const std::string& fileName);
};
