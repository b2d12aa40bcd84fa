/*
 * Declares the call that registers the ship components with the engine.
 */
#pragma once

void RegisterShips();
