#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

/// The player's own station as a region's map shows it. A tap leads home.
class LocalMapStationBuildingBehaviour : public VornethBehavior<PresentationContext>,
                                         public engine::IPointerClickHandler {
 public:
  bool Interactable = true;

  void OnEnable() override;
  void OnDisable() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;
  void OnBuildingClicked();

  BOOST_DESCRIBE_CLASS(LocalMapStationBuildingBehaviour, (), (Interactable), (), ())
};
