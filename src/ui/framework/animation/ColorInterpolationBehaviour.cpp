/*
 * Moves a graphic's colour from ColorFrom to ColorTo over time, mixing in HSV and converting back
 * for each frame.
 */
#include "ui/framework/animation/ColorInterpolationBehaviour.h"

#include "utils/colors/ColorExtensions.h"

namespace {

engine::Color FromHSV(engine::Vector3 hsv) {
  // One channel, by its offset on the colour wheel. For hue 0 with full saturation and value,
  // part(5) gives 1 while part(3) and part(1) give 0, which is red.
  const auto part = [&](float start) {
    const float sixths = std::fmod(start + hsv.x * 6, 6.0f);
    return hsv.z * (1 - hsv.y * engine::Clamp01(std::min(sixths, 4 - sixths)));
  };
  // Alpha is fixed at 1, whatever the two colours have.
  return {part(5), part(3), part(1), 1};
}

}  // namespace

void ColorInterpolationBehaviour::OnEnable() {
  if (StartOnEnable) StartTransition();
}

void ColorInterpolationBehaviour::StartTransition() {
  // Ends an earlier transition, so that two of them do not write the same colour.
  StopAllRoutines();
  if (GraphicToColorize && TransitionTime > 1e-5f) StartRoutine(Interpolate());
}

engine::Routine ColorInterpolationBehaviour::Interpolate() {
  const engine::Vector3 from = ColorExtensions::ToHSV(ColorFrom);
  const engine::Vector3 to = ColorExtensions::ToHSV(ColorTo);
  for (float elapsed = 0; elapsed < TransitionTime;) {
    elapsed += engine::Time::FrameTime();
    // Time is added before the colour is set: with 0.25 seconds and frames of 0.1 the shares are
    // 0.4, 0.8 and, clamped, 1. Hue is mixed as a plain number, so 0.9 to 0.1 passes through 0.5.
    GraphicToColorize->Color = FromHSV(glm::mix(from, to, engine::Clamp01(elapsed / TransitionTime)));
    co_await engine::NextFrame();
  }
}
