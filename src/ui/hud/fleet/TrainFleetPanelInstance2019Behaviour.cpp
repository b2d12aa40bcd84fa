/*
 * One row of the fleet list: a train on its way or waiting to be unloaded, with its load, target,
 * remaining time and speed-up price. Init hands it the train, and Refresh redraws it from the
 * train's current data, on a timer too. One handler serves both speeding up and unloading and
 * decides by the arrival time. A speed-up locks the redraw so that its animation can play on the
 * old picture, until UnlockVisualRefresh is called.
 */
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/jobs/JobData.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using FleetRow = TrainFleetPanelInstance2019Behaviour;

void FleetRow::Awake() {
  // Both buttons share a handler, since the train may arrive between the last redraw and the tap.
  CollectButton->OnClick.Set(engine::Bind<&FleetRow::SendSpeedUpOrUnloadRequest>(this));
  SpeedUpButton->OnClick.Set(engine::Bind<&FleetRow::SendSpeedUpOrUnloadRequest>(this));
  WarehouseFullButton->OnClick.Set(engine::Bind<&FleetRow::OnWarehouseFullButtonClicked>(this));
  ArticleButton->OnClick.Set(engine::Bind<&FleetRow::OnArticleClicked>(this));
}

void FleetRow::Init(const Shared<TrainData>& train) {
  _initializedTrainData = train;
  Refresh();
}

void FleetRow::Update() {
  if (UpdateState::MediumPriorityPrimeUpdate()) Refresh();
}

void FleetRow::UnlockVisualRefresh() {
  // The lock has to be off before Refresh, which does nothing while it is on.
  _lockVisualRefresh = false;
  Refresh();
}

void FleetRow::Refresh() {
  if (_lockVisualRefresh || !_initializedTrainData) return;
  // A train that can be dispatched again has no trip to show, so the row keeps its last picture.
  if (_initializedTrainData->IsDispatchable(Context()->ServerTime())) return;
  ShowLoad();
  ShowTarget();
  UpdateCommonValues();
}

void FleetRow::ShowTrain() {
  const TrainDefinition& train = *_initializedTrainData->Definition;
  TrainName->Value = LocalizationProvider::Translate(train.LocaKey);
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(train);
  TrainEraImage->Sprite = TrainLooks::EraSprite(train, *Context());
  RarityImage->Color = TrainLooks::RarityOf(train, *Context())->UiDarkerColor();
}

void FleetRow::ShowLoad() {
  const ArticleVO load = _initializedTrainData->TrainLoad();
  // Id 0 means no load: the picture is left alone, but the labels still get the amount.
  if (load.Id != 0) ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(load);
  for (const engine::Ref<engine::Text>& label : ArticleAmount) label->Value = std::to_string(load.Amount);

  if (!_initializedTrainData->IsWaitingForUnload(Context()->ServerTime())) {
    return OccupanceStateMachine->CheckAndSetState(StateOnTrip);
  }
  // Only a train that waits for unload gets here; the room in the warehouse decides between the
  // collect state and the full one.
  const bool hasRoom = Context()->GetModel<IWarehouseModel>()->HasEnoughStorageForUnload(load.Id);
  OccupanceStateMachine->CheckAndSetState(hasRoom ? StateUnloadRequired : StateWarehouseFull);
}

void FleetRow::ShowTarget() {
  const RouteVO& route = _initializedTrainData->Route();
  const bool isJob = route.RouteType == RouteType::Job;
  TripTargetTypeStateMachine->CheckAndSetState(isJob ? StateTripToJob : StateTripToDestination);
  // The fade-out has to match the layout chosen above. SpeedUp replaces it with its own, and a
  // later redraw sets it back.
  SetFadeOutState(isJob ? AnimFadeOutJob : AnimFadeOutDest);
  // By the location: the job itself may be gone while its last train still travels.
  if (isJob) {
    const auto location = Context()->Definitions().Get<JobLocationDefinition>(route.DefinitionId);
    ContractorImage->Sprite = Context()->AssetManager->GetContractorSprite(location->ContractorId);
  }
}

