#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

/// Sells nothing: it reveals the containers that the player receives, and closes.
class TrainRouletteNoOfferStrategy : public TrainRoulettePopupStrategy {
 public:
  using TrainRoulettePopupStrategy::TrainRoulettePopupStrategy;
  void OnCollectButtonClicked() override;
  void UpdateRouletteItems() override;
  void Dispose() override;

 private:
  void ShowOffer() override;
  bool Purchase(int) override { return false; }
};
