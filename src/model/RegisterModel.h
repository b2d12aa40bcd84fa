#pragma once
#include "model/core/BackendCommand.h"
#include "model/core/GameModelContext.h"

// Each subject lists its own in a function that the build finds.

/// What content may name: events and components. Once, at the start.
void RegisterModel();
/// The commands of the player.
void RegisterModel(Commands& commands);
/// Those that the server may push.
void RegisterModel(BackendCommands& commands);
