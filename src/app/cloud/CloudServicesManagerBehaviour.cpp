/*
 * Ticks the cloud services from the frame loop, on every 37th frame and only while signed in.
 */
#include "app/cloud/CloudServicesManagerBehaviour.h"

#include "app/cloud/CloudServicesManager.h"

void CloudServicesManagerBehaviour::Update() {
  constexpr std::int32_t FramesBetweenTicks = 37;
  // Frames 0, 37 and 74 pass; those between return here.
  if (engine::Time::FrameCount() % FramesBetweenTicks != 0) return;
  if (Context()->CloudServicesManager().IsCloudReady()) Context()->CloudServicesManager().Tick();
}
