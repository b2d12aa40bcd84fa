#pragma once

#include <vector>

#include "app/managers/Manager.h"
#include "engine/core/Shared.h"

struct ModularInfoDefinition;

/// The slides of the info windows, by the id of their group.
class ModularInfoManager : public Manager {
 public:
  using Slides = std::vector<Shared<const ModularInfoDefinition>>;

  using Manager::Manager;

  /// Empty when there is no such group.
  Slides FetchSlides(std::int32_t placementId) const;
  bool CanCycleSlides(std::int32_t placementId) const;
};
