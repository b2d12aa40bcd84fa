/*
 * Looks the build values up in the engine's resources at each call and keeps no reference of its
 * own. A missing resource makes Get throw, while ConfigKey answers with an empty string.
 * BundleVersion comes from the engine's options and needs no resource.
 */
#include "framework/build-data/RuntimeData.h"

#include <stdexcept>

engine::Ref<RuntimeDataAsset> RuntimeData::Find() {
  return engine::Engine::Get().GetResources().Load<RuntimeDataAsset>(ResourceName);
}

engine::Ref<RuntimeDataAsset> RuntimeData::Get() {
  const engine::Ref<RuntimeDataAsset> data = Find();
  if (!data) throw std::runtime_error("Resource \"RuntimeData\" is missing!");
  return data;
}

void RuntimeData::InvalidateCachedData() { engine::Engine::Get().GetResources().Unload(ResourceName); }

std::string RuntimeData::ConfigKey() {
  const engine::Ref<RuntimeDataAsset> data = Find();
  return data ? data->ConfigKey : std::string();
}

std::string RuntimeData::BundleVersion() { return engine::Engine::Get().Options().Version; }
