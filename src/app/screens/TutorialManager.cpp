/*
 * Answers questions about the tutorial from two sources. Whether a sequence runs is read from the
 * static TutorialSequenceBehaviour::ActiveInstance, while visibility, hand, timer and mask go
 * through the behaviour that registered last. These dereference it, so RegisterBehaviour must come
 * before them.
 */
#include "app/screens/TutorialManager.h"

#include "model/player/TutorialModel.h"
#include "ui/tutorial/TutorialManagerBehavior.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"

void TutorialManager::RegisterBehaviour(TutorialManagerBehavior& behaviour) { ActiveBehaviour = &behaviour; }
void TutorialManager::SetActive(bool active) { ActiveBehaviour->Object().SetActive(active); }

bool TutorialManager::IsTutorialActive() const { return static_cast<bool>(TutorialSequenceBehaviour::ActiveInstance); }

bool TutorialManager::IsTutorialActive(std::string_view sequenceId) const {
  // The first test guards the access to SequenceId: with no sequence running, no id matches.
  return IsTutorialActive() && TutorialSequenceBehaviour::ActiveInstance->SequenceId == sequenceId;
}

bool TutorialManager::IsShopExceptionActive() const {
  return std::ranges::any_of(TutorialModel::TRIGGER_REGION2_UNLOCK,
                             [this](std::string_view id) { return IsTutorialActive(id); });
}

engine::Ref<TutorialHandBehavior> TutorialManager::GetTutorialHand() const { return ActiveBehaviour->TutorialHand; }
engine::Ref<TutorialTimerBehaviour> TutorialManager::GetTutorialTimer() const { return ActiveBehaviour->TutorialTimer; }

engine::Ref<TutorialClickableMaskBehavior> TutorialManager::GetTutorialMask() const {
  return ActiveBehaviour->TutorialClickableMask;
}
