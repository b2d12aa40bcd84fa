/*
 * Compares an event sent over the bus to ten bound handlers with a loop over ten std::function
 * objects, at most 3 times as slow. Both ways end in the same small method, so the ratio shows the
 * cost of getting there.
 */
#include <functional>

#include "Compare.h"
#include "framework/events/EventAggregator.h"

namespace {

struct OnCargoChanged : IEvent {
  int Amount = 1;
};

class Panel : public engine::Lived {
 public:
  void OnChanged(const OnCargoChanged& event) { Total += event.Amount; }
  long Total = 0;
};

void MeasureEvent(benchmark::State& state) {
  EventAggregator bus;
  Panel panels[10];
  for (Panel& panel : panels) bus.Register(engine::Bind<&Panel::OnChanged>(&panel));
  for (auto _ : state) bus.Trigger(OnCargoChanged{});
  // Uses a total after the loop, so the additions cannot be optimized away.
  benchmark::DoNotOptimize(panels[9].Total);
}

void MeasureFunctions(benchmark::State& state) {
  std::vector<std::function<void(const OnCargoChanged&)>> handlers;
  Panel panels[10];
  for (Panel& panel : panels) {
    handlers.emplace_back([&panel](const OnCargoChanged& event) { panel.OnChanged(event); });
  }
  for (auto _ : state) {
    // Made in every round, as MeasureEvent does, so both sides pay for it.
    const OnCargoChanged event;
    for (const auto& handler : handlers) handler(event);
  }
  benchmark::DoNotOptimize(panels[9].Total);
}

const Comparison events("An event with 10 handlers, against 10 functions", MeasureEvent, MeasureFunctions, 3);

}  // namespace
