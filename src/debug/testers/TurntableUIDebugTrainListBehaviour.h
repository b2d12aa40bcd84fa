#pragma once
#include "debug/testers/TurntableUIDebugTrainButtonBehaviour.h"

/// One button for each locomotive of the game data, by name.
class TurntableUIDebugTrainListBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Transform> Content;
  engine::Ref<TurntableUIDebugTrainButtonBehaviour> ShowTrainButton;

  void Start() override;
  void SearchVehicles(std::string text);

  BOOST_DESCRIBE_CLASS(TurntableUIDebugTrainListBehaviour, (), (Content, ShowTrainButton, SearchVehicles), (), ())
};
