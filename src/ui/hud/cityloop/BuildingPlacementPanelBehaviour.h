/*
 * Leaves it to the caller what confirming and cancelling do, so one panel serves a new building,
 * one from the inventory and a move.
 */
#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/hud/cityloop/BuildingSubPanel.h"

/// Confirms or cancels a place.
class BuildingPlacementPanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<engine::Button> ConfirmButton;
  engine::Ref<engine::Button> CancelButton;
  engine::Ref<engine::Text> BottomText;
  /// Its text marks the highlighted words with {0} and {1}.
  std::string BottomTextLocaKey;
  // Turned into a rich text tag on each Init, so a later change shows only after the next one.
  engine::Color BottomTextHighlightColor;

  void Init(engine::Delegate<> confirmAction, engine::Delegate<> cancelAction);

  BOOST_DESCRIBE_CLASS(BuildingPlacementPanelBehaviour, (),
                       (ConfirmButton, CancelButton, BottomText, BottomTextLocaKey, BottomTextHighlightColor), (), ())
};
