#pragma once
#include <map>
#include <string>
#include <vector>

#include "app/presentation/Manager.h"
#include "engine/core/Shared.h"

struct ModularInfoDefinition;

/// The slides of the info windows, by the id of their group.
class ModularInfoManager : public Manager {
 public:
  using Slides = std::vector<Shared<const ModularInfoDefinition>>;

  using Manager::Manager;

  /// Empty when there is no such group. The pictures of all its slides begin to load.
  Slides FetchSlides(std::int32_t placementId);
  bool CanCycleSlides(std::int32_t placementId) const;

 private:
  Slides FetchDefinitions(const std::vector<std::string>& slideIds);
  void CacheImages(const std::vector<std::string>& spriteIds) const;

  std::map<std::int32_t, Slides::value_type> _slideData;
};
