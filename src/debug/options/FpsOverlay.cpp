#include "debug/options/FpsOverlay.h"

#include <fmt/format.h>

FpsOverlay& FpsOverlay::Instance() {
  static engine::Ref<FpsOverlay> instance;
  if (!instance) {
    instance = &engine::Instantiate(engine::Engine::Get().GetResources().Load<FpsOverlay>("templates/debug/Fps"));
    instance->Object().DontDestroyOnLoad();
  }
  return *instance;
}

void FpsOverlay::Update() {
  constexpr float Interval = 0.5f;
  const float frame = engine::Time::UnscaledFrameTime();
  ++_frames;
  _seconds += frame;
  _longest = std::max(_longest, frame);
  if (_seconds < Interval) return;

  const float mean = _seconds / static_cast<float>(_frames);
  std::string text = fmt::format("{:.0f} FPS", 1 / mean);
  if (_showsTimes) text += fmt::format("  {:.1f} ms, at most {:.1f}", mean * 1000, _longest * 1000);
  _text->Value = text;
  _frames = 0;
  _seconds = _longest = 0;
}
