#pragma once
#include "engine/ui/EventSystem.h"

namespace engine {

/// Gives colliders to the pointer, as the cameras see them.
class WorldRaycaster : public IRaycaster, public Lived {
 public:
  void Raycast(Vector2 screen, std::vector<RaycastResult>& hits) override;
};

}  // namespace engine
