/*
 * Draws a quad over the whole rectangle and writes the shape of the hole into its vertices, where
 * the material reads it. The same values go into each vertex, so they stay constant across the
 * quad.
 */
#include "ui/tutorial/HoleImages.h"

#include "engine/ui/Canvas.h"

void UICircularHoleImage::Populate(engine::MeshBuilder& mesh) {
  const engine::Rect area = GetRect().LocalRect();
  mesh.AddQuad(area, {0, 0, 1, 1}, engine::Color32(*Color));
  for (engine::Vertex& vertex : mesh.Vertices) {
    vertex.Normal = {vertex.Position.x, vertex.Position.y, *Radius};
    // With area.X -100, area.YMax() 50 and Center (30, -20), the hole is centred on (-70, 30).
    vertex.SecondCoordinates = {area.X + Center->x, area.YMax() + Center->y, 0, 0};
  }
}

void UIRoundedHoleImage::Populate(engine::MeshBuilder& mesh) {
  // Without a target the hole keeps size zero.
  engine::Vector3 center(0);
  engine::Vector2 size(0);
  if (TargetRect) {
    const std::array<engine::Vector3, 4> corners = TargetRect->WorldCorners();
    center =
        Object().GetComponentInParent<engine::Canvas>()->GetTransform().PointToLocal((corners[0] + corners[2]) / 2.f);
    // The size grows on both sides: an InflateSize of 10 turns 100 by 40 into 120 by 60.
    size = TargetRect->Size() + engine::Vector2(2 * *InflateSize);
  }
  mesh.AddQuad(GetRect().LocalRect(), {0, 0, 1, 1}, engine::Color32(*Color));
  for (engine::Vertex& vertex : mesh.Vertices) {
    vertex.Normal = {size.x, size.y, *RoundingRadius};
    vertex.SecondCoordinates = {center.x, center.y, 0, 0};
  }
}
