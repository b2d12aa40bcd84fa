/*
 * Gives this canvas to the effects manager as its overlay on awaking.
 */
#include "app/effects/VfxCanvasBehaviour.h"

#include "app/effects/VfxManager.h"

void VfxCanvasBehaviour::Awake() { Context()->VfxManager->RegisterOverlayCanvas(*this); }
