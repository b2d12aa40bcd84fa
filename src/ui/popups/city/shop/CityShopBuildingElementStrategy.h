#pragma once
#include "model/city/CityBuildingModel.h"

class CityShopBuildingElementBehaviour;
class PresentationContext;

/// Fills a card of the classic building shop.
class CityShopBuildingElementStrategy {
 public:
  explicit CityShopBuildingElementStrategy(PresentationContext& context) : Context(context) {}
  virtual ~CityShopBuildingElementStrategy() = default;
  virtual void Init(CityShopBuildingElementBehaviour& element) const = 0;

 protected:
  PresentationContext& Context;
};

/// A building for sale: its price, and what the player still lacks for it.
class CityShopBuyBuildingElementStrategy : public CityShopBuildingElementStrategy {
 public:
  CityShopBuyBuildingElementStrategy(PresentationContext& context, const CityBuildingShopOffer& offer,
                                     engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked);
  void Init(CityShopBuildingElementBehaviour& element) const override;

 private:
  /// Says whether any is not met.
  bool InitConditionsPanel(CityShopBuildingElementBehaviour& element) const;

  CityBuildingShopOffer _cityBuildingShopOffer;
  Row<CityBuildingDefinition> _cityBuildingDefinition;
  engine::Delegate<const CityBuildingShopOffer&> _onBuyButtonClicked;
};

/// A stored building: how far it has grown. It counts as seen afterwards.
class CityShopPlaceBuildingElementStrategy : public CityShopBuildingElementStrategy {
 public:
  CityShopPlaceBuildingElementStrategy(PresentationContext& context, Shared<CityBuildingData> building,
                                       engine::Delegate<const CityBuildingData&> onPlaceButtonClicked);
  void Init(CityShopBuildingElementBehaviour& element) const override;

 private:
  void InitUpgradeInfo(CityShopBuildingElementBehaviour& element) const;

  Shared<CityBuildingData> _cityBuildingData;
  engine::Delegate<const CityBuildingData&> _onPlaceButtonClicked;
};
