#pragma once
#include "engine/time/DateTime.h"
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/DefinitionStore.h"
#include "model/definitions/ShipContractPresentationDefinition.h"

/// A list of ship contracts, such as an event brings one.
struct ShipContractListDefinition : DefinitionBase {
  static constexpr std::string_view Table = "ship_contract_list";
  static constexpr ColumnName Columns[] = {{"StartingSlots", "introductory_slots"}};

  std::int32_t Id = 0;
  std::int32_t SpeedUpPriceCoefficient = 0;  ///< multiplies the gems for a speed-up
  IntListColumn StartingSlots;               ///< open as soon as the list's event begins
  DateTime StartDate;
  DateTime EndDate;
  std::int32_t PresentationDataId = 0;

  std::int32_t Key() const { return Id; }
  Row<ShipContractPresentationDefinition> PresentationData() const {
    return GetDefinitions().Get<ShipContractPresentationDefinition>(PresentationDataId);
  }
  std::string ToString() const { return "ship_contract_list id=" + std::to_string(Id); }
};
BOOST_DESCRIBE_STRUCT(ShipContractListDefinition, (),
                      (Id, SpeedUpPriceCoefficient, StartingSlots, StartDate, EndDate, PresentationDataId))
