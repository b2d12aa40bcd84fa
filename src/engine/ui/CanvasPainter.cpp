/*
 * Walks the tree below one canvas and writes its triangles and batches, the graphics that can be
 * touched and the places of inner canvases. Visit hands matrix, clip and alpha down the tree, Show
 * decides whether a graphic is seen, and AddTriangles and AddBatch put its mesh into the list. The
 * order of the walk is the order of drawing. An inner canvas is not walked into: Inset notes its
 * place and hands it clip and alpha for its own painting.
 */
#include "engine/ui/CanvasPainter.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/Graphic.h"

namespace engine {
namespace {
/// No two lists share a version, so that another canvas at the same address is not taken for the old one.
std::uint64_t latest = 0;
}  // namespace

void CanvasPainter::Paint() {
  // Cleared before the walk, so that a mark set during it holds for the next run.
  _canvas._isOld = false;
  _canvas._shown.clear();
  _canvas._insets.clear();
  _list.Vertices.clear();
  _list.Indices.clear();
  _list.Batches.clear();
  _list.Version = ++latest;
  RectTransform& rect = *_canvas.GetTransform().AsRect();
  Surroundings here{Matrix4(1), _canvas._clip, _canvas._clip, _canvas._alpha};
  // Unmasked is set as well: a graphic that ignores masks still ends at the edge of the root
  // canvas.
  if (_canvas.IsRoot() && _canvas.Mode != CanvasMode::World) here.Clip = here.Unmasked = rect.LocalRect();
  Visit(rect, here);
}

void CanvasPainter::Visit(RectTransform& rect, const Surroundings& outer) {
  Surroundings here = outer;
  // The canvas's own rectangle keeps the unit matrix, since the list is in its space, and must not
  // be taken for an inset of itself.
  if (&rect != _canvas.GetTransform().AsRect()) {
    here.ToCanvas = outer.ToCanvas * rect.LocalMatrix();
    // Leaves before group and mask are read: those on the inner canvas's object are applied when
    // it is painted itself, and would otherwise count twice.
    if (rect.Canvas != nullptr) return Inset(*rect.Canvas, here);
  }
  // A group of 0.5 inside one of 0.5 gives 0.25, or 0.5 if it ignores its parents.
  if (rect.Group != nullptr) here.Alpha = rect.Group->Alpha * (rect.Group->IgnoreParentGroups ? 1 : outer.Alpha);
  if (rect.Mask != nullptr) here.Clip = outer.Clip.Common(Transformed(here.ToCanvas, rect.LocalRect()));
  if (rect.Graphic != nullptr) Show(*rect.Graphic, here);
  const Area view = Transformed(glm::inverse(here.ToCanvas), here.Clip);
  rect.VisitChildren(view, [&](RectTransform& child) { Visit(child, here); });
}

void CanvasPainter::Show(Graphic& graphic, Surroundings here) {
  if (!graphic.Maskable) here.Clip = here.Unmasked;
  if (here.Clip.IsEmpty()) return;
  const Area box = Transformed(here.ToCanvas, graphic.GetRect().LocalRect()).Common(here.Clip);
  // Noted before the alpha is looked at, so a graphic that cannot be seen still takes touches.
  _canvas._shown.push_back({&graphic, box});
  const bool isSeen = here.Alpha * graphic.Tint().A > 0 && (graphic.Color->A > 0 || graphic.Material);
  if (isSeen) AddTriangles(graphic, here);
}

void CanvasPainter::AddTriangles(Graphic& graphic, const Surroundings& here) {
  const MeshBuilder& mesh = graphic.Mesh();
  if (mesh.Indices.empty()) return;
  const auto firstVertex = static_cast<std::uint32_t>(_list.Vertices.size());
  Color tint = graphic.Tint();
  tint.A *= here.Alpha;
  const bool isTinted = tint != Color();
  // Works on copies, as the graphic keeps its mesh for the next painting.
  for (Vertex vertex : mesh.Vertices) {
    vertex.Position = Vector3(here.ToCanvas * Vector4(vertex.Position, 1));
    if (isTinted) {
      const Color own = vertex.Color;
      vertex.Color = Color{own.R * tint.R, own.G * tint.G, own.B * tint.B, own.A * tint.A};
    }
    _list.Vertices.push_back(vertex);
  }
  const Rect clip = here.Clip.ToRect();
  const auto count = static_cast<std::uint32_t>(mesh.Indices.size());
  if (mesh.Parts.empty()) AddBatch(graphic.Material, graphic.MainTexture(), clip, count);
  for (std::size_t i = 0; i < mesh.Parts.size(); ++i) {
    // A part ends where the next begins: parts at 0 and 6 of 18 indices have 6 and 12. They must
    // start at 0 and be in order, as AddBatch works out its first index from the counts alone.
    const std::uint32_t end = i + 1 < mesh.Parts.size() ? mesh.Parts[i + 1].FirstIndex : count;
    AddBatch(graphic.Material, mesh.Parts[i].Texture, clip, end - mesh.Parts[i].FirstIndex);
  }
  for (const std::uint32_t index : mesh.Indices) _list.Indices.push_back(firstVertex + index);
}

void CanvasPainter::AddBatch(const Ref<Material>& material, const Ref<Texture>& texture, const Rect& clip,
                             std::uint32_t indexCount) {
  if (indexCount == 0) return;
  // If an inset lies right after the last batch, joining that batch would put these triangles
  // beneath the inner canvas.
  const bool isNew =
      _list.Batches.empty() || (!_canvas._insets.empty() && _canvas._insets.back().AfterBatch == _list.Batches.size());
  if (!isNew) {
    DrawBatch& last = _list.Batches.back();
    if (last.Material == material && last.Texture == texture && last.Clip == clip) {
      last.IndexCount += indexCount;
      return;
    }
  }
  const std::uint32_t first =
      _list.Batches.empty() ? 0 : _list.Batches.back().FirstIndex + _list.Batches.back().IndexCount;
  _list.Batches.push_back({material, texture, clip, first, indexCount});
}

void CanvasPainter::Inset(Canvas& inner, const Surroundings& here) {
  _canvas._insets.push_back({&inner, static_cast<std::uint32_t>(_list.Batches.size())});
  const Area clip = Transformed(glm::inverse(here.ToCanvas), here.Clip);
  // Without a change the inner list stays good, so repainting the outer canvas does not cost the
  // inner one. A mark set here is seen in the same run, as insets are painted after their outer
  // canvas.
  if (clip == inner._clip && here.Alpha == inner._alpha) return;
  inner._clip = clip;
  inner._alpha = here.Alpha;
  inner.MarkDrawing();
}

}  // namespace engine
