/*
 * Fills a row for a travelling train and keeps its time, price and progress current. Init stores
 * the train, works out whether its trip serves a job, and sets what stays the same for the whole
 * trip. Refresh then compares the arrival with the server time, on low-priority updates and on
 * events for this train, and picks the speed-up or the unload panel. The one button makes the same
 * comparison again at the moment of the click, so it doesn't depend on which panel was drawn last.
 */
#include "ui/hud/fleet/TrainFleetPanelUiInstanceBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/jobs/JobData.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

using OlderRow = TrainFleetPanelUiInstanceBehaviour;

void OlderRow::Awake() {
  CurrentStatusText->Value = LocalizationProvider::Translate("GUI007");
  GemsText->Value = "0";
  SpeedUpOrUnloadButton->OnClick.Set(engine::Bind<&OlderRow::SendSpeedUpOrUnloadRequest>(this));
  RegisterEvent<&OlderRow::OnTrainChanged<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&OlderRow::OnTrainChanged<TrainModel::OnTrainSentToDepotEvent>>();
}

void OlderRow::Init(const Shared<TrainData>& train) {
  _trainData = train;
  const Shared<ITripTarget> target = Context()->GetModel<ILocationModel>()->GetTripTargetByRoute(train->Route());
  // The cast gives null when the target is not a job, and the other methods read a null _jobData
  // as a trip to a destination.
  _jobData = std::dynamic_pointer_cast<JobData>(target.GetPointer());
  NameText->Value = LocalizationProvider::Translate(train->Definition->LocaKey);
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train->Definition);
  // Both panels start hidden, as Init doesn't look at the arrival; Refresh turns on the one that
  // fits.
  SpeedUpPanelOnly->SetActive(false);
  UnloadPanelOnly->SetActive(false);
  ShowTarget();
}

void OlderRow::ShowTarget() {
  JobPanelOnly->SetActive(static_cast<bool>(_jobData));
  ArticlePanelOnly->SetActive(!_jobData);
  // The test of _jobData comes first because the two after it dereference it.
  StoryJobBubble->Object().SetActive(_jobData && _jobData->JobType->HasLine && !_jobData->JobType->Repeatable);
  if (_jobData) {
    ContractorImage->Sprite = Context()->AssetManager->GetContractorSprite(_jobData->JobLocation->ContractorId);
    return;
  }
  ArticleAmountText->Value = std::to_string(_trainData->TrainLoad().Amount);
  ArticleMaterialIcon->Sprite = Context()->AssetManager->GetArticleSprite(_trainData->TrainLoad());
}

void OlderRow::Update() {
  // Updates may run before Init has handed over a train, and Refresh dereferences it unchecked.
  if (_trainData && UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void OlderRow::Refresh() {
  const DateTime now = Context()->ServerTime();
  if (!_trainData->IsArrived(now)) {
    ShowRemainingTime();
  } else if (!_jobData) {
    ShowUnload();
  }
  TravelSlider->Value = _trainData->Route().GetCurrentTripProgress(now);
}

void OlderRow::ShowRemainingTime() {
  const TimeSpan remaining = _trainData->GetArrivalTime() - Context()->ServerTime();
  SpeedUpPanelOnly->SetActive(true);
  UnloadPanelOnly->SetActive(false);
  TravelSliderFill->Color = ButtonDefaultColor;
  TimeText->Value = FormatExtensions::FormatTime(remaining);
  GemsText->Value =
      std::to_string(GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds()).Amount);
}

void OlderRow::ShowUnload() {
  // A full warehouse doesn't hide the panel; it only changes its text and the slider's colour.
  const bool hasRoom = Context()->GetModel<IWarehouseModel>()->HasEnoughStorageForUnload(_trainData->TrainLoad().Id);
  SpeedUpPanelOnly->SetActive(false);
  UnloadPanelOnly->SetActive(true);
  ArticleUnloadText->Value = LocalizationProvider::Translate(hasRoom ? "GUI124" : "GUI090");
  TravelSliderFill->Color = hasRoom ? ButtonUnloadColor : ButtonFullwarehouseColor;
}

void OlderRow::SendSpeedUpOrUnloadRequest() {
  const std::int32_t trainId = _trainData->Session->InstanceId;
  if (_trainData->IsArrived(Context()->ServerTime())) {
    Context()->ProcessCommand(UnloadTrainInput{trainId});
    return;
  }
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::speed_up);
  // Confirming the payment may outlast the row's current content, so the callbacks hold the train
  // and its id by value and not the row. The arrival time is handed over as a getter too, so that
  // it can be read again before the command runs.
  Context()->PaymentConfirmationManager->PayForTrainSpeedUp(
      _trainData->GetArrivalTime(), IfUnchanged([train = _trainData] { return train->GetArrivalTime(); },
                                                [trainId] { Context()->ProcessCommand(SpeedUpTrainInput{trainId}); }));
}
