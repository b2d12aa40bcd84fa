/*
 * Declares the call that registers condition components with the engine.
 */
#pragma once

void RegisterConditions();
