#pragma once
#include "engine/scene/SceneObject.h"

class NavigationPath;

struct PathDebugParameters {
  engine::Color color{0, 1, 0, 1};
  std::int32_t radius = 50;
  std::int32_t speed = 300;
};
BOOST_DESCRIBE_STRUCT(PathDebugParameters, (), (color, radius, speed))

/// Lets a marker run along a path, so that it can be followed by eye; then it removes itself.
class PathDebug : public engine::Component {
 public:
  void Init(const NavigationPath& path, const PathDebugParameters& parameters);
  void Update() override;
  void OnDestroy() override;

 private:
  engine::Ref<engine::SceneObject> _marker;
  std::vector<engine::Vector3> _points;
  std::size_t _currPointIndex = 0;
  float _speed = 0;

  BOOST_DESCRIBE_CLASS(PathDebug, (), (), (), ())
};
