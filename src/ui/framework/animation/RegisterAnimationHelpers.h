/*
 * Declares the one call that registers the shared animation helpers.
 */
#pragma once

void RegisterAnimationHelpers();
