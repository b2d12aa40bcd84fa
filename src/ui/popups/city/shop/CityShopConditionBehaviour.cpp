/*
 * Compares a required count with the player's level or the Population in the warehouse, as Source
 * says, and shows the count only while it is not reached.
 */
#include "ui/popups/city/shop/CityShopConditionBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"

void CityShopConditionBehaviour::Init(std::int32_t requiredCount) {
  // A count of 0 means no requirement and hides it at once.
  Object().SetActive(requiredCount != 0 && !IsAvailable(requiredCount));
  CountText->Value = std::to_string(requiredCount);
  CountText->Color = NotEnoughColor;
}

bool CityShopConditionBehaviour::IsAvailable(std::int32_t requiredCount) const {
  if (Source == ValueSource::Level) return Context()->GetModel<IPlayerModel>()->Level() >= requiredCount;
  return Context()->GetModel<IWarehouseModel>()->GetAmount(SpecialArticles::Population) >= requiredCount;
}
