/*
 * Registers the screens and the popups that belong to them with the engine, the general
 * UIScreenBehaviour included. The input manager and the popup queue are not in this list;
 * RegisterUiFrameworkGameScreens names those.
 */
#include "ui/framework/game/screens/RegisterUiScreens.h"

#include "ui/framework/game/screens/LocalMapUIScreenBehaviour.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/game/screens/UiScreensBehaviour.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "ui/framework/popups/UIScreenBehaviour.h"
#include "ui/hud/city/ICityBuildingPanel.h"

void RegisterUiScreens() {
  engine::RegisterComponents<UiScreensBehaviour, UIScreenBehaviour, StationUIScreenBehaviour, LocalMapUIScreenBehaviour,
                             ScreenTransitionPopupBehaviour, WelcomePopupBehaviour, TrainRidePopupBehaviour>();
}
