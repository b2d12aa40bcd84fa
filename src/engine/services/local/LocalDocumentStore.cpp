/*
 * Serves documents from JSON files in a folder tree and tells listeners when one is written.
 * Listen and Write both start Tell, which waits a turn, reads the whole collection from disk and
 * hands it over sorted by id. Listeners are held weakly, so dropping the Listening ends the
 * notices.
 */
#include "engine/services/local/LocalDocumentStore.h"

#include <algorithm>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"

namespace engine {

std::filesystem::path LocalDocumentStore::PlaceOf(const std::string& path) const {
  if (!IsInside(path)) throw std::invalid_argument("No place in the store: \"" + path + "\"");
  return _folder / path;
}

Task<std::optional<DocumentStore::Document>> LocalDocumentStore::Read(std::string path) {
  const Task<> turn = Delay(0);
  co_await turn;
  // PlaceOf comes first because it throws on a path that IsInside refuses, before the same path is
  // joined to the content folder.
  std::filesystem::path file = PlaceOf(path + ".json");
  if (!std::filesystem::exists(file)) file = Engine::Get().Options().ContentFolder / "documents" / (path + ".json");
  std::optional<Document> found;
  if (std::filesystem::exists(file)) found = Document{file.stem(), ReadTextFile(file)};
  co_return found;
}

DocumentStore::Listening LocalDocumentStore::Listen(std::string collection,
                                                    Delegate<const std::vector<Document>&> callback) {
  auto listener = std::make_shared<Listener>(Listener{std::move(collection), std::move(callback)});
  _listeners.push_back(listener);
  Tell(listener).Forget();
  return listener;
}

void LocalDocumentStore::Write(const std::string& path, const std::string& json) {
  WriteFile(PlaceOf(path + ".json"), json, Readers::ThisUser);
  // Expired listeners go first, since the loop below uses the result of lock() without a test.
  std::erase_if(_listeners, [](const auto& listener) { return listener.expired(); });
  for (const std::weak_ptr<Listener>& listener : _listeners) {
    // Only the direct folder counts: writing "player/17/profile" tells listeners of "player/17",
    // not of "player".
    if (path.substr(0, path.rfind('/')) == listener.lock()->Collection) Tell(listener).Forget();
  }
}

void LocalDocumentStore::KeepLatest(const std::string& collection, std::size_t count) {
  std::vector<std::filesystem::directory_entry> files;
  std::error_code missing;
  std::ranges::copy(std::filesystem::directory_iterator(PlaceOf(collection), missing), std::back_inserter(files));
  // Newest first, so with five files and a count of 2 the indexes 2 to 4 are removed.
  std::ranges::sort(files, std::greater(), [](const auto& file) { return file.last_write_time(); });
  for (std::size_t i = count; i < files.size(); ++i) std::filesystem::remove(files[i], missing);
}

Task<> LocalDocumentStore::Tell(std::weak_ptr<Listener> told) {
  const Task<> turn = Delay(0);
  co_await turn;
  // Locked only after the wait, so a listening dropped in the meantime gets no call.
  const std::shared_ptr<Listener> listener = told.lock();
  if (listener == nullptr) co_return;
  std::vector<Document> documents;
  std::error_code missing;
  // With the error code, a folder that does not exist gives an empty list instead of an exception.
  for (const auto& entry : std::filesystem::directory_iterator(PlaceOf(listener->Collection), missing)) {
    if (entry.path().extension() == ".json") documents.push_back({entry.path().stem(), ReadTextFile(entry.path())});
  }
  std::sort(documents.begin(), documents.end(),
            [](const Document& left, const Document& right) { return left.Id < right.Id; });
  listener->Callback(documents);
}

}  // namespace engine
