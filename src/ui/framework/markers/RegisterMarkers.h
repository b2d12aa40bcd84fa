/*
 * Declares the single entry point that registers the marker components.
 */
#pragma once

void RegisterMarkers();
