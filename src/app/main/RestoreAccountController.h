#pragma once
#include "app/presentation/PresentationContext.h"
#include "backend/login/AccountRecords.h"
#include "engine/tasks/Task.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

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

/// The restore button of the settings, and the mark for a linked account.
class RestoreAccountBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> RestoreButton;
  engine::Ref<engine::SceneObject> RestoreIndicator;

  void Start() override;
  void RefreshIndicator();
  void OnRestoreClick();

  BOOST_DESCRIBE_CLASS(RestoreAccountBehaviour, (), (RestoreButton, RestoreIndicator), (), ())
};
