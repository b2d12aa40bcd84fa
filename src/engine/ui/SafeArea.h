#pragma once
#include "engine/ui/RectTransform.h"

namespace engine {

/// Keeps a rectangle out of the notches and rounded corners of the screen, until it is switched off.
class SafeArea : public Component {
 public:
  static void Prepare(SceneObject& object) { RectTransform::Require(object); }

  void Connect() override;
  void Disconnect() override;
  void LateUpdate() override { Apply(); }

 private:
  void Apply();

  Vector2 _anchorMin{0, 0};
  Vector2 _anchorMax{1, 1};
  BOOST_DESCRIBE_CLASS(SafeArea, (), (), (), ())
};

}  // namespace engine
