#pragma once
#include "engine/core/Delegate.h"

class GameApplication;

/// Links the player to their account at the phone's games service, or brings back the player who is linked to it.
class RestoreAccountController {
 public:
  explicit RestoreAccountController(GameApplication& application) : _application(&application) {}

  /// Returns at once and goes on without this object. Silent: the player is asked and shown nothing. `finishAction`
  /// runs when the present player has been linked.
  void Init(bool silent, engine::Delegate<> finishAction = {}) const;

 private:
  GameApplication* _application;
};
