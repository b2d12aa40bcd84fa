#pragma once
#include <optional>
#include <vector>

#include "reflect/Type.h"

namespace engine {

struct CurveKey {
  float Time = 0;
  float Value = 0;
  /// How steep the curve comes in and goes out, in value per second; straight towards the neighbour when not given.
  std::optional<float> InTangent;
  std::optional<float> OutTangent;
};
BOOST_DESCRIBE_STRUCT(CurveKey, (), (Time, Value, InTangent, OutTangent))

/// A value over time, set in scenes and clips. Before the first key and behind the last one their values hold.
struct AnimationCurve {
  std::vector<CurveKey> Keys;  ///< in the order of their times

  bool IsEmpty() const { return Keys.empty(); }
  /// 0 without keys.
  float Evaluate(float time) const;
};
BOOST_DESCRIBE_STRUCT(AnimationCurve, (), (Keys))

}  // namespace engine
