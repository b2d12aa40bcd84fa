/*
 * Declares the marker for a train's load, pairing the subscription with OnEnable and OnDisable.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// The load of a train that waits at the platform.
class TrainUnloadMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(Shared<TrainData> trainData, engine::Delegate<> onClickAction);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Refresh();
  void OnTrainUnload(const TrainModel::OnTrainUnloadEvent& event);

  engine::Ref<engine::Text> ArticleAmount;
  // Stays null until Init; the event handler then ignores every train.
  Shared<TrainData> _trainData;
  BOOST_DESCRIBE_CLASS(TrainUnloadMarkerBehaviour, (MarkerBehaviour), (), (), (ArticleAmount))
};
