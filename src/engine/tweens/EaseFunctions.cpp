/*
 * Turns an elapsed time and a duration into eased progress. Most curves first divide the two, so
 * the duration must not be 0; Tween::StepTo passes progress with a duration of 1. The in-out
 * curves count in half durations instead, from 0 to 2, and change formula at 1, where both halves
 * give 0.5. Evaluate picks a curve by its EaseType and hands defaultAmplitude to the back ones.
 * The circle and elastic curves have no EaseType and are called directly.
 */
#include "engine/tweens/EaseFunctions.h"

#include <cmath>
#include <numbers>

#include "engine/log/Logger.h"

namespace engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float Square(float x) { return x * x; }
float Cube(float x) { return x * x * x; }

// A sine that crosses zero at time Shift and repeats after each Period; the elastic curves
// multiply it by a growing or fading power of two.
struct Wave {
  float Period;
  float Amplitude;
  float Shift;
  float At(float time) const { return Amplitude * std::sin((time - Shift) * (2 * Pi) / Period); }
};

// Chooses the shift so that At(0) is -1, which lets the elastic curves meet 0 or 1 where their
// power of two is 1. Amplitude 2 gives asin(0.5), a twelfth of the period, and 2 * sin(-30
// degrees) = -1. Below 1 the sine could not reach -1 and asin would have no result, so the
// amplitude is raised to 1 and the shift is a quarter period.
Wave MakeWave(float period, float usualPeriod, float amplitude) {
  if (period == 0) period = usualPeriod;
  if (amplitude < 1) return {period, 1, period / 4};
  return {period, amplitude, period / (2 * Pi) * std::asin(1 / amplitude)};
}

}  // namespace

float EaseFunctions::Linear(float time, float duration) { return time / duration; }

float EaseFunctions::CubicIn(float time, float duration) { return Cube(time / duration); }
// The shifted time runs from -1 to 0 and its cube keeps the sign, so adding 1 gives 0 to 1;
// halfway it is 1 - 0.125 = 0.875.
float EaseFunctions::CubicOut(float time, float duration) { return Cube(time / duration - 1) + 1; }
float EaseFunctions::CubicInOut(float time, float duration) {
  const float c = time / (duration / 2);
  // At c = 1 the first half gives 1 / 2 and the second (-1 + 2) / 2, so the curve has no jump.
  return c < 1 ? Cube(c) / 2 : (Cube(c - 2) + 2) / 2;
}

float EaseFunctions::QuadIn(float time, float duration) { return Square(time / duration); }
float EaseFunctions::QuadOut(float time, float duration) {
  const float t = time / duration;
  // Equals 1 - (1 - t) squared: halfway it is -0.5 * -1.5 = 0.75.
  return -t * (t - 2);
}
float EaseFunctions::QuadInOut(float time, float duration) {
  const float c = time / (duration / 2);
  // The second half gives -(0 - 1) / 2 = 0.5 at c = 1 and -(-1 - 1) / 2 = 1 at c = 2.
  return c < 1 ? Square(c) / 2 : -((c - 1) * (c - 3) - 1) / 2;
}

float EaseFunctions::QuartIn(float time, float duration) { return Square(Square(time / duration)); }
// An even power loses the sign of the shifted time, so the result is negated here, unlike in
// CubicOut and QuintOut.
float EaseFunctions::QuartOut(float time, float duration) { return -(Square(Square(time / duration - 1)) - 1); }
float EaseFunctions::QuartInOut(float time, float duration) {
  const float c = time / (duration / 2);
  return c < 1 ? Square(Square(c)) / 2 : -(Square(Square(c - 2)) - 2) / 2;
}

float EaseFunctions::QuintIn(float time, float duration) {
  const float t = time / duration;
  return Square(Square(t)) * t;
}
float EaseFunctions::QuintOut(float time, float duration) {
  const float t = time / duration - 1;
  return Square(Square(t)) * t + 1;
}
float EaseFunctions::QuintInOut(float time, float duration) {
  const float c = time / (duration / 2);
  return c < 1 ? Square(Square(c)) * c / 2 : (Square(Square(c - 2)) * (c - 2) + 2) / 2;
}

