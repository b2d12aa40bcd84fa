#pragma once
#include "engine/ui/Graphic.h"
#include "engine/world/ParticleSystem.h"

namespace engine {

/// Shows the ParticleSystem beside it in a canvas. The ParticleRenderer there keeps still, but lends its picture.
class ParticleGraphic : public Graphic {
 public:
  ParticleGraphic() { TakesTouches = false; }

  void LateUpdate() override;
  void Populate(MeshBuilder& mesh) override;
  Ref<Texture> MainTexture() const override;
  Area Reach() const override { return Area::Everything(); }

 private:
  BOOST_DESCRIBE_CLASS(ParticleGraphic, (Graphic), (), (), ())
};

}  // namespace engine
