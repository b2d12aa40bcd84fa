#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

class MeshSwitcherBehaviour;

/// Shows as much of the rail area as the player's level has unlocked.
class PlayerStationRailsManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<MeshSwitcherBehaviour> MeshSwitcher;

  void Init(engine::Ref<MeshSwitcherBehaviour> meshSwitcher);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void RefreshRails();
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { RefreshRails(); }

  BOOST_DESCRIBE_CLASS(PlayerStationRailsManagerBehaviour, (), (MeshSwitcher), (), ())
};
