/*
 * Shows a building's name, level and hourly income, and wires the buttons that store, turn and
 * move it. Init does this afresh for each building shown. Storing and turning send commands from
 * here, while moving is left to the caller's editAction. The store and turn handlers share the
 * building, so they keep it alive for as long as they are set.
 */
#include "ui/hud/cityloop/BuildingInfoPanelBehaviour.h"

#include <fmt/format.h>

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/CityLoopPopulationIncomeDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/hud/city/BuildingEditing.h"
#include "utils/colors/ColorUtils.h"

void BuildingInfoPanelBehaviour::Init(const Shared<CityLoopBuildingData>& building, bool showUpgradeOptions,
                                      engine::Delegate<> editAction, engine::Delegate<> closeAction) {
  SetActive(true);
  const auto next = Context()->Definitions().Find<CityLoopPopulationIncomeDefinition>(building->Level() + 1);
  const std::int32_t income = building->PopulationIncome();
  BuildingName->Value = LocalizationProvider::Translate(building->Definition->LocaKey);
  BuildingLevel->Value =
      BuildText(building->Level(), std::to_string(building->Definition->MaxLevel), showUpgradeOptions ? 1 : 0);
  // Without a row for the level above there is nothing to compare, so the gain is 0 and BuildText
  // leaves it out.
  BuildingPopulation->Value =
      BuildText(income, "1h", showUpgradeOptions && next ? next->PopulationIncomePerHour - income : 0);

  MoveToInventoryButton->Object().SetActive(building->CanBeStored());
  MoveToInventoryButton->OnClick.Set([building, closeAction = std::move(closeAction)] {
    if (!BuildingEditing::CanMoveToInventory(*Context(), *building)) return;
    Context()->ProcessCommand(MoveBuildingToStashData{{building->InstanceId()}});
    closeAction();
  });
  RotationButton->OnClick.Set([building] {
    // A turn asked for during an animation is dropped, not queued.
    if (BuildingEditing::IsAnimating(*Context(), *building)) return;
    Context()->ProcessCommand(
        ChangeBuildingRotationData{{building->InstanceId(), BuildingEditing::NextRotation(*building)}});
  });
  EditPositionButton->OnClick.Set(std::move(editAction));
}

std::string BuildingInfoPanelBehaviour::BuildText(std::int32_t bigNumber, const std::string& dividedBy,
                                                  std::int32_t upgradeValue) const {
  const std::string gain =
      upgradeValue < 1 ? "" : fmt::format("{}+{}</color>", ColorUtils::ToRichTextTag(UpgradeTextColor), upgradeValue);
  // The size tag is not closed, which keeps everything after the first number small.
  return fmt::format("{}<size={}%> {} / {}", bigNumber, SmallTextPercent, gain, dividedBy);
}
