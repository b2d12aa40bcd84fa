#include "model/core/ModelBackendCommands.h"

#include "model/player/PlayerCommands.h"
#include "model/player/RateBoxModel.h"

void RegisterModelBackendCommands(BackendCommands& commands) {
  RegisterPlayerBackendCommands(commands);
  RegisterRateBoxBackendCommands(commands);
}
