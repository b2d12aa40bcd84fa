#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

/// Downloads the factories of the next levels ahead, so that a new one shows at once.
class FactoriesPreloaderBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t LevelThreshold = 5;

  void OnEnable() override { ExecutePreload(); }
  void Start() override { RegisterEvent<&FactoriesPreloaderBehaviour::OnPlayerLevelUp>(); }
  void ExecutePreload();

 private:
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { ExecutePreload(); }

  BOOST_DESCRIBE_CLASS(FactoriesPreloaderBehaviour, (), (LevelThreshold), (), ())
};
