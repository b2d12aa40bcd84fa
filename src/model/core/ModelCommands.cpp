#include "model/core/ModelCommands.h"

#include "model/player/GameModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TrackingAuthorizationModel.h"
#include "model/player/TutorialModel.h"
#include "model/warehouse/WarehouseCommands.h"

void RegisterModelCommands(Commands& commands) {
  commands.Add<HeartbeatDummyCommand>({.CommandName = "Game:Heartbeat"});
  RegisterWarehouseCommands(commands);
  RegisterPlayerCommands(commands);
  RegisterPlayerFeatureCommands(commands);
  RegisterRateBoxCommands(commands);
  RegisterTrackingAuthorizationCommands(commands);
  RegisterTutorialCommands(commands);
}
