/*
 * Runs tweens by handing engine tweens to one shared list, which OstrelTweenCore steps in the
 * Animation stage of a frame. Start gives the first value itself and then calls Run, which builds
 * the engine tween; a change of delay or ease on the way calls Run again. The clock in
 * OstrelTweenCore lets such a new engine tween take up the time already passed. The completion
 * callback held by the list owns the tween, which keeps it alive without another pointer.
 */
#include "graph/tween/OstrelTween.h"

#include <memory_resource>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace Ostrel {
namespace {

using engine::Color;
using engine::Vector2;
using engine::Vector3;
using engine::Vector4;

Vector4 ToValues(Color color) { return {color.R, color.G, color.B, color.A}; }

void Warn(const char* message) { engine::Logger::Write(engine::LogType::Warning, message); }

}  // namespace

OstrelTween::OstrelTween(OnlyMake, OstrelTweenType kind, engine::Ref<engine::Lived> moved, Values from, Values to,
                         float time)
    : type(kind), _from(from), _to(to), _duration(time), _target(std::move(moved)) {}

OstrelTween::Pointer OstrelTween::Make(OstrelTweenType kind, engine::Ref<engine::Lived> moved, Values from, Values to,
                                       float time) {
  // Those that have ended leave their place to the next ones. It outlives whoever keeps a tween.
  static auto& places = *new std::pmr::unsynchronized_pool_resource;
  // The object and its reference count share one block of the pool. The pool takes no locks, so
  // tweens must be made and released on one thread.
  return std::allocate_shared<OstrelTween>(std::pmr::polymorphic_allocator<OstrelTween>(&places), OnlyMake(), kind,
                                           std::move(moved), from, to, time);
}

OstrelTween::Pointer OstrelTween::To(engine::Ref<engine::Lived> target, float from, float to, float time) {
  return Make(OstrelTweenType::FLOAT, std::move(target), Values(from, 0, 0, 0), Values(to, 0, 0, 0), time);
}

OstrelTween::Pointer OstrelTween::To(engine::Ref<engine::Lived> target, Vector2 from, Vector2 to, float time) {
  return Make(OstrelTweenType::VECTOR2, std::move(target), Values(from, 0, 0), Values(to, 0, 0), time);
}

OstrelTween::Pointer OstrelTween::To(engine::Ref<engine::Lived> target, Vector3 from, Vector3 to, float time) {
  return Make(OstrelTweenType::VECTOR3, std::move(target), Values(from, 0), Values(to, 0), time);
}

OstrelTween::Pointer OstrelTween::To(engine::Ref<engine::Lived> target, Color from, Color to, float time) {
  return Make(OstrelTweenType::COLOR, std::move(target), ToValues(from), ToValues(to), time);
}

// The only lasting pointer is the one that Run puts into the list. With a time of 0 the callback
// runs before this returns.
void OstrelTween::DelayedCall(float time, std::function<void()> callback) {
  To(nullptr, 0, 1, time)->OnComplete(std::move(callback)).Start();
}

// Run starts its work with this service as owner, so killing by that owner reaches these tweens.
void OstrelTween::CleanAll() { OstrelTweenCore::List().KillTweens(engine::Engine::Get().Service<OstrelTweenCore>()); }

OstrelTween& OstrelTween::SetDelay(float seconds) {
  _delay = seconds;
  // The engine tween got its delay when it was built, so a running one has to be replaced; one not
  // yet started just keeps the number.
  if (running()) Run();
  return *this;
}

OstrelTween& OstrelTween::SetEase(EaseType ease) {
  _easeType = ease;
  if (running()) Run();
  return *this;
}

OstrelTween& OstrelTween::SetRelative(bool relative) {
  _relative = relative;
  return *this;
}

OstrelTween& OstrelTween::SetUseSpeed(bool useSpeed) {
  _useSpeed = useSpeed;
  return *this;
}

OstrelTween& OstrelTween::OnComplete(std::function<void()> callback) {
  _completeCallback = std::move(callback);
  return *this;
}

