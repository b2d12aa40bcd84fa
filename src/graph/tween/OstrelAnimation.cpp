/*
 * Stores an animation resource through reflection and plays its curves onto a rectangle.
 * CacheStarts must run before the first ApplyFromCurves of a relative movement, as its cache tells
 * later frames how far the target stood from the curves. Both read a curve's role from its
 * property name.
 */
#include "graph/tween/OstrelAnimation.h"

namespace Ostrel {
namespace {

/// The part of a vector that a curve is for, −1 for none.
int PartOf(std::string_view property, std::string_view prefix, int parts) {
  // The name must end in a dot and one letter. "m_AnchoredPosition.y" gives 'y' − 'x' = 1, while
  // ".z" gives 2 and is refused where `parts` is 2.
  if (!property.starts_with(prefix) || property.size() < 2 || property[property.size() - 2] != '.') return -1;
  const int part = property.back() - 'x';
  return part >= 0 && part < parts ? part : -1;
}
int PlaceIn(std::string_view property) { return PartOf(property, "m_AnchoredPosition", 2); }
int AngleIn(std::string_view property) { return PartOf(property, "localEulerAnglesRaw", 3); }

}  // namespace

SerializedValue OstrelAnimation::SerializeToBytes() const {
  SerializedValue stored;
  StorageWriter(stored).Write(reflect::TypeOf<OstrelAnimation>(), this);
  return stored;
}

void OstrelAnimation::DeserializeFromBytes(const SerializedValue& stored) {
  StorageReader(stored).Read(reflect::TypeOf<OstrelAnimation>(), this);
}

AnimationStartsCache AnimationSampler::CacheStarts(const engine::RectTransform& target,
                                                   const OstrelAnimation& animation, bool isReverse, float duration) {
  AnimationStartsCache cache;
  for (const auto& [property, curve] : animation.AnimationCurves()) {
    // A reversed animation begins at its end, so the curve's start is its value at `duration`.
    cache.SetCurveStartCache(property, curve.Evaluate(isReverse ? duration : 0));
    const int place = PlaceIn(property);
    if (place >= 0) cache.SetTargetStartCache(property, target.AnchoredPosition()[place]);
  }
  return cache;
}

void AnimationSampler::ApplyFromCurves(engine::RectTransform& target, const AnimationStartsCache& starts,
                                       const OstrelAnimation& animation, float time, bool isRelative) {
  for (const auto& [property, curve] : animation.AnimationCurves()) {
    float value = curve.Evaluate(time);
    if (isRelative && starts.HasTargetStartCache(property)) {
      // With the target at 100 and a curve that began at 20 and is now at 50, this gives 50 + 100
      // − 20 = 130.
      value += starts.GetTargetStartCache(property) - starts.GetCurveStartCache(property);
    }
    if (const int place = PlaceIn(property); place >= 0) {
      // Each curve holds one part, so the position is read anew and the other part is written back
      // as it was.
      engine::Vector2 position = target.AnchoredPosition();
      position[place] = value;
      target.SetAnchoredPosition(position);
    } else if (const int angle = AngleIn(property); angle >= 0) {
      engine::Vector3 degrees = target.LocalEulerAngles();
      degrees[angle] = value;
      target.SetLocalEulerAngles(degrees);
    }
  }
}

}  // namespace Ostrel
