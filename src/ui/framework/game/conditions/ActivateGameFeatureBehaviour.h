#pragma once
#include "engine/events/SceneEvent.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

class PresentationContext;
struct GameFeatureDefinition;

/// Tells the scene whether a feature that the game data can switch is on for the player's level.
class ActivateGameFeatureBehaviour : public VornethBehavior<PresentationContext> {
 public:
  int GameFeatureId = 0;
  engine::SceneEvent<bool> OnActivateChanged;

  void Start() override;

 private:
  void OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { OnActivateChanged.Invoke(IsFeatureOn()); }
  bool IsFeatureOn() const;

  Row<GameFeatureDefinition> _gameFeatureDefinition;

  BOOST_DESCRIBE_CLASS(ActivateGameFeatureBehaviour, (), (GameFeatureId, OnActivateChanged), (), ())
};
