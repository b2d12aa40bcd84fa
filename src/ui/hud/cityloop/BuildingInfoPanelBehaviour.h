/*
 * Declares the info part of the building panel, where Init fills the texts and sets the button
 * handlers in one go, using BuildText for level and income alike.
 */
#pragma once
#include <string>

#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/hud/cityloop/BuildingSubPanel.h"

class CityLoopBuildingData;

/// Name, level and income, with the buttons that store, turn and move the building.
class BuildingInfoPanelBehaviour : public BuildingSubPanel {
 public:
  engine::Ref<engine::Text> BuildingName;
  engine::Ref<engine::Text> BuildingLevel;
  engine::Ref<engine::Text> BuildingPopulation;
  engine::Ref<engine::Button> MoveToInventoryButton;
  engine::Ref<engine::Button> RotationButton;
  engine::Ref<engine::Button> EditPositionButton;
  // A percentage of the text's own size, which BuildText writes into a rich text tag.
  std::int32_t SmallTextPercent = 60;
  engine::Color UpgradeTextColor;

  // showUpgradeOptions adds the gains of the next level; closeAction runs after the command that
  // stores the building.
  void Init(const Shared<CityLoopBuildingData>& building, bool showUpgradeOptions, engine::Delegate<> editAction,
            engine::Delegate<> closeAction);
  /// "3 +1 / 10", with all but the first number small.
  std::string BuildText(std::int32_t bigNumber, const std::string& dividedBy, std::int32_t upgradeValue) const;

  BOOST_DESCRIBE_CLASS(BuildingInfoPanelBehaviour, (),
                       (BuildingName, BuildingLevel, BuildingPopulation, MoveToInventoryButton, RotationButton,
                        EditPositionButton, SmallTextPercent, UpgradeTextColor),
                       (), ())
};
