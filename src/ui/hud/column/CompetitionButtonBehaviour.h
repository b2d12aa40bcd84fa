/*
 * Shows a countdown for the current competition, refreshed on enabling and then periodically.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/values/Availability.h"
#include "ui/hud/column/HudButtonBehaviour.h"

class CompetitionButtonBehaviour : public HudButtonBehaviour {
 public:
  engine::Ref<engine::Text> Timer;

  void Init() { BindClick(); }

  /* Refreshes at once, so no outdated time is seen until the next periodic update. */
  void OnEnable() override { Refresh(); }
  void Update() override;

 private:
  void OnClicked() override;
  void Refresh();
  static std::string CountdownText(const Availability& availability);

  BOOST_DESCRIBE_CLASS(CompetitionButtonBehaviour, (HudButtonBehaviour), (Timer), (), ())
};
