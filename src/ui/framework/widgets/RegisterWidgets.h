/*
 * Declares the one call that registers the general widget components.
 */
#pragma once

void RegisterWidgets();
