/*
 * Gives startup code one call that registers the marker components.
 */
#pragma once

void RegisterMarkers();
