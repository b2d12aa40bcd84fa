#pragma once
#include <cstdint>
#include <functional>
#include <map>

#include "engine/core/Ref.h"

namespace Ostrel {

class NodeBase;

/// What nodes wait for, in game time. Callbacks of one frame come in the order of their times, however long the frame
/// was, and end with their node.
class NodeTimers : public engine::Lived {
 public:
  NodeTimers();

  /// At once when there is nothing to wait for; with a negative time in the next frame.
  static void Wait(const NodeBase& node, float seconds, std::function<void()> then);
  /// The node's callbacks never come.
  static void Stop(const NodeBase& node);

 private:
  struct Timer {
    engine::Ref<const NodeBase> Node;
    std::function<void()> Then;
  };
  void Step();

  std::map<std::pair<double, std::uint64_t>, Timer> _waiting;  ///< by time, then in the order they came
  std::uint64_t _count = 0;
};

}  // namespace Ostrel
