/*
 * Declares the call that registers the whistle components with the engine.
 */
#pragma once

void RegisterWhistles();
