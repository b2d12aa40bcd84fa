#pragma once
#include "model/core/BackendCommand.h"

/// Every command that the server may push. Each subject lists its own; where a name comes twice, the later one counts.
void RegisterModelBackendCommands(BackendCommands& commands);
