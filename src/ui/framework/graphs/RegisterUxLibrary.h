/*
 * Declares the call that registers the interface components with the engine.
 */
#pragma once

void RegisterUxLibrary();
