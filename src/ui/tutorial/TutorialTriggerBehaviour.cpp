/*
 * Waits until the game has loaded, then decides, at the start or on a chosen event, whether the
 * lesson on the same object may begin. A check that fails changes nothing and leaves the trigger
 * waiting for the next event. Conditions are read afresh from the models and the screen and popup
 * managers, so no result is carried from one check to another. Once the lesson runs, is completed
 * or lies below the player's level range, the trigger stops listening.
 */
#include "ui/tutorial/TutorialTriggerBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/screens/ScreenManager.h"
#include "app/startup/GameApplication.h"
#include "model/destinations/LocationModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/TutorialModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

void TutorialTriggerBehaviour::Start() {
  _sequence = GetComponent<TutorialSequenceBehaviour>();
  if (EditorOnly && !Context()->IsDebug()) return;
  if (!_sequence->IsCompleted()) StartRoutine(Begin());
}

engine::Routine TutorialTriggerBehaviour::Begin() {
  // The scenes that a lesson points into may come later than its own.
  while (GetStartStatus() != StartStatus::Loaded) co_await engine::NextFrame();
  co_await engine::NextFrame();
  // Both branches lead to a registration, since CheckConditions makes its own.
  if (CheckConditionsOnStart) {
    CheckConditions();
  } else {
    RegisterEvent();
  }
}

void TutorialTriggerBehaviour::RegisterEvent() {
  const ::EventType* type = EventType;
  // Without an event type, the check at the start is the only one, if it is switched on.
  if (type == nullptr) return;
  EventHandler<IEvent> check = [this](const IEvent&) { CheckConditions(); };
  Context()->EventAggregator()->RegisterDynamic(std::move(check).OwnedBy(this), type, 0, true);
  Log::Debug("Trigger event for " + _sequence->SequenceId + " has been successfully registered",
             TutorialSequenceBehaviour::LogTag);
}

void TutorialTriggerBehaviour::CheckConditions() {
  if (IsRunning() || _sequence->IsCompleted() || IsAboveMaxLevel()) return;
  // The registration that led here served for one event, so it is renewed before the tests: a
  // return below would otherwise end the listening. The tests above come first because their
  // outcome leaves nothing to wait for.
  RegisterEvent();
  if (!FailingConditions().empty() || !IsRegionRight() || !AreSequencesRight()) return;
  if (_sequence->CanBeDone()) TriggerTutorialSequence();
}

void TutorialTriggerBehaviour::TriggerTutorialSequence() const {
  Log::Debug("Triggering tutorial " + _sequence->SequenceId, TutorialSequenceBehaviour::LogTag);
  _sequence->StartSequence(1);
}

void TutorialTriggerBehaviour::TestConditions() const {
  for (const int number : FailingConditions()) Log::Debug(std::to_string(number), TutorialSequenceBehaviour::LogTag);
}

std::vector<int> TutorialTriggerBehaviour::FailingConditions() const {
  const bool isOnChosenScreen = Context()->ScreenManager->ActiveScreen() == ScreenCondition;
  const engine::ComponentClass* popup = PopupCondition;
  // The position of an entry fixes the number that TestConditions logs, so inserting one renumbers
  // those after it. A level below LevelCondition has index 6 and is logged as 7. The whole array
  // is evaluated, even when an early entry fails.
  const bool fails[] = {IsRunning(),
                        _sequence->IsCompleted(),
                        IsAboveMaxLevel(),
                        !ExcludeChosenScreen && !isOnChosenScreen,
                        ExcludeChosenScreen && isOnChosenScreen,
                        !AnySequence && !std::ranges::all_of(CompletedTutorialSequences, IsLessonCompleted),
                        Context()->GetModel<IPlayerModel>()->Level() < LevelCondition,
                        !Context()->GetModel<IWarehouseModel>()->HasEnough(ArticleConditions),
                        !std::ranges::all_of(TrainsObtained, OwnsTrain),
                        popup != nullptr && !Context()->PopupManager->IsVisible(popup->Id),
                        !std::ranges::all_of(LocationsMustExist, KnowsLocation)};
  std::vector<int> numbers;
  for (int index = 0; index < std::ssize(fails); ++index) {
    if (fails[index]) numbers.push_back(index + 1);
  }
  return numbers;
}

bool TutorialTriggerBehaviour::IsRunning() const { return TutorialSequenceBehaviour::ActiveInstance == _sequence; }

bool TutorialTriggerBehaviour::IsAboveMaxLevel() const {
  // The limit itself still passes: with 10, a player at level 10 can get the lesson and one at
  // level 11 cannot.
  return MaxLevelCondition > 0 && Context()->GetModel<IPlayerModel>()->Level() > MaxLevelCondition;
}

bool TutorialTriggerBehaviour::IsRegionRight() const {
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  // Without a local map screen there is no region to compare, and the condition counts as met.
  return ActiveRegionId <= 0 || !map || map->ActiveRegionId() == ActiveRegionId;
}

bool TutorialTriggerBehaviour::AreSequencesRight() const {
  // An empty list makes none_of true, so with AnySequence on the lesson cannot start. With it off,
  // the all_of in FailingConditions lets an empty list pass.
  if (AnySequence && std::ranges::none_of(CompletedTutorialSequences, IsLessonCompleted)) return false;
  return std::ranges::none_of(IncompleteTutorialSequences, IsLessonCompleted);
}

bool TutorialTriggerBehaviour::IsLessonCompleted(const std::string& sequenceId) {
  return Context()->GetModel<ITutorialModel>()->IsTutorialSequenceCompleted(sequenceId);
}

bool TutorialTriggerBehaviour::OwnsTrain(std::int32_t definitionId) {
  return Context()->GetModel<ITrainModel>()->Contains(definitionId);
}

bool TutorialTriggerBehaviour::KnowsLocation(std::int32_t locationId) {
  return static_cast<bool>(Context()->GetModel<ILocationModel>()->GetInterfaceByLocationId(locationId));
}
