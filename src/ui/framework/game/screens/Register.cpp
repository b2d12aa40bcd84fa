/*
 * Registers the screen and popup components of this folder with the engine in one call. Unlike
 * RegisterUiScreens, the list also holds the input manager and the popup queue, but not
 * UIScreenBehaviour. The headers above supply the types it names.
 */
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/game/screens/LocalMapUIScreenBehaviour.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/framework/game/screens/StationUIScreenBehaviour.h"
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/game/screens/UiScreensBehaviour.h"
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"
#include "ui/hud/city/ICityBuildingPanel.h"

void RegisterUiFrameworkGameScreens() {
  engine::RegisterComponents<InputManagerBehaviour, LocalMapUIScreenBehaviour, PopupQueueBehaviour,
                             ScreenTransitionPopupBehaviour, StationUIScreenBehaviour, TrainRidePopupBehaviour,
                             UiScreensBehaviour, WelcomePopupBehaviour>();
}
