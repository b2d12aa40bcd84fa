#pragma once
#include "app/presentation/Manager.h"
#include "engine/core/Delegate.h"

/// Asks for consent to tracking, on platforms that want it asked.
class TrackingAuthorizationManager : public Manager {
 public:
  using Manager::Manager;

  /// Goes on at once, or after the player's answer, whatever that is.
  void CheckTrackingAuthorization(engine::Delegate<> callback = {});
};
