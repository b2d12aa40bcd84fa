#pragma once
#include "app/startup/AppConfig.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"

/// Whatever the environment's file says: the developers' buttons show, and from the next start of the application on
/// locked regions can be visited and everything is logged, as some tools have no other answer. It lasts over restarts.
inline void SwitchToDevelopmentMode() {
  const auto settings = engine::Engine::Get().GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment");
  if (!settings || !settings->CurrentEnv) return;
  settings->CurrentEnv->DevelopmentMode = true;
  settings->CurrentEnv->Logging = LogLevel::Debug;
}
