#pragma once
#include "model/city/CityLoopModel.h"
#include "ui/popups/city/shop/CityShopElementBehaviour.h"
#include "ui/popups/city/shop/CityShopPriceArticleBehaviour.h"

/// An article of a price, or the level that stands in its place.
class CityLoopShopPriceArticleBehaviour : public CityShopPriceArticleBehaviour {
 public:
  void InitAsLevelRequirement(std::int32_t level);

 private:
  engine::Ref<engine::Sprite> LevelSprite;
  engine::Ref<engine::Button> MainButton;  ///< may be none

  BOOST_DESCRIBE_CLASS(CityLoopShopPriceArticleBehaviour, (CityShopPriceArticleBehaviour), (), (),
                       (LevelSprite, MainButton))
};

class CityLoopShopBuildingElementBehaviour : public CityShopElementBehaviour {
 public:
  void Init(std::int32_t id, const Shared<CityLoopShopOfferData>& offer,
            engine::Delegate<const CityLoopShopOfferData&> onBuyButtonClicked);
  /// The building counts as seen afterwards.
  void Init(std::int32_t id, const Shared<CityLoopBuildingData>& building,
            engine::Delegate<const CityLoopBuildingData&> onPlaceButtonClicked);
  void InitHeader(std::int32_t availableCount, std::int32_t level, const CityLoopBuildingDefinition& definition);
  void InitPopulationCount(std::int32_t count);
  /// False when the player's level is too low: the level is shown then, and not the price.
  bool TryInitPricePanel(const CityLoopShopOfferData& offer);

 private:
  bool CheckRoom() const override;

  engine::Ref<engine::Text> AvailableCount, Level;
  engine::Ref<CityLoopShopPriceArticleBehaviour> PriceArticlePrefab;
  engine::Ref<engine::Button> LevelInfo, PopulationCountInfo;  ///< they explain their numbers; may be none

  BOOST_DESCRIBE_CLASS(CityLoopShopBuildingElementBehaviour, (CityShopElementBehaviour), (), (),
                       (AvailableCount, Level, PriceArticlePrefab, LevelInfo, PopulationCountInfo))
};
