#include "model/core/ModelCommands.h"

#include "model/player/GameModel.h"

void RegisterModelCommands(Commands& commands) {
  commands.Add<HeartbeatDummyCommand>({.CommandName = "Game:Heartbeat"});
}
