#pragma once
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Player and versions in a corner: during the start, and for developers after it too.
class GameInfoBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Start() override;

 private:
  void OnGameLoaded();
  void UpdateInfo();

  BOOST_DESCRIBE_CLASS(GameInfoBehaviour, (), (), (), ())
};
