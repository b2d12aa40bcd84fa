/*
 * Evaluates a straight-lined or Bézier curve from its points, and turns shares of its length into
 * parameters. Points and normals are found through Locate, which picks the segment whose points
 * are then blended. For even spacing, GetUtoTmapping searches a table of lengths that GetLengths
 * builds on demand. The setters that change points, type or precision empty that table, so that
 * the next search measures the curve anew.
 */
#include "world/painter/Curve.h"

#include <algorithm>
#include <stdexcept>

#include "engine/scene/Transform.h"

namespace Tarlen {

using engine::Vector3;

void Curve::SetType(CurveType type) {
  _type = type;
  // One anchor, then three points for each segment: 6 points are cut to 4, since 5 % 3 = 2 are
  // left over.
  if (type == CurveType::BEZIER && !points.empty()) points.resize(points.size() - (points.size() - 1) % 3);
  _arcLengthsCache.clear();
}

void Curve::SetLengthPrecision(std::int32_t precision) {
  if (std::exchange(_lengthPrecision, precision) != precision) _arcLengthsCache.clear();
}

void Curve::SetFromFloats(std::span<const float> floats) {
  points.clear();
  for (std::size_t i = 0; i + 2 < floats.size(); i += 3) points.emplace_back(floats[i], floats[i + 1], floats[i + 2]);
  _arcLengthsCache.clear();
}

void Curve::AddPoint(Vector3 point) {
  if (_type == CurveType::BEZIER && !points.empty()) {
    const Vector3 last = points.back();
    const Vector3 side = glm::cross(engine::Normalize(point - last), up);
    // Mirrors the control point before the last anchor, so that the curve passes that anchor
    // without a kink. The first segment has none to mirror and bows to the side: from (0, 0, 0) to
    // (3, 0, 0), with up along y, its control points are (0, 0, 1) and (3, 0, 1).
    points.push_back(points.size() >= 3 ? 2.0f * last - points[points.size() - 2] : last + side);
    points.push_back(point + side);
  }
  points.push_back(point);
  _arcLengthsCache.clear();
}

void Curve::MirrorAllControlPoints(bool latter) {
  if (_type != CurveType::BEZIER) return;
  for (std::size_t anchor = 3; anchor + 3 < points.size(); anchor += 3) {
    points[latter ? anchor - 1 : anchor + 1] = 2.0f * points[anchor] - points[latter ? anchor + 1 : anchor - 1];
  }
  _arcLengthsCache.clear();
}

Curve::Place Curve::Locate(float t) const {
  const std::size_t step = _type == CurveType::BEZIER ? 3 : 1;
  if (points.size() <= step) throw std::logic_error("The curve has too few points");
  const std::size_t count = (points.size() - 1) / step;
  const float along = engine::Clamp01(t) * static_cast<float>(count);
  // Keeps t = 1 at the end of the last segment. Of 7 Bézier points, which make 2 segments, t =
  // 0.75 gives 1.5: half way along segment 1.
  const std::size_t segment = std::min(static_cast<std::size_t>(along), count - 1);
  return {std::span(points).subspan(segment * step, step + 1), along - static_cast<float>(segment)};
}

Vector3 Curve::GetPoint(float t, const engine::Transform* transform) const {
  const auto [p, f] = Locate(t);
  const float g = 1 - f;
  const Vector3 point = _type == CurveType::BEZIER
                            ? g * g * g * p[0] + 3 * g * g * f * p[1] + 3 * g * f * f * p[2] + f * f * f * p[3]
                            : g * p[0] + f * p[1];
  return transform != nullptr ? transform->PointToWorld(point) : point;
}

Vector3 Curve::GetUniformPoint(float u, const engine::Transform* transform) const {
  return GetPoint(GetUtoTmapping(u), transform);
}

Vector3 Curve::GetDerivative(float t) const {
  const auto [p, f] = Locate(t);
  // Taken by the fraction of the segment, not by t. GetNormal needs only its direction.
  if (_type != CurveType::BEZIER) return p[1] - p[0];
  const float g = 1 - f;
  return 3 * g * g * (p[1] - p[0]) + 6 * g * f * (p[2] - p[1]) + 3 * f * f * (p[3] - p[2]);
}

Vector3 Curve::GetNormal(float t) const { return glm::cross(engine::Normalize(GetDerivative(t)), Vector3(0, 1, 0)); }

const std::vector<float>& Curve::GetLengths() const {
  if (!_arcLengthsCache.empty() || _lengthPrecision <= 0) return _arcLengthsCache;
  Vector3 last = GetPoint(0);
  _arcLengthsCache = {0};
  // Adds up straight pieces between samples, so a higher precision comes closer to the true
  // length.
  for (std::int32_t k = 1; k < _lengthPrecision; ++k) {
    const Vector3 point = GetPoint(static_cast<float>(k) / static_cast<float>(_lengthPrecision - 1));
    _arcLengthsCache.push_back(_arcLengthsCache.back() + glm::distance(std::exchange(last, point), point));
  }
  return _arcLengthsCache;
}

float Curve::GetUtoTmapping(float u) const {
  const std::vector<float>& lengths = GetLengths();
  if (lengths.empty()) return 0;
  const float target = engine::Clamp01(u) * lengths.back();
  const auto after = std::ranges::lower_bound(lengths, target);
  if (after == lengths.begin()) return 0;
  // The entry before is below the target, so this never divides by 0. With lengths 0, 1, 4 and u =
  // 0.5 the target is 2, missing is 2/3 and t is (2 - 2/3) / 2 = 2/3.
  const float missing = (*after - target) / (*after - *(after - 1));
  return (static_cast<float>(after - lengths.begin()) - missing) / static_cast<float>(lengths.size() - 1);
}

}  // namespace Tarlen
