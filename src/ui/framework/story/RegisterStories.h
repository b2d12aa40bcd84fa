/*
 * Declares the one call that registers the story components.
 */
#pragma once

void RegisterStories();
