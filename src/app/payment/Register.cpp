/*
 * Registers the payment component with the engine under one call.
 */
#include "app/payment/PaymentManagerBehaviour.h"

void RegisterAppPayment() { engine::RegisterComponents<PaymentManagerBehaviour>(); }
