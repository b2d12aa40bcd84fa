#pragma once
#include <vector>

#include "engine/core/Shared.h"
#include "engine/scene/Component.h"
#include "ui/framework/gestures/AbstractGesture.h"

/// Hands the touches of each frame to its gestures, and an empty list once after the last finger has lifted. The left
/// mouse button counts as a finger.
class InputGestures : public engine::Component {
 public:
  void AddGesture(Shared<AbstractGesture> gesture) { _gestures.push_back(std::move(gesture)); }
  void Update() override;

 private:
  void CollectTouches();

  std::vector<Shared<AbstractGesture>> _gestures;
  std::vector<InputGesturesTouch> _touches;
  bool _processTouches = false;

  BOOST_DESCRIBE_CLASS(InputGestures, (), (), (), ())
};
