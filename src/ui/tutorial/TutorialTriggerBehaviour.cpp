#include "ui/tutorial/TutorialTriggerBehaviour.h"

#include "app/managers/PopupManager.h"
#include "app/managers/ScreenManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "model/destinations/LocationModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/TutorialModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

void TutorialTriggerBehaviour::Start() {
  if (EditorOnly && !Context()->IsDebug()) return;
  _sequence = GetComponent<TutorialSequenceBehaviour>();
  if (!_sequence->IsCompleted()) StartRoutine(Begin());
}

engine::Routine TutorialTriggerBehaviour::Begin() {
  // The scenes that a lesson points into may come later than its own.
  while (GetStartStatus() != StartStatus::Loaded) co_await engine::NextFrame();
  co_await engine::NextFrame();
  if (CheckConditionsOnStart) {
    CheckConditions();
  } else {
    ListenOnce();
  }
}

void TutorialTriggerBehaviour::ListenOnce() {
  const ::EventType* type = EventType;
  if (type == nullptr) return;
  EventHandler<IEvent> check = [this](const IEvent&) { CheckConditions(); };
  Context()->EventAggregator()->RegisterDynamic(std::move(check).OwnedBy(this), type, 0, true);
  Log::Debug("Trigger event for " + _sequence->SequenceId + " has been successfully registered",
             TutorialSequenceBehaviour::LogTag);
}

void TutorialTriggerBehaviour::CheckConditions() {
  if (IsDone()) return;
  ListenOnce();
  if (IsPlaceRight() && AreSequencesRight() && HasPlayerEverything()) TriggerTutorialSequence();
}

void TutorialTriggerBehaviour::TriggerTutorialSequence() const {
  Log::Debug("Triggering tutorial " + _sequence->SequenceId, TutorialSequenceBehaviour::LogTag);
  _sequence->StartSequence(1);
}

bool TutorialTriggerBehaviour::IsDone() const {
  if (TutorialSequenceBehaviour::ActiveInstance == _sequence || _sequence->IsCompleted()) return true;
  return MaxLevelCondition > 0 && Context()->GetModel<IPlayerModel>()->Level() > MaxLevelCondition;
}

bool TutorialTriggerBehaviour::IsPlaceRight() const {
  const ScreenManager& screens = *Context()->ScreenManager;
  if ((screens.ActiveScreen() == ScreenCondition) == ExcludeChosenScreen) return false;
  const auto map = screens.GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  if (ActiveRegionId > 0 && map && map->ActiveRegionId() != ActiveRegionId) return false;
  const engine::ComponentClass* popup = PopupCondition;
  return popup == nullptr || Context()->PopupManager->IsVisible(popup->Id);
}

bool TutorialTriggerBehaviour::AreSequencesRight() const {
  const auto isCompleted = [](const std::string& id) {
    return Context()->GetModel<ITutorialModel>()->IsTutorialSequenceCompleted(id);
  };
  if (std::ranges::any_of(IncompleteTutorialSequences, isCompleted)) return false;
  return AnySequence ? std::ranges::any_of(CompletedTutorialSequences, isCompleted)
                     : std::ranges::all_of(CompletedTutorialSequences, isCompleted);
}

bool TutorialTriggerBehaviour::HasPlayerEverything() const {
  const auto ownsTrain = [](std::int32_t id) { return Context()->GetModel<ITrainModel>()->Contains(id); };
  const auto knowsLocation = [](std::int32_t id) {
    return static_cast<bool>(Context()->GetModel<ILocationModel>()->GetInterfaceByLocationId(id));
  };
  return Context()->GetModel<IPlayerModel>()->Level() >= LevelCondition &&
         Context()->GetModel<IWarehouseModel>()->HasEnough(ArticleConditions) &&
         std::ranges::all_of(TrainsObtained, ownsTrain) && std::ranges::all_of(LocationsMustExist, knowsLocation);
}
