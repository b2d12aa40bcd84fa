#pragma once
#include <span>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/resources/Asset.h"

namespace engine {
class Transform;
}

namespace Tarlen {

enum class CurveType { LINEAR, BEZIER };
BOOST_DESCRIBE_ENUM(CurveType, LINEAR, BEZIER)
/// By even steps of the parameter, or of the length.
enum class CurveDistributionType { LINEAR, UNIFORM };
BOOST_DESCRIBE_ENUM(CurveDistributionType, LINEAR, UNIFORM)

/// A line to place instances along. `t` is its parameter and `u` a share of its length, both from 0 to 1. Evaluating it
/// throws unless it has 2 points, or 4 as a Bézier curve.
class Curve {
 public:
  std::vector<engine::Vector3> points;  ///< of a Bézier curve: anchor, control, control, anchor…
  std::int32_t segments = 100;
  CurveDistributionType distributionType = CurveDistributionType::LINEAR;
  engine::Vector3 up{0, 1, 0};
  bool mirrorControlPoints = true;

  CurveType type() const { return _type; }
  /// Points that make no whole Bézier segment are dropped.
  void SetType(CurveType type);
  std::int32_t lengthPrecision() const { return _lengthPrecision; }
  void SetLengthPrecision(std::int32_t precision);

  /// Three for each point.
  void SetFromFloats(std::span<const float> floats);
  /// A Bézier curve gets the control points that lead to it.
  void AddPoint(engine::Vector3 point);
  /// At the inner anchors: the control point before each follows the `latter` one, or the other way round.
  void MirrorAllControlPoints(bool latter);

  /// With a transform, in the space of the world.
  engine::Vector3 GetPoint(float t, const engine::Transform* transform = nullptr) const;
  engine::Vector3 GetUniformPoint(float u, const engine::Transform* transform = nullptr) const;
  /// Along the ground, to its side.
  engine::Vector3 GetNormal(float t) const;
  engine::Vector3 GetUniformNormal(float u) const { return GetNormal(GetUtoTmapping(u)); }
  /// Its length up to each of `lengthPrecision` even steps of t.
  const std::vector<float>& GetLengths() const;
  float GetUtoTmapping(float u) const;

 private:
  /// Where a parameter lies: the points of its segment, and how far along that.
  struct Place {
    std::span<const engine::Vector3> P;
    float Fraction;
  };

  Place Locate(float t) const;
  engine::Vector3 GetDerivative(float t) const;

  CurveType _type = CurveType::LINEAR;
  std::int32_t _lengthPrecision = 100;
  mutable std::vector<float> _arcLengthsCache;  ///< empty while it is stale

  BOOST_DESCRIBE_CLASS(Curve, (), (points, segments, distributionType, up, mirrorControlPoints), (),
                       (_type, _lengthPrecision))
};

class CurveAsset : public engine::Asset {
 public:
  Curve curve;
  BOOST_DESCRIBE_CLASS(CurveAsset, (), (curve), (), ())
};

}  // namespace Tarlen
