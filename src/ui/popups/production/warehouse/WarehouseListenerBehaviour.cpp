/*
 * Registers for both warehouse events on enabling and unregisters from the same two on disabling,
 * so a disabled part gets no refresh.
 */
#include "ui/popups/production/warehouse/WarehouseListenerBehaviour.h"

void WarehouseListenerBehaviour::OnEnable() {
  RegisterEvent<&WarehouseListenerBehaviour::OnWarehouseChanged>();
  RegisterEvent<&WarehouseListenerBehaviour::OnArticleChanged>();
}

void WarehouseListenerBehaviour::OnDisable() {
  UnregisterEvent<&WarehouseListenerBehaviour::OnWarehouseChanged>();
  UnregisterEvent<&WarehouseListenerBehaviour::OnArticleChanged>();
}
