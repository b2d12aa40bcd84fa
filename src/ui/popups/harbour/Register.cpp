#include "ui/popups/harbour/CallShipElementBehaviour.h"
#include "ui/popups/harbour/ShipPopupBehaviour.h"

void RegisterUiPopupsHarbour() { engine::RegisterComponents<CallShipElementBehaviour, ShipPopupBehaviour>(); }
