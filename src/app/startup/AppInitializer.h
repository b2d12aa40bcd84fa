#pragma once
#include "engine/scene/Component.h"

/// Stands in the first scene and makes the application.
class AppInitializer : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> ApplicationContextPrefab;
  engine::Ref<engine::SceneObject> GraphicsRoot;         ///< shown until the application is there
  engine::Ref<engine::SceneObject> InGameConsolePrefab;  ///< for development only

  void Awake() override;

  BOOST_DESCRIBE_CLASS(AppInitializer, (), (ApplicationContextPrefab, GraphicsRoot, InGameConsolePrefab), (), ())
};
