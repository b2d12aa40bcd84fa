#pragma once
#include "app/startup/AppConfig.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"

/// Whatever the environment's file says: the developers' buttons show, and locked regions can be visited. Call it
/// before the first scene is loaded; it lasts over restarts.
inline void SwitchToDevelopmentMode() {
  const auto settings = engine::Engine::Get().GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment");
  if (settings && settings->CurrentEnv) settings->CurrentEnv->DevelopmentMode = true;
}
