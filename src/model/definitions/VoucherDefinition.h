/*
 * Holds one row of the voucher table, keyed by Id; a new column must also join the Boost.Describe
 * list for reflection to see it.
 */
#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// A voucher and its price.
struct VoucherDefinition : DefinitionBase {
  static constexpr std::string_view Table = "voucher";

  std::int32_t Id = 0;
  std::int32_t PresentationDataId = 0;  ///< presentation_data
  PriceColumn Price;

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(VoucherDefinition, (), (Id, PresentationDataId, Price))
