/*
 * Declares a provider that fits wherever an IOfferWallProvider is expected but keeps no state of a
 * showing; it counts as available at all times.
 */
#pragma once
#include "app/ads/IOfferWallProvider.h"
#include "app/presentation/Manager.h"

/// An offer wall in the player's browser.
class WebOfferWallManager : public Manager, public IOfferWallProvider {
 public:
  using Manager::Manager;

  std::string GetDefaultPlacement() const override;
  bool IsAvailable(const std::string&) const override { return true; }
  void ShowOfferWallPlacement(const std::string& placement, AdFailedCallback failed) override;
};
