/*
 * Declares one function that takes no arguments and returns nothing.
 */
#pragma once

void RegisterWorldAnimations();
