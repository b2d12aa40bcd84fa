#pragma once
#include <string>

#include "engine/core/Delegate.h"

/// Gets the reason.
using AdFailedCallback = engine::Delegate<const std::string&>;

/// Shows a list of outside offers that reward the player.
class IOfferWallProvider {
 public:
  virtual ~IOfferWallProvider() = default;
  virtual std::string GetDefaultPlacement() const = 0;
  virtual bool IsAvailable(const std::string& placement) const = 0;
  virtual void ShowOfferWallPlacement(const std::string& placement, AdFailedCallback failed) = 0;
};
