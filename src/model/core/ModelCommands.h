#pragma once
#include "model/core/GameModelContext.h"

/// Every player command of the game. Each subject lists its own; the first one for an input record wins.
void RegisterModelCommands(Commands& commands);
