/*
 * Switches objects and controls by the player's progress. Two of the components share a check of
 * finished tutorials and player level, and each turns the result into its own effect. The third
 * looks up a game feature and reports through an event whether it is on.
 */
#include "ui/framework/conditions/Conditions.h"

#include <fmt/format.h>

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/player/TutorialModel.h"

void ConditionalBehaviourBase::Awake() { RegisterEvent<&ConditionalBehaviourBase::OnLevelUp>(); }

void ConditionalBehaviourBase::Check() {
  const auto isFinished = [](const std::string& sequence) {
    return Context()->GetModel<ITutorialModel>()->IsTutorialSequenceCompleted(sequence);
  };
  // An empty tutorial list passes, so then the level alone decides. A level equal to the minimum
  // is enough: 5 passes for 5.
  OnConditionalCheck(std::ranges::all_of(FinishedTutorials, isFinished) &&
                     Context()->GetModel<IPlayerModel>()->Level() >= MinPlayerLevel);
}

void ConditionalInteractableBehaviour::OnConditionalCheck(bool passed) {
  for (engine::Component* component : Object().Components()) {
    if (auto* control = dynamic_cast<engine::Selectable*>(component)) control->Interactable = passed;
  }
}

void ConditionalObjectActiveBehaviour::OnConditionalCheck(bool passed) { Object().SetActive(passed); }

void ActivateGameFeatureBehaviour::Start() {
  if (GameFeatureId == 0) return Log::Debug("No GameFeatureId! gameObject:" + Object().Name);
  _gameFeatureDefinition = Context()->Definitions().Find<GameFeatureDefinition>(GameFeatureId);
  if (!_gameFeatureDefinition) {
    return Log::Debug(
        fmt::format("No definition for GameFeatureId! id:{} gameObject:{}", GameFeatureId, Object().Name));
  }
  // Only a feature that the level still holds back listens for level-ups. One that its definition
  // switches off can't come on that way.
  if (_gameFeatureDefinition->Enabled && !IsFeatureOn()) RegisterEvent<&ActivateGameFeatureBehaviour::OnLevelUp>();
  OnActivateChanged.Invoke(IsFeatureOn());
}

bool ActivateGameFeatureBehaviour::IsFeatureOn() const {
  return _gameFeatureDefinition->Enabled &&
         Context()->GetModel<IPlayerModel>()->Level() >= _gameFeatureDefinition->PlayerLevel;
}
