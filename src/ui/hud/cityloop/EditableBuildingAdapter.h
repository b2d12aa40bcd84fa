#pragma once
#include "model/city/CityLoopModel.h"

/// What is being placed or moved: a building of the player's, or one of the shop.
struct EditableBuildingAdapter {
  explicit EditableBuildingAdapter(const Shared<CityLoopBuildingData>& building)
      : Instance(building), Definition(building->Definition), Level(building->Level()) {}
  explicit EditableBuildingAdapter(const CityLoopShopOfferData& offer)
      : Definition(offer.BuildingDefinition), Level(offer.OfferDefinition->InitialLevel) {}
  bool HasBeenPlaced() const { return Instance && !Instance->IsInInventory(); }

  Shared<CityLoopBuildingData> Instance;  ///< none for an offer
  Row<CityLoopBuildingDefinition> Definition;
  std::int32_t Level = 0;
};
