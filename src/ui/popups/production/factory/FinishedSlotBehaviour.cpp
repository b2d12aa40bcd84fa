/*
 * Ties a collectible slot to its container and plays the received clip when an order arrives in an
 * empty one.
 */
#include "ui/popups/production/factory/FinishedSlotBehaviour.h"

#include "ui/popups/production/factory/ProductOrderContainer.h"
#include "ui/popups/production/factory/ProductSlotAnimHandler.h"

void FinishedSlotBehaviour::Init(const Shared<ProductOrderContainer>& container) {
  Follow(container, *CollectButton);
  if (AnimHandler.CanUpdate()) InitUi();
}

void FinishedSlotBehaviour::ProductOrderContainerValueChanged(const Shared<ProductOrder>& oldOrder,
                                                              const Shared<ProductOrder>& newOrder) {
  // Swapping one order for another, or emptying the container, starts no clip here.
  if (!oldOrder && newOrder) AnimHandler.PlayReceivedAnim();
}
