/*
 * Tests tutorial progress and player level together and hands the result to the derived class,
 * which switches controls or its whole object. CityLoopOnlyBehaviour stands apart and decides
 * once, at its start.
 */
#include "ui/framework/game/conditions/ConditionalBehaviours.h"

#include "model/city/CityLoopModel.h"
#include "model/player/TutorialModel.h"

// Registered here and not in OnEnable, so an object that has hidden itself still hears the
// level-up that shows it.
void ConditionalBehaviourBase::Awake() { RegisterEvent<&ConditionalBehaviourBase::OnLevelUp>(); }

void ConditionalBehaviourBase::Check() {
  const auto isFinished = [](const std::string& sequence) {
    return Context()->GetModel<ITutorialModel>()->IsTutorialSequenceCompleted(sequence);
  };
  // With no sequences listed, all_of is true and the level alone decides.
  OnConditionalCheck(std::ranges::all_of(FinishedTutorials, isFinished) &&
                     Context()->GetModel<IPlayerModel>()->Level() >= MinPlayerLevel);
}

void ConditionalInteractableBehaviour::OnConditionalCheck(bool passed) {
  for (engine::Component* component : Object().Components()) {
    if (auto* control = dynamic_cast<engine::Selectable*>(component)) control->Interactable = passed;
  }
}

void ConditionalObjectActiveBehaviour::OnConditionalCheck(bool passed) { Object().SetActive(passed); }

void CityLoopOnlyBehaviour::Start() { Target->SetActive(Context()->GetModel<ICityLoopModel>()->IsActive()); }
