#include "app/startup/RegisterApp.h"

#include "app/managers/RegisterServices.h"
#include "app/startup/AppConfig.h"
#include "app/startup/AppInitializer.h"
#include "app/startup/AutomaticGameReloader.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Preloader.h"
#include "app/startup/RestartGameBehaviour.h"
#include "engine/ui/Slider.h"
#include "graph/nodes/NodeLibrary.h"
#include "model/core/ModelEvents.h"
#include "ui/framework/animation/RegisterAnimationHelpers.h"
#include "ui/framework/lists/RegisterLists.h"
#include "ui/framework/popups/RegisterPopups.h"
#include "ui/framework/widgets/RegisterWidgets.h"
#include "utils/scene/RegisterSceneUtils.h"
#include "world/station/RegisterStation.h"

void RegisterApp() {
  RegisterModelEvents();
  RegisterServices();
  RegisterStation();
  Ostrel::RegisterGraphEngine();
  RegisterPopups();
  RegisterSceneUtils();
  RegisterAnimationHelpers();
  RegisterLists();
  RegisterWidgets();
  engine::RegisterComponents<AppInitializer, ApplicationContextComponent, Preloader, RestartGameBehaviour,
                             AutomaticGameReloader>();
  engine::RegisterAssets<RuntimeDataAsset, GameRuntimeData, EnvironmentDefinition, EnvironmentManagerDefinition>();
}
