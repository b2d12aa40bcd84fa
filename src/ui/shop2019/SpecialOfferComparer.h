#pragma once
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/shop/SpecialOffer.h"

/// For sorting: new groups first, then the higher priority, then the earlier end; none last.
struct SpecialOfferComparer {
  bool operator()(const Shared<ShopSpecialOfferGroupData>& left, const Shared<ShopSpecialOfferGroupData>& right) const {
    if (!left || !right) return static_cast<bool>(left);
    if (left->HaveBeenPresented() != right->HaveBeenPresented()) return right->HaveBeenPresented();
    if (left->Definition->Priority != right->Definition->Priority) {
      return left->Definition->Priority > right->Definition->Priority;
    }
    return left->Availability().ExpiresAt < right->Availability().ExpiresAt;
  }
};
