#include "ui/hud/city/CityBuildingPanelBehaviour.h"

void RegisterUiHudCity() { engine::RegisterComponents<CityBuildingPanelBehaviour>(); }
