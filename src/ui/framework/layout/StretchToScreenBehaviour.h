#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

/// Covers the whole canvas when it is switched on, wherever it hangs.
class StretchToScreenBehaviour : public engine::Component {
 public:
  static void Prepare(engine::SceneObject& object) { engine::RectTransform::Require(object); }
  void OnEnable() override;

  BOOST_DESCRIBE_CLASS(StretchToScreenBehaviour, (), (), (), ())
};
