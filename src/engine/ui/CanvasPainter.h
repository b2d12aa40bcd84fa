#pragma once
#include "engine/ui/Canvas.h"

namespace engine {

/// Puts the list of one canvas together: walks what may be in view, back to front.
class CanvasPainter {
 public:
  explicit CanvasPainter(Canvas& canvas) : _canvas(canvas), _list(canvas._drawing) {}
  void Paint();

 private:
  struct Surroundings {
    Matrix4 ToCanvas;
    Area Clip;
    Area Unmasked;
    float Alpha;
  };

  void Visit(RectTransform& rect, const Surroundings& outer);
  void Show(Graphic& graphic, Surroundings here);
  void AddTriangles(Graphic& graphic, const Surroundings& here);
  void AddBatch(const Ref<Material>& material, const Ref<Texture>& texture, const Rect& clip, std::uint32_t indexCount);
  void Inset(Canvas& inner, const Surroundings& here);

  Canvas& _canvas;
  DrawList& _list;
};

}  // namespace engine
