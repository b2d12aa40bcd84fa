#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "framework/events/IEvent.h"

enum class ScreenEnum { Station, LocalMap, Turntable };
BOOST_DESCRIBE_ENUM(ScreenEnum, Station, LocalMap, Turntable)

/// How a screen is to be shown.
struct ScreenInitParameters {
  enum class UseTransition { No, Yes };

  virtual ~ScreenInitParameters() = default;

  UseTransition Transition = UseTransition::No;
  /// Label of the transition, and body of the welcome.
  std::string TransitionLocaKey;
  bool WelcomeMessage = false;
  /// Runs after the screen was shown.
  engine::Delegate<> PostInitAction;
};

struct StationInitParameters : ScreenInitParameters {
  StationInitParameters() {
    Transition = UseTransition::Yes;
    TransitionLocaKey = "GUI169";
  }
};

struct LocalMapInitParameters : ScreenInitParameters {
  LocalMapInitParameters() { Transition = UseTransition::Yes; }

  std::int32_t Region = 0;
};

/// What goes with a change of screen; empty for the first screen of a run.
using ScreenDetails = Shared<ScreenInitParameters>;

/// Also when the same screen is shown again.
struct OnScreenChangedEvent : IEvent {
  ScreenEnum FromScreen = ScreenEnum::Station;
  ScreenEnum ToScreen = ScreenEnum::Station;
};
