/*
 * Declares the one call that registers the region tab components.
 */
#pragma once

void RegisterRegionTabs();
