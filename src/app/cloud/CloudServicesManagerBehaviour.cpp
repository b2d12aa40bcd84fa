#include "app/cloud/CloudServicesManagerBehaviour.h"

#include "app/managers/CloudServicesManager.h"

void CloudServicesManagerBehaviour::Update() {
  constexpr std::int32_t FramesBetweenTicks = 37;
  if (engine::Time::FrameCount() % FramesBetweenTicks != 0) return;
  if (CloudServicesManager::Of(*Context()).IsCloudReady()) CloudServicesManager::Of(*Context()).Tick();
}
