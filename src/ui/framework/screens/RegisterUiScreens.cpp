/*
 * Registers seven components: the host of the screens, the plain, station and local map screens,
 * and three popups. CinematicUIScreenBehaviour is not among them; the station and local map
 * screens build on it.
 */
#include "ui/framework/screens/RegisterUiScreens.h"

#include "ui/framework/screens/LocalMapUIScreenBehaviour.h"
#include "ui/framework/screens/ScreenTransitionPopupBehaviour.h"
#include "ui/framework/screens/StationUIScreenBehaviour.h"
#include "ui/framework/screens/TrainRidePopupBehaviour.h"
#include "ui/framework/screens/UIScreenBehaviour.h"
#include "ui/framework/screens/UiScreensBehaviour.h"
#include "ui/framework/screens/WelcomePopupBehaviour.h"
#include "ui/hud/city/ICityBuildingPanel.h"

void RegisterUiScreens() {
  engine::RegisterComponents<UiScreensBehaviour, UIScreenBehaviour, StationUIScreenBehaviour, LocalMapUIScreenBehaviour,
                             ScreenTransitionPopupBehaviour, WelcomePopupBehaviour, TrainRidePopupBehaviour>();
}
