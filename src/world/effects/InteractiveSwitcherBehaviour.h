#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

namespace engine {
class Sprite;
}
class EventBuildingCustomAnimationBehaviour;
class MeshSwitcherBehaviour;

/// A toy in the world: each tap on it or its marker shows its next stage. Marker, stages and animation may be missing.
class InteractiveSwitcherBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  void OnEnable() override;
  void OnDisable() override { Unschedule<&InteractiveSwitcherBehaviour::Prepare>(); }
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  void Prepare();
  void Step();

  engine::Ref<engine::Transform> _markerParent;
  engine::Ref<engine::Sprite> _markerSprite;
  float _delayBetweenClicks = 1;  ///< in seconds
  engine::Ref<MeshSwitcherBehaviour> _switcher;
  engine::Ref<EventBuildingCustomAnimationBehaviour> _animation;
  int _index = 0;
  double _clickableAt = 0;

  BOOST_DESCRIBE_CLASS(InteractiveSwitcherBehaviour, (), (), (),
                       (_markerParent, _markerSprite, _delayBetweenClicks, _switcher, _animation, _index))
};
