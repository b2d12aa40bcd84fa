/*
 * Declares the one call that registers the tutorial's components.
 */
#pragma once

void RegisterTutorial();
