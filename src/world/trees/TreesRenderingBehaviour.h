#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "world/trees/TreesContainer.h"

/// Draws the trees of an asset in each frame, with the meshes and the material that the world shares.
class TreesRenderingBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr const char* MaterialName = "Game_VertexColorTree";

  engine::Ref<TreesContainer> TreePointsAsset;
  bool CastShadows = false;

  void Start() override;
  void Update() override;

 private:
  engine::Ref<engine::Camera> _camera;
  engine::Ref<engine::Material> _material;

  BOOST_DESCRIBE_CLASS(TreesRenderingBehaviour, (), (TreePointsAsset, CastShadows), (), ())
};
