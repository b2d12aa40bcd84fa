/*
 * Declares the one call that registers the screens and their popups.
 */
#pragma once

void RegisterUiScreens();
