/*
 * Routes the audio sources below the ground to the shared sound mixer at start, and gathers its
 * road switchers into one list.
 */
#include "world/station/StationGraphicsBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "engine/audio/AudioSource.h"
#include "world/camera/CameraBehaviour.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void StationGraphicsBehaviour::Start() {
  for (const auto& source : Object().GetComponentsInChildren<engine::AudioSource>(true)) {
    source->OutputGroup = Context()->SharedMaterialManager->SoundMixer();
  }
}

std::vector<engine::Ref<MeshSwitcherBehaviour>> StationGraphicsBehaviour::AllRoads() const {
  // A copy, so AlternativeRoads never gains the main road, which comes last.
  std::vector<engine::Ref<MeshSwitcherBehaviour>> roads = AlternativeRoads;
  roads.push_back(Roads);
  return roads;
}
