/*
 * Lays tweens end to end by adding to their delays, then plays them all through one Tween over the
 * whole length. Its step turns progress into a time, and Player works out from that how far each
 * step has come. The callbacks share ownership of the Player, which keeps the steps alive. Start
 * moves the steps and the curve out, so the builder is spent afterwards.
 */
#include "engine/tweens/Sequence.h"

#include "engine/log/Logger.h"

namespace engine {
namespace {

/// Plays the steps at any place in time, also backwards when the ease of the whole swings back.
class Player {
 public:
  explicit Player(std::vector<Tween> steps) {
    for (Tween& step : steps) _steps.push_back({std::move(step)});
  }

  void MoveTo(float time) {
    if (time >= _time) {
      for (Step& step : _steps) Apply(step, time);
    } else {
      // Going back, the earlier step writes last, so where two steps move the same thing the
      // earlier one decides its value.
      for (auto step = _steps.rbegin(); step != _steps.rend(); ++step) Apply(*step, time);
    }
    _time = time;
  }

  // Completes steps that the curve never brought to their end. Self still counts as running here,
  // because the list marks a tween ended only after its completion.
  void Complete() {
    for (Step& step : _steps) CompleteOne(step);
  }

  TweenHandle Self;  ///< a step may kill it: then no other runs

 private:
  struct Step {
    Tween Work;
    float Progress = 0;
    bool IsComplete = false;
  };

  void Apply(Step& step, float time) {
    if (!Self.IsRunning()) return;
    const Tween& work = step.Work;
    const float passed = time - work.Delay;
    // With delay 2 and duration 4, time 3 gives 0.25. The test for the end comes first, so a call
    // with duration 0 is not divided by zero once its time has come.
    const float progress = passed >= work.Duration ? 1 : std::max(0.0f, passed / work.Duration);
    // A step not reached yet stays at 0 and is not run, so it doesn't read its starting value too
    // early.
    if (progress != step.Progress && work.Target) {
      step.Progress = progress;
      Guard("Sequence step", [&] { work.StepTo(progress); });
    }
    if (progress == 1) CompleteOne(step);
  }

  void CompleteOne(Step& step) {
    // The flag is set before the callback, so a curve that swings back over the end does not call
    // it twice.
    if (!Self.IsRunning() || std::exchange(step.IsComplete, true) || !step.Work.Target) return;
    if (step.Work.Completed) Guard("Sequence call", step.Work.Completed);
  }

  std::vector<Step> _steps;
  float _time = 0;
};

}  // namespace

Sequence& Sequence::Then(Tween tween) {
  // After Wait(1), a tween with delay 0.5 and duration 2 gets delay 1.5, and the length becomes
  // 3.5.
  tween.Delay += _length;
  _length = tween.Delay + tween.Duration;
  _steps.push_back(std::move(tween));
  return *this;
}

Sequence& Sequence::Wait(float seconds) {
  _length += seconds;
  return *this;
}

Sequence& Sequence::Call(std::function<void()> callback) {
  return Then(Tween(*_target, 0, [](float) {}).OnComplete(std::move(callback)));
}

Sequence& Sequence::SetEase(AnimationCurve curve) {
  _curve = std::move(curve);
  return *this;
}

TweenHandle Sequence::Start() {
  const auto player = std::make_shared<Player>(std::move(_steps));
  Tween whole(*_target, _length, [player, length = _length](float progress) { player->MoveTo(progress * length); });
  // Replaces the default ease, which would bend the time of all steps; an empty curve on the next
  // line leaves this in place.
  whole.SetEase(EaseType::LINEAR).OnComplete([player] { player->Complete(); });
  whole.SetEase(std::move(_curve));
  // Self may be set this late because Start only queues the tween; until then Apply would do
  // nothing.
  return player->Self = whole.Start();
}

}  // namespace engine
