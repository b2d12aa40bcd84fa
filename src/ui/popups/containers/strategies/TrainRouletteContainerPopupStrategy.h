#pragma once
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

struct OfferContainerDefinition;

/// A container offer of the shop, in the version that can be bought first.
class TrainRouletteContainerPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteContainerPopupStrategy(PresentationContext& context, const Row<OfferContainerDefinition>& offer);

 private:
  void ShowOffer() override;
  bool HasRoom() override;
  bool Purchase(int amount) override;

  std::string _containers;
  Row<OfferContainerDefinition> _offer;
};
