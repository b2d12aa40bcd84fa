#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

class LocationSkinSwitcherBehaviour;
class MeshSwitcherBehaviour;

/// Each click shows the next look of a location, and another skin.
class RegionLocationDebugBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  void Start() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  std::vector<engine::Ref<MeshSwitcherBehaviour>> _meshSwitchers;
  std::vector<engine::Ref<LocationSkinSwitcherBehaviour>> _skinSwitchers;
  std::size_t _clicks = 0;

  BOOST_DESCRIBE_CLASS(RegionLocationDebugBehaviour, (), (), (), ())
};
