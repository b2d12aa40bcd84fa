/*
 * Shows either the usual panels or the journey panel, depending on the type of the region that the
 * map is opened with.
 */
#include "ui/framework/game/screens/LocalMapUIScreenBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/framework/animation/Fader.h"

void LocalMapUIScreenBehaviour::Show(const ScreenDetails& details) {
  // Details that are missing or of another type give null, and region 0 is looked up instead.
  const auto* map = dynamic_cast<const LocalMapInitParameters*>(details.get());
  const auto region = Context()->Definitions().Find<RegionDefinition>(map != nullptr ? map->Region : 0);
  _isJourneyRegion = region && region->RegionType == RegionType::Journey;
  // Has to follow the flag: the base Show calls SetScreenPanelsActive, which already reads it.
  CinematicUIScreenBehaviour::Show(details);
}

void LocalMapUIScreenBehaviour::SetScreenPanelsActive(bool value) {
  UIScreenBehaviour::SetScreenPanelsActive(value && !_isJourneyRegion);
  Fader::SetShown(*JourneyPanelBehaviour, value && _isJourneyRegion);
}
