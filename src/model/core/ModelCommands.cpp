#include "model/core/ModelCommands.h"

#include "model/destinations/LocationModel.h"
#include "model/dispatchers/DispatcherCommands.h"
#include "model/jobs/JobCommands.h"
#include "model/player/GameModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TrackingAuthorizationModel.h"
#include "model/player/TutorialModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseCommands.h"
#include "model/whistles/WhistleCommands.h"

void RegisterModelCommands(Commands& commands) {
  commands.Add<HeartbeatDummyCommand>({.CommandName = "Game:Heartbeat"});
  RegisterWarehouseCommands(commands);
  RegisterPlayerCommands(commands);
  RegisterTrainCommands(commands);
  RegisterDispatcherCommands(commands);
  RegisterWhistleCommands(commands);
  RegisterJobCommands(commands);
  RegisterLocationCommands(commands);
  RegisterPlayerFeatureCommands(commands);
  RegisterRateBoxCommands(commands);
  RegisterTrackingAuthorizationCommands(commands);
  RegisterTutorialCommands(commands);
}
