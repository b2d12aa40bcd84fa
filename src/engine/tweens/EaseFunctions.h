#pragma once
#include <cstdint>

#include "reflect/Type.h"

namespace engine {

/// How a movement speeds up and slows down. Stored in scenes and graphs by number.
enum class EaseType : std::int32_t {
  LINEAR = 0,
  CUBIC_IN = 1,
  CUBIC_OUT = 2,
  CUBIC_INOUT = 3,
  QUAD_IN = 4,
  QUAD_OUT = 5,
  QUAD_INOUT = 6,
  QUART_IN = 7,
  QUART_OUT = 8,
  QUART_INOUT = 9,
  QUINT_IN = 10,
  QUINT_OUT = 11,
  QUINT_INOUT = 12,
  EXPO_IN = 13,
  EXPO_OUT = 14,
  EXPO_INOUT = 15,
  SINE_IN = 16,
  SINE_OUT = 17,
  SINE_INOUT = 18,
  BACK_IN = 19,
  BACK_OUT = 20,
  BACK_INOUT = 21,
  BOUNCE_IN = 22,
  BOUNCE_OUT = 23,
  BOUNCE_INOUT = 24
};
BOOST_DESCRIBE_ENUM(EaseType, LINEAR, CUBIC_IN, CUBIC_OUT, CUBIC_INOUT, QUAD_IN, QUAD_OUT, QUAD_INOUT, QUART_IN,
                    QUART_OUT, QUART_INOUT, QUINT_IN, QUINT_OUT, QUINT_INOUT, EXPO_IN, EXPO_OUT, EXPO_INOUT, SINE_IN,
                    SINE_OUT, SINE_INOUT, BACK_IN, BACK_OUT, BACK_INOUT, BOUNCE_IN, BOUNCE_OUT, BOUNCE_INOUT)

/// Each curve goes from 0 at time 0 to 1 at the end of the duration; the back and elastic ones overshoot on the way.
/// Nothing is clamped.
struct EaseFunctions {
  static inline float defaultPeriod = 0;
  static inline float defaultAmplitude = 1.70158f;  ///< how far the back curves overshoot in Evaluate

  /// 0, and an error in the log, for a number that is no EaseType.
  static float Evaluate(float time, float duration, EaseType ease);

  static float Linear(float time, float duration);
  static float CubicIn(float time, float duration);
  static float CubicOut(float time, float duration);
  static float CubicInOut(float time, float duration);
  static float QuadIn(float time, float duration);
  static float QuadOut(float time, float duration);
  static float QuadInOut(float time, float duration);
  static float QuartIn(float time, float duration);
  static float QuartOut(float time, float duration);
  static float QuartInOut(float time, float duration);
  static float QuintIn(float time, float duration);
  static float QuintOut(float time, float duration);
  static float QuintInOut(float time, float duration);
  static float ExpoIn(float time, float duration);
  static float ExpoOut(float time, float duration);
  static float ExpoInOut(float time, float duration);
  static float SineIn(float time, float duration);
  static float SineOut(float time, float duration);
  static float SineInOut(float time, float duration);
  static float CircleIn(float time, float duration);
  static float CircleOut(float time, float duration);
  static float CircleInOut(float time, float duration);
  static float BackIn(float time, float duration, float amplitude);
  static float BackOut(float time, float duration, float amplitude);
  static float BackInOut(float time, float duration, float amplitude);
  static float BounceIn(float time, float duration);
  static float BounceOut(float time, float duration);
  static float BounceInOut(float time, float duration);
  /// A period of 0 stands for the usual one.
  static float ElasticIn(float time, float duration, float period, float amplitude);
  static float ElasticOut(float time, float duration, float period, float amplitude);
  static float ElasticInOut(float time, float duration, float period, float amplitude);
};

/// The bounce alone, on a time from 0 to 1.
struct Bounce {
  static float EaseOut(float t);
};

}  // namespace engine
