#pragma once
#include <cstdint>
#include <map>

#include "engine/scene/Component.h"
#include "engine/tweens/TweenList.h"

namespace engine {

/// A component that moves something by itself once a frame, behind the routines and before LateUpdate. Those who
/// override Connect or Disconnect call it.
class Mover : public Component {
 public:
  void Connect() override;
  void Disconnect() override;

 protected:
  friend struct Motion;
  /// In this order they move; within one kind, in the order in which they were switched on.
  enum class Kind { Animator, ClipPlayer, Timeline, Particles };
  explicit Mover(Kind kind) : _place(kind, 0) {}
  virtual void Move(float seconds) = 0;

 private:
  std::pair<Kind, std::uint64_t> _place;
  BOOST_DESCRIBE_CLASS(Mover, (), (), (), ())
};

/// All that moves by itself: tweens first, then the movers.
struct Motion : Lived {
  Motion();
  void Step();

  TweenList Tweens;
  std::map<std::pair<Mover::Kind, std::uint64_t>, Mover*> Movers;
};

}  // namespace engine
