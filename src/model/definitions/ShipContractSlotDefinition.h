/*
 * Describes the ship_contract_slot rows. List and slot number together identify a row, and
 * ShipContractId() joins them into the value that can be compared and hashed. The price is stored
 * as two plain columns and put together on demand.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/ShipContractId.h"
#include "model/values/ArticleVO.h"

/// One slot of a contract list.
struct ShipContractSlotDefinition : DefinitionBase {
  static constexpr std::string_view Table = "ship_contract_slot";
  static constexpr ColumnName Columns[] = {{"SpriteName", "sprite_id"}, {"IsOneTimeContract", "one_contract_purchase"}};

  std::int32_t ContractListId = 0;
  std::int32_t Slot = 0;
  std::string SpriteName;
  std::string AssetName;
  std::int32_t PriceArticleId = 0;
  std::int32_t PriceArticleAmount = 0;
  std::int32_t AvailableFor = 0;  ///< seconds that a contract stays
  bool IsOneTimeContract = false;
  std::int32_t UnlockedBy = 0;

  // Built anew from article and amount on each call, so the caller gets its own copy.
  ArticleVO Price() const { return {PriceArticleId, PriceArticleAmount}; }
  ::ShipContractId ShipContractId() const { return {ContractListId, Slot}; }
};
BOOST_DESCRIBE_STRUCT(ShipContractSlotDefinition, (),
                      (ContractListId, Slot, SpriteName, AssetName, PriceArticleId, PriceArticleAmount, AvailableFor,
                       IsOneTimeContract, UnlockedBy))
