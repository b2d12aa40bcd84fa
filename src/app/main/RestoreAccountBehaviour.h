#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

/// The restore button of the settings, and the mark for a linked account.
class RestoreAccountBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> RestoreButton;
  engine::Ref<engine::SceneObject> RestoreIndicator;

  void Start() override;
  static bool IsAccountConnected();
  void RefreshIndicator();
  void OnRestoreClick();

  BOOST_DESCRIBE_CLASS(RestoreAccountBehaviour, (), (RestoreButton, RestoreIndicator), (), ())
};
