/*
 * Offers the registration of the trip panels as one call.
 */
#pragma once

void RegisterTripPanels();
