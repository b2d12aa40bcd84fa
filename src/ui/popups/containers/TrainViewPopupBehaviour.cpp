/*
 * Shows a train on the turntable world screen with its info panel, either one fixed definition or
 * whatever the navigation selects. Both ways end in InitInternal, which switches the stage, notes
 * whether the player owns the train and leaves the colouring to the next tick. The saturation is
 * global to the shared materials, so it outlives the popup unless OnClose restores it.
 */
#include "ui/popups/containers/TrainViewPopupBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void TrainViewPopupBehaviour::InitWithCompositeId(const CompositeTrainId& trainId, engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  NavigationBehaviour->Object().SetActive(true);
  // Nothing else here fills the stage or the panel, so the handler is in place before the
  // navigation receives its train.
  NavigationBehaviour->OnChange.Set(engine::Bind<&TrainViewPopupBehaviour::OnChange>(this));
  NavigationBehaviour->InitWithCompositeId(trainId);
}

void TrainViewPopupBehaviour::Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power,
                                   engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  NavigationBehaviour->Object().SetActive(false);
  InitInternal(*trainDefinition);
  InfoPanel->Init(trainDefinition, power);
}

void TrainViewPopupBehaviour::OnChange() {
  const CompositeTrainId id = NavigationBehaviour->CompositeTrainId();
  // A current train is shown by its instance, otherwise the definition and power are used. With a
  // definition id of 0 the previous view stays.
  if (const Shared<TrainData> train = NavigationBehaviour->CurrentTrain()) {
    InitInternal(*train->Definition);
    InfoPanel->Init(train->Session->InstanceId, {.AllowCountBadge = true});
  } else if (id.DefinitionId != 0) {
    const auto definition = Context()->Definitions().Get<TrainDefinition>(id.DefinitionId);
    InitInternal(*definition);
    InfoPanel->Init(definition, id.Power);
  }
}

void TrainViewPopupBehaviour::InitInternal(const TrainDefinition& train) {
  if (Context()->ScreenManager->ActiveScreen() != ScreenEnum::Turntable) {
    Log::Warning("This popup should be opened from ScreenNavigatorManager!");
  }
  Context()->ScreenManager->GetSpecificScreen<TurntableWorldScreenBehaviour>()->SwitchToTrain(train);
  _isOwned = Context()->GetModel<ITrainModel>()->Contains(train.Id);
  // The tick reads _isOwned when it runs, so after two quick changes the last train decides the
  // colour.
  ScheduleOnNextTick<&TrainViewPopupBehaviour::ApplySaturation>();
}

void TrainViewPopupBehaviour::ApplySaturation() {
  Context()->SharedMaterialManager->SetGlobalSaturation(_isOwned ? Saturation::Saturated : Saturation::Desaturated);
}

void TrainViewPopupBehaviour::OnClose() {
  // A tick still pending would otherwise grey the shared materials after they were restored below.
  Unschedule<&TrainViewPopupBehaviour::ApplySaturation>();
  Context()->SharedMaterialManager->SetGlobalSaturation(Saturation::Saturated);
  std::exchange(_onClose, {})();
}
