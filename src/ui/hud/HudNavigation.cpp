/*
 * Looks up the region that the local map currently shows.
 */
#include "ui/hud/HudNavigation.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace HudNavigation {

std::optional<std::int32_t> ShownRegionId(const PresentationContext& context) {
  const ScreenManager& screens = *context.ScreenManager;
  // Both tests come before the lookup, so the local map screen is asked only while it is the
  // active one.
  if (!screens.ActiveBehaviour || screens.ActiveScreen() != ScreenEnum::LocalMap) return std::nullopt;
  return screens.GetSpecificScreen<LocalMapWorldScreenBehaviour>()->ActiveRegionId();
}

}  // namespace HudNavigation
