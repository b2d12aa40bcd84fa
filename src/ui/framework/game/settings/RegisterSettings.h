/*
 * Declares the call that registers the settings components with the engine.
 */
#pragma once

void RegisterSettings();
