#pragma once
#include "engine/scene/SceneObject.h"
#include "framework/events/IEvent.h"

/// What world trains report; it arrives with the next frame. Ids below 1 belong to trains that are not the player's.
struct AIEvents {
  struct OnVehicleClicked : IEvent {
    std::int32_t InstanceId = 0;
    engine::Ref<engine::SceneObject> TrainInstance;
    bool IsWaitingForInteraction = false;  ///< it stands at a platform
  };
  struct OnVehicleWaitingForUnload : IEvent {
    std::int32_t InstanceId = 0;
    engine::Ref<engine::SceneObject> TrainInstance;
  };
};
