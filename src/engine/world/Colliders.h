#pragma once
#include <cstdint>
#include <vector>

#include "engine/world/Collider.h"

namespace engine {

/// All active colliders, and who is inside which trigger. Looks once a frame, behind the updates, at what has moved.
class Colliders : public Lived {
 public:
  static Colliders& Get();
  Colliders();

  void Add(Collider& collider);
  void Remove(Collider& collider);

  struct Place {
    engine::Collider* Collider;
    std::uint64_t Version = 0;  ///< of its transform when it was last looked at
    Ball Room;
    bool IsKnown = false;
  };
  const std::vector<Place>& Places() const { return _places; }

 private:
  /// Bare pointers: whoever ends is taken out first, and its memory stays until the Free stage.
  struct Pair {
    Collider* Trigger;
    Collider* Other;
    friend bool operator==(const Pair&, const Pair&) = default;
  };
  struct Change {
    engine::Colliders::Pair Pair;
    bool Enters;
  };
  void Step();
  void Compare(const Place& trigger, const Place& other, std::vector<Change>& changes) const;

  std::vector<Place> _places;
  std::vector<Pair> _inside;
};

}  // namespace engine
