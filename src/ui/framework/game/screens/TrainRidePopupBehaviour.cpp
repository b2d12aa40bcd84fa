/*
 * Runs the popup of a train ride: Init decides whether the train's panel shows, Update keeps the
 * buttons in step with the input module, and StopFollowing ends the ride.
 */
#include "ui/framework/game/screens/TrainRidePopupBehaviour.h"

#include "app/screens/InputManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "world/camera/CameraBehaviour.h"

void TrainRidePopupBehaviour::Init(const Shared<TrainData>& trainData) {
  _trainData = trainData;
  // Without a train, or with one that could leave again now, the panel stays hidden.
  const bool isBusy = trainData && !trainData->IsDispatchable(Context()->ServerTime());
  CurrentTrain->Object().SetActive(isBusy);
  if (isBusy) CurrentTrain->Init(trainData);
  BackButton->OnClick.Set(engine::Bind<&TrainRidePopupBehaviour::StopFollowing>(this));
}

void TrainRidePopupBehaviour::Update() {
  const GameStandaloneInputModule& input = Context()->InputManager->ActiveBehaviour->InputModule();
  for (const auto& button : {BackButton, CurrentTrain->SpeedUpButton})
    button->Interactable = input.IsObjectInteractable(&button->Object());
}

// Judges the same train anew, so its panel goes once it can be dispatched.
void TrainRidePopupBehaviour::OnTrainUnload(const TrainModel::OnTrainUnloadEvent&) {
  if (IsActiveAndEnabled()) Init(_trainData);
}

void TrainRidePopupBehaviour::StopFollowing() {
  // Without a world camera the popup still closes.
  if (const auto camera = Context()->ScreenNavigatorManager->WorldCamera()) camera->StopFollowing();
  OnClosePopup();
}
