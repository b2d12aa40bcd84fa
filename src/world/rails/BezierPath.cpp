#include "world/rails/BezierPath.h"

#include <stdexcept>

using engine::Vector2;

namespace {

constexpr float SamePlace = 0.05f;

VertexPath::Vertex VertexOnCurve(std::span<const Vector2> points, float t) {
  const Vector2 middle = glm::mix(points[1], points[2], t);
  const Vector2 before = glm::mix(glm::mix(points[0], points[1], t), middle, t);
  const Vector2 after = glm::mix(middle, glm::mix(points[2], points[3], t), t);
  return {.At = glm::mix(before, after, t), .Heading = glm::normalize(after - before)};
}

}  // namespace

bool Coincide(Vector2 a, Vector2 b) { return glm::distance(a, b) < SamePlace; }

float SineBetween(Vector2 a, Vector2 b) { return (a.x * b.y - a.y * b.x) / (glm::length(a) * glm::length(b)); }

bool VertexPath::EndsAt(Vector2 place) const {
  return Coincide(Vertices.front().At, place) || Coincide(Vertices.back().At, place);
}

void VertexPath::DropStraightVertices(float maxAngleError, float minSpacing) {
  const float leastBend = std::sin(glm::radians(maxAngleError));
  std::vector<Vertex> kept{Vertices.front()};
  for (std::size_t i = 1; i + 1 < Vertices.size(); ++i) {
    const float bend = SineBetween(Vertices[i].At - kept.back().At, Vertices[i + 1].At - Vertices[i].At);
    const bool bends = std::abs(bend) >= leastBend && glm::distance(Vertices[i].At, kept.back().At) >= minSpacing;
    if (bends || Vertices[i].IsAnchor) kept.push_back(Vertices[i]);
  }
  kept.push_back(Vertices.back());
  Vertices = std::move(kept);
}

std::span<const Vector2> BezierPath::GetPointsInSegment(std::size_t segment) const {
  if (segment >= NumSegments()) throw std::out_of_range("The path has no such segment");
  return std::span(Points).subspan(segment * PointsPerSegment, PointsPerSegment + 1);
}

Vector2 BezierPath::HeadingAtAnchor(std::size_t index) const {
  const bool isLast = index + 1 == Points.size();
  return glm::normalize(isLast ? Points[index] - Points[index - 1] : Points[index + 1] - Points[index]);
}

VertexPath BezierPath::Sample(float spacing) const {
  VertexPath line;
  const auto addAnchor = [&](std::size_t index) {
    line.Vertices.push_back({.At = Points[index], .Heading = HeadingAtAnchor(index), .IsAnchor = true});
  };
  addAnchor(0);
  for (std::size_t segment = 0; segment < NumSegments(); ++segment) {
    const std::span<const Vector2> curve = GetPointsInSegment(segment);
    const float steps = std::ceil(glm::distance(curve.front(), curve.back()) / spacing);
    for (float step = 1; step < steps; ++step) line.Vertices.push_back(VertexOnCurve(curve, step / steps));
    addAnchor((segment + 1) * PointsPerSegment);
  }
  return line;
}
