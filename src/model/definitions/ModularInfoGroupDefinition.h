#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// The slides of an info window.
struct ModularInfoGroupDefinition : DefinitionBase {
  static constexpr std::string_view Table = "modular_info_window_group";

  std::int32_t Id = 0;
  NameListColumn SlideIds;
  std::int32_t CycleSlides = 0;  ///< not 0: the last is followed by the first

  std::int32_t Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(ModularInfoGroupDefinition, (), (Id, SlideIds, CycleSlides))
