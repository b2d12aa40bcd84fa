#pragma once

/// Lists every event of the models by name, for scenes and graphs. Each subject lists its own.
void RegisterModelEvents();
