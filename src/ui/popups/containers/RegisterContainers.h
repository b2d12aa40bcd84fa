#pragma once

/// The popups over the turntable, and the panels that they are made of.
void RegisterContainers();
