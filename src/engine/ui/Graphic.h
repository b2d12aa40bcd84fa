#pragma once
#include "engine/core/Property.h"
#include "engine/scene/Component.h"
#include "engine/ui/MeshBuilder.h"

namespace engine {

class Material;
class Texture;

/// Base of everything that a canvas draws. One per object.
class Graphic : public Component {
 public:
  /// Has the mesh made anew before the next picture.
  void MarkDirty();

  Property<engine::Color, &Graphic::MarkDirty> Color{this};
  /// None: the interface's own.
  Property<Ref<engine::Material>, &Graphic::MarkDirty> Material{this};
  /// Off: pointers go through to what lies behind.
  bool TakesTouches = true;

  /// Gives the triangles for the present rectangle. Runs only when the graphic is in view and has changed.
  virtual void Populate(MeshBuilder& mesh) = 0;
  /// None: plain white.
  virtual Ref<Texture> MainTexture() const { return {}; }

 private:
  bool _isOld = true;
};

}  // namespace engine
