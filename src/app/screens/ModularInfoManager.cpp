/*
 * Looks up the slides of a group and keeps each one by its id, so that groups which share a slide
 * share the object and its pictures are requested once.
 */
#include "app/screens/ModularInfoManager.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "model/definitions/ModularInfoGroupDefinition.h"
#include "utils/text/FormatExtensions.h"

ModularInfoManager::Slides ModularInfoManager::FetchSlides(std::int32_t placementId) {
  const auto group = Context().Definitions().Find<ModularInfoGroupDefinition>(placementId);
  return group ? FetchDefinitions(group->SlideIds()) : Slides();
}

ModularInfoManager::Slides ModularInfoManager::FetchDefinitions(const std::vector<std::string>& slideIds) {
  Slides slides;
  for (const std::string& text : slideIds) {
    const std::int32_t id = FormatExtensions::TryParseInt(text).value();
    // Creates an empty entry on the first request; the reference lets the code below fill it in
    // place.
    Slides::value_type& slide = _slideData[id];
    if (!slide) {
      slide = Context().Definitions().Get<ModularInfoDefinition>(id);
      CacheImages(slide->BodySprites());
    }
    slides.push_back(slide);
  }
  return slides;
}

void ModularInfoManager::CacheImages(const std::vector<std::string>& spriteIds) const {
  // The result is dropped, as only the request matters here.
  for (const std::string& id : spriteIds) Context().AssetManager->GetSprite(id);
}

bool ModularInfoManager::CanCycleSlides(std::int32_t placementId) const {
  // Unlike FetchSlides, this uses the group without a check, so the id must name an existing one.
  return Context().Definitions().Get<ModularInfoGroupDefinition>(placementId)->CycleSlides != 0;
}
