#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/tasks/Task.h"

namespace engine {

/// Flat JSON objects by path: "player/17/player_data/profile". Only the game's servers write them.
class DocumentStore : public Lived {
 public:
  struct Document {
    std::string Id;  ///< the last part of its path
    std::string Json;
  };
  /// Ends the listening when it goes.
  using Listening = std::shared_ptr<void>;

  /// None when there is no such document.
  virtual Task<std::optional<Document>> Read(std::string path) = 0;
  /// All documents of a collection: the present ones, then all again after each change.
  [[nodiscard]] virtual Listening Listen(std::string collection, Delegate<const std::vector<Document>&> listener) = 0;
};

}  // namespace engine
