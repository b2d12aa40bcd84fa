#pragma once
#include <string>

#include "engine/animation/AnimationCurve.h"
#include "engine/resources/Asset.h"
#include "engine/ui/RectTransform.h"
#include "graph/runtime/Storage.h"
#include "reflect/OrderedMap.h"

namespace Ostrel {

/// A movement of an interface element as a resource. Its curves are named "m_AnchoredPosition.x" and ".y", and
/// "localEulerAnglesRaw.x", ".y" and ".z" in degrees; others are ignored.
class OstrelAnimation : public engine::Asset {
 public:
  using Curves = reflect::OrderedMap<std::string, engine::AnimationCurve>;

  /// In seconds.
  float Duration() const { return _duration; }
  const Curves& AnimationCurves() const { return _animationCurves; }

  SerializedValue SerializeToBytes() const;
  void DeserializeFromBytes(const SerializedValue& stored);

 private:
  float _duration = 0;
  Curves _animationCurves;

  BOOST_DESCRIBE_CLASS(OstrelAnimation, (), (), (), (_duration, _animationCurves))
};

/// Where a target and the curves stood when an animation began.
struct AnimationStartsCache {
  struct Start {
    float Curve = 0;
    std::optional<float> Target;  ///< only of places: angles are never relative
  };
  reflect::OrderedMap<std::string, Start> Starts;
};

struct AnimationSampler {
  static AnimationStartsCache CacheStarts(const engine::RectTransform& target, const OstrelAnimation& animation,
                                          bool isReverse, float duration);
  /// Puts the pose of this time on the target; relative places count from where it stood.
  static void ApplyFromCurves(engine::RectTransform& target, const AnimationStartsCache& starts,
                              const OstrelAnimation& animation, float time, bool isRelative);
};

}  // namespace Ostrel
