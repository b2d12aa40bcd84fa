#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/core/Maths.h"

/// A line on the ground, as the straight pieces between its vertices.
struct VertexPath {
  struct Vertex {
    engine::Vector2 At{0, 0};  ///< x and z
    engine::Vector2 Heading{0, 0};
    engine::Vector3 Normal{0, 0, 0};  ///< to its side, turned about the line by the path's normals angle
    std::string Label;
    bool IsAnchor = false;
    bool IsCrossing = false;
  };

  std::vector<Vertex> Vertices;

  bool EndsAt(engine::Vector2 place) const;
  /// Anchors stay. The error is in degrees.
  void DropStraightVertices(float maxAngleError, float minSpacing = 0);
};

/// Cubic curves, one after the other: anchor, control, control, anchor…
struct BezierPath {
  static constexpr std::size_t PointsPerSegment = 3;

  std::vector<engine::Vector2> Points;

  std::size_t NumSegments() const { return Points.size() / PointsPerSegment; }
  /// Its two anchors with the controls between them.
  std::span<const engine::Vector2> GetPointsInSegment(std::size_t segment) const;
  /// Of length 1, at the anchor that is point `index`.
  engine::Vector2 HeadingAtAnchor(std::size_t index) const;
  /// With a vertex about every `spacing` units.
  VertexPath Sample(float spacing) const;
};

/// Two places on the ground that count as one.
bool Coincide(engine::Vector2 a, engine::Vector2 b);
/// Of the angle from one direction to the other.
float SineBetween(engine::Vector2 a, engine::Vector2 b);
inline engine::Vector3 OnGround(engine::Vector2 place) { return {place.x, 0, place.y}; }
