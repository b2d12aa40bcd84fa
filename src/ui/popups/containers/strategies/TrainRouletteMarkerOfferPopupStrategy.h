#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

class MarketOfferData;

/// A slot of a market. The popup closes when the market expires.
class TrainRouletteMarkerOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteMarkerOfferPopupStrategy(PresentationContext& context, Shared<MarketOfferData> offer)
      : TrainRoulettePopupStrategy(context), _offer(std::move(offer)) {}
  void Dispose() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;
  bool HasPurchaseSound() const override { return false; }
  void CloseRoulette();

  Shared<MarketOfferData> _offer;
};
