#include "ui/hud/HudNavigation.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

namespace HudNavigation {

std::optional<std::int32_t> ShownRegionId(const PresentationContext& context) {
  const ScreenManager& screens = *context.ScreenManager;
  if (!screens.ActiveBehaviour || screens.ActiveScreen() != ScreenEnum::LocalMap) return std::nullopt;
  return screens.GetSpecificScreen<LocalMapWorldScreenBehaviour>()->ActiveRegionId();
}

engine::Delegate<> ReturnHere(PresentationContext& context) {
  return [navigator = engine::Ref(context.ScreenNavigatorManager.get()), screen = context.ScreenManager->ActiveScreen(),
          region = ShownRegionId(context).value_or(0)] {
    navigator->NavigateToMapScreen(screen, region, ScreenInitParameters::UseTransition::No);
  };
}

}  // namespace HudNavigation
