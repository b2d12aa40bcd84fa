/*
 * Registers the canvas for screen effects as an engine component.
 */
#include "app/effects/VfxCanvasBehaviour.h"

void RegisterAppEffects() { engine::RegisterComponents<VfxCanvasBehaviour>(); }
