#include "debug/scenes/RegionLocationDebugBehaviour.h"

#include "world/effects/MeshSwitcherBehaviour.h"
#include "world/localmap/scenery/LocationSkinSwitcherBehaviour.h"

void RegionLocationDebugBehaviour::Start() {
  _meshSwitchers = Object().GetComponentsInChildren<MeshSwitcherBehaviour>();
  _skinSwitchers = Object().GetComponentsInChildren<LocationSkinSwitcherBehaviour>(true);
}

void RegionLocationDebugBehaviour::OnPointerClick(engine::PointerEventData&) {
  for (const auto& switcher : _meshSwitchers) {
    if (switcher && !switcher->Meshes.empty())
      switcher->SelectMesh(static_cast<int>(_clicks % switcher->Meshes.size()));
  }
  ++_clicks;
  for (const auto& switcher : _skinSwitchers) switcher->DebugForceLocationSkin();
}
