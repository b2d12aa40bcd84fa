/*
 * Declares the call that registers the condition components with the engine.
 */
#pragma once

void RegisterConditions();
