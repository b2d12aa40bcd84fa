/*
 * Ties a button and its title to at most one vehicle row, a train or a wagon. The Init methods
 * choose the content, and Start connects the click that shows it.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/WagonDefinition.h"

/// Puts its vehicle on the turntable, and stays green from then on.
class TurntableUIDebugTrainButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> ShowTrainButton;
  engine::Ref<engine::Text> ShowTrainButtonTitle;

  void Init(const Row<TrainDefinition>& train);
  void Init(const Row<WagonDefinition>& wagon);
  /// As a heading.
  void InitEmpty(const std::string& title);
  // False for a heading, which the list hides in a search.
  bool HasVehicle() const { return _trainDefinition || _wagonDefinition; }
  void Start() override;

 private:
  void OnClick();

  // Both rows are null for a heading; setting one relies on InitEmpty having cleared the other.
  Row<TrainDefinition> _trainDefinition;
  Row<WagonDefinition> _wagonDefinition;

  BOOST_DESCRIBE_CLASS(TurntableUIDebugTrainButtonBehaviour, (), (ShowTrainButton, ShowTrainButtonTitle), (), ())
};
