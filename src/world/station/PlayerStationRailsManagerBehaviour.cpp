/*
 * Matches the visible rails to the player's level: on enabling, when the mesh switcher is handed
 * over, and at each level-up while enabled.
 */
#include "world/station/PlayerStationRailsManagerBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/PlayerStationRailUnlock.h"
#include "world/effects/MeshSwitcherBehaviour.h"

void PlayerStationRailsManagerBehaviour::Init(engine::Ref<MeshSwitcherBehaviour> meshSwitcher) {
  MeshSwitcher = std::move(meshSwitcher);
  RefreshRails();
}

void PlayerStationRailsManagerBehaviour::OnEnable() {
  RegisterEvent<&PlayerStationRailsManagerBehaviour::OnPlayerLevelUp>();
  RefreshRails();
}

void PlayerStationRailsManagerBehaviour::OnDisable() {
  UnregisterEvent<&PlayerStationRailsManagerBehaviour::OnPlayerLevelUp>();
}

void PlayerStationRailsManagerBehaviour::RefreshRails() {
  // Without a switcher there is nothing to show yet; Init refreshes again once it has stored one.
  if (!MeshSwitcher) return;
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  MeshSwitcher->SelectMesh(Context()->Definitions().GetPlayerStationUnlockedRailsPerLevel(level)->Visuals);
}
