/*
 * Binds the heartbeat, sleep and wake-up inputs to their command names. The commands add no
 * behaviour of their own, and only sleep is marked to be sent immediately.
 */
#include "model/player/GameModel.h"

#include "model/core/CommandOutput.h"

class HeartbeatDummyCommand : public EmptyCommand<GameModelContext, HeartbeatDummyInput> {};
class GameSleepCommand : public EmptyCommand<GameModelContext, GameSleepInputData> {};
class GameWakeUpCommand : public EmptyCommand<GameModelContext, GameWakeUpInputData> {};

void RegisterGameCommands(Commands& commands) {
  commands.Add<HeartbeatDummyCommand>({.CommandName = "Game:Heartbeat"});
  commands.Add<GameSleepCommand>({.CommandName = "Game:Sleep", .SendImmediately = true});
  commands.Add<GameWakeUpCommand>({.CommandName = "Game:WakeUp"});
}
