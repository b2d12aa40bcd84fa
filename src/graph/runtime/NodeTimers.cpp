#include "graph/runtime/NodeTimers.h"

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "graph/runtime/NodeBase.h"

namespace Ostrel {

NodeTimers::NodeTimers() {
  engine::Engine::Get().OnStage(engine::FrameStage::Animation, engine::Bind<&NodeTimers::Step>(this));
}

void NodeTimers::Wait(const NodeBase& node, float seconds, std::function<void()> then) {
  if (seconds == 0) return then();
  NodeTimers& timers = engine::Engine::Get().Service<NodeTimers>();
  const double due = engine::Engine::Get().GameTime() + std::max(0.0f, seconds);
  timers._waiting.emplace(std::pair(due, ++timers._count), Timer{&node, std::move(then)});
}

void NodeTimers::Stop(const NodeBase& node) {
  std::erase_if(engine::Engine::Get().Service<NodeTimers>()._waiting,
                [&](const auto& timer) { return timer.second.Node == &node; });
}

void NodeTimers::Step() {
  // The seconds of files and the sum of the frames differ a little.
  const double now = engine::Engine::Get().GameTime() + 1e-4;
  const std::uint64_t last = _count;
  // A callback may stop others that are due, and start new ones: those wait for the next frame.
  for (auto next = _waiting.begin(); next != _waiting.end() && next->first.first <= now;) {
    if (next->first.second > last) {
      ++next;
      continue;
    }
    const Timer timer = std::move(next->second);
    _waiting.erase(next);
    if (timer.Node) engine::Guard([&] { return "Node " + timer.Node->Id(); }, timer.Then);
    next = _waiting.begin();
  }
}

}  // namespace Ostrel
