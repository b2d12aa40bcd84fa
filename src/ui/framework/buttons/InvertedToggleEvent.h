#pragma once
#include "engine/events/SceneEvent.h"
#include "engine/scene/Component.h"

/// Tells the scene the opposite of the toggle beside it.
class InvertedToggleEvent : public engine::Component {
 public:
  engine::SceneEvent<bool> onValueChangedInverse;

  void Start() override;

 private:
  void OnSwitched(bool isOn) { onValueChangedInverse.Invoke(!isOn); }

  BOOST_DESCRIBE_CLASS(InvertedToggleEvent, (), (onValueChangedInverse), (), ())
};
