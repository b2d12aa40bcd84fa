#include "model/core/ModelBackendCommands.h"

void RegisterModelBackendCommands(BackendCommands&) {}
