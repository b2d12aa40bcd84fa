#pragma once
#include "model/factories/FactoryData.h"
#include "utils/layout/LayoutDataContainer.h"

class ProductSlotBehaviour;

/// A place in one of a factory's two rows. It stays while orders come and go.
class ProductOrderContainer : public LayoutDataContainer<Shared<ProductOrder>> {
 public:
  using Interaction = engine::Delegate<ProductSlotBehaviour&>;

  ProductOrderContainer(Interaction onInteraction, std::int32_t factoryId)
      : OnInteraction(std::move(onInteraction)), FactoryId(factoryId) {}

  Interaction OnInteraction;
  std::int32_t FactoryId;
};
