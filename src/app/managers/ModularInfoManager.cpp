/*
 * Reads info slides and their cycling flag from the definitions, with the placement id serving as
 * the id of the slide group.
 */
#include "app/managers/ModularInfoManager.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "model/definitions/ModularInfoGroupDefinition.h"

ModularInfoManager::Slides ModularInfoManager::FetchSlides(std::int32_t placementId) const {
  const Definitions& definitions = Context().Definitions();
  Slides slides;
  if (const auto group = definitions.Find<ModularInfoGroupDefinition>(placementId)) {
    // Slides keep the order of the group's list. The ids are texts there, so "12" is looked up as
    // 12, and std::stoi throws on a text that does not start with a number.
    for (const std::string& id : group->SlideIds())
      slides.push_back(definitions.Get<ModularInfoDefinition>(std::stoi(id)));
  }
  return slides;
}

bool ModularInfoManager::CanCycleSlides(std::int32_t placementId) const {
  return Context().Definitions().Get<ModularInfoGroupDefinition>(placementId)->CycleSlides != 0;
}
