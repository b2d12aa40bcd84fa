#pragma once
#include "engine/graphics/Material.h"
#include "engine/scene/Component.h"

/// How the water below it is drawn. Its colours and waves are those of the present Water_Material_Config.
class WaterRootBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Material> WaterMaterial;
  bool edgeBlend = true;  ///< it fades into the shore, for which the camera must keep the depth of its picture

  void Start() override { UpdateShader(); }
  /// Sets the keywords of all shaders.
  void UpdateShader();

  BOOST_DESCRIBE_CLASS(WaterRootBehaviour, (), (WaterMaterial, edgeBlend), (), ())
};

class WaterTileBehaviour : public engine::Component {
 public:
  void Start() override { _waterRoot = Object().GetComponentInParent<WaterRootBehaviour>(); }
  const engine::Ref<WaterRootBehaviour>& WaterRoot() const { return _waterRoot; }

 private:
  engine::Ref<WaterRootBehaviour> _waterRoot;

  BOOST_DESCRIBE_CLASS(WaterTileBehaviour, (), (), (), ())
};
