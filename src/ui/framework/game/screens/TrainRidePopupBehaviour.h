#pragma once
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"

/// Shows while the camera rides with a train; the camera opens and closes it.
class TrainRidePopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Button> BackButton;
  engine::Ref<TrainFleetPanelInstance2019Behaviour> CurrentTrain;

  void Start() override { RegisterEvent<&TrainRidePopupBehaviour::OnTrainUnload>(); }
  bool AllowCameraMovement() const override { return true; }
  /// A lesson that only lets the player watch shuts the buttons.
  void Update() override;
  void OnBackButtonPressed() override { StopFollowing(); }

  void Init(const Shared<TrainData>& trainData);
  void StopFollowing();

 private:
  void OnTrainUnload(const TrainModel::OnTrainUnloadEvent&);

  Shared<TrainData> _trainData;

  BOOST_DESCRIBE_CLASS(TrainRidePopupBehaviour, (GamePopupBehaviour), (BackButton, CurrentTrain), (), ())
};
