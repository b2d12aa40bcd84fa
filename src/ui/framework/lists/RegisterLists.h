/*
 * Declares the call that registers the list components with the engine.
 */
#pragma once

void RegisterLists();
