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
/// It lives until its end, whoever keeps it. What it moves may end before: its callbacks look for themselves. Delay and
/// ease may still change on the way.
class OstrelTween : public std::enable_shared_from_this<OstrelTween> {
 public:
  using Pointer = std::shared_ptr<OstrelTween>;

  static Pointer To(engine::Ref<engine::Lived> target, float from, float to, float time);
  static Pointer To(engine::Ref<engine::Lived> target, engine::Vector2 from, engine::Vector2 to, float time);
  static Pointer To(engine::Ref<engine::Lived> target, engine::Vector3 from, engine::Vector3 to, float time);
  static Pointer To(engine::Ref<engine::Lived> target, engine::Color from, engine::Color to, float time);
  static void DelayedCall(float time, std::function<void()> callback);
  /// Ends every running tween of the graphs where it stands; no callback follows.
  static void CleanAll();

  OstrelTween& SetDelay(float seconds);
  OstrelTween& SetEase(EaseType ease);
  /// The values count from zero in place of the start value.
  OstrelTween& SetRelative(bool relative);
  /// The time is a speed: value units per second.
  OstrelTween& SetUseSpeed(bool useSpeed);
  /// Gets every value: a float, a Vector2, a Vector3 or a Color.
  template <class Callback>
  OstrelTween& OnUpdate(Callback callback) {
    _updateCallback = ReadBy(std::move(callback));
    _handle.SetStep(Steps());
    return *this;
  }
  /// The same for the code that makes a tween for others: it comes before theirs.
  template <class Callback>
  OstrelTween& OnInternalUpdate(Callback callback) {
    _updateInternalCallback = ReadBy(std::move(callback));
    _handle.SetStep(Steps());
    return *this;
  }
  OstrelTween& OnComplete(std::function<void()> callback);

  OstrelTween& Start();
  /// Ends it where it stands, or with its end value and completion.
  void Kill(bool complete = false);

  bool running() const { return _handle.IsRunning(); }
  /// For its own callbacks: nothing comes after this step but its completion.
  bool IsInLastStep() const;
  void Complete() const;
  bool relative() const { return _relative; }
  const engine::Ref<engine::Lived>& target() const { return _target; }
  const OstrelTweenType type;

  template <class T>
  static T EaseValue(T from, T to, float delta, EaseType ease) {
    return from + (to - from) * engine::EaseFunctions::Evaluate(delta, 1, ease);
  }

 private:
  using Values = engine::Vector4;  ///< as many parts as the type has
  struct OnlyMake {};

 public:
  OstrelTween(OnlyMake, OstrelTweenType kind, engine::Ref<engine::Lived> moved, Values from, Values to, float time);

 private:
  using Update = engine::Tween::Steps;

  template <class Callback>
  Update ReadBy(Callback callback) const {
    return [this, callback = std::move(callback)](float eased) mutable {
      if constexpr (std::invocable<Callback&, float>) {
        callback(ValueAt(eased, [](const Values& values) { return values.x; }));
      } else {
        const Values now = ValueAt(eased, [](const Values& values) { return values; });
        if constexpr (std::invocable<Callback&, engine::Vector3>) {
          callback(engine::Vector3(now));
        } else if constexpr (std::invocable<Callback&, engine::Vector2>) {
          callback(engine::Vector2(now));
        } else {
          callback(engine::Color{now.x, now.y, now.z, now.w});
        }
      }
    };
  }
  template <class Read>
  auto ValueAt(float eased, const Read& read) const {
    const auto start = read(_relative ? Values(0) : _from);
    return start + (read(_to) - start) * eased;
  }

  static Pointer Make(OstrelTweenType kind, engine::Ref<engine::Lived> moved, Values from, Values to, float time);
  void ApplySpeed();
  /// From where it stands.
  void Run();
  void Step(float eased) const;
  Update Steps() const;

  // What every step reads stands side by side.
  Values _from;
  Values _to;
  Update _updateCallback;
  Update _updateInternalCallback;
  bool _relative = false;
  bool _useSpeed = false;
  EaseType _easeType = EaseType::LINEAR;
  float _duration;
  float _delay = 0;
  engine::Ref<engine::Lived> _target;
  std::function<void()> _completeCallback;
  engine::TweenHandle _handle;
  double _startedAt = 0;
};

/// Steps the tweens of the graphs once a frame.
class OstrelTweenCore : public engine::Lived {
 public:
  static constexpr const char* VERSION = "0.1.7";
  static inline bool useScaledTime = true;

  OstrelTweenCore();
  static engine::TweenList& List();
  /// Seconds that its tweens have seen.
  static double Now();

 private:
  void UpdateInternal();
  engine::TweenList _list;
  double _now = 0;
};

}  // namespace Ostrel
