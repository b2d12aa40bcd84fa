#pragma once
#include "engine/core/Property.h"
#include "engine/ui/MeshBuilder.h"
#include "engine/ui/RectTransform.h"

namespace engine {

class Material;
class Texture;

/// Base of everything that a canvas draws. One per object.
class Graphic : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  /// Has the mesh made anew before the next picture.
  void MarkDirty();

  Property<engine::Color, &Graphic::MarkDirty> Color{this};
  /// None: the interface's own.
  Property<Ref<engine::Material>, &Graphic::MarkDirty> Material{this};
  /// Off: pointers go through to what lies behind.
  bool TakesTouches = true;
  /// Off: no mask cuts it.
  Property<bool, &Graphic::MarkDirty> Maskable{this, true};

  RectTransform& GetRect() const { return *GetTransform().AsRect(); }

  /// Gives the triangles for the present rectangle. Runs only when the graphic is in view and has changed.
  virtual void Populate(MeshBuilder& mesh) = 0;
  /// None: plain white.
  virtual Ref<Texture> MainTexture() const { return {}; }
  /// All that it may cover, in the space of its rectangle; a guess that is too large costs little.
  virtual Area Reach() const { return GetRect().LocalRect(); }
  /// Whether a point of the rectangle counts as touched.
  virtual bool IsHit(Vector2) const { return true; }

  /// The triangles as they are shown, effects included.
  const MeshBuilder& Mesh();

  /// A colour over its own one, such as a pressed button's: costs no new mesh.
  engine::Color Tint() const { return _tint; }
  void SetTint(engine::Color tint);
  /// Goes over to another tint in real seconds, whatever the time scale. Switched off, it is there at once.
  void FadeTint(engine::Color tint, float seconds, bool withAlpha = true);
  void FadeAlpha(float alpha, float seconds);

  void Connect() override;
  void Disconnect() override;

 private:
  Routine RunFade(engine::Color from, float seconds);

  engine::Color _tint;
  engine::Color _wantedTint;  ///< at the end of the fade
  RoutineHandle _fade;
  MeshBuilder _mesh;
  Rect _meshRect;
  bool _isOld = true;
  BOOST_DESCRIBE_CLASS(Graphic, (), (Color, Material, TakesTouches, Maskable), (), ())
};

/// Rewrites the triangles of the graphic beside it. Effects run in the order of the components.
class MeshEffect : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  virtual void ModifyMesh(MeshBuilder& mesh) = 0;
  /// The graphic on the same object; may be none.
  Ref<engine::Graphic> Graphic() const { return GetComponent<engine::Graphic>(); }
  void MarkDirty();

  void Connect() override { MarkDirty(); }
  void Disconnect() override { MarkDirty(); }
  BOOST_DESCRIBE_CLASS(MeshEffect, (), (), (), ())
};

}  // namespace engine
