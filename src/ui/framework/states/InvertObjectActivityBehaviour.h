#pragma once
#include <vector>

#include "engine/scene/Component.h"

/// Hides the listed objects for as long as its own is shown.
class InvertObjectActivityBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> InvertObjects;

  void OnEnable() override { SetOthersActive(false); }
  void OnDisable() override { SetOthersActive(true); }

 private:
  void SetOthersActive(bool active) const;

  BOOST_DESCRIBE_CLASS(InvertObjectActivityBehaviour, (), (InvertObjects), (), ())
};