void FleetRow::UpdateCommonValues() {
  ShowTrain();
  const RouteVO& route = _initializedTrainData->Route();
  const DateTime now = Context()->ServerTime();
  // For a train due 5 seconds ago the difference is -5 seconds; it is raised to zero so that
  // neither the time nor the price is worked out from a negative value.
  const TimeSpan remaining = std::max(route.ArrivalTime - now, TimeSpan::Zero());
  RemainingTime->Value = FormatExtensions::FormatTime(remaining);
  SpeedUpCost->Value = GameFormatUtils::FormatArticle(
      GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds()));
  TripProgressSlider->Value = route.GetCurrentTripProgress(now);
}

void FleetRow::SendSpeedUpOrUnloadRequest() {
  // A copy of the shared pointer for the callbacks below: it keeps the train alive, and they still
  // mean this train if the row is given another one meanwhile.
  const Shared<TrainData> train = _initializedTrainData;
  // A tap on the speed-up button after the arrival therefore unloads and asks for no payment.
  if (train->IsArrived(Context()->ServerTime())) return Unload();
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
  const auto speedUp = IfUnchanged([train] { return train->GetArrivalTime(); }, [this, train] { SpeedUp(train); });
  Context()->PaymentConfirmationManager->PayForTrainSpeedUp(train->GetArrivalTime(),
                                                            engine::Delegate<>(speedUp).OwnedBy(this));
}

void FleetRow::SpeedUp(const Shared<TrainData>& train) {
  // The row may have been given another train while the player was asked.
  const bool isOwn = train == _initializedTrainData && Object().IsActive();
  // Set before the command, because the command changes the train and a redraw would show the new
  // state ahead of the animation.
  if (isOwn) _lockVisualRefresh = true;
  // The command runs even if the row now shows another train or is inactive; only the visuals
  // below depend on isOwn.
  const bool isHome = Context()->ProcessCommand(SpeedUpTrainInput{train->Session->InstanceId});
  if (!isOwn) return;

  // Without an animator, or if the command fails, no animation will play, so the lock is lifted at
  // once.
  if (!AnimHandler() || !isHome) return UnlockVisualRefresh();
  SetFadeOutState(AnimSpeedUp);
  PlayCustomAnim(AnimSpeedUp);
}

void FleetRow::Unload() {
  if (_initializedTrainData->IsEmpty()) return;
  // Taken before the command, so that the collected article flies from where the button was when
  // tapped.
  const engine::Vector3 source = CollectButton->GetTransform().Position();
  ModelContextUtils::ProcessCommand<TrainModel::OnTrainUnloadEvent>(
      Context()->GameModel(), UnloadTrainInput{_initializedTrainData->Session->InstanceId},
      [source](const TrainModel::OnTrainUnloadEvent& unloaded) {
        Context()->ArticleAnimatorManager->AnimateCollect(unloaded.ArticleVo, source);
      });
}

void FleetRow::OnWarehouseFullButtonClicked() {
  // The popups close first, so that CloseAll cannot catch anything that OpenWarehouse brings up.
  Context()->PopupManager->CloseAll();
  Context()->CityManager->OpenWarehouse();
}

void FleetRow::OnArticleClicked() { ArticleInfoPopupBehaviour::Open(_initializedTrainData->TrainLoad().Id); }

void FleetRow::SetFadeOutState(const std::string& state) {
  // Rows without an animator are allowed, here and in PlayCustomAnim; they simply skip the effect.
  if (const auto animator = AnimHandler()) animator->StateFadeOut = state;
}

void FleetRow::PlayCustomAnim(const std::string& state) {
  if (const auto animator = AnimHandler()) animator->PlayCustom(state);
}
