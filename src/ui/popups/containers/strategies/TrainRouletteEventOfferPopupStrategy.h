/*
 * Offers one event shop item, pairing the definition of its reward, price and limit with shared
 * data that counts the purchases.
 */
#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

struct EventShopData;
struct EventShopItemDefinition;

class TrainRouletteEventOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteEventOfferPopupStrategy(PresentationContext& context, Row<EventShopItemDefinition> offer,
                                       Shared<EventShopData> data);

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Row<EventShopItemDefinition> _offer;
  Shared<EventShopData> _data;
};