// Turns the speed in `_duration` into seconds. From (0, 0, 0) to (3, 4, 0) at speed 10 the
// distance is 5, which gives 0.5 seconds.
void OstrelTween::ApplySpeed() {
  if (type == OstrelTweenType::COLOR) return Warn("Speed based tweening not implemented for colors.");
  if (_duration == 0) return Warn("Infinite tween with 0 speed.");
  _duration = glm::length(_to - _from) / _duration;
}

OstrelTween& OstrelTween::Start() {
  if (running()) return *this;
  // This has to come before the test for no time: a distance of zero turns into a duration of 0.
  if (_useSpeed) ApplySpeed();
  if (_duration == 0 && _delay == 0) {
    Step(engine::EaseFunctions::Evaluate(1, 1, _easeType));
    Complete();
    return *this;
  }
  // The start value shows at once, even while a delay is still running.
  Step(engine::EaseFunctions::Evaluate(0, 1, _easeType));
  _startedAt = OstrelTweenCore::Now();
  Run();
  return *this;
}

// Replaces the engine tween but leaves `_startedAt` alone, so the movement does not begin again.
void OstrelTween::Run() {
  _handle.Kill();
  OstrelTweenCore& core = engine::Engine::Get().Service<OstrelTweenCore>();
  engine::Tween work(core, _duration, Steps());
  // The time since the start is taken off the delay. A delay of 0.5 leaves 0.3 after 0.2 seconds
  // and −0.3 after 0.8, when 0.3 seconds of the movement have passed. The captured `self` also
  // keeps valid the plain `this` that the step callbacks use.
  work.SetDelay(_delay - static_cast<float>(OstrelTweenCore::Now() - _startedAt))
      .SetEase(_easeType)
      .OnComplete([self = shared_from_this()] {
        self->_handle = {};  // it may start anew
        self->Complete();
      });
  _handle = OstrelTweenCore::List().Start(std::move(work));
}

bool OstrelTween::IsInLastStep() const {
  constexpr double Tolerance = 1e-4;
  // The tolerance takes up rounding between the summed clock and the float times, which could
  // otherwise hide the last step.
  return running() && OstrelTweenCore::Now() - _startedAt > _delay + _duration - Tolerance;
}

void OstrelTween::Step(float eased) const {
  if (_updateInternalCallback) _updateInternalCallback(eased);
  if (_updateCallback) _updateCallback(eased);
}

OstrelTween::Update OstrelTween::Steps() const {
  // Nearly all have one callback, which the list then calls without a detour.
  if (_updateCallback && !_updateInternalCallback) return _updateCallback;
  // What is returned is a copy, so setting a callback on a running tween must hand the list a new
  // one, as OnUpdate does.
  if (_updateInternalCallback && !_updateCallback) return _updateInternalCallback;
  return [this](float eased) { Step(eased); };
}

void OstrelTween::Complete() const {
  if (_completeCallback) _completeCallback();
}

// The handle goes first, so the callbacks already find the tween not running. With `complete` the
// end value and completion come even if it was never started.
void OstrelTween::Kill(bool complete) {
  _handle.Kill();
  if (!complete) return;
  Step(engine::EaseFunctions::Evaluate(1, 1, _easeType));
  Complete();
}

OstrelTweenCore::OstrelTweenCore() {
  engine::Engine::Get().OnStage(engine::FrameStage::Animation, engine::Bind<&OstrelTweenCore::UpdateInternal>(this));
}

engine::TweenList& OstrelTweenCore::List() { return engine::Engine::Get().Service<OstrelTweenCore>()._list; }

double OstrelTweenCore::Now() { return engine::Engine::Get().Service<OstrelTweenCore>()._now; }

void OstrelTweenCore::UpdateInternal() {
  const engine::Engine& engine = engine::Engine::Get();
  const float seconds = useScaledTime ? engine.FrameTime() : engine.UnscaledFrameTime();
  // The clock moves before the list, so callbacks that ask IsInLastStep, or restart through Run,
  // see the time of the current step.
  _now += seconds;
  _list.Step(seconds);
}

}  // namespace Ostrel
