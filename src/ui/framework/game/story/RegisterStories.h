/*
 * Declares the call that registers the story components with the engine.
 */
#pragma once

void RegisterStories();
