/*
 * Declares the call that registers the spawner components.
 */
#pragma once

void RegisterSpawners();
