#pragma once
#include "world/city/CityBuildingBehaviour.h"

class PresentationContext;

/// Waits for the next building to rise, and takes no touches meanwhile. Its end is the end of the wait.
class BuildingPanelEventHandler : public engine::Lived {
 public:
  BuildingPanelEventHandler(PresentationContext& context, engine::Delegate<> onAnimationFinished);
  ~BuildingPanelEventHandler() override { Dispose(); }

 private:
  void EventReceived(const CityBuildingAnimations::IGrownEvent&);
  void Dispose();

  engine::Ref<PresentationContext> _context;
  bool _useInteractionFilter;  ///< off while the tutorial has a filter of its own
  engine::Delegate<> _onAnimationFinished;
};
