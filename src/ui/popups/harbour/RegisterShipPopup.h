/*
 * Declares the function that registers the ship popup's components.
 */
#pragma once

void RegisterShipPopup();
