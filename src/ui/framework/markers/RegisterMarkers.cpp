#include "ui/framework/markers/RegisterMarkers.h"

#include "ui/framework/markers/MarkerManagerBehaviour.h"

void RegisterMarkers() { engine::RegisterComponents<MarkerManagerBehaviour, MarkerBehaviour>(); }
