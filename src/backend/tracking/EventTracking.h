#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

/// The steps of a start, as they are reported.
enum class LoadStep : std::int32_t {
  ApplicationInitStarted,
  ApplicationInitFinished,
  LoadStartSceneStarted,
  LoadStartSceneFinished,
  GetEndpointsStarted,
  GetEndpointsFinished,
  LoginStarted,
  LoginFinished,
  LoadDefinitionsStarted,
  LoadDefinitionsFinished,
  StartGameStarted,
  StartGameFinished,
  LoadInitialDataStarted,
  LoadInitialDataFinished,
  LoadGameSceneStarted,
  LoadGameSceneFinished,
};
BOOST_DESCRIBE_ENUM(LoadStep, ApplicationInitStarted, ApplicationInitFinished, LoadStartSceneStarted,
                    LoadStartSceneFinished, GetEndpointsStarted, GetEndpointsFinished, LoginStarted, LoginFinished,
                    LoadDefinitionsStarted, LoadDefinitionsFinished, StartGameStarted, StartGameFinished,
                    LoadInitialDataStarted, LoadInitialDataFinished, LoadGameSceneStarted, LoadGameSceneFinished)

/// Reports what happens in the game. So far the steps of the start go to the log only.
class EventTracking : public engine::Lived {
 public:
  void SendLoadTimeEvent(LoadStep step);
};
