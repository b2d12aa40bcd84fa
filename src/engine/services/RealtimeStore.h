#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/tasks/Task.h"

namespace engine {

/// A tree of JSON values that all players share, by path: "rooms/guild_chat/7". It carries the chat.
class RealtimeStore : public Lived {
 public:
  struct Entry {
    std::string Key;
    std::string Json;  ///< "null" when there is nothing
  };
  /// The children of a path in the order of their keys; with a limit, the first or the last of them.
  struct Query {
    std::string Path;
    std::string EndAt;  ///< the greatest key; empty for all
    std::size_t First = 0;
    std::size_t Last = 0;
  };
  enum class Change {
    Value,         ///< of the path itself: its present value, then each new one
    ChildAdded,    ///< the present children of the query, then each new one
    ChildChanged,  ///< each child of the query that gets another value
  };
  struct Notice {
    Entry Changed;
    std::string Error;  ///< why there will be no more notices; mostly empty
  };
  /// Ends the listening when it goes.
  using Listening = std::shared_ptr<void>;

  /// Unique, and greater than every key made before.
  virtual std::string NewKey() = 0;
  virtual Task<> Write(std::string path, std::string json) = 0;
  virtual Task<std::vector<Entry>> Read(Query query) = 0;
  [[nodiscard]] virtual Listening Listen(Change change, Query query, Delegate<const Notice&> listener) = 0;
};

}  // namespace engine
