/*
 * Shows what a running tween costs beyond its curve: 1,000 tweens of the engine, and 1,000 made
 * through the graphs' interface, each against a plain loop that adds up time and evaluates the
 * same curves. The measures step the list of tweens and not the engine, so no other work of a
 * frame is counted.
 */
#include "Compare.h"
#include "engine/frame/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TweenList.h"
#include "graph/tween/OstrelTween.h"

namespace {

using engine::EaseFunctions;
using engine::EaseType;

constexpr float Frame = 1.0f / 60;
constexpr float Long = 1e6f;  // nothing ends while we measure
constexpr std::size_t Count = 1000;

/// All kinds, 40 of each.
EaseType EaseOf(std::size_t i) { return static_cast<EaseType>(i / 40); }

void MeasureTweens(benchmark::State& state) {
  engine::Engine engine({.Workers = 0});
  engine::TweenList tweens;
  std::vector<float> values(Count);
  for (std::size_t i = 0; i < Count; ++i) {
    // Holds the vector by reference; it has its full size from the start.
    const auto write = [&values, i](float progress) { values[i] = progress; };
    tweens.Start(engine::Tween(engine::SceneObject::New("Coin"), Long, write).SetEase(EaseOf(i)));
  }
  for (auto _ : state) {
    tweens.Step(Frame);
    // Makes the compiler take the written values as read, so it cannot drop the writes.
    benchmark::ClobberMemory();
  }
}

void MeasureGraphTweens(benchmark::State& state) {
  engine::Engine engine({.Workers = 0});
  std::vector<float> values(Count);
  for (std::size_t i = 0; i < Count; ++i) {
    const auto write = [&values, i](float value) { values[i] = value; };
    // Runs from 0 to 1, so the callback gets the same range as the progress in MeasureTweens.
    Ostrel::OstrelTween::To(&engine::SceneObject::New("Coin"), 0, 1, Long)->SetEase(EaseOf(i)).OnUpdate(write).Start();
  }
  engine::TweenList& tweens = Ostrel::OstrelTweenCore::List();
  for (auto _ : state) {
    tweens.Step(Frame);
    benchmark::ClobberMemory();
  }
}

// The yardstick: the least work that gives every value its curve. Indices up to 999 divided by 40
// give the kinds 0 to 24.
void MeasureLoop(benchmark::State& state) {
  std::vector<float> times(Count);
  std::vector<float> values(Count);
  for (auto _ : state) {
    for (std::size_t i = 0; i < Count; ++i) {
      times[i] += Frame;
      values[i] = EaseFunctions::Evaluate(times[i] / Long, 1, EaseOf(i));
    }
    benchmark::ClobberMemory();
  }
}

const Comparison tweens("1,000 running tweens, against a loop over their curves", MeasureTweens, MeasureLoop, 2);
const Comparison graphTweens("1,000 tweens of graphs, against the same loop", MeasureGraphTweens, MeasureLoop, 2);

}  // namespace
