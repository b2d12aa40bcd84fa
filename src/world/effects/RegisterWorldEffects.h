/*
 * Declares the function that registers the world-effect types with the engine.
 */
#pragma once

void RegisterWorldEffects();
