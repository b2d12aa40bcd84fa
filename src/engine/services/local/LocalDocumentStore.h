#pragma once
#include <filesystem>

#include "engine/services/DocumentStore.h"

namespace engine {

/// One file per document, in folders named like the paths. One that nobody has written is read from the game's content.
class LocalDocumentStore : public DocumentStore {
 public:
  explicit LocalDocumentStore(const std::filesystem::path& folder) : _folder(folder / "documents") {}

  Task<std::optional<Document>> Read(std::string path) override;
  Listening Listen(std::string collection, Delegate<const std::vector<Document>&> listener) override;
  /// In the place of the game's servers.
  void Write(const std::string& path, const std::string& json);
  bool Has(const std::string& path) const { return std::filesystem::exists(PlaceOf(path + ".json")); }
  /// Removes all but the documents that were written last.
  void KeepLatest(const std::string& collection, std::size_t count);

 private:
  struct Listener {
    std::string Collection;
    Delegate<const std::vector<Document>&> Callback;
  };

  std::filesystem::path PlaceOf(const std::string& path) const;
  Task<> Tell(std::weak_ptr<Listener> told);

  std::filesystem::path _folder;
  std::vector<std::weak_ptr<Listener>> _listeners;
};

}  // namespace engine
