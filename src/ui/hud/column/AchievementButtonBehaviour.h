/*
 * Needs just its click bound, having no timer and no condition for being shown.
 */
#pragma once
#include "ui/hud/column/HudButtonBehaviour.h"

class AchievementButtonBehaviour : public HudButtonBehaviour {
 public:
  void Init() { BindClick(); }

 private:
  void OnClicked() override;

  BOOST_DESCRIBE_CLASS(AchievementButtonBehaviour, (HudButtonBehaviour), (), (), ())
};
