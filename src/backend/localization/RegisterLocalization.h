/*
 * Declares the call that registers the localization components and assets.
 */
#pragma once

void RegisterLocalization();
