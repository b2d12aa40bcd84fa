/*
 * Gives the overlay canvas to the effects manager as it awakes.
 */
#include "app/managers/VfxCanvasBehaviour.h"

#include "app/managers/VfxManager.h"

void VfxCanvasBehaviour::Awake() { Context()->VfxManager->RegisterOverlayCanvas(*this); }
