/*
 * Gives read access to the environment names in the session data, and declares the inputs of the
 * heartbeat, sleep and wake-up commands. Those inputs have no fields: the command itself is the
 * message.
 */
#pragma once
#include <string>

#include "model/core/GameModelContext.h"

struct GameSessionData {
  std::string Env;
  std::string FirebaseEnv;
};
BOOST_DESCRIBE_STRUCT(GameSessionData, (), (Env, FirebaseEnv))

class IGameModel : public IReadOnlyModel {
 public:
  /// The name of the server environment.
  virtual std::string Environment() const = 0;
  virtual std::string CloudEnvironment() const = 0;
};

class GameModel : public ModelOf<GameSessionData>, public IGameModel {
 public:
  void Init() override {}
  // Reads the session data without a test, so it must have been set before this is called.
  std::string Environment() const override { return Data->Env; }
  std::string CloudEnvironment() const override { return Data->FirebaseEnv; }
};

struct HeartbeatDummyInput {};
BOOST_DESCRIBE_STRUCT(HeartbeatDummyInput, (), ())

/// The player turns to another program, and back.
struct GameSleepInputData {};
BOOST_DESCRIBE_STRUCT(GameSleepInputData, (), ())
struct GameWakeUpInputData {};
BOOST_DESCRIBE_STRUCT(GameWakeUpInputData, (), ())
