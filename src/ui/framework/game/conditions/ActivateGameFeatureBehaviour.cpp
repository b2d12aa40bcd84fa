/*
 * Finds a feature's definition at the start and tells the listeners whether it is on, then again
 * at level-ups if it was still waiting for one.
 */
#include "ui/framework/game/conditions/ActivateGameFeatureBehaviour.h"

#include <fmt/format.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"

void ActivateGameFeatureBehaviour::Start() {
  // Without an id or a definition the listeners are told nothing.
  if (GameFeatureId == 0) return Log::Debug("No GameFeatureId! gameObject:" + Object().Name);
  _gameFeatureDefinition = Context()->Definitions().Find<GameFeatureDefinition>(GameFeatureId);
  if (!_gameFeatureDefinition) {
    return Log::Debug(
        fmt::format("No definition for GameFeatureId! id:{} gameObject:{}", GameFeatureId, Object().Name));
  }
  // Listens only if a level can help: a feature for level 5 at player level 3, but not a disabled
  // one.
  if (_gameFeatureDefinition->Enabled && !IsFeatureOn()) RegisterEvent<&ActivateGameFeatureBehaviour::OnLevelUp>();
  OnActivateChanged.Invoke(IsFeatureOn());
}

bool ActivateGameFeatureBehaviour::IsFeatureOn() const {
  return _gameFeatureDefinition->Enabled &&
         Context()->GetModel<IPlayerModel>()->Level() >= _gameFeatureDefinition->PlayerLevel;
}