float EaseFunctions::ExpoIn(float time, float duration) {
  // The power only comes near 0: at time 0 it would be 2 to the -10, about 0.001, so the start is
  // set by hand.
  return time == 0 ? 0 : std::exp2(10 * (time / duration - 1));
}
float EaseFunctions::ExpoOut(float time, float duration) {
  // Likewise the formula would end at about 0.999; the comparison is exact, so only a time equal
  // to the duration gets the full 1.
  return time == duration ? 1 : 1 - std::exp2(-10 * (time / duration));
}
float EaseFunctions::ExpoInOut(float time, float duration) {
  if (time == 0) return 0;
  if (time == duration) return 1;
  const float c = time / (duration / 2);
  return c < 1 ? std::exp2(10 * (c - 1)) / 2 : (2 - std::exp2(-10 * (c - 1))) / 2;
}

float EaseFunctions::SineIn(float time, float duration) { return 1 - std::cos(time / duration * Pi / 2); }
float EaseFunctions::SineOut(float time, float duration) { return std::sin(time / duration * Pi / 2); }
float EaseFunctions::SineInOut(float time, float duration) { return -(std::cos(Pi * time / duration) - 1) / 2; }

// Past the duration the root is of a negative number and the result is NaN, so keep the time
// within the duration.
float EaseFunctions::CircleIn(float time, float duration) { return -(std::sqrt(1 - Square(time / duration)) - 1); }
float EaseFunctions::CircleOut(float time, float duration) { return std::sqrt(1 - Square(time / duration - 1)); }
float EaseFunctions::CircleInOut(float time, float duration) {
  const float c = time / (duration / 2);
  return c < 1 ? -(std::sqrt(1 - Square(c)) - 1) / 2 : (std::sqrt(1 - Square(c - 2)) + 1) / 2;
}

float EaseFunctions::BackIn(float time, float duration, float amplitude) {
  const float t = time / duration;
  // Negative while t is below amplitude / (amplitude + 1), about 0.63 for 1.70158; halfway it is
  // 0.25 * (1.351 - 1.702), about -0.088.
  return Square(t) * ((amplitude + 1) * t - amplitude);
}
float EaseFunctions::BackOut(float time, float duration, float amplitude) {
  const float t = time / duration - 1;
  return Square(t) * ((amplitude + 1) * t + amplitude) + 1;
}
float EaseFunctions::BackInOut(float time, float duration, float amplitude) {
  const float c = time / (duration / 2);
  // Each half is drawn at half height, which would halve the overshoot too. The larger factor
  // makes up for it: with 1.70158 both this curve and BackIn go about 0.1 beyond.
  const float s = amplitude * 1.525f;
  return c < 1 ? Square(c) * ((s + 1) * c - s) / 2 : (Square(c - 2) * ((s + 1) * (c - 2) + s) + 2) / 2;
}

// Four parabolas that meet at height 1, since 7.5625 is 2.75 squared: at t = 1 / 2.75 the first
// gives 1 and the second 0.25 + 0.75. Between the meetings the value dips to 0.75, 0.9375 and
// 0.984375. A change to one constant must keep these joints, or the value jumps.
float Bounce::EaseOut(float t) {
  if (t < 1 / 2.75f) return 7.5625f * Square(t);
  if (t < 2 / 2.75f) return 7.5625f * Square(t - 1.5f / 2.75f) + 0.75f;
  if (t < 2.5f / 2.75f) return 7.5625f * Square(t - 2.25f / 2.75f) + 0.9375f;
  return 7.5625f * Square(t - 2.625f / 2.75f) + 0.984375f;
}
// BounceOut run backwards in time and turned upside down, so its small bounces come first.
float EaseFunctions::BounceIn(float time, float duration) { return 1 - BounceOut(duration - time, duration); }
float EaseFunctions::BounceOut(float time, float duration) { return Bounce::EaseOut(time / duration); }
float EaseFunctions::BounceInOut(float time, float duration) {
  // Each half plays a whole curve at double speed and half height; at the middle BounceOut(0) / 2
  // + 0.5 continues from 0.5.
  if (time < duration / 2) return BounceIn(time * 2, duration) / 2;
  return BounceOut(time * 2 - duration, duration) / 2 + 0.5f;
}

