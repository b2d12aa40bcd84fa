/*
 * Runs the region preload whenever the component is enabled and again at each level-up. Both
 * triggers go through ExecutePreload, which reads the level from the player model, so the event's
 * own data is not used.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

/// Downloads the regions that the player will soon want to see.
class LocalMapPreloaderBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override { ExecutePreload(); }
  void Start() override { RegisterEvent<&LocalMapPreloaderBehaviour::OnPlayerLevelUp>(); }

  void ExecutePreload();
  void TryDownloadNextRegion(std::int32_t playerLevel);
  void TryDownloadEventRegion(std::int32_t playerLevel);

 private:
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { ExecutePreload(); }

  BOOST_DESCRIBE_CLASS(LocalMapPreloaderBehaviour, (), (), (), ())
};
