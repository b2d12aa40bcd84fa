#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"

#include "app/screens/ScreenNavigatorManager.h"
#include "world/camera/CameraBehaviour.h"

void TrainRidePopupBehaviour::Init(const Shared<TrainData>& trainData) {
  _trainData = trainData;
  const bool isBusy = trainData && !trainData->IsDispatchable(Context()->ServerTime());
  CurrentTrain->Object().SetActive(isBusy);
  if (isBusy) CurrentTrain->Init(trainData);
  BackButton->OnClick.Set(engine::Bind<&TrainRidePopupBehaviour::StopFollowing>(this));
}

void TrainRidePopupBehaviour::OnTrainUnload(const TrainModel::OnTrainUnloadEvent&) {
  if (IsActiveAndEnabled()) Init(_trainData);
}

void TrainRidePopupBehaviour::StopFollowing() {
  if (const auto camera = Context()->ScreenNavigatorManager->WorldCamera()) camera->StopFollowing();
  OnClosePopup();
}
