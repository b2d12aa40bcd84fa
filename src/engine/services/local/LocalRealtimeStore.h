#pragma once
#include <filesystem>
#include <map>

#include "engine/files/KeptObject.h"
#include "engine/services/RealtimeStore.h"

namespace engine {

/// The whole tree in one file, for the players of this machine.
class LocalRealtimeStore : public RealtimeStore {
 public:
  explicit LocalRealtimeStore(const std::filesystem::path& folder);
  ~LocalRealtimeStore() override;

  std::string NewKey() override;
  Task<> Write(std::string path, std::string json) override;
  Task<std::vector<Entry>> Read(Query query) override;
  Listening Listen(Change change, Query query, Delegate<const Notice&> listener) override;

 private:
  struct Listener {
    Change On;
    Query Of;
    Delegate<const Notice&> Callback;
    std::map<std::string, std::string> Known;  ///< what it has been told, by key
  };

  const boost::json::value* At(const std::string& path) const;
  std::vector<Entry> FindValue(const std::string& path) const;
  std::vector<Entry> Find(const Query& query) const;
  /// Tells a listener what has become of its query since the last time.
  Task<> Tell(std::weak_ptr<Listener> told);

  KeptObject _file;
  std::unique_ptr<boost::json::value> _root;
  std::vector<std::weak_ptr<Listener>> _listeners;
  std::int64_t _lastKey;
};

}  // namespace engine
