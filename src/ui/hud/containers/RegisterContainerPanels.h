/*
 * Declares a registration function without pulling in any panel headers.
 */
#pragma once

void RegisterContainerPanels();
