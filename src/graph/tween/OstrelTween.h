#pragma once
#include <functional>
#include <memory>

#include "engine/core/Maths.h"
#include "engine/tweens/Tween.h"
#include "engine/tweens/TweenList.h"

namespace Ostrel {

using EaseType = engine::EaseType;

enum class OstrelTweenType : std::int32_t { FLOAT = 0, VECTOR2 = 1, VECTOR3 = 2, COLOR = 3 };

/// A movement of one value over time, by the rules of the graphs: it gives its start value at once, and one that takes
/// no time ends inside Start.
///
///   OstrelTween::To(icon, 0, 1, 0.5f)->SetDelay(0.2f).OnUpdate([=](float value) { … }).OnComplete(…).Start();
///
/// It lives until its end, whoever keeps it. What it moves may end before: its callbacks look for themselves.
class OstrelTween : public engine::Lived, public std::enable_shared_from_this<OstrelTween> {
 public:
  using Pointer = std::shared_ptr<OstrelTween>;

  static Pointer To(engine::Ref<engine::Lived> target, float from, float to, float time);
  static Pointer To(engine::Ref<engine::Lived> target, engine::Vector3 from, engine::Vector3 to, float time);
  static Pointer To(engine::Ref<engine::Lived> target, engine::Color from, engine::Color to, float time);
  static void DelayedCall(float time, std::function<void()> callback);

  OstrelTween& SetDelay(float seconds);
  OstrelTween& SetEase(EaseType ease);
  /// The values count from zero in place of the start value.
  OstrelTween& SetRelative(bool relative);
  /// The time is a speed: value units per second.
  OstrelTween& SetUseSpeed(bool useSpeed);
  OstrelTween& OnUpdate(std::function<void(float)> callback);
  OstrelTween& OnUpdate(std::function<void(engine::Vector3)> callback);
  OstrelTween& OnUpdate(std::function<void(engine::Color)> callback);
  OstrelTween& OnComplete(std::function<void()> callback);

  OstrelTween& Start();
  /// Ends it where it stands, or with its end value and completion.
  void Kill(bool complete = false);

  bool running() const { return _handle.IsRunning(); }
  bool relative() const { return _relative; }
  const engine::Ref<engine::Lived>& target() const { return _target; }
  const OstrelTweenType type;

  template <class T>
  static T EaseValue(T from, T to, float delta, EaseType ease) {
    return from + (to - from) * engine::EaseFunctions::Evaluate(delta, 1, ease);
  }

 private:
  using Values = engine::Vector4;  ///< as many parts as the type has

  OstrelTween(OstrelTweenType kind, engine::Ref<engine::Lived> moved, Values from, Values to, float time);
  void ApplySpeed();
  void Step(float eased) const;
  void Complete();

  engine::Ref<engine::Lived> _target;
  Values _from;
  Values _to;
  float _duration;
  float _delay = 0;
  EaseType _easeType = EaseType::LINEAR;
  bool _relative = false;
  bool _useSpeed = false;
  std::function<void(const Values&)> _updateCallback;
  std::function<void()> _completeCallback;
  engine::TweenHandle _handle;
};

/// Steps the tweens of the graphs once a frame.
class OstrelTweenCore : public engine::Lived {
 public:
  static constexpr const char* VERSION = "0.1.7";
  static inline bool useScaledTime = true;

  OstrelTweenCore();
  static engine::TweenList& List();

 private:
  void UpdateInternal();
  engine::TweenList _list;
};

}  // namespace Ostrel
