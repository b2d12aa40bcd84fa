#pragma once
#include <vector>

#include "engine/graphics/Graphics.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/graphics/InterfacePainter.h"
#include "engine/graphics/ShadowPainter.h"

namespace engine {

class Camera;
class Renderer;

/// Makes the picture of a frame: what each camera sees, then the interface above.
class FramePainter : public Lived {
 public:
  void Paint();
  /// Frames pass without a picture; the last one stays on the screen.
  bool IsPaused = false;
  /// The present picture fades into the next ones, so that what changes at once does so softly.
  void Dissolve(float seconds);

  void Add(Renderer& renderer) { _renderers.push_back(&renderer); }
  void Remove(Renderer& renderer) { std::erase(_renderers, &renderer); }
  void Add(InstancedDraw draw) { _draws.push_back(std::move(draw)); }

 private:
  /// Copies of one mesh part with one material, in one call.
  struct Group {
    const Mesh* Shape = nullptr;
    int SubMesh = 0;
    const Material* Look = nullptr;
    bool ReceivesShadows = true;
    const PropertyBlock* Properties = nullptr;
    std::vector<Matrix4> Places;
    float Size = 0;
    float Distance = 0;
  };

  void PaintDissolve();
  void PaintCamera(const Camera& camera);
  void PaintView(const ViewSettings& view, const Camera& camera);
  void PaintShadows(const ViewSettings& view, const Camera& camera);
  std::vector<Group> Collect(const Frustum& frustum, const Camera& camera, bool isShadow) const;
  std::vector<const InstancedDraw*> CollectDraws(const Frustum& frustum, const Camera& camera, bool isShadow) const;
  static DrawCall CallOf(const Group& group);
  static DrawCall CallOf(const InstancedDraw& draw);

  std::vector<Renderer*> _renderers;
  std::vector<InstancedDraw> _draws;
  InterfacePainter _interface;
  ShadowPainter _shadows;
  float _past = 0;  ///< how much of a dissolve is still to come
  float _dissolveSeconds = 1;
};

}  // namespace engine
