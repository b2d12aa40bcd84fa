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
class AnimationStartsCache {
 public:
  void SetCurveStartCache(const std::string& property, float value) { _cachedCurveStarts[property] = value; }
  float GetCurveStartCache(const std::string& property) const { return _cachedCurveStarts.at(property); }

  // Only of places: angles are never relative.
  void SetTargetStartCache(const std::string& property, float value) { _cachedTargetStarts[property] = value; }
  bool HasTargetStartCache(const std::string& property) const { return _cachedTargetStarts.contains(property); }
  float GetTargetStartCache(const std::string& property) const { return _cachedTargetStarts.at(property); }

 private:
  reflect::OrderedMap<std::string, float> _cachedCurveStarts;
  reflect::OrderedMap<std::string, float> _cachedTargetStarts;
};

struct AnimationSampler {
  static AnimationStartsCache CacheStarts(const engine::RectTransform& target, const OstrelAnimation& animation,
                                          bool isReverse, float duration);
  /// Puts the pose of this time on the target; relative places count from where it stood.
  static void ApplyFromCurves(engine::RectTransform& target, const AnimationStartsCache& starts,
                              const OstrelAnimation& animation, float time, bool isRelative);
};

}  // namespace Ostrel
