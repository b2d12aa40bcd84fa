#include "engine/animation/Motion.h"

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"

namespace engine {

Motion::Motion() { Engine::Get().OnStage(FrameStage::Animation, Bind<&Motion::Step>(this)); }

void Motion::Step() { Tweens.Step(Time::FrameTime()); }

TweenList& Tweens() { return Engine::Get().Service<Motion>().Tweens; }

}  // namespace engine
