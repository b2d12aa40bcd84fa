#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerFeatureModel.h"

/// Switches one feature of the player's account.
class DebugToggle : public VornethBehavior<PresentationContext> {
 public:
  std::string HideOnEnviroment = "prod";
  std::string Feature;
  engine::Ref<engine::Button> Button;
  engine::Ref<engine::Text> Text;

  void Start() override;

 private:
  void Toggle();
  void OnFeatureToggled(const PlayerFeatureModel::OnFeatureToggled& event);
  void ShowState(bool isOn);

  BOOST_DESCRIBE_CLASS(DebugToggle, (), (HideOnEnviroment, Feature, Button, Text), (), ())
};
