/*
 * Keeps the roads of both cities in step with their progress: a common base holds the switchers
 * and applies a stage, and each subclass says where the stage comes from and when it changes. The
 * classic city refreshes at once on a level-up, while the city loop waits so that roads and land
 * change together.
 */
#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/city/CityLoopModel.h"
#include "model/player/PlayerModel.h"
#include "world/city/BoughtLand.h"

class MeshSwitcherBehaviour;

/// Lets the roads of the city grow with it. Until it is given roads it does nothing.
class RoadsManagerBase : public VornethBehavior<PresentationContext> {
 public:
  // Empty references are allowed here, as SelectStage passes over them.
  std::vector<engine::Ref<MeshSwitcherBehaviour>> MeshSwitcher;

  void Init(std::vector<engine::Ref<MeshSwitcherBehaviour>> meshSwitcher);
  void RefreshRoads();

 protected:
  virtual int CurrentStage() const = 0;
  void SelectStage(int stage);
};

/// By the player's level.
class CityRoadsManagerBehaviour : public RoadsManagerBase {
 public:
  void OnEnable() override;
  void OnDisable() override;

 private:
  int CurrentStage() const override;
  // The event's content is not used, because the stage is read afresh from the player model.
  void OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent&) { RefreshRoads(); }

  BOOST_DESCRIBE_CLASS(CityRoadsManagerBehaviour, (), (), (), ())
};

/// By the wave of parcels, which counts from 1.
class CityLoopRoadsManagerBehaviour : public RoadsManagerBase {
 public:
  void OnEnable() override;
  void OnDisable() override;
  // Takes the wave from the caller instead of the model, so a delayed call shows the wave it was
  // scheduled for.
  void UpdateRoads(std::int32_t parcelWave) { SelectStage(parcelWave - 1); }

 private:
  int CurrentStage() const override;
  void OnParcelWaveChanged(const CityLoopModel::OnParcelWaveChangedEvent& event) {
    // The wave is copied, since the lambda runs later and must not refer to the event.
    const auto update = [this, wave = event.CurrentParcelWave] { UpdateRoads(wave); };
    Context()->Scheduler()->ScheduleOnce(engine::Delegate<>(update).OwnedBy(this), SecondsBeforeLandChanges);
  }

  BOOST_DESCRIBE_CLASS(CityLoopRoadsManagerBehaviour, (), (), (), ())
};
