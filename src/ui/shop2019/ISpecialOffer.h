#pragma once
#include "engine/core/Shared.h"

struct SpecialOffer;

/// A card that shows one pack of a special offer, whatever its class.
class ISpecialOffer {
 public:
  virtual ~ISpecialOffer() = default;
  virtual void Init(const Shared<SpecialOffer>& offer) = 0;
};
