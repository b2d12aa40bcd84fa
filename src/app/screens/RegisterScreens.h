/*
 * Declares the function that registers the screen components and event.
 */
#pragma once

void RegisterScreens();
