/*
 * Draws canvas lists through a kept mesh for each list, so that unchanged lists need no new copy.
 * Paint asks Keep for that mesh and then makes one draw for each batch of the step. Keep fills it
 * again when the list's version or its place has changed, and moves overlay text onto whole pixels
 * as it does so. PaintOverlay also ends the round: it drops what was not painted since its last
 * call, so PaintWorld belongs before it in a frame.
 */
#include "engine/graphics/InterfacePainter.h"

#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

bool IsWhole(float pixels) { return std::abs(pixels - std::round(pixels)) < 0.02f; }

/// Moves letters that are drawn at their own size onto whole pixels: they are sharp wherever their text stands.
void PutOnPixels(std::vector<Vertex>& vertices, std::span<const std::uint32_t> indices, const Matrix4& toPixels) {
  const Vector2 scale(toPixels[0][0], toPixels[1][1]);
  // Only a plain scaling can be matched to the pixel grid; turned text is left alone, and a scale
  // of 0 would break the division below.
  if (toPixels[0][1] != 0 || toPixels[1][0] != 0 || scale.x == 0 || scale.y == 0) return;
  for (std::size_t i = 0; i + 6 <= indices.size(); i += 6) {
    const std::uint32_t first = indices[i];
    // Six indices make a letter only when they span four vertices in a row, first to first + 3,
    // because the corners are reached as one span.
    if (indices[i + 2] != first + 2 || indices[i + 4] != first + 3) continue;
    const std::span corners(&vertices[first], 4);
    const Vector2 size = Vector2(corners[2].Position - corners[0].Position) * scale;
    const bool isUpright =
        corners[0].Position.x == corners[1].Position.x && corners[1].Position.y == corners[2].Position.y;
    // A letter 12.4 pixels wide is being stretched and stays where it is; 12.01 still counts as
    // whole.
    if (!isUpright || !IsWhole(size.x) || !IsWhole(size.y)) continue;
    // The first corner sets the shift for all four, so the letter keeps its size: from pixel 10.3
    // it goes to 10, from 10.5 to 11. Dividing by the scale brings the step back to the list's own
    // units.
    const Vector2 place = Vector2(toPixels * Vector4(corners[0].Position, 1));
    // Halves all go the same way, whatever the last digit says.
    const Vector2 shift = (glm::floor(place + 0.51f) - place) / scale;
    for (Vertex& corner : corners) corner.Position += Vector3(shift, 0);
  }
}

}  // namespace

InterfacePainter::InterfacePainter() : _material("Interface") { _material.Name = "Interface"; }

void InterfacePainter::PaintWorld(const Camera& camera) {
  for (const DrawStep& step : InterfaceDrawing(&camera)) Paint(step, DrawLayer::Interface);
}

void InterfacePainter::PaintOverlay() {
  const Graphics& graphics = Graphics::Get();
  const auto width = static_cast<float>(graphics.Width());
  const auto height = static_cast<float>(graphics.Height());
  // One unit is one pixel, with 0, 0 at the lower left. This is why Keep can hand an overlay's
  // ToWorld to PutOnPixels as the way to pixels.
  Graphics::Get().SetView({.Projection = glm::orthoLH_NO(0.0f, width, 0.0f, height, -1000.0f, 1000.0f)});
  for (const DrawStep& step : InterfaceDrawing()) Paint(step, DrawLayer::Overlay);
  // The exchange clears each mark for the next round while it reads it.
  std::erase_if(_kept, [](const auto& kept) { return !std::exchange(kept.second->IsUsed, false); });
}

const InterfacePainter::Kept& InterfacePainter::Keep(const DrawStep& step, DrawLayer layer) {
  std::unique_ptr<Kept>& kept = _kept[step.List];
  if (kept == nullptr) kept = std::make_unique<Kept>();
  kept->IsUsed = true;
  // A new entry has a place of all zeros, which no usable ToWorld equals, so it is filled even
  // when the list's version is 0. The place counts because the pixel shifts depend on it.
  if (kept->Version == step.List->Version && kept->Place == step.ToWorld) return *kept;
  kept->Version = step.List->Version;
  kept->Place = step.ToWorld;
  Mesh& mesh = kept->Triangles;
  mesh.Name = "Canvas";
  mesh.Vertices = step.List->Vertices;
  mesh.Indices = step.List->Indices;
  mesh.SubMeshes.clear();
  kept->Properties.clear();
  for (const DrawBatch& batch : step.List->Batches) {
    mesh.SubMeshes.push_back({batch.FirstIndex, batch.IndexCount, 0});
    PropertyBlock& properties = kept->Properties.emplace_back();
    if (batch.Texture) properties.SetTexture("_MainTex", batch.Texture);
    properties.SetVector("_ClipRect", {batch.Clip.X, batch.Clip.Y, batch.Clip.XMax(), batch.Clip.YMax()});
    const bool isText = batch.Texture && batch.Texture->Format() == TextureFormat::Alpha8;
    if (isText && layer == DrawLayer::Overlay) {
      // Only the copy is moved; the list keeps its exact positions for the next place.
      PutOnPixels(mesh.Vertices, std::span(mesh.Indices).subspan(batch.FirstIndex, batch.IndexCount), step.ToWorld);
    }
  }
  mesh.Changed();
  return *kept;
}

void InterfacePainter::Paint(const DrawStep& step, DrawLayer layer) {
  const Kept& kept = Keep(step, layer);
  // The batch's number in the list also finds its sub-mesh and its properties, since Keep makes
  // one of each for every batch, not only for those of this step.
  for (std::uint32_t i = step.FirstBatch; i < step.FirstBatch + step.BatchCount; ++i) {
    const DrawBatch& batch = step.List->Batches[i];
    Graphics::Get().Draw({.Mesh = &kept.Triangles,
                          .SubMesh = static_cast<int>(i),
                          .Material = batch.Material ? batch.Material.get() : &_material,
                          .Properties = &kept.Properties[i],
                          .Layer = layer,
                          .Instances = std::span(&step.ToWorld, 1)});
  }
}

}  // namespace engine