float EaseFunctions::ElasticIn(float time, float duration, float period, float amplitude) {
  // The formula would leave a small remainder here, up to about 0.001 at amplitude 1.
  if (time == 0) return 0;
  const float t = time / duration;
  if (t == 1) return 1;
  // Near the end the power nears 1 and the wave -1, so the negated product arrives at 1.
  return -std::exp2(10 * (t - 1)) * MakeWave(period, duration * 0.3f, amplitude).At((t - 1) * duration);
}
float EaseFunctions::ElasticOut(float time, float duration, float period, float amplitude) {
  if (time == 0) return 0;
  const float t = time / duration;
  if (t == 1) return 1;
  // Starts from 1 * -1 + 1 = 0, then swings around 1 as the power fades.
  return std::exp2(-10 * t) * MakeWave(period, duration * 0.3f, amplitude).At(t * duration) + 1;
}
float EaseFunctions::ElasticInOut(float time, float duration, float period, float amplitude) {
  if (time == 0) return 0;
  const float c = time / (duration / 2);
  if (c == 2) return 1;
  // The wave is centred on the middle, where it is -1: the first half arrives at 1 / 2 and the
  // second leaves from -1 / 2 + 1.
  const float wave = MakeWave(period, duration * 0.45f, amplitude).At((c - 1) * duration);
  return c < 1 ? -std::exp2(10 * (c - 1)) * wave / 2 : std::exp2(-10 * (c - 1)) * wave / 2 + 1;
}

float EaseFunctions::Evaluate(float time, float duration, EaseType ease) {
  // Without a default, compilers can warn when a new EaseType has no case here.
  switch (ease) {
    case EaseType::LINEAR: return Linear(time, duration);
    case EaseType::CUBIC_IN: return CubicIn(time, duration);
    case EaseType::CUBIC_OUT: return CubicOut(time, duration);
    case EaseType::CUBIC_INOUT: return CubicInOut(time, duration);
    case EaseType::QUAD_IN: return QuadIn(time, duration);
    case EaseType::QUAD_OUT: return QuadOut(time, duration);
    case EaseType::QUAD_INOUT: return QuadInOut(time, duration);
    case EaseType::QUART_IN: return QuartIn(time, duration);
    case EaseType::QUART_OUT: return QuartOut(time, duration);
    case EaseType::QUART_INOUT: return QuartInOut(time, duration);
    case EaseType::QUINT_IN: return QuintIn(time, duration);
    case EaseType::QUINT_OUT: return QuintOut(time, duration);
    case EaseType::QUINT_INOUT: return QuintInOut(time, duration);
    case EaseType::EXPO_IN: return ExpoIn(time, duration);
    case EaseType::EXPO_OUT: return ExpoOut(time, duration);
    case EaseType::EXPO_INOUT: return ExpoInOut(time, duration);
    case EaseType::SINE_IN: return SineIn(time, duration);
    case EaseType::SINE_OUT: return SineOut(time, duration);
    case EaseType::SINE_INOUT: return SineInOut(time, duration);
    case EaseType::BACK_IN: return BackIn(time, duration, defaultAmplitude);
    case EaseType::BACK_OUT: return BackOut(time, duration, defaultAmplitude);
    case EaseType::BACK_INOUT: return BackInOut(time, duration, defaultAmplitude);
    case EaseType::BOUNCE_IN: return BounceIn(time, duration);
    case EaseType::BOUNCE_OUT: return BounceOut(time, duration);
    case EaseType::BOUNCE_INOUT: return BounceInOut(time, duration);
  }
  // Reached only by a number outside the enum. A tween with such an ease gets 0 at every step, its
  // last included, and logs each time.
  Logger::Write(LogType::Error, "Unknown easing state!");
  return 0;
}

}  // namespace engine
