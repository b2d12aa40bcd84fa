/*
 * Loads the environment chosen for this build and throws if it cannot be read.
 */
#include "app/startup/AppConfig.h"

AppConfig::AppConfig()
    : _environment(engine::Engine::Get().GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment")) {
  // Both are tested here because the getters dereference them without a check.
  if (!_environment || !_environment->CurrentEnv) {
    throw std::runtime_error(
        "The settings are wrong: content/resources/Configs/Environment.json names no environment that can be read");
  }
}

std::string AppConfig::CdnUrl() {
  return _cdnUrl.empty() ? RuntimeData::GetRuntimeDataObject<GameRuntimeData>()->CdnUrl : _cdnUrl;
}
