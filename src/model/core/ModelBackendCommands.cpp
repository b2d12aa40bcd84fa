#include "model/core/ModelBackendCommands.h"

#include "model/jobs/JobCommands.h"
#include "model/player/PlayerCommands.h"
#include "model/player/RateBoxModel.h"
#include "model/whistles/WhistleCommands.h"

void RegisterModelBackendCommands(BackendCommands& commands) {
  RegisterPlayerBackendCommands(commands);
  RegisterWhistleBackendCommands(commands);
  RegisterJobBackendCommands(commands);
  RegisterRateBoxBackendCommands(commands);
}
