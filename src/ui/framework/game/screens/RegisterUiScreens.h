/*
 * Declares the call that registers the screen components with the engine.
 */
#pragma once

void RegisterUiScreens();
