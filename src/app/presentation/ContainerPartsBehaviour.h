#pragma once
#include "engine/graphics/Mesh.h"
#include "engine/scene/Component.h"

/// The look of a kind of container, on a template in DynamicPrefabs/Game/Containers.
class ContainerPartsBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Mesh> Top;
  engine::Ref<engine::Mesh> Bottom;
  engine::Ref<engine::Mesh> Front;
  engine::Ref<engine::Mesh> Back;
  engine::Ref<engine::Mesh> Left;
  engine::Ref<engine::Mesh> Right;
  BOOST_DESCRIBE_CLASS(ContainerPartsBehaviour, (), (Top, Bottom, Front, Back, Left, Right), (), ())
};
