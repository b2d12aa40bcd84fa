/*
 * Turns a sprite, or a plain area without one, into triangles, and tells layout how much room it
 * asks for. A changed property of Image leads to Refresh, which marks the mesh and, while the
 * image is active, the layout; Populate reads the properties later, when the mesh is made. It
 * takes one of three paths: a quad, cut short for a straight fill; up to nine patches, which
 * AddTiles lays out as quads; or a fan of triangles for a radial fill. Places and texture
 * coordinates are cut by the same fractions, so the picture stays in step with its shape.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/graphics/Material.h"

namespace engine {
namespace {

/// Sprites of 100 pixels a unit show one texel a unit of the canvas.
constexpr float UsualPixelsPerUnit = 100;
/// More than anyone can see; a tiny sprite on a large rectangle would ask for millions.
constexpr float MostTiles = 64;

Rect Part(const Rect& whole, Vector2 from, Vector2 to) {
  return {whole.X + whole.Width * from.x, whole.Y + whole.Height * from.y, whole.Width * (to.x - from.x),
          whole.Height * (to.y - from.y)};
}

Vector2 PointIn(const Rect& whole, Vector2 part) {
  return {whole.X + whole.Width * part.x, whole.Y + whole.Height * part.y};
}

/// How far a ray from inside the unit square goes until it leaves it.
float ToBorder(Vector2 from, Vector2 direction) {
  // Longer than any way through the unit square, whose diagonal is about 1.41, so the first border
  // met replaces it. From the centre straight left, the left border gives (0 - 0.5) / -1 = 0.5.
  float distance = 10;
  for (const Axis axis : {Horizontal, Vertical}) {
    // A direction along an edge has a rounding error on the other axis. From a centre on that very
    // edge it could give distance 0 and fold the triangle up.
    if (std::abs(direction[axis]) < 1e-6f) continue;
    const float border = direction[axis] > 0 ? 1.0f : 0.0f;
    distance = std::min(distance, (border - from[axis]) / direction[axis]);
  }
  return distance;
}

}  // namespace

void Image::Refresh() {
  MarkDirty();
  if (IsActiveAndEnabled()) MarkLayout(GetRect());
}

Ref<Texture> Image::MainTexture() const {
  const Ref<engine::Sprite>& sprite = ShownSprite();
  return sprite ? Ref<Texture>(sprite->Texture.get()) : Ref<Texture>();
}

// In units of the canvas: 64 pixels at 200 pixels a unit give 32. Zero without a sprite, which
// ShownRect takes as having no proportions to keep.
Vector2 Image::NativeSize() const {
  const Ref<engine::Sprite>& sprite = ShownSprite();
  return sprite ? sprite->Size() * (UsualPixelsPerUnit / sprite->PixelsPerUnit) : Vector2(0);
}

void Image::SetNativeSize() {
  if (!ShownSprite()) return;
  // The anchors have to meet first; between anchors that lie apart, the size would still hang on
  // the parent's.
  GetRect().SetAnchors(GetRect().AnchorMin(), GetRect().AnchorMin());
  GetRect().SetSizeDelta(NativeSize());
}

LayoutSize Image::Measure(Axis axis) {
  const Ref<engine::Sprite>& sprite = ShownSprite();
  if (!sprite) return {0, 0};
  if (Kind == ImageType::Simple || Kind == ImageType::Filled) return {0, NativeSize()[axis]};
  // The low border is at the axis, the high one two places on. Stretched or repeated, the middle
  // can be any size, so only the borders ask for room: 10 and 10 at 50 pixels a unit make 40.
  const float borders = sprite->Border[axis] + sprite->Border[axis + 2];
  return {0, borders * UsualPixelsPerUnit / sprite->PixelsPerUnit};
}

Rect Image::ShownRect() const {
  Rect rect = GetRect().LocalRect();
  const Vector2 size = NativeSize();
  if (!PreserveAspect || size.x <= 0 || size.y <= 0) return rect;
  // The tighter side decides. A square sprite of 50 in a rectangle of 200 by 100 gets the scale 2,
  // is shown 100 by 100 and starts 50 from the left.
  const float scale = std::min(rect.Width / size.x, rect.Height / size.y);
  const Vector2 shown = size * scale;
  return {rect.X + (rect.Width - shown.x) / 2, rect.Y + (rect.Height - shown.y) / 2, shown.x, shown.y};
}

void Image::Populate(MeshBuilder& mesh) {
  const Ref<engine::Sprite>& sprite = ShownSprite();
  const Rect coordinates = sprite && sprite->Texture ? sprite->Coordinates() : Rect{0, 0, 1, 1};
  // Without a sprite there are no borders to cut at, so these two kinds fall through to the plain
  // quad.
  if (sprite && (Kind == ImageType::Sliced || Kind == ImageType::Tiled)) return AddPatches(mesh);
  const Rect area = ShownRect();
  if (Kind != ImageType::Filled) return mesh.AddQuad(area, coordinates, *Color);
  const float amount = Clamp01(FillAmount);
  if (amount <= 0) return;
  if (FillMethod != engine::FillMethod::Horizontal && FillMethod != engine::FillMethod::Vertical) {
    return AddRadial(mesh, area, coordinates);
  }
  const Axis axis = FillMethod == engine::FillMethod::Horizontal ? Horizontal : Vertical;
  // The shown part as fractions of the whole. An amount of 0.3 runs from 0 to 0.3 at origin 0, and
  // from 0.7 to 1 at any other.
  Vector2 from(0);
  Vector2 to(1);
  (FillOrigin == 0 ? to : from)[axis] = FillOrigin == 0 ? amount : 1 - amount;
  mesh.AddQuad(Part(area, from, to), Part(coordinates, from, to), *Color);
}

void Image::AddPatches(MeshBuilder& mesh) const {
  const engine::Sprite& sprite = *ShownSprite();
  const Rect area = GetRect().LocalRect();
  const Rect coordinates = sprite.Texture ? sprite.Coordinates() : Rect{0, 0, 1, 1};
  const float scale = UsualPixelsPerUnit / sprite.PixelsPerUnit;
  const Vector2 size(area.Width, area.Height);
  // The four edges of the three columns and of the three rows, in the rectangle and in the texture.
  std::array<Vector2, 4> places;
  std::array<Vector2, 4> parts;
  for (const Axis axis : {Horizontal, Vertical}) {
    const float low = sprite.Border[axis];
    const float high = sprite.Border[axis + 2];
    // Borders shrink together when there is no room for both.
    const float shrink = std::min(1.0f, size[axis] / std::max((low + high) * scale, 1e-5f));
    const float texels = std::max(sprite.Size()[axis], 1.0f);
    const float start = axis == Horizontal ? area.X : area.Y;
    // With borders of 20 and 20, scale 1 and a width of 30, shrink is 0.75 and the edges lie at 0,
    // 15, 15 and 30.
    const std::array<float, 4> place{0, low * scale * shrink, size[axis] - high * scale * shrink, size[axis]};
    // The texture is cut at the full borders even when the places shrink, so a corner is shown
    // smaller but whole.
    const std::array<float, 4> part{0, low / texels, 1 - high / texels, 1};
    for (std::size_t i = 0; i < 4; ++i) {
      places[i][axis] = start + place[i];
      parts[i][axis] = part[i];
    }
  }
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      const bool isCenter = row == 1 && column == 1;
      if (isCenter && !FillCenter) continue;
      const Rect patch{places[column].x, places[row].y, places[column + 1].x - places[column].x,
                       places[row + 1].y - places[row].y};
      // Missing borders and a middle without room end here. AddTiles needs an area above zero, or
      // its tile could be zero too.
      if (patch.Width <= 0 || patch.Height <= 0) continue;
      const Rect part = Part(coordinates, {parts[column].x, parts[row].y}, {parts[column + 1].x, parts[row + 1].y});
      Vector2 tile(patch.Width, patch.Height);
      const Vector2 middle = parts[2] - parts[1];
      const Vector2 inner = middle * sprite.Size() * scale;
      for (const Axis axis : {Horizontal, Vertical}) {
        // Only the middle column repeats or is cut in width, and only the middle row in height;
        // corners keep the whole patch as their tile.
        if ((axis == Horizontal ? column : row) != 1) continue;
        // A stretched middle with little room is cut: shrunk, it would blur into what lies around the sprite.
        if (Kind == ImageType::Tiled || (middle[axis] < 1 && inner[axis] > tile[axis])) tile[axis] = inner[axis];
      }
      AddTiles(mesh, patch, part, tile);
    }
  }
}

void Image::AddTiles(MeshBuilder& mesh, const Rect& area, const Rect& coordinates, Vector2 tile) const {
  // Enlarges tiles that are too small, which keeps the count to about 64 each way.
  tile = glm::max(tile, Vector2(area.Width, area.Height) / MostTiles);
  // A last tile that is thinner than a hair comes from rounding.
  for (float y = 0; y < area.Height - tile.y * 1e-4f; y += tile.y) {
    for (float x = 0; x < area.Width - tile.x * 1e-4f; x += tile.x) {
      // The last tile is cut, not squeezed: 100 units with tiles of 30 give 30, 30, 30 and 10, the
      // last with a third of the coordinates.
      const Vector2 shown = glm::min(tile, Vector2(area.Width - x, area.Height - y));
      mesh.AddQuad({area.X + x, area.Y + y, shown.x, shown.y}, Part(coordinates, {0, 0}, shown / tile), *Color);
    }
  }
}

void Image::AddRadial(MeshBuilder& mesh, const Rect& area, const Rect& coordinates) const {
  // All in a unit square; angles in quarter turns, clockwise from down.
  static constexpr std::array<Vector2, 4> Sides{{{0.5f, 0}, {0, 0.5f}, {0.5f, 1}, {1, 0.5f}}};
  static constexpr std::array<Vector2, 4> Corners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
  // Brings any number into 0 to 3, negative ones too: -1 becomes 3.
  const auto origin = static_cast<std::size_t>(FillOrigin % 4 + 4) % 4;
  const auto turns = static_cast<float>(origin);
  Vector2 center(0.5f);
  float start = turns;
  float sweep = 4;
  if (FillMethod == engine::FillMethod::Radial180) {
    center = Sides[origin];
    // From the middle of a side, the half turn starts along that side: at the bottom it goes from
    // left (1) over up (2) to right (3).
    start = turns + 1;
    sweep = 2;
  } else if (FillMethod == engine::FillMethod::Radial90) {
    center = Corners[origin];
    start = turns + 2;
    sweep = 1;
  }
  const float shown = sweep * Clamp01(FillAmount);
  // Counterclockwise shows the other end of the same sweep: half a circle from the bottom covers 2
  // to 4 instead of 0 to 2.
  if (!FillClockwise) start += sweep - shown;
  const float end = start + shown;

  const auto direction = [](float quarters) {
    const float angle = quarters * std::numbers::pi_v<float> / 2;
    return Vector2(-std::sin(angle), -std::cos(angle));
  };
  std::vector<float> angles{start, end};
  // The fan needs a point at each corner that it passes, or its outer edge would cut the corner
  // off. Half a circle from 0 to 2 gets the angles 0, 0.5, 1.5 and 2.
  for (const Vector2 corner : Corners) {
    const Vector2 to = corner - center;
    // A quarter fill has its centre in this corner, so there is no direction to it.
    if (glm::length(to) < 1e-4f) continue;
    // The reverse of direction(). The result lies between -2 and 2 and is then turned on until it
    // is not before the start.
    float angle = std::atan2(-to.x, -to.y) / (std::numbers::pi_v<float> / 2);
    while (angle < start) angle += 4;
    if (angle < end) angles.push_back(angle);
  }
  std::sort(angles.begin(), angles.end());

  const auto add = [&](Vector2 point) {
    mesh.AddVertex({{PointIn(area, point), 0}, *Color, PointIn(coordinates, point)});
  };
  // The builder may hold vertices already, so the fan counts from here. Its centre comes first,
  // and n angles make n - 1 triangles.
  const auto first = static_cast<std::uint32_t>(mesh.Vertices.size());
  add(center);
  for (const float angle : angles) add(center + direction(angle) * ToBorder(center, direction(angle)));
  for (std::uint32_t i = 1; i < angles.size(); ++i) mesh.AddTriangle(first, first + i, first + i + 1);
}

// One quad over the whole rectangle, which stretches the chosen part whatever its proportions.
void RawImage::Populate(MeshBuilder& mesh) { mesh.AddQuad(GetRect().LocalRect(), Coordinates, *Color); }

}  // namespace engine
