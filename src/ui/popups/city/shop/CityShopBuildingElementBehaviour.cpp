/*
 * Both Init overloads first number the card and then hand it to a short-lived strategy, which
 * calls back into InitHeader, InitPopulationCount and the helpers of the base class. The strategy
 * is gone once its Init returns, so whatever a later click needs is copied into the button's
 * handler.
 */
#include "ui/popups/city/shop/CityShopBuildingElementBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/city/shop/CityShopBuildingElementStrategy.h"
#include "ui/popups/city/shop/CityShopConditionBehaviour.h"

void CityShopBuildingElementBehaviour::Init(std::int32_t id, const CityBuildingShopOffer& offer,
                                            engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked) {
  InitCommonElements(id);
  CityShopBuyBuildingElementStrategy(*Context(), offer, std::move(onBuyButtonClicked)).Init(*this);
}

void CityShopBuildingElementBehaviour::Init(std::int32_t id, const Shared<CityBuildingData>& building,
                                            engine::Delegate<const CityBuildingData&> onPlaceButtonClicked) {
  InitCommonElements(id);
  CityShopPlaceBuildingElementStrategy(*Context(), building, std::move(onPlaceButtonClicked)).Init(*this);
}

void CityShopBuildingElementBehaviour::InitHeader(std::int32_t availableCount,
                                                  const CityBuildingDefinition& definition) {
  // The second header takes two or more: a count of 1 hides it, and that is what a stored building
  // passes.
  SecondHeader->SetActive(availableCount > 1);
  InitTitle(definition.LocaKey, definition.Id);
}

void CityShopBuildingElementBehaviour::InitPopulationCount(std::int32_t count) {
  PopulationCountText->Value = fmt::format("+{}", count);
}
