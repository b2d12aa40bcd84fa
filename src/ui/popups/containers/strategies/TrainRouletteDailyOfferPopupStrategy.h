/*
 * Offers a daily slot on the roulette, sharing its session data so that each showing reads the
 * current price and purchase count.
 */
#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

struct ShopDailyOfferItemSessionData;

class TrainRouletteDailyOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteDailyOfferPopupStrategy(PresentationContext& context, Shared<ShopDailyOfferItemSessionData> offer);
  void OnCollectButtonClicked() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Shared<ShopDailyOfferItemSessionData> _offer;
};
