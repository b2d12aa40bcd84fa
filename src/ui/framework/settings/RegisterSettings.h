/*
 * Declares the one call that registers the settings components.
 */
#pragma once

void RegisterSettings();
