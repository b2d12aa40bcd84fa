/*
 * Registers the component types and the asset types of the start with the engine; a new component
 * or asset type of this folder must be added to these lists.
 */
#include "app/startup/AppConfig.h"
#include "app/startup/AppInitializer.h"
#include "app/startup/AutomaticGameReloader.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Preloader.h"
#include "app/startup/RestartGameBehaviour.h"

void RegisterAppStartup() {
  engine::RegisterComponents<AppInitializer, ApplicationContextComponent, AutomaticGameReloader, Preloader,
                             RestartGameBehaviour>();
  engine::RegisterAssets<EnvironmentDefinition, EnvironmentManagerDefinition, GameRuntimeData>();
}
