/*
 * Declares the single call that registers the city building panels' components.
 */
#pragma once

void RegisterCityPanels();
