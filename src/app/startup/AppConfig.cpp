#include "app/startup/AppConfig.h"

AppConfig::AppConfig()
    : _environment(engine::Engine::Get().GetResources().Load<EnvironmentManagerDefinition>("Configs/Environment")) {
  if (!_environment || !_environment->CurrentEnv) {
    throw std::runtime_error("The settings are wrong: Configs/Environment names no environment");
  }
}

std::string AppConfig::CdnUrl() {
  return _cdnUrl.empty() ? RuntimeData::GetRuntimeDataObject<GameRuntimeData>()->CdnUrl : _cdnUrl;
}
