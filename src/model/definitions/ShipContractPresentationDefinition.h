/*
 * Describes the rows that give a contract list's window its sprite and texts. A
 * ShipContractListDefinition refers to one by PresentationDataId and fetches it through
 * PresentationData(), so several lists can share a row.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"

/// The window of a contract list.
struct ShipContractPresentationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "ship_contract_presentation_data";

  std::int32_t Id = 0;
  std::string HudSpriteId;
  std::string TitleLocaKey;
  std::string PassButtonLocaKey;
  std::string AcceptButtonLocaKey;
  std::string SpeedUpLocaKey;
  std::string PurchaseLocaKey;
  std::string AwayLocaKey;  ///< shown while the ship is away

  std::int32_t Key() const { return Id; }
  // Names table and id, which is enough to find the row again.
  std::string ToString() const { return "ship_contract_presentation_data id=" + std::to_string(Id); }
};
BOOST_DESCRIBE_STRUCT(ShipContractPresentationDefinition, (),
                      (Id, HudSpriteId, TitleLocaKey, PassButtonLocaKey, AcceptButtonLocaKey, SpeedUpLocaKey,
                       PurchaseLocaKey, AwayLocaKey))
