/*
 * Steps the tweens and then the movers in a map sorted by kind and by a running number that
 * Connect gives out.
 */
#include "engine/animation/Motion.h"

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

Motion& TheMotion() { return Engine::Get().Service<Motion>(); }

}  // namespace

TweenList& Tweens() { return TheMotion().Tweens; }

void Mover::Connect() {
  static std::uint64_t count = 0;
  // A fresh number at each switch-on keeps the places apart and puts a mover behind those of its
  // kind.
  _place.second = ++count;
  TheMotion().Movers.emplace(_place, this);
}

void Mover::Disconnect() { TheMotion().Movers.erase(_place); }

Motion::Motion() { Engine::Get().OnStage(FrameStage::Animation, Bind<&Motion::Step>(this)); }

void Motion::Step() {
  const float seconds = Time::FrameTime();
  Tweens.Step(seconds);
  // Clip events switch movers on and off: go on behind the last place.
  for (auto next = Movers.begin(); next != Movers.end();) {
    // The place is copied because Move may erase this very entry; upper_bound then finds the next
    // one from the key alone.
    const auto place = next->first;
    Mover* mover = next->second;
    Guard([mover] { return mover->Describe(); }, [&] { mover->Move(seconds); });
    next = Movers.upper_bound(place);
  }
}

}  // namespace engine
