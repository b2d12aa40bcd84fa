/*
 * Adds to the shared roulette flow the one special offer that it sells, and shares ownership of it
 * for as long as it lives.
 */
#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

struct SpecialOffer;

/// A pack of a special offer.
class TrainRouletteSpecialOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteSpecialOfferPopupStrategy(PresentationContext& context, Shared<SpecialOffer> offer);
  void OnCollectButtonClicked() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Shared<SpecialOffer> _specialOffer;
};
